import QtQuick
import Game

/// The introduction for new players, and the windows that explain the rules of a game.
FirstTimeViews {
    id: steps

    readonly property int ridadGame: 1
    readonly property var lessons: Lessons.forGame(games.current, steps.isAtOneSetTable)

    panels: [welcome, taking, taking, special, points]
    ridadWarningPanel: ridad

    // Blocks taps until the introduction opens. Otherwise the player could start a match, and the introduction would
    // cover the cards.
    TouchBlocker { visible: steps.isAboutToStart }
    NoticeBlocker { visible: !steps.isOver }
    GameChoiceView { id: games }
    Connections {
        target: GameNames

        function onChosen() {
            steps.ShowRidadWarning();
            steps.ShowUnknownRules();
        }
    }

    component Step: Panel {
        id: step

        required property var lesson
        property int next
        property bool offersLanguages: false
        property var button: ({ persian: "بعدی", english: "Next", arabic: "التالي" })

        canBeClosed: false
        title.words: lesson.title

        Lazy {
            // All steps have the same height, so that the button at the bottom doesn't move from one step to the next.
            Item {
                height: 900

                Lesson {
                    width: parent.width
                    anchors { verticalCenter: parent.verticalCenter; verticalCenterOffset: -buttons.height / 2 }
                    lesson: step.lesson
                }
                Column {
                    id: buttons

                    width: parent.width
                    anchors.bottom: parent.bottom
                    spacing: Theme.margin

                    LanguageButtons { visible: step.offersLanguages; buttonWidth: (parent.width - 2 * spacing) / 3 }
                    PushButton {
                        anchors.horizontalCenter: parent.horizontalCenter
                        words: step.button
                        onClicked: steps.OnStepsClicked(step.next)
                    }
                }
            }
        }
    }

    Step {
        id: welcome

        objectName: "first-welcome"
        next: 2
        offersLanguages: true
        lesson: ({
            cards: [[12, "hearts"], [13, "spades"], [1, "diamonds"]],
            title: { persian: "خوش آمدید!", english: "Welcome!", arabic: "أهلا بك!" },
            text: {
                persian: "اینجا سه بازی با ورق هست: چهاربرگ، ریدد و کاسینو. در منو یکی را انتخاب کنید.",
                english: "Three card games in one: Charbarg, Ridad and Cassino. Pick one in the menu.",
                arabic: "هنا ثلاث ألعاب ورق: تشاربرغ وريداد وكاسينو. اختر إحداها من القائمة.",
            },
        })
    }
    Step { id: taking; objectName: "first-taking"; next: 3; lesson: steps.lessons[0] }
    Step { id: special; objectName: "first-special"; next: 4; lesson: steps.lessons[1] }
    Step {
        id: points

        objectName: "first-points"
        next: 5
        lesson: steps.lessons[2]
        button: ({ persian: "شروع", english: "Let's play", arabic: "لنبدأ" })
    }

    component Rules: Column {
        id: rules

        required property var lessons

        spacing: Theme.margin

        Repeater {
            model: 3

            Column {
                id: rule

                required property int index

                width: rules.width
                spacing: 12

                Label { width: rule.width; heavy: true; color: Theme.brassLight; words: rules.lessons[rule.index].title }
                Lesson { width: rule.width; cardWidth: 110; fontSize: Theme.smallSize; lesson: rules.lessons[rule.index] }
            }
        }
    }

    Panel {
        id: ridad

        objectName: "ridad-warning"
        title { persian: "ریدد فرق دارد"; english: "Ridad is different"; arabic: "ريداد مختلفة" }

        Lazy {
            Column {
                spacing: Theme.margin

                Rules { width: parent.width; lessons: Lessons.forGame(steps.ridadGame, steps.isAtOneSetTable) }
                OkButton { onClicked: ridad.ClosePanel() }
            }
        }
    }

    Panel {
        objectName: "rules"
        title { persian: "قوانین بازی"; english: "Rules"; arabic: "قواعد اللعبة" }
        onActionAfterOpen: steps.MarkRulesAsSeen()

        Lazy { Rules { lessons: steps.lessons } }
    }
}
