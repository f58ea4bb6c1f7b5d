import QtQuick
import Game

/// The tables, of which the player chooses one.
TablesSevice {
    id: tables

    implicitWidth: tiles.width
    implicitHeight: tiles.height
    table: [quick, turbo, standard, openHands, highQuick, highTurbo]

    // By the numbers of `GameMode`.
    offlineTable: GameModeVeiw { tableId: 100; myMode: 0 }
    friendsStandardTable: GameModeVeiw { tableId: 101; myMode: 4 }
    friendsQuickTable: GameModeVeiw { tableId: 102; myMode: 5 }

    component Quick: TableTile { myMode: 1; persian: "سریع"; english: "Quick"; arabic: "سريع" }
    component Standard: TableTile { myMode: 2; persian: "استاندارد"; english: "Standard"; arabic: "قياسي" }
    component Turbo: TableTile { myMode: 3; persian: "توربو"; english: "Turbo"; arabic: "توربو" }
    component OpenHands: TableTile { myMode: 6; persian: "دست باز"; english: "Open hands"; arabic: "أوراق مكشوفة" }

    Grid {
        id: tiles

        columns: 2
        spacing: Theme.gap

        Quick { id: quick; tableId: 1; entryCoin: 500; winReward: 900 }
        Turbo { id: turbo; tableId: 2; entryCoin: 1000; winReward: 1800 }
        Standard { id: standard; tableId: 3; entryCoin: 2500; winReward: 4500 }
        OpenHands { id: openHands; tableId: 4; entryCoin: 5000; winReward: 9000; extraScore: 5 }
        Quick { id: highQuick; tableId: 5; entryCoin: 20000; winReward: 36000; extraScore: 10 }
        Turbo { id: highTurbo; tableId: 6; entryCoin: 500000; entryGem: 1; winReward: 900000; extraScore: 20 }
    }
}
