import QtQuick
import Game

VideoOfferingView {
    id: offer

    component Ticket: Rounded {
        id: ticket

        required property VideoOfferingView view

        objectName: "Video offer"
        width: 160
        height: 216
        radius: 28
        color: touch.pressed ? Theme.feltLight : Theme.panel
        border { width: 3; color: Theme.brass }
        // Qt can't convert touch positions to the coordinates of an item with scale 0. If the ticket were enabled then,
        // it would receive taps that are meant for other items.
        enabled: scale > 0
        onVisibleChanged: if (visible) popping.restart()

        NumberAnimation on scale { id: popping; running: false; from: 0; to: 1; duration: Theme.calm; easing.type: Easing.OutBack }

        Image {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 8
            width: 72
            height: 72
            sourceSize: Qt.size(72, 72)
            source: ticket.view.picture
        }
        Image { x: -8; y: -14; source: "qrc:/Assets/Shop/sign-video.svg"; sourceSize: Qt.size(60, 60) }
        Label { x: 8; y: 80; width: 144; height: 102; heavy: true; fontSize: 28; lineSpacing: -30; words: ticket.view.text }
        ProgressBar { x: 16; y: 184; width: 128; height: 18; fill: Theme.brass; value: ticket.view.timeLeft }
        MouseArea { id: touch; anchors.fill: parent; onClicked: ticket.view.OnOfferingClicked() }
    }

    // The last button in the rail, so that the others don't move when it appears or disappears.
    Plug { slot: "menu.rightRail"; order: 7; shown: offer.isOffered; Ticket { view: offer } }

    Plug {
        slot: "table.over"
        shown: offer.isOffered && offer.isForTable

        Item { Ticket { x: parent.width - width - 24; y: 184; view: offer } }
    }

    Plug {
        slot: "menu.rightRail"
        order: 4
        shown: offer.hasExtraCreditSign

        RailButton {
            icon: "qrc:/Assets/Shop/sign-bonus.svg"
            persian: "20 درصد بیشتر"
            english: "20% more"
            arabic: "زيادة 20 بالمئة"
            onClicked: offer.announced({
                persian: "بردهای آنلاینتان 20 درصد بیشتر سکه می‌آورند",
                english: "Your online wins pay 20% more",
                arabic: "انتصاراتك أونلاين تمنحك عملات أكثر بنسبة 20 بالمئة"
            }, icon)
        }
    }

    onAnnounced: (text, picture) => {
        news.words = text;
        news.sign = picture;
        news.Show(2.5);
    }

    Notice {
        id: news

        property var words
        property url sign

        Item {
            Image {
                id: picture
                anchors { left: parent.left; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                source: news.sign
                sourceSize: Qt.size(108, 108)
            }
            Label {
                anchors { left: picture.right; right: parent.right; margins: Theme.gap; verticalCenter: parent.verticalCenter }
                words: news.words
                heavy: true
                fontSize: 36
                color: Theme.brassLight
            }
        }
    }
}
