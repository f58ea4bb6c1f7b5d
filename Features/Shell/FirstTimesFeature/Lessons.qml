pragma Singleton
import QtQuick

/// Three lessons for each game: how to take cards, the special rules, and the scoring. The games are in the order of
/// `TypeOfGame`.
QtObject {
    readonly property var whatIsLeft: ({
        persian: "در پایان گیم، کارت‌های مانده به کسی می‌رسد که آخر از همه کارت برداشته.",
        english: "At the end of the set, whoever took cards last gets the rest.",
        arabic: "الأوراق الباقية في نهاية المجموعة لآخر من أخذ.",
    })
    readonly property var toSixtyFour: ({
        persian: "اگر در پایان گیم کسی به 64 رسیده باشد، هر که امتیاز بیشتری دارد برنده است.",
        english: "Once anyone has 64 at the end of a set, the higher total wins.",
        arabic: "إن بلغ لاعب 64 في نهاية مجموعة، فاز من نقاطه أكثر.",
    })
    readonly property var inOneSet: ({
        persian: "این میز یک گیم دارد: هر که امتیاز بیشتری بگیرد برنده است.",
        english: "One set decides it: the higher score wins.",
        arabic: "هنا تلعب مجموعة واحدة: من نقاطه أكثر يفوز.",
    })

    /// Returns the three lessons for a game. The first one also explains who gets the remaining cards, and the third
    /// one how to win a match.
    function forGame(game, isOneSet) {
        const [taking, special, counting] = lessonsByGame[game];
        const howToWin = isOneSet ? inOneSet : toSixtyFour;
        return [withLastSentence(taking, whatIsLeft), special, withLastSentence(counting, howToWin)];
    }
    function withLastSentence({ cards, title, text }, last) {
        const joined = language => text[language] + " " + last[language];
        return { cards, title, text: { persian: joined("persian"), english: joined("english"), arabic: joined("arabic") } };
    }

    readonly property var lessonsByGame: [
        [
            {
                cards: [[7, "hearts"], "+", [4, "clubs"], "=", 11],
                title: { persian: "چهاربرگ: یازده بسازید", english: "Charbarg: make 11", arabic: "تشاربرغ: اجمع 11" },
                text: {
                    persian: "کارتی بازی کنید که با کارت‌های روی میز یازده شود، و روی آن‌ها بزنید تا بردارید. شاه، شاه را می‌برد و بی‌بی، بی‌بی را.",
                    english: "Play a card that makes 11 with cards on the table, then tap those to take them. A King takes a King, a Queen takes a Queen.",
                    arabic: "العب ورقة يصبح مجموعها مع أوراق من الطاولة 11، ثم المس تلك الأوراق لتأخذها. الملك يأخذ ملكا، والملكة تأخذ ملكة.",
                },
            },
            {
                cards: [[11, "spades"], "→", [9, "diamonds"], [2, "clubs"], [5, "hearts"]],
                title: { persian: "سرباز همه را می‌برد", english: "The Jack takes it all", arabic: "الشاب يأخذ الكل" },
                text: {
                    persian: "سرباز هر چه روی میز است می‌برد، جز شاه و بی‌بی. آن را برای میز پر نگه دارید!",
                    english: "A Jack takes everything on the table except Kings and Queens. Keep it for a full table!",
                    arabic: "الشاب يأخذ كل ما على الطاولة ما عدا الملوك والملكات. احتفظ به لطاولة مليئة!",
                },
            },
            {
                cards: [[10, "diamonds", 3], [2, "clubs", 2], [1, "spades", 1], [11, "hearts", 1]],
                title: { persian: "سور بزنید و ببرید", english: "Sweep and win", arabic: "سجّل بصرة واربح" },
                text: {
                    persian: "اگر میز را بدون سرباز خالی کنید سور زده‌اید: 5 امتیاز. اگر با سرباز یک سرباز تنها را ببرید، دو سور است. بیشترین خاج 7 امتیاز دارد، و این کارت‌ها هم امتیاز دارند.",
                    english: "Empty the table without a Jack: a sweep, 5 points. A Jack that takes a lone Jack counts as two sweeps. Most clubs: 7 points. These cards count too.",
                    arabic: "إذا أفرغت الطاولة دون الشاب فهذه بصرة: 5 نقاط. وإذا أخذت بالشاب شابا وحيدا فهاتان بصرتان. من جمع أكثر السباتي نال 7، ولهذه الأوراق نقاط أيضا.",
                },
            },
        ],
        [
            {
                cards: [[9, "clubs"], "=", [5, "diamonds"], "+", [4, "spades"]],
                title: { persian: "ریدد: برابر بسازید", english: "Ridad: add it up", arabic: "ريداد: اجمع قيمة ورقتك" },
                text: {
                    persian: "کارتی بازی کنید و روی کارت‌هایی بزنید که جمعشان با آن برابر است. اگر چند دسته هست، باید همه را بردارید. شاه، شاه را می‌برد و بی‌بی، بی‌بی را.",
                    english: "Play a card, then tap the cards that add up to it. If there are several such groups, you must take them all. A King takes a King, a Queen takes a Queen.",
                    arabic: "العب ورقة ثم المس الأوراق التي يساوي مجموعها ورقتك. إن كانت هناك عدة مجموعات فخذها كلها. الملك يأخذ ملكا، والملكة تأخذ ملكة.",
                },
            },
            {
                cards: [[11, "spades"], [7, "diamonds"], "→", [13, "hearts"], [6, "clubs"]],
                title: { persian: "سرباز و هفت خشت", english: "The Jack and the seven", arabic: "الشاب والسبعة" },
                text: {
                    persian: "سرباز و هفت خشت همه‌ی میز را می‌برند، حتی شاه و بی‌بی را. اگر جمع میز 10 یا کمتر باشد، هفت خشت سور هم می‌زند.",
                    english: "A Jack or the seven of diamonds takes the whole table, even Kings and Queens. If the table adds up to 10 or less, the seven scores a sweep too.",
                    arabic: "الشاب أو سبعة الديناري يأخذ الطاولة كلها، حتى الملوك والملكات. وإن كان مجموعها 10 أو أقل فللسبعة بصرة أيضا.",
                },
            },
            {
                cards: [[10, "diamonds", 3], [2, "clubs", 2], [1, "spades", 1], [11, "hearts", 1]],
                title: { persian: "سور بزنید و ببرید", english: "Sweep and win", arabic: "سجّل بصرة واربح" },
                text: {
                    persian: "اگر میز را بدون سرباز خالی کنید سور زده‌اید: 10 امتیاز. اگر با سرباز یک سرباز تنها را ببرید، دو سور است. بیشترین کارت 3 امتیاز دارد، و این کارت‌ها هم امتیاز دارند.",
                    english: "Empty the table without a Jack: a sweep, 10 points. A Jack that takes a lone Jack counts as two sweeps. Most cards: 3 points. These cards count too.",
                    arabic: "إذا أفرغت الطاولة دون الشاب فهذه بصرة: 10 نقاط. وإذا أخذت بالشاب شابا وحيدا فهاتان بصرتان. من جمع أكثر الأوراق نال 3، ولهذه الأوراق نقاط أيضا.",
                },
            },
        ],
        [
            {
                cards: [[8, "spades"], "=", [6, "hearts"], "+", [2, "clubs"]],
                title: { persian: "کاسینو: برابر بسازید", english: "Cassino: add it up", arabic: "كاسينو: اجمع قيمة ورقتك" },
                text: {
                    persian: "کارتی بازی کنید، روی کارت‌هایی بزنید که جمعشان با آن برابر است، و «بردارید» را بزنید. سرباز، بی‌بی و شاه فقط یکی مثل خودشان را می‌برند.",
                    english: "Play a card, tap the cards that add up to it, and press Collect. A Jack, Queen or King only takes its own kind.",
                    arabic: "العب ورقة، والمس الأوراق التي يساوي مجموعها ورقتك، ثم اضغط «اجمع». الشاب والملكة والملك يأخذ كل منهم مثيله فقط.",
                },
            },
            {
                cards: [[3, "hearts"], "+", [5, "clubs"], "→", [8, "diamonds"]],
                title: { persian: "بسازید، بعد بردارید", english: "Build now, take later", arabic: "البناء ثم الأخذ" },
                text: {
                    persian: "8 در دست دارید؟ 3 را بازی کنید، روی 5 بزنید و دکمه‌ی سبز را بزنید: این دو با هم یک 8 می‌شوند. نوبت بعد باید آن‌ها را با 8 خودتان بردارید، اگر حریف زودتر نبرده باشد!",
                    english: "Holding an 8? Play your 3, tap the 5 and press the green button: the two now lie together as an 8. Next turn you must take them with your 8, unless your opponent gets there first!",
                    arabic: "في يدك 8؟ العب 3، والمس 5، ثم اضغط الزر الأخضر: تصير الورقتان معا 8. في دورك التالي عليك أخذهما بورقتك 8، إن لم يسبقك الخصم!",
                },
            },
            {
                cards: [[10, "diamonds", 3], [2, "spades", 2], [1, "hearts", 1]],
                title: { persian: "چه چیزی امتیاز دارد", english: "What counts", arabic: "ما الذي يحتسب" },
                text: {
                    persian: "بیشترین پیک 3 امتیاز دارد و بیشترین کارت 1 امتیاز. اگر میز را خالی کنید سور زده‌اید: 1 امتیاز. این کارت‌ها هم امتیاز دارند.",
                    english: "Most spades: 3 points. Most cards: 1. Empty the table: a sweep, 1 point. These cards count too.",
                    arabic: "من جمع أكثر البستوني نال 3 نقاط، ومن جمع أكثر الأوراق نال نقطة. إذا أفرغت الطاولة فهذه بصرة: نقطة. ولهذه الأوراق نقاط أيضا.",
                },
            },
        ],
    ]
}
