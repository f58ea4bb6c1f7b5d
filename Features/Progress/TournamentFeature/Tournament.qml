import QtQuick
import Game

/// The tournament button on the menu, and the window for starting a tournament and its stages.
TournamentView {
    id: view

    readonly property bool isOver: phase === TournamentView.Lost || phase === TournamentView.Won
    readonly property var status: phase === TournamentView.Won ? {
        persian: "قهرمان شدید!",
        english: "You are the champion!",
        arabic: "أنت البطل!"
    }
        : phase === TournamentView.Lost ? { persian: "این دوره تمام شد", english: "This run is over", arabic: "انتهت هذه البطولة" }
        : { persian: "پنج بازی تا جام", english: "Five games to the cup", arabic: "خمس مباريات حتى الكأس" }
    readonly property var note: isOver && winnings === 0 ? {
        persian: "دفعه‌ی بعد نوبت شماست!",
        english: "Better luck next time!",
        arabic: "حظًا أوفر في المرة القادمة!"
    }
        : isOver ? {
            persian: `مجموع جایزه‌ها: ${winnings} سکه`,
            english: `Total prizes: ${winnings} coins`,
            arabic: `مجموع الجوائز: ${winnings} عملة`
        }
        : isPlusChanceUsed ? {
            persian: "پلاس یک باخت شما را بخشید. باخت بعدی پایان کار است.",
            english: "Plus has forgiven one loss. The next one ends the run.",
            arabic: "سامحك بلس على خسارة. الخسارة التالية تنهي البطولة."
        } : {
            persian: "چهاربرگ آنلاین. هر برد جایزه دارد و باخت پایان کار است. مشترکین پلاس یک فرصت دیگر دارند.",
            english: "Online Charbarg. Every win pays, and a loss ends the run. Plus members get a second chance.",
            arabic: "تشاربرغ أونلاين. لكل فوز جائزة والخسارة تنهي البطولة. لمشتركي بلس فرصة ثانية."
        }

    Plug {
        slot: "menu.tournament"

        PushButton {
            icon: "qrc:/Assets/Icons/trophy.svg"
            face: Theme.ruby
            edge: Theme.rubyDark
            ink: Theme.text
            persian: "تورنمنت"
            english: "Tournament"
            arabic: "البطولة"
            objectName: "Open the tournament"
            onClicked: InputService.OnMenuTournamentClicked()
        }
    }

    Panel {
        id: panel

        objectName: "tournament"
        eventName: "Tournament_Opened"
        sheetWidth: 984
        title { persian: "تورنمنت"; english: "Tournament"; arabic: "البطولة" }

        Lazy {
            Item {
                height: ladder.height

                Column {
                    id: ladder

                    width: parent.width
                    spacing: 16
                    enabled: view.phase !== TournamentView.Loading
                    opacity: enabled ? 1 : 0.2

                    Row {
                        spacing: Theme.gap

                        Image {
                            id: cup
                            anchors.verticalCenter: parent.verticalCenter
                            source: "qrc:/Assets/Icons/trophy.svg"
                            sourceSize: Qt.size(210, 210)
                        }

                        Column {
                            anchors.verticalCenter: parent.verticalCenter
                            width: ladder.width - cup.width - parent.spacing

                            Label { width: parent.width; horizontalAlignment: Qt.AlignLeft; words: view.status; heavy: true; fontSize: 46 }
                            Label {
                                width: parent.width
                                horizontalAlignment: Qt.AlignLeft
                                words: view.note
                                fontSize: Theme.smallSize
                                color: Theme.textDim
                            }
                        }
                    }

                    Item { width: 1; height: 4 }

                    Repeater {
                        model: view.stages

                        TournamentGameElement { width: ladder.width; isEnded: view.isOver; onPlay: view.ClickStage(row.id) }
                    }

                    Item { width: 1; height: 4; visible: view.isOver }
                    Label {
                        width: parent.width
                        visible: view.fee > 0
                        heavy: true
                        color: Theme.brassLight
                        persian: "ورودی: " + view.fee + " سکه"
                        english: "Fee: " + view.fee + " coins"
                        arabic: "الرسوم: " + view.fee + " عملة"
                    }
                    PushButton {
                        anchors.horizontalCenter: parent.horizontalCenter
                        visible: view.phase !== TournamentView.Running
                        persian: view.isOver ? "پایان" : "شروع"
                        english: view.isOver ? "Finish" : "Start"
                        arabic: view.isOver ? "إنهاء" : "ابدأ"
                        onClicked: view.isOver ? InputService.OnResetTournamentClicked() : InputService.OnStartNewTournamentClicked()
                    }
                }

                Spinner { anchors.centerIn: parent; visible: !ladder.enabled }
            }
        }
    }

    Panel {
        objectName: "tournament-failed"
        title { persian: "تورنمنت"; english: "Tournament"; arabic: "البطولة" }

        Lazy {
            Column {
                spacing: Theme.gap

                Image {
                    anchors.horizontalCenter: parent.horizontalCenter
                    source: "qrc:/Assets/Icons/trophy.svg"
                    sourceSize: Qt.size(210, 210)
                    opacity: 0.5
                }
                Label {
                    width: parent.width
                    color: Theme.textDim
                    persian: "تورنمنت بارگذاری نشد. لطفا دوباره تلاش کنید."
                    english: "The tournament could not be loaded. Please try again."
                    arabic: "تعذر تحميل البطولة. يرجى المحاولة مرة أخرى."
                }
            }
        }
    }
}
