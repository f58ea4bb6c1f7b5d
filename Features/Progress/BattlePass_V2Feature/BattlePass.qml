import QtQuick
import Game

/// The battle pass: its menu button, its windows, and the experience shown on the result screen.
BP2View {
    id: view

    isPanelUp: tracks.isUp

    BP2BarView {
        id: bar

        /// The fraction of the bar that is filled.
        property real fill: 0

        isPanelUp: tracks.isUp
        onFillBar: (share, seconds) => {
            filling.stop();
            filling.to = share;
            filling.duration = 1000 * seconds;
            if (seconds > 0)
                filling.start();
            else
                fill = share;
        }

        NumberAnimation { id: filling; target: bar; property: "fill"; easing.type: Easing.OutQuad }
    }
    BP2PurchaseView {
        id: purchaseView

        onPassObtained: isPlus => {
            obtainedPanel.isPlus = isPlus;
            Windows.OpenUrgently(obtainedPanel.objectName);
        }
    }

    Plug {
        slot: "menu.leftRail"
        order: 3
        shown: view.isRunning

        RailButton {
            icon: "qrc:/Assets/BattlePass/sign-pass.svg"
            persian: "بتل پس"
            english: "Battle pass"
            arabic: "بتل بس"
            badge.isAlert: view.hasNotice
            onClicked: tracks.OpenPanel()
        }
    }

    Plug { slot: "result.footer"; shown: view.match.gained > 0; BP2Result { match: view.match } }

    Plug { slot: "test.tools"; shown: view.mayCreateEvent; TestTool { name: "The next battle pass"; onClicked: view.CreateEvent() } }
    Plug { slot: "test.tools"; shown: view.isRunning; TestTool { name: "Open the battle pass"; onClicked: tracks.OpenPanel() } }

    BP2StarterView {}

    BP2Tracks { id: tracks; pass: view; progress: bar }
    BP2QuestsPanel { pass: view }
    BP2LevelUpPanel { purchase: purchaseView; progress: bar }
    BP2PurchasePanel { purchase: purchaseView; pass: view }

    InfoPanel {
        id: obtainedPanel

        property bool isPlus: false

        objectName: "battle-pass-obtained"
        panelLayer: MyCustomPanel.Questions
        title { persian: "مبارکه!"; english: "It's yours!"; arabic: "مبروك!" }
        picture: "qrc:/Assets/BattlePass/pass-" + (isPlus ? "plus" : "normal") + ".svg"
        sentence: ({
            persian: (isPlus ? "10 سطح و 100 الماس هم گرفتید!\n" : "") + "مسیر ویژه باز شد. روی جایزه‌ی هر سطحی که به آن رسیده‌اید بزنید تا آن را بگیرید.",
            english: (isPlus ? "With 10 levels and 100 gems!\n" : "") + "The premium track is open. Tap the rewards you have reached to claim them.",
            arabic: (isPlus ? "مع 10 مستويات و100 ماسة!\n" : "") + "تم فتح المسار المميز. اضغط على جوائز المستويات التي بلغتها لتستلمها."
        })
        button: ({ persian: "عالیه", english: "Great", arabic: "رائع" })
        onActionAfterOpen: confetti.Play()

        Burst {
            id: confetti
            parent: obtainedPanel
            x: obtainedPanel.width / 2
            y: obtainedPanel.height * 0.4
            count: 40
            length: 1.6
            speed: 1700
            duration: 1.6
        }
    }

    InfoPanel {
        objectName: "battle-pass-starter"
        title.words: view.season.name
        picture: view.season.banner
        sentence: ({
            persian: "بتل پس در جریان است! بازی کنید، ماموریت‌های روزانه را انجام دهید و در هر سطح جایزه بگیرید.",
            english: "The battle pass is on! Play, finish the daily quests, and claim a reward at every level.",
            arabic: "بتل بس متاح الآن! العب وأنجز المهام اليومية واستلم جائزة في كل مستوى."
        })
        button: ({ persian: "دیدن جوایز", english: "See the rewards", arabic: "شاهد الجوائز" })
        onConfirmed: tracks.OpenPanel()
    }
}
