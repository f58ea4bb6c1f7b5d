#include "Features/Chat/IngameChatFeature/ChatBan.h"

#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Common/SharedServices/Fields.h"

QString ForceMute::Write() const
{
    return QStringList{ExpirationTime.ToNewString(), Reason, QString::number(FreedomTime)}.join('|');
}

std::optional<ForceMute> ForceMute::Read(const QString& record)
{
    Fields fields(record, '|');
    const auto end = fields.Text(0);
    const auto reason = fields.Text(1);
    const auto isForGood = end == "Perm";
    const auto freedom = isForGood ? Never : fields.Count() > 2 ? fields.Number(2) : 0;
    if (!fields.AreSound())
        return std::nullopt;
    return ForceMute{isForGood ? VlDateTime::Now().AddYears(1) : PlayfabTimeService::Parse(end), reason, freedom};
}
