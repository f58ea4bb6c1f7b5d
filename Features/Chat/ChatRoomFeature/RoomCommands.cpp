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

static constexpr int warningDays = -1;
static constexpr int longestMuteDays = 3650;

/// Mutes the player from now on. The date is written by the game's clock, as the next login reads it.
static Routine MuteFor(qint64 seconds)
{
    const auto time
        = co_await Ask<PlayFab::GetTimeResult, PlayFabError>([](auto succeed, auto fail) { BackendService::GetTime({}, succeed, fail); });
    const auto end = (time ? time->Time : PlayfabTimeService::UtcNow()).addSecs(seconds);
    const ForceMute mute{PlayfabTimeService::GameTimeOf(end),
        Words{"مزاحمت برای بقیه بازیکنان در چت روم", "Disturbing other players in the chat room", "إزعاج اللاعبين الآخرين في غرفة الدردشة"}
            .InCurrentLanguage(),
        static_cast<int>(std::min<qint64>(end.toSecsSinceEpoch(), INT_MAX))};
    co_await ChatBan::AskForStored();
    ChatBan::Impose(mute);
}

void RoomCommands::Mute(const QStringList& fields)
{
    const auto asked = WholeNumber(fields.value(2));
    if (!asked || *asked < warningDays)
        return;
    const auto days = std::min(*asked, longestMuteDays);
    if (days > 0) {
        core.Replace<ChatroomXp>(0);
        if (const auto* level = core.Find<ChatroomLevel>(); level && level->value > 0)
            core.Replace<ChatroomLevel>(level->value - 1);
    }
    BackendStatisticService::SendStatistic({{"MutedMark", days + 10}});
    if (days == warningDays)
        Say({"اخطار از سمت ادمین: لطفا قوانین را رعایت کنید، در صورت تکرار اخراج خواهید شد! ",
                "Warning from admin: please follow the rules, if you repeat you will be fired! ",
                "تحذير من المسؤول: يرجى اتباع القواعد، وإذا كررت ذلك فسيتم طردك! "},
            {.Seconds = 5, .Color = Qt::red});
    else
        MuteFor(days == 0 ? 5 * 60 : days * 24LL * 60 * 60).Detach();
}

void RoomCommands::ApplyLicenseAnswer(const QStringList& fields)
{
    const auto* level = core.Holder<XpBar>().Find<Level>();
    const auto answer = fields.value(2).trimmed().toLower();
    // The moderator's id becomes a field of the stored answer.
    if (!level || fields.size() < 4 || fields[3].contains('|') || (answer != "true" && answer != "false"))
        return;
    // A yes is final.
    if (const auto* former = core.Find<ChatLicense>(); !former || !former->Accept || answer == "true")
        core.Replace<ChatLicense>(fields[3], answer == "true", level->value);
    if (answer == "true")
        Say({"درخواست شما جهت چت کردن پذیرفته شد", "Your request to chat has been accepted", "تم قبول طلبك للدردشة"},
            {.Seconds = 5, .Color = Qt::green});
    else
        Say({"درخواست شما جهت چت کردن رد شد", "Your request to chat has been declined", "تم رفض طلبك للدردشة"},
            {.Seconds = 5, .Color = Qt::red});
}

void RoomCommands::ObeyChatBot(const QString& command)
{
    if (!command.contains(':'))
        return;
    const auto word = command.section(':', 0, 0), value = command.section(':', 1);
    const auto isInRoom = core.Is<OnPublicChatRoomPanel>();
    if (word == "ShowGlobalNotif") {
        Say(Words::Untranslated(value), {.Seconds = 4});
    } else if (word == "PlayParticle" || (word == "PlayParticleIfOnChatRoom" && isInRoom)) {
        if (!value.isEmpty())
            ParticleService::instance().Play(value);
    } else if (word == "PlaySfx" || (word == "PlaySfxOnlyIfOnChatRoom" && isInRoom)) {
        if (const auto clip = AudioService::AllClipsAreInHere().keyToValue(qPrintable(value)); clip >= 0)
            AudioService::instance().PlaySound(static_cast<AudioService::Clip>(clip));
    }
}
