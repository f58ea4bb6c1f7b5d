/*
 * Writes a room and its players as the nested text that clients read, and guards delayed actions
 * against rooms that have changed.
 */
#include "Server/Rooms/Room.h"

namespace Local {

std::function<void()> Room::IfStageIsUnchanged(std::function<void()> action)
{
    // The weak pointer keeps a pending action from prolonging the room's life.
    return [room = weak_from_this(), stage = CurrentStage, action = std::move(action)] {
        if (const auto same = room.lock(); same && same->CurrentStage == stage)
            action();
    };
}

QString Room::Record() const
{
    QStringList players;
    for (const auto* player : Players)
        players += RecordOf(*player);
    const auto isListed = CurrentStage == Stage::Listed;
    return QStringList{Name, Records::BoolText(isListed || CurrentStage == Stage::Hidden), Records::BoolText(isListed), "2",
        players.join('{'), Records::Write(Properties), LobbyKeys.join(u'µ')}
        .join(u'æ');
}

QString Room::RecordOf(const PlayerSession& player) const
{
    // Works on a copy, so the seat replaces any `id` the client has set without changing the
    // player's stored properties.
    auto properties = player.Properties;
    properties["id"] = QString::number(player.Seat);
    return QStringList{player.Id, QString::number(player.Connection), Records::BoolText(player.Connection == Creator), "True",
        Records::Write(properties, '^', '*')}
        .join(u'∩');
}

} // namespace Local
