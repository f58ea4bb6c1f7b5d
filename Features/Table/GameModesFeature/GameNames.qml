pragma Singleton
import QtQuick

/// What the games are called, in the order of `TypeOfGame`.
QtObject {
    /// The player wants another game than before.
    signal chosen()

    readonly property int builtFor: Math.max(0, names.findIndex(name => name.english === Qt.application.name))
    readonly property var names: [
        { persian: "چهاربرگ", english: "Charbarg", arabic: "تشاربرغ" },
        { persian: "ریدد", english: "Ridad", arabic: "ريداد" },
        { persian: "کاسینو", english: "Cassino", arabic: "كاسينو" },
    ]
}
