pragma Singleton
import QtQuick

/// What the games are called in Persian, English and Arabic, in the order of `TypeOfGame`.
QtObject {
    /// The player wants another game than before.
    signal chosen()

    readonly property int builtFor: Math.max(0, names.findIndex(name => name[1] === Qt.application.name))
    readonly property var names: [
        ["چهاربرگ", "Charbarg", "تشاربرغ"],
        ["ریدد", "Ridad", "ريداد"],
        ["کاسینو", "Cassino", "كاسينو"],
    ]
}
