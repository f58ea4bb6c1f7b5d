/*
 * Converts chat bans to and from their stored text, tells the player about them and applies them.
 * `ForceMute::Read` and `ForceMute::Write` handle the "Mute" record in the user data.
 * `ImposeUnlessStoredOneIsLonger` compares a new ban with that record through `Outlasts` and puts
 * the winner in `core`, where `IsActive` finds it.
 */
#include "Features/Chat/IngameChatFeature/ChatBan.h"

#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/Fields.h"

bool ForceMute::Outlasts(const ForceMute& other) const
{
    // A permanent ban outlasts every ban that isn't permanent, whatever the dates say. Nothing
    // outlasts a permanent ban, not even another one.
    return other.FreedomTime != Never && (FreedomTime == Never || ExpirationTime.BiggerThan(other.ExpirationTime));
}

QString ForceMute::Write() const
{
    // The reason must not contain '|', because `Read` would split it there and take the rest for
    // the number.
    return QStringList{ExpirationTime.ToNewString(), Reason, QString::number(FreedomTime)}.join('|');
}

std::optional<ForceMute> ForceMute::Read(const QString& record)
{
    Fields fields(record, '|');
    const auto end = fields.Text(0);
    const auto isPermanent = end == "Perm";
    if (isPermanent) {
        const auto reason = fields.Count() > 1 ? fields.Text(1) : QString();
        // "Perm" comes without a date, so each read sets the end to a year from now. `FreedomTime`
        // is what marks the ban as permanent.
        const auto endUnlessReadAgain = VlDateTime::Now().AddYears(1);
        return ForceMute{.ExpirationTime = endUnlessReadAgain, .Reason = reason, .FreedomTime = Never};
    }
    const auto reason = fields.Text(1);
    // The third field is optional and defaults to 0, but the end and the reason are required.
    const auto freedomTime = fields.Count() > 2 ? fields.Number(2) : 0;
    if (!fields.AreValid())
        return std::nullopt;
    return ForceMute{.ExpirationTime = PlayfabTimeService::Parse(end), .Reason = reason, .FreedomTime = freedomTime};
}

std::optional<Words> ChatBan::TimeLeftIfUnderADay(const ForceMute& ban)
{
    constexpr int secondsPerMinute = 60, minutesPerHour = 60;
    const auto seconds = ban.ExpirationTime.Subtract(VlDateTime::Now());
    // Rounds to the nearest minute: 89 seconds give 1 and 90 give 2. The minimum of 1 avoids
    // showing zero or a negative number when the ban is just ending.
    const auto minutes = std::max<qint64>(1, (seconds + secondsPerMinute / 2) / secondsPerMinute);
    if (minutes >= 24 * minutesPerHour)
        return std::nullopt;
    if (minutes < 2 * minutesPerHour)
        return Words{"%1 دقیقه دیگر چت باز می‌شود", "Minutes until you can chat again: %1",
            "الدقائق المتبقية حتى تعود إلى الدردشة: %1"}
            .Arg(minutes);
    // Hours are used from 120 minutes on and are rounded too: 149 minutes give 2 hours, and 150
    // give 3.
    const auto roundedHours = (minutes + minutesPerHour / 2) / minutesPerHour;
    return Words{
        "%1 ساعت دیگر چت باز می‌شود", "Hours until you can chat again: %1", "الساعات المتبقية حتى تعود إلى الدردشة: %1"}
        .Arg(roundedHours);
}

void ChatBan::SayBanned(const std::optional<ForceMute>& ban)
{
    const auto timeLeft = ban ? TimeLeftIfUnderADay(*ban) : std::nullopt;
    const auto text = timeLeft ? Words::Untranslated("%1\n%2").Arg(Notice).Arg(*timeLeft) : Notice;
    Say(text, {.Seconds = 5});
}

Task<PlayFab::GetTimeResult, PlayFabError> ChatBan::LoadServerTime()
{
    return Ask<PlayFab::GetTimeResult, PlayFabError>([](auto succeed, auto fail) { BackendService::GetTime({}, succeed, fail); });
}

Task<BackendUserDataService::Data, QString> ChatBan::RefreshStoredUserData()
{
    return Ask<BackendUserDataService::Data, QString>(
        [](auto succeed, auto fail) { BackendUserDataService::GetUserData({}, succeed, fail); });
}

void ChatBan::ImposeUnlessStoredOneIsLonger(const ForceMute& ban)
{
    const auto stored = ForceMute::Read(BackendUserDataService::Stored("Mute"));
    // A tie goes to the new ban. A stored record that can't be read is overwritten as well.
    if (stored && stored->Outlasts(ban)) {
        core.Replace<ForceMute>(*stored);
        return;
    }
    BackendUserDataService::UpdateUserData({{"Mute", ban.Write()}});
    core.Replace<ForceMute>(ban);
}
