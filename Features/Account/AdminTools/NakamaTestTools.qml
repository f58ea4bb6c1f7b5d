import QtQuick
import Game

NakamaTestView {
    id: tools

    Plug {
        slot: "test.tools"

        Column {
            id: list

            spacing: Theme.gap

            PlayerText { width: list.width; font.pixelSize: Theme.smallSize; text: "Nakama: " + (tools.nakamaId || "not logged in") }
            TestTool { width: list.width; name: "Nakama: send user data"; onClicked: tools.TestSendUserData() }
            TestTool { width: list.width; name: "Nakama: send a sample object"; onClicked: tools._SendUserStorage() }
            TestTool { width: list.width; name: "Nakama: gain rating"; onClicked: tools.TestSendStatistics() }
            TestTool { width: list.width; name: "Nakama: buy an item"; onClicked: tools.TestPurchaseItem() }
            TestTool { width: list.width; name: "Nakama: log the inventory"; onClicked: tools.ShowInventory() }
            TestTool { width: list.width; name: "Nakama: make the boards"; onClicked: tools.TestCreateLeadrboards() }
            TestTool { width: list.width; name: "Nakama: make the rating boards"; onClicked: tools.CreateRatingLeaderboards() }
        }
    }
}
