import QtQuick
import Game

/// The pieces that every player has.
Item {
    CosmeticCardElementView {
        type: CosmeticCardElementView.Background
        images: ["qrc:/Assets/Cards/card-face.svg"]
    }
    CosmeticCardElementView {
        type: CosmeticCardElementView.NumberSet
        images: Array.from({ length: 26 }, (_, i) => `qrc:/Assets/Cards/number-${i}.svg`)
    }
    CosmeticCardElementView {
        type: CosmeticCardElementView.PictureSet
        images: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11].map(i => `qrc:/Assets/Cards/picture-${i}.svg`)
        customRectSize: Qt.size(220, 300)
        customImagePosition: Qt.point(66, 108)
    }
    CosmeticCardElementView {
        type: CosmeticCardElementView.SuitSet
        images: ["clubs", "diamonds", "spades", "hearts"].map(suit => `qrc:/Assets/Cards/suit-${suit}.svg`)
    }
}
