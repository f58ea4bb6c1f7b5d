/*
 * Checks two debugging tools with the room mirror and a test server. One tool lists the players of
 * the mirrored room, the other clears the table by requesting changes to room properties. Both
 * tests switch on IsDebugMode before they expect anything from the tool.
 */
#include "Features/Online/RealtimeTools/RealtimeOperations.h"
#include "Features/Online/RealtimeTools/TestRoomInfoService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Tests/Harness/MatchWorld.h"

using RoomInspector = World;

TEST_F(RoomInspector, MarksPlayersWhoHaveLeft)
{
    TestRoomInfoService inspector;
    VelloranMirror::instance().Dispatch({"", "RæTrueæTrueæ2æA∩7∩True∩True∩{B∩8∩False∩True∩", "", "", VlmKeyCodes::OnJoinedLobby});
    inspector.RefreshData();
    EXPECT_TRUE(inspector.Players()->All().isEmpty());

    GameController::instance().IsDebugMode = true;
    inspector.RefreshData();
    // The refresh before this line is needed: the inspector must have seen both players, or the
    // removed one could not remain as a row with hasLeft set.
    VelloranMirror::CurrentRoom()->playersInRoom.pop_back();
    inspector.RefreshData();
    const auto& rows = inspector.Players()->All();
    ASSERT_EQ(rows.size(), 2);
    EXPECT_EQ(rows[0]["text"], "A, isMaster: True, isLocal: False");
    EXPECT_EQ(rows[0]["hasLeft"], false);
    EXPECT_EQ(rows[1]["hasLeft"], true);
}

using ClearingTheTable = MatchWorld;

TEST_F(ClearingTheTable, IsRequestedInThreeStepsAndRejectedByTheServer)
{
    Peer rival("B2", Port());
    ASSERT_TRUE(StartMatch(rival));
    Rooms.UpdateRoomPropertiesOf(rival.Id, {{"CardData", "1-0-1|2-1-2"}});
    Step(2);
    QStringList asked;
    // Returning true lets every message through, so it is the server that withholds RoundFinish
    // from the rival.
    Rooms.Incoming = [&](const QString&, const VlmNetworkMessage& message) {
        if (message.keyCode == VlmKeyCodes::UpdateRoomProperties)
            asked += message.content;
        return true;
    };
    GameController::instance().IsDebugMode = true;
    RealtimeOperations::TestClearTable();
    RunFor(4.2f);
    EXPECT_EQ(asked.join(' '), "CardData¶1-2-3|2-2-3 TableClearedBeforeRoundFinish¶True RoundFinish¶1");
    EXPECT_FALSE(rival.Room.contains("RoundFinish"));
}
