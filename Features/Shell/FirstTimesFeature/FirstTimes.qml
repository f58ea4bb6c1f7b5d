import QtQuick
import Game

/// The introduction for newcomers: what there is to play, and how Charbarg is won.
FirstTimeViews {
    id: steps

    Connections {
        target: GameNames

        function onChosen() { steps.ShowRidadWarning() }
    }

    component Step: Panel {
        id: step

        property int next
        property bool offersLanguages: false
        property alias cards: picture.cards
        property alias text: text
        property alias button: button

        canBeClosed: false

        FirstCards {
            id: picture

            anchors.horizontalCenter: parent.horizontalCenter
        }
        Item { width: 1; height: 1 }
        Label {
            id: text

            width: parent.width
        }
        LanguageButtons {
            visible: step.offersLanguages
            buttonWidth: (parent.width - 2 * spacing) / 3
        }
        Item { width: 1; height: 1 }
        PushButton {
            id: button

            anchors.horizontalCenter: parent.horizontalCenter
            persian: "بعدی"
            english: "Next"
            arabic: "التالي"
            onClicked: steps.OnStepsClicked(step.next)
        }
    }

    panels: [welcome, eleven, eleven, jack, sweep]
    ridadWarningPanel: ridad

    Step {
        id: welcome

        objectName: "first-welcome"
        next: 2
        offersLanguages: true
        cards: [[12, "hearts"], [13, "spades"], [1, "diamonds"]]
        title { persian: "خوش آمدید!"; english: "Welcome!"; arabic: "أهلا بك!" }
        text {
            persian: "اینجا سه بازی با ورق هست: چهاربرگ، ریدد و کاسینو. بازی را بالای دکمه‌ی «بازی» انتخاب کنید."
            english: "There are three card games here: Charbarg, Ridad and Cassino. You choose one above the Play button."
            arabic: "هنا ثلاث ألعاب ورق: تشاربرغ وريداد وكاسينو. اختر اللعبة فوق زر «العب»."
        }
    }

    Step {
        id: eleven

        objectName: "first-eleven"
        next: 3
        cards: [[7, "hearts"], "+", [4, "clubs"], "= 11"]
        title { persian: "چهاربرگ: یازده بسازید"; english: "Charbarg: make 11"; arabic: "تشاربرغ: اجمع 11" }
        text {
            persian: "کارتی بازی کنید که با کارت‌های روی میز یازده شود، و همه‌ی آن‌ها را بردارید. شاه، شاه را می‌برد و بی‌بی، بی‌بی را."
            english: "Play a card that makes 11 with cards on the table, and take them all. A King takes a King, a Queen takes a Queen."
            arabic: "العب ورقة يصبح مجموعها مع أوراق من الطاولة 11، وخذها كلها. الملك يأخذ ملكا، والملكة تأخذ ملكة."
        }
    }

    Step {
        id: jack

        objectName: "first-jack"
        next: 4
        cards: [[11, "spades"], "→", [9, "diamonds"], [2, "clubs"], [5, "hearts"]]
        title { persian: "سرباز همه را می‌برد"; english: "The Jack takes it all"; arabic: "الشاب يأخذ الكل" }
        text {
            persian: "سرباز هر چه روی میز است می‌برد، جز شاه و بی‌بی. آن را برای میز پر نگه دارید!"
            english: "A Jack takes everything on the table except Kings and Queens. Keep it for a full table!"
            arabic: "الشاب يأخذ كل ما على الطاولة ما عدا الملوك والملكات. احتفظ به لطاولة مليئة!"
        }
    }

    Step {
        id: sweep

        objectName: "first-sweep"
        next: 5
        cards: [[10, "diamonds"], [2, "clubs"], [1, "spades"], [11, "hearts"]]
        title { persian: "سور بزنید و ببرید"; english: "Sweep and win"; arabic: "امسح الطاولة واربح" }
        text {
            persian: "اگر میز را خالی کنید سور زده‌اید: ۵ امتیاز. بیشترین گشنیز ۷ امتیاز دارد، و این کارت‌ها هم امتیاز دارند. هر که زودتر از ۶۳ بگذرد برنده است."
            english: "Empty the table: that is a sweep, 5 points. Most clubs give 7, and these cards count too. Pass 63 first to win."
            arabic: "إذا أفرغت الطاولة فهذا مسح: 5 نقاط. أكثر أوراق السباتي تعطي 7، ولهذه الأوراق نقاط أيضا. من يتجاوز 63 أولا يفوز."
        }
        button { persian: "شروع"; english: "Let's play"; arabic: "لنبدأ" }
    }

    Panel {
        id: ridad

        objectName: "ridad-warning"
        title { persian: "ریدد فرق دارد"; english: "Ridad is different"; arabic: "ريداد مختلفة" }

        FirstCards {
            anchors.horizontalCenter: parent.horizontalCenter
            cards: [[9, "clubs"], "=", [5, "diamonds"], "+", [4, "spades"]]
        }
        Label {
            width: parent.width
            persian: "کارت‌هایی را بردارید که جمعشان با کارت شما برابر است. باید همه‌ی آن‌ها را بردارید. هفت خشت هم مثل سرباز میز را جمع می‌کند."
            english: "Take the cards that add up to the card you play. You must take all such cards. The seven of diamonds clears the table like a Jack."
            arabic: "خذ الأوراق التي يساوي مجموعها ورقتك. يجب أن تأخذها كلها. سبعة الديناري تأخذ ما على الطاولة مثل الشاب."
        }
    }
}
