import QtQuick
import Game

/// The name of the game that the application is built for.
Label {
    readonly property var names: [
        ["چهاربرگ", "Charbarg", "تشاربرغ"],
        ["ریدد", "Ridad", "ريداد"],
        ["کاسینو", "Cassino", "كاسينو"],
    ]
    readonly property var name: names[["Charbarg", "Ridad", "Cassino"].indexOf(Qt.application.name)] ?? names[0]

    persian: name[0]
    english: name[1]
    arabic: name[2]
    heavy: true
    fontSize: Theme.heroSize
    color: Theme.brassLight
}
