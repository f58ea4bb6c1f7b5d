/*
 * Builds the rows that the player sends to the chat and decides whether they may go out. Messages
 * and stickers first raise the attempt counter in `SpamTimer`, then have to pass the spam limit,
 * and typed text also has to pass `ReasonToRefuse`. What passes goes through `SendPlayerRow`,
 * which adds the player's looks and badges and picks the public or the group channel. Moderation
 * and gift announcements take the shorter path through `SendNotice`. The moderation and profile
 * actions read their target from `ShowPublicChatRoomProfile`, so a profile has to be open when
 * they are called.
 */
#include "Features/Chat/ChatRoomFeature/PublicChatRoomService.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/RoomCommands.h"
#include "Features/Chat/ChatRoomFeature/TextUtils.h"
#include "Features/Chat/ChatroomLevelFeature/Components.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Online/RealtimeTools/TestRoomInfoService.h"
#include "Features/Profile/BadgesFeature/BadgesService.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"

// The parameter is a copy, so the caller's name keeps its '%'. Receivers split command rows at
// this character, and a name such as "50%off" is therefore sent as "50off".
static QString WithoutFieldSeparator(QString name)
{
    return name.remove('%');
}

static QString RowText(PublicChatMessageType type, const QString& sender, const QString& badges, const QString& text)
{
    const auto now = VlDateTime::Now();
    const auto name = WithoutFieldSeparator(ValueOf<MyName>());
    // Rebuilt from whole hours, minutes and seconds, so the row carries neither a date nor
    // milliseconds.
    const QTime time(now.Hour, now.Minute, now.Second);
    return RoomMessage{.type = type, .playfabId = sender, .name = name, .badges = badges, .TimeSpan = time, .msg = text}.Write();
}

// Unlike `SendPlayerRow`, this sends the bare id without avatar, border and league, uses a fixed
// badge string, and goes to the public room whatever room the player is in.
static void SendNotice(PublicChatMessageType type, const QString& text)
{
    PhotonChatService::SendPublicMessage(RowText(type, BackendService::LocalId(), "0,0,0,0,0,0", text));
}

static void SendPlayerRow(PublicChatMessageType type, const QString& text, bool isForGroup = false)
{
    const auto id = BackendService::LocalId();
    const auto* rank = core.Find<MyRankMode>();
    // A player without a `MyRankMode` is shown in the Bronze league.
    const auto league = Leagues::NameOf(rank ? rank->Mode : RankMode::Bronze);
    // The sender field of the row carries four blocks in this order: id, avatar, border, league.
    // If the id is empty, the whole field becomes "NO ID" and the looks are left out.
    const QStringList idAndLooks{id, QString::number(ValueOf<MyAvatar>()), QString::number(ValueOf<MyBorders>()), league};
    const auto sender = id.isEmpty() ? "NO ID" : idAndLooks.join(RoomMessage::BlockSeparator);
    const auto row = RowText(type, sender, BadgesService::CreateBadgesString(), text);
    if (isForGroup)
        PhotonChatService::SendPublicMessage_Groups(row);
    else
        PhotonChatService::SendPublicMessage(row);
}

// Must run before the limit is tested, because the test expects the current attempt to be part of
// the count. Refused attempts count as well.
static void CountAttemptToSend()
{
    core.Replace<SpamTimer>(ValueOf<SpamTimer>() + 1);
}

static bool IsWithinSpamLimitOrSayWhy()
{
    const auto* settings = core.Find<PublicChatRoomTitleData>();
    const auto recentAttempts = ValueOf<SpamTimer>();
    // The limit itself is still allowed: with `SpamNumberAllowed` at 3, the third attempt passes
    // (3 > 3 is false) and the fourth is refused. Until the title data has arrived there is no
    // limit, which also means that `settings` can't be null below the early return.
    const auto isSpam = settings && recentAttempts > settings->SpamNumberAllowed;
    if (!isSpam)
        return true;
    // The countdown sits on the same entity as `SpamTimer`. The cast drops the fraction, so 7.9
    // seconds are shown as 7. Without a countdown, the full `SpamDelay` is shown.
    const auto* countdown = core.Holder<SpamTimer>().Find<DecreasingTimerCore>();
    const auto secondsLeft = countdown ? static_cast<int>(countdown->Value) : settings->SpamDelay;
    Say(Words{"لطفا برای ارسال پیام بعدی %1 ثانیه صبر کنید!", "Please wait %1 seconds to send the next message!",
        "يرجى الانتظار %1 ث لإرسال الرسالة التالية!"}
            .Arg(secondsLeft));
    return false;
}

// Returns an empty optional if the text may be sent. The tests run in order and the first that
// fails supplies the reason, so a long text with a link is refused for the link.
static std::optional<Words> ReasonToRefuse(const QString& text, bool isForGroup)
{
    constexpr int tooLong = 300;
    const auto isRestricted = !core.Is<Moderator>();
    if (isRestricted && TextUtils::DoesContainLinks(text))
        return Words{"از ارسال لینک خودداری کنید!!!", "Avoid sending links!!!", "تجنب إرسال الروابط!!!"};
    // A text of 299 passes and one of 300 is refused. `size()` counts UTF-16 units, so many emojis
    // count as two or more.
    if (isRestricted && text.size() >= tooLong)
        return Words{"پیام بیش از حد طولانی است!!!", "Message is too long!!!", "الرسالة طويلة جدًا!!!"};
    // The group room refuses just the empty string, while the public room also refuses text that
    // `HasVisibleContent` rejects.
    const auto isEmpty = isForGroup ? text.isEmpty() : !TextUtils::HasVisibleContent(text);
    if (isEmpty)
        return Words{"ارسال پیام خالی مجاز نیست! ", "Sending empty messages is not allowed! ", "لا يمكن إرسال رسائل فارغة! "};
    return {};
}

bool PublicChatRoomService::SendMessage(const QString& text, bool isForGroup)
{
    CountAttemptToSend();
    // The load test skips the spam limit in the public room, but its messages still go through
    // `ReasonToRefuse`.
    const auto isLoadTest = !isForGroup && GameController::instance().SendRandomMessageForTesting;
    const auto isExemptFromLimit = core.Is<Moderator>() || isLoadTest;
    if (!isExemptFromLimit && !IsWithinSpamLimitOrSayWhy())
        return false;
    if (const auto reason = ReasonToRefuse(text, isForGroup)) {
        Say(*reason);
        return false;
    }
    // Reached after both checks, so refused messages earn nothing. Group messages earn no point
    // either, nor do messages sent while there is no `ChatroomPointCap`.
    const auto earnsLevelPoint = !isForGroup && core.Has<ChatroomPointCap>();
    if (earnsLevelPoint)
        core.Replace<ChatroomPoint>(ValueOf<ChatroomPoint>() + 1);
    SendPlayerRow(PublicChatMessageType::Regular, text, isForGroup);
    return true;
}

// The sticker's number travels as the text of the row. Moderators are not exempt from the spam
// limit here, as they are in `SendMessage`.
bool PublicChatRoomService::SendSticker(int index, bool isForGroup)
{
    CountAttemptToSend();
    if (!IsWithinSpamLimitOrSayWhy())
        return false;
    SendPlayerRow(PublicChatMessageType::Sticker, QString::number(Stickers::FlipIfCoin(index)), isForGroup);
    return true;
}

bool PublicChatRoomService::SendMyId(bool isForGroup)
{
    if (BackendService::LocalId().isEmpty())
        return false;
    const auto isConfirmed = core.Is<UserCodePressedOnce>();
    if (!isConfirmed) {
        constexpr double secondsToConfirm = 3;
        // The marker carries its own three-second countdown, and its presence is what turns the
        // next press into a confirmation.
        core.Create<UserCodePressedOnce>().Add<DecreasingTimerCore>(secondsToConfirm);
        Say({"برای ارسال شناسه‌تان، یک بار دیگر روی دکمه‌ی شناسه بزنید.",
                "To send the user code, click the user code button once more.", "لإرسال معرّفك، اضغط على زر المعرّف مرة أخرى."},
            {.Seconds = 4});
        return false;
    }
    // Removing the marker makes a third press ask for confirmation again. The id is sent as an
    // ordinary message, so it counts towards the spam limit and is subject to it.
    core.Destroy<UserCodePressedOnce>();
    SendMessage(BackendService::LocalId(), isForGroup);
    return true;
}

bool PublicChatRoomService::SendChatLicenseMessage()
{
    if (ValueOf<MyName>().isEmpty()) {
        Say({"برای ارسال درخواست، ابتدا نام خود را مشخص کنید! ", "To send a request, specify your name first! ",
            "لإرسال طلب، حدد اسمك أولاً! "});
        return false;
    }
    // Goes straight to the public room, without counting as an attempt or being held back by the
    // spam limit.
    SendPlayerRow(PublicChatMessageType::ChatLicense, "در خواست چت کردن");
    return true;
}

bool PublicChatRoomService::OnEmojiPanelClicked()
{
    if (!core.Is<PlusAccount>())
        Say({"استفاده از استیکر در چت روم مخصوص مشترکین پلاس است!", "use of stickers in the chat room is for Plus subscribers!",
            "استخدام الملصقات في غرفة الدردشة لمشتركي بلس فقط!"});
    return core.Is<PlusAccount>();
}

/// Returns the message that announces a warning, a kick or a mute in the room. The message contains the moderator's name, unless their
/// `ChatModerator::Level` is 2 or lower.
static QString ModerationNotice(const QString& target, int days)
{
    constexpr int highestAnonymousLevel = 2;
    const auto isAnonymous = core.Has<ChatModerator>() && core.Get<ChatModerator>().Level <= highestAnonymousLevel;
    const auto sender = isAnonymous ? QString("یکی از نظم دهندگان چت روم") : WithoutFieldSeparator(ValueOf<MyName>());
    if (days == RoomCommands::Warning && isAnonymous)
        return target + " اخطار: در صورت تکرار اخراج خواهید شد! ";
    if (days == RoomCommands::Warning)
        return target + " :اخطار توسط " + sender + " در صورت تکرار اخراج خواهید شد!! ";
    if (days == RoomCommands::Kick)
        return target + " توسط " + sender + " از اتاق چت شوت شد بیرون!  لطفا قوانین را رعایت کنید.";
    // Left for mutes, since warnings and kicks have returned above. Here `days` is the length of
    // the mute.
    return target + " توسط " + sender + " از اتاق چت اخراج و اشتراکش به مدت " + QString::number(days)
        + " روز  به حالت (ساکت) تبدیل شد، لطفا قوانین را رعایت کنید.";
}

void PublicChatRoomService::BanPlayer(int days)
{
    const auto* target = core.Find<ShowPublicChatRoomProfile>();
    if (!target)
        return;
    // For the id "AB12" and 3 days, this sends "F%ServerMuteAB12%3". The id is glued to the
    // command name, so that a client recognises a command for itself by comparing one field.
    PhotonChatService::SendPublicMessage("F%ServerMute" + target->playfabId + '%' + QString::number(days));
    // The text is finished before the delay and copied into the lambda, because the profile may be
    // closed, and `target` gone, when the notice is sent.
    const auto notice = ModerationNotice(WithoutFieldSeparator(target->_name), days);
    const auto sendNotice = [=] { SendNotice(PublicChatMessageType::BanMessage, notice); };
    constexpr float secondsUntilNotice = 2;
    GameController::DoActionWithDelay(secondsUntilNotice, sendNotice);
}

void PublicChatRoomService::SendPublicGiftMessage(const QString& targetId)
{
    const auto* target = core.Find<RoomGiftTarget>();
    // Without this test, a gift to somebody else would be announced under the name stored in
    // `RoomGiftTarget`.
    if (!target || target->Id != targetId)
        return;
    SendNotice(PublicChatMessageType::ChatRoomGift,
        RoomMessage::GiftNotice(
            WithoutFieldSeparator(ValueOf<MyName>()), WithoutFieldSeparator(target->Name), ValueOf<MyNumberOfGiftsToOtherPlayers>()));
    // Has to come last, as `target` points into this component. Once it is gone, a second call for
    // the same gift announces nothing.
    core.Destroy<RoomGiftTarget>();
}

void PublicChatRoomService::OpenPlayfabProfile()
{
    if (const auto* profile = core.Find<ShowPublicChatRoomProfile>())
        TestRoomInfoService::OpenPageOf(profile->playfabId);
}
