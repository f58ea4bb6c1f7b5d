#include "Features/Online/OnlineFeatures/VelloranMirror.h"
#include "Features/Online/RealtimeTools/TestRoomInfoService.h"
#include "Tests/Harness/World.h"

using RoomInspector = World;

TEST_F(RoomInspector, MarksWhoIsNoLongerInTheRoom)
{
    TestRoomInfoService inspector;
    VelloranMirror::instance().Dispatch({"", "RæTrueæTrueæ2æA∩7∩True∩True∩{B∩8∩False∩True∩", "", "", VlmKeyCodes::OnJoinedLobby});
    inspector.RefreshData();
    EXPECT_TRUE(inspector.Players()->All().isEmpty());

    GameController::instance().IsDebugMode = true;
    inspector.RefreshData();
    VelloranMirror::CurrentRoom()->RemovePlayer({.connectionId = 8});
    inspector.RefreshData();
    const auto& rows = inspector.Players()->All();
    ASSERT_EQ(rows.size(), 2);
    EXPECT_EQ(rows[0]["text"], "A, isMaster: True, isLocal: False");
    EXPECT_EQ(rows[0]["hasLeft"], false);
    EXPECT_EQ(rows[1]["hasLeft"], true);
}
