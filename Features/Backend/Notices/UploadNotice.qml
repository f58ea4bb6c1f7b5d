import QtQuick
import Game

/// A small sign at the upper edge. It takes no touch.
MyPlayfabView {
    id: view

    component Sign: Rectangle {
        property bool isShown: false
        property alias label: label
        property alias light: light.color

        anchors.horizontalCenter: parent.horizontalCenter
        y: 4
        width: row.width + 36
        height: 40
        radius: height / 2
        color: Theme.shade
        opacity: isShown ? 1 : 0
        visible: opacity > 0

        Behavior on opacity { NumberAnimation { duration: Theme.calm } }

        Row {
            id: row

            anchors.centerIn: parent
            spacing: 10
            LayoutMirroring.enabled: Language.isRightToLeft

            Rectangle { id: light; anchors.verticalCenter: parent.verticalCenter; width: 14; height: 14; radius: 7 }
            Label { id: label; fontSize: 24; color: Theme.textDim }
        }
    }

    Sign {
        isShown: view.isUploading && view.outcome === MyPlayfabView.None
        light: Theme.brass
        label { persian: "در حال ذخیره"; english: "Saving"; arabic: "جارٍ الحفظ" }
    }
    Sign {
        isShown: view.outcome === MyPlayfabView.Finished
        light: Theme.jade
        label { persian: "ذخیره شد"; english: "Saved"; arabic: "تم الحفظ" }
    }
    Sign {
        isShown: view.outcome === MyPlayfabView.Failed
        light: Theme.ruby
        label { persian: "فقط روی دستگاه ذخیره شد"; english: "Saved on this device only"; arabic: "حُفظ على هذا الجهاز فقط" }
    }
}
