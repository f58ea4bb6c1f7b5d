import QtQuick
import Game

/// The tables shown in the menu, and the table for offline matches. `TableCatalogue` defines each table's mode, entry
/// fee and rewards.
TablesSevice {
    component Table: GameModeVeiw {
        levelUpCaps: Array.from({ length: 26 }, (_, level) => level + 3)
    }

    table: [quick, turbo, standard, openHands, highQuick, highTurbo]
    offlineTable: GameModeVeiw { tableId: 100 }

    Table { id: quick; tableId: 1 }
    Table { id: turbo; tableId: 2 }
    Table { id: standard; tableId: 3 }
    Table { id: openHands; tableId: 4 }
    Table { id: highQuick; tableId: 5 }
    Table { id: highTurbo; tableId: 6 }
}
