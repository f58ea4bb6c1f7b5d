/*
 * Builds a list of the players seen in the room since the last game started. `Start` arranges that
 * each new game empties the list. `RefreshData` adds the players it doesn't list yet and then
 * marks the rows whose player is gone, so people who left stay visible until the next game.
 */
#include "Features/Online/RealtimeTools/TestRoomInfoService.h"

#include "Engine/Configuration.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

#include <QDesktopServices>

static QString TrueOrFalse(bool flag)
{
    return flag ? "True" : "False";
}

static QString DescribeLocalPlayer()
{
    const auto* player = VelloranMirror::LocalPlayer();
    if (!player)
        return "Local Player is null";
    if (!game.Has<Self>())
        return "Self Entity is null";
    return QString("isMaster: %1, isServer: %2, isClient: %3, SlefId: %4")
        .arg(TrueOrFalse(player->isMaster), TrueOrFalse(core.Is<Server>()), TrueOrFalse(core.Is<Client>()),
            QString::number(game.Get<Self>().SelfId));
}

void TestRoomInfoService::Start()
{
    Listen<Added<StartGame>>(game, [this] { _players.Show({}); });
}

static QVariantMap RowOf(const VlmPlayer& player)
{
    return {{"id", player.uniqueId},
        {"text", player.uniqueId + ", isMaster: " + TrueOrFalse(player.isMaster) + ", isLocal: " + TrueOrFalse(player.isLocal)}};
}

void TestRoomInfoService::RefreshData()
{
    if (!GameController::instance().IsDebugMode)
        return;
    auto* room = VelloranMirror::CurrentRoom();
    // Set and announced before the early return, so that outside a room the panel shows the
    // message while the old rows stay.
    PlayerInfoText = room ? DescribeLocalPlayer() : "Not In Room";
    emit changed();
    if (!room)
        return DebugService::LogError(PlayerInfoText);

    auto rows = _players.All();
    for (const auto& player : room->playersInRoom) {
        // Compares ids only, so a repeated refresh adds no duplicates. The text of an existing row
        // stays as it was, even if the master changes.
        const auto isThisPlayer = [&](const QVariantMap& row) { return row["id"] == player.uniqueId; };
        if (std::ranges::none_of(rows, isThisPlayer))
            rows += RowOf(player);
    }
    // Computed again for old rows too, so a player who comes back loses the mark.
    for (auto& row : rows)
        row["hasLeft"] = !room->FindPlayer(row["id"].toString());
    _players.Show(rows);
}

void TestRoomInfoService::OpenPageOf(const QString& playfabId)
{
    if (const auto page = Configuration::Text("Debug/PlayerPage"); !page.isEmpty())
        QDesktopServices::openUrl(QUrl(page + QUrl::toPercentEncoding(playfabId)));
}
