import QtQuick
import Game

/// The tables, of which the player chooses one.
TablesSevice {
    id: tables

    implicitWidth: tiles.width
    implicitHeight: tiles.height
    table: [quick, turbo, standard, openHands, highQuick, highTurbo]

    offlineTable: GameModeVeiw { tableId: 100 }
    friendsStandardTable: GameModeVeiw { tableId: 101 }
    friendsQuickTable: GameModeVeiw { tableId: 102 }

    component Quick: TableTile { persian: "سریع"; english: "Quick"; arabic: "سريع" }
    component Standard: TableTile { persian: "استاندارد"; english: "Standard"; arabic: "قياسي" }
    component Turbo: TableTile { persian: "توربو"; english: "Turbo"; arabic: "توربو" }
    component OpenHands: TableTile { persian: "دست باز"; english: "Open hands"; arabic: "أوراق مكشوفة" }

    Grid {
        id: tiles

        columns: 2
        spacing: Theme.gap

        Quick { id: quick; tableId: 1 }
        Turbo { id: turbo; tableId: 2 }
        Standard { id: standard; tableId: 3 }
        OpenHands { id: openHands; tableId: 4 }
        Quick { id: highQuick; tableId: 5 }
        Turbo { id: highTurbo; tableId: 6 }
    }
}
