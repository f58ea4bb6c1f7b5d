/*
 * Carries out what moderators and the chat bot order on this player's client. Mutes, licence
 * answers and bot commands arrive as text, and each entry point checks its own input and returns
 * without any effect if it is malformed. `ApplyMute` sorts a number of days into warning, kick or
 * longer mute, and leaves the last two to the detached routine `MuteFor`, so it returns before the
 * ban is in place. `ApplyLicenseAnswer` stores its result in the `ChatLicense` component of
 * `core`, while `RunChatBotCommand` just shows or plays something.
 */
#include "Features/Chat/ChatRoomFeature/RoomCommands.h"

#include "Engine/Answer.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatroomLevelFeature/Components.h"
#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Progress/ExperienceFeature/Components.h"

static constexpr int maxMuteDays = 3650;
static constexpr qint64 kickSeconds = 5 * 60;
static constexpr qint64 secondsPerDay = 24 * 60 * 60;

/// Mutes the player for this many seconds, unless they already have a longer ban. The end of the mute is later compared with
/// `VlDateTime::Now`, so it is converted to the same time zone.
static Routine MuteFor(qint64 seconds)
{
    const auto serverTime = co_await ChatBan::LoadServerTime();
    // If the server's time can't be loaded, the mute is still imposed, based on `UtcNow`.
    const auto now = serverTime ? serverTime->Time : PlayfabTimeService::UtcNow();
    const auto end = now.addSecs(seconds);
    // `FreedomTime` is an int that holds seconds since 1970, so a later end is cut to INT_MAX.
    // Without this limit the cast below could turn a long mute into a negative time.
    const auto earliestCredibleEnd = std::min<qint64>(end.toSecsSinceEpoch(), INT_MAX);
    const Words reason{
        "مزاحمت برای بقیه بازیکنان در چت روم", "Disturbing other players in the chat room", "إزعاج اللاعبين الآخرين في غرفة الدردشة"};
    const ForceMute mute{.ExpirationTime = PlayfabTimeService::GameTimeOf(end),
        .Reason = reason.InCurrentLanguage(),
        .FreedomTime = static_cast<int>(earliestCredibleEnd)};
    // This must finish before the next call, which weighs the new mute against the stored ban and
    // would otherwise compare it with outdated data.
    co_await ChatBan::RefreshStoredUserData();
    ChatBan::ImposeUnlessStoredOneIsLonger(mute);
}

// Takes away all experience points but at most one level: level 3 becomes 2, while level 0 stays
// 0. A player without a `ChatroomLevel` doesn't get one here.
static void LowerChatroomLevel()
{
    core.Replace<ChatroomXp>(0);
    if (const auto* level = core.Find<ChatroomLevel>(); level && level->value > 0)
        core.Replace<ChatroomLevel>(level->value - 1);
}

void RoomCommands::ApplyMute(const QStringList& fields)
{
    // `value` returns an empty string if the message has fewer than three fields, so a short
    // message can't cause an access out of range.
    const auto requestedDays = WholeNumber(fields.value(2));
    if (!requestedDays || *requestedDays < Warning)
        return;
    const auto days = std::min(*requestedDays, maxMuteDays);
    const auto isLongerThanKick = days > Kick;
    if (isLongerThanKick)
        LowerChatroomLevel();
    constexpr int markOfZeroDays = 10;
    // The offset keeps the mark positive for the special values too: a warning sends 9, a kick 10,
    // a mute of one day 11 and the longest mute 3660.
    BackendStatisticService::SendStatistic({{"MutedMark", markOfZeroDays + days}});
    if (days == Warning)
        Say({"اخطار از سمت ادمین: لطفا قوانین را رعایت کنید، در صورت تکرار اخراج خواهید شد! ",
                "Warning from admin: please follow the rules, if you repeat you will be fired! ",
                "تحذير من المسؤول: يرجى اتباع القواعد، وإذا كررت ذلك فسيتم طردك! "},
            {.Seconds = 5, .Color = Qt::red});
    else
        MuteFor(days == Kick ? kickSeconds : days * secondsPerDay).Detach();
}

void RoomCommands::ApplyLicenseAnswer(const QStringList& fields)
{
    const auto* level = core.Holder<XpBar>().Find<Level>();
    const auto answer = fields.value(2).trimmed().toLower();
    const auto isAccepted = answer == "true";
    const auto isAnswer = isAccepted || answer == "false";
    const auto moderatorId = fields.value(3);
    // The licence is later read as text with "|" between moderator id, answer and level (see
    // `RequestStateIn` in SenderLookup.cpp). An id that contains "|" would shift the other two
    // fields.
    const auto canStoreModeratorId = fields.size() >= 4 && !moderatorId.contains('|');
    if (!level || !isAnswer || !canStoreModeratorId)
        return;
    const auto* former = core.Find<ChatLicense>();
    const auto hasPermanentLicense = former && former->Accept;
    // A refusal doesn't overwrite an earlier acceptance, but an acceptance replaces whatever was
    // stored.
    if (isAccepted || !hasPermanentLicense)
        core.Replace<ChatLicense>(moderatorId, isAccepted, level->value);
    const Words accepted{"درخواست شما جهت چت کردن پذیرفته شد", "Your request to chat has been accepted", "تم قبول طلبك للدردشة"};
    const Words declined{"درخواست شما جهت چت کردن رد شد", "Your request to chat has been declined", "تم رفض طلبك للدردشة"};
    Say(isAccepted ? accepted : declined, {.Seconds = 5, .Color = isAccepted ? Qt::green : Qt::red});
}

void RoomCommands::RunChatBotCommand(const QString& command)
{
    if (!command.contains(':'))
        return;
    const auto name = command.section(':', 0, 0);
    // Everything after the first colon belongs to the value, so "ShowGlobalNotif:Starts at 9:30"
    // shows "Starts at 9:30".
    const auto value = command.section(':', 1);
    const auto isInRoom = core.Is<OnPublicChatRoomPanel>();
    const auto playsParticle = name == "PlayParticle" || (name == "PlayParticleIfOnChatRoom" && isInRoom);
    const auto playsSound = name == "PlaySfx" || (name == "PlaySfxOnlyIfOnChatRoom" && isInRoom);
    if (name == "ShowGlobalNotif") {
        Say(Words::Untranslated(value), {.Seconds = 4});
    } else if (playsParticle && !value.isEmpty()) {
        ParticleService::instance().Play(value);
    } else if (playsSound) {
        // `keyToValue` returns -1 for a name that isn't in the enum, so an unknown clip is skipped
        // instead of being cast to `Clip`.
        const auto clip = AudioService::AllClipsAreInHere().keyToValue(qPrintable(value));
        if (clip >= 0)
            AudioService::instance().PlaySound(static_cast<AudioService::Clip>(clip));
    }
}
