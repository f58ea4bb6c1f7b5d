import QtQuick
import Game

CurrentFestivalView {
    id: festival

    readonly property bool isDrawn: drawing !== ""
    readonly property url picture: isDrawn ? drawing + ".svg" : "qrc:/Assets/Icons/icon-spark.svg"

    Plug {
        slot: "menu.scenery"

        Loader {
            active: festival.isDrawn
            sourceComponent: FestivalScenery { drawing: festival.drawing; hasEffects: festival.areEffectsOn }
        }
    }

    Plug { slot: "scene.top"; Loader { active: festival.isRunning; sourceComponent: FestivalShow { view: festival } } }

    Plug {
        slot: "menu.rightRail"
        order: 5
        shown: festival.isRunning

        RailButton {
            icon: festival.picture
            persian: festival.name.persian
            english: festival.name.english
            arabic: festival.name.arabic
            enabled: !festival.isIconHidden && scale > 0
            scale: festival.isIconHidden ? 0 : 1
            onClicked: festival.OnFestivalEventClicked()

            Behavior on scale { NumberAnimation { duration: 300 } }
        }
    }

    Plug {
        slot: "settings.switches"
        order: 8

        SettingSwitch {
            icon: "qrc:/Assets/Icons/icon-spark.svg"
            persian: "افکت های ویژه"
            english: "Special effects"
            arabic: "التأثيرات الخاصة"
            isOn: festival.areEffectsOn
            onClicked: InputService.OnSettingSpecialEffectsClickedAction()
        }
    }

    Panel {
        objectName: "festival"
        eventName: "Festival_Opened"
        title.words: festival.greeting

        Lazy {
            Column {
                spacing: 36

                Image {
                    anchors.horizontalCenter: parent.horizontalCenter
                    source: festival.picture
                    sourceSize: Qt.size(680, 680)

                    Image { id: kiss; anchors.centerIn: parent; scale: 0; source: "qrc:/Assets/Festivals/kiss.svg"; sourceSize.width: 480 }
                }
                PushButton {
                    width: parent.width
                    visible: festival.offersPoem
                    persian: "فال بگیرید"
                    english: "Draw a poem"
                    arabic: "اسحب قصيدة"
                    onClicked: festival.OnLirvanFalClicked()
                }

                Connections {
                    target: festival

                    function onCelebrated() { kiss.scale = 0; }
                    function onKissed() { kissing.restart(); }
                }
                SequentialAnimation {
                    id: kissing

                    NumberAnimation { target: kiss; property: "scale"; from: 0; to: 1; duration: 300 }
                    NumberAnimation {
                        target: kiss
                        property: "rotation"
                        from: 5
                        to: 0
                        duration: 800
                        easing { type: Easing.OutElastic; period: 0.2 }
                    }
                    NumberAnimation { target: kiss; property: "scale"; to: 1.2; duration: 100 }
                }
            }
        }
    }

    Panel {
        objectName: "festival-poem"
        title { persian: "فال شما"; english: "Your poem"; arabic: "قصيدتك" }

        Lazy {
            Image {
                height: 1000
                source: festival.poem
                sourceSize.height: 1000
                fillMode: Image.PreserveAspectFit

                MyCustomLoading {
                    anchors.centerIn: parent
                    visible: festival.poem == ""
                    loadingImage: spinner

                    Spinner { id: spinner; anchors.centerIn: parent }
                }
            }
        }
    }
}
