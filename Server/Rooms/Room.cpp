#include "Server/Rooms/Room.h"

namespace Local {

std::function<void()> Room::AtThisStage(std::function<void()> act)
{
    return [room = weak_from_this(), stage = Now, act = std::move(act)] {
        if (const auto same = room.lock(); same && same->Now == stage)
            act();
    };
}

QString Room::Record() const
{
    QStringList guests;
    for (const auto* guest : Guests)
        guests += RecordOf(*guest);
    const auto isListed = Now == Stage::Listed;
    return QStringList{Name, Records::BoolText(isListed || Now == Stage::Hidden), Records::BoolText(isListed), "2", guests.join('{'),
        Records::Write(Properties), LobbyKeys.join(u'µ')}
        .join(u'æ');
}

QString Room::RecordOf(const PlayerSession& guest) const
{
    auto properties = guest.Properties;
    properties["id"] = QString::number(guest.Seat);
    return QStringList{guest.Id, QString::number(guest.Connection), Records::BoolText(guest.Connection == Creator), "True",
        Records::Write(properties, '^', '*')}
        .join(u'∩');
}

} // namespace Local
