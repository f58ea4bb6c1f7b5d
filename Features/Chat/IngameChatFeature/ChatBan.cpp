#include "Features/Chat/IngameChatFeature/ChatBan.h"

#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/Fields.h"

bool ForceMute::Outlasts(const ForceMute& other) const
{
    return other.FreedomTime != Never && (FreedomTime == Never || ExpirationTime.BiggerThan(other.ExpirationTime));
}

QString ForceMute::Write() const
{
    return QStringList{ExpirationTime.ToNewString(), Reason, QString::number(FreedomTime)}.join('|');
}

std::optional<ForceMute> ForceMute::Read(const QString& record)
{
    Fields fields(record, '|');
    const auto end = fields.Text(0);
    const auto isForGood = end == "Perm";
    const auto reason = isForGood && fields.Count() == 1 ? QString() : fields.Text(1);
    const auto freedom = isForGood ? Never : fields.Count() > 2 ? fields.Number(2) : 0;
    if (!fields.AreValid())
        return std::nullopt;
    return ForceMute{isForGood ? VlDateTime::Now().AddYears(1) : PlayfabTimeService::Parse(end), reason, freedom};
}

std::optional<Words> ChatBan::HoursLeft(const ForceMute& ban)
{
    const auto minutes = std::max<qint64>(1, (ban.ExpirationTime.Subtract(VlDateTime::Now()) + 30) / 60);
    if (minutes >= 24 * 60)
        return std::nullopt;
    if (minutes >= 2 * 60)
        return Words{"%1 ساعت دیگر چت باز می‌شود", "Hours until you can chat again: %1",
            "الساعات المتبقية حتى تعود إلى الدردشة: %1"}
            .Arg((minutes + 30) / 60);
    return Words{"%1 دقیقه دیگر چت باز می‌شود", "Minutes until you can chat again: %1",
        "الدقائق المتبقية حتى تعود إلى الدردشة: %1"}
        .Arg(minutes);
}

void ChatBan::SayWhy(const std::optional<ForceMute>& ban)
{
    const auto left = ban ? HoursLeft(*ban) : std::nullopt;
    Say(left ? Words::Untranslated("%1\n%2").Arg(Notice).Arg(*left) : Notice, {.Seconds = 5});
}

Task<BackendUserDataService::Data, QString> ChatBan::AskForStored()
{
    return Ask<BackendUserDataService::Data, QString>(
        [](auto succeed, auto fail) { BackendUserDataService::GetUserData({}, succeed, fail); });
}

void ChatBan::Impose(const ForceMute& ban)
{
    const auto former = ForceMute::Read(BackendUserDataService::Stored("Mute"));
    if (former && former->Outlasts(ban))
        return void(core.Replace<ForceMute>(*former));
    BackendUserDataService::UpdateUserData({{"Mute", ban.Write()}});
    core.Replace<ForceMute>(ban);
}
