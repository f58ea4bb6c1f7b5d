pragma Singleton
import QtQuick

/// The names of the games, in the order of `TypeOfGame`.
QtObject {
    /// Emitted when the player selects a different game in a `GameChoice`.
    signal chosen()

    readonly property int builtFor: Math.max(0, names.findIndex(name => name.english === Qt.application.name))
    readonly property var names: [
        { persian: "چهاربرگ", english: "Charbarg", arabic: "تشاربرغ" },
        { persian: "ریدد", english: "Ridad", arabic: "ريداد" },
        { persian: "کاسینو", english: "Cassino", arabic: "كاسينو" },
    ]
}
