import QtQuick
import Game

/// A small notice that shows whether the player's statistics have been uploaded. It appears below the player's own
/// name, in the header and at the table.
MyPlayfabView {
    id: view

    readonly property bool isSaving: isUploading && outcome === MyPlayfabView.None

    Plug {
        slot: "player.sign"
        shown: view.isSaving || view.outcome !== MyPlayfabView.None

        Row {
            objectName: "upload"
            height: 34
            spacing: 10

            Rounded {
                anchors.verticalCenter: parent.verticalCenter
                width: 14
                height: 14
                radius: 7
                color: view.isSaving ? Theme.brass : view.outcome === MyPlayfabView.Finished ? Theme.jade : Theme.ruby
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter
                fontSize: 28
                color: Theme.textDim
                words: view.isSaving ? { persian: "در حال ذخیره", english: "Saving", arabic: "جارٍ الحفظ" }
                    : view.outcome === MyPlayfabView.Failed ? {
                        persian: "فقط روی دستگاه",
                        english: "On this device only",
                        arabic: "على الجهاز فقط"
                    }
                    : { persian: "ذخیره شد", english: "Saved", arabic: "تم الحفظ" }
            }
        }
    }
}
