pragma Singleton
import QtQuick

/// What the games are called in Persian, English and Arabic, in the order of `TypeOfGame`.
QtObject {
    /// The player wants another game than before.
    signal chosen()

    readonly property var names: [
        ["چهاربرگ", "Charbarg", "تشاربرغ"],
        ["ریدد", "Ridad", "ريداد"],
        ["کاسینو", "Cassino", "كاسينو"],
    ]
}
