import QtQuick
import Game

/// A line above the player's hand with a hint about what to do next.
TurnHint {
    id: hint

    readonly property var words: [
        { persian: "", english: "", arabic: "" },
        { persian: "نوبت حریف است", english: "Your opponent is thinking", arabic: "الخصم يفكر" },
        { persian: "نوبت شماست: یک کارت بازی کنید", english: "Your turn: play a card", arabic: "دورك: العب ورقة" },
        {
            persian: "کارت‌هایی را بردارید که با کارت شما 11 می‌شوند",
            english: "Take cards that make 11 with yours",
            arabic: "خذ أوراقا مجموعها مع ورقتك 11",
        },
        {
            persian: "همه‌ی کارت‌هایی را بردارید که جمعشان برابر کارت شماست",
            english: "Take all cards that add up to yours",
            arabic: "خذ كل الأوراق التي مجموعها يساوي ورقتك",
        },
        {
            persian: "شاه را با شاه و بی‌بی را با بی‌بی بردارید",
            english: "Kings take Kings, Queens take Queens",
            arabic: "خذ الملك بالملك والملكة بالملكة"
        },
        { persian: "کارت‌ها را انتخاب کنید و دکمه را بزنید", english: "Choose cards, then a button", arabic: "اختر الأوراق ثم اضغط زرا" },
        {
            persian: "سرباز، بی‌بی و شاه فقط با جفت خودشان",
            english: "J, Q and K only pair with their own",
            arabic: "الشاب والملكة والملك كل بمثيله فقط",
        },
        {
            persian: "نوبت شماست: هر کارتی جز سرباز",
            english: "Your turn: any card but a Jack",
            arabic: "دورك: أي ورقة ما عدا الشاب",
        },
    ]
    /// The sum of the cards that the player is adding up, or the reason why the selected cards can't be captured.
    readonly property var remark: sum ? { persian: sum, english: sum, arabic: sum }
        : step === TurnHint.PairFaces ? words[step] : undefined

    Label {
        anchors.centerIn: parent
        width: parent.width
        heavy: true
        fontSize: 36
        opacity: hint.step === TurnHint.Nothing ? 0 : 1
        color: hint.step === TurnHint.Wait ? Theme.textDim : Theme.brassLight
        words: hint.remark ?? hint.words[hint.step]

        Behavior on opacity { NumberAnimation { duration: Theme.calm } }
    }
}
