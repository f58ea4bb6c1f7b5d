#include "Features/Chat/IngameChatFeature/ChatBan.h"

#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/IngameChatFeature/Components.h"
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
    if (!fields.AreSound())
        return std::nullopt;
    return ForceMute{isForGood ? VlDateTime::Now().AddYears(1) : PlayfabTimeService::Parse(end), reason, freedom};
}

Ask<QString, QString> ChatBan::AskForStored()
{
    return Ask<QString, QString>([](auto succeed, auto fail) {
        BackendUserDataService::GetUserData(
            {}, [succeed](const auto& data) { succeed(data.value("Mute")); }, fail);
    });
}

Ask<Done, QString> ChatBan::Impose(const ForceMute& ban, const QString& stored)
{
    return Ask<Done, QString>([&](auto succeed, auto fail) {
        const auto hold = [succeed](const ForceMute& longest) {
            core.Replace<ForceMute>(longest);
            succeed();
        };
        if (const auto former = ForceMute::Read(stored); former && former->Outlasts(ban))
            hold(*former);
        else
            BackendUserDataService::UpdateUserData(
                {{"Mute", ban.Write()}}, [=] { hold(ban); }, fail);
    });
}
