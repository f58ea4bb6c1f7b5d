pragma Singleton
import QtQuick

/// The name and appearance of each score line, indexed by the line's `Name` in `RoundScore`.
QtObject {
    readonly property var looks: ({
        "sweeps": { picture: "Scenery/sweep.svg", persian: "سور", english: "Sweeps", arabic: "البصرات" },
        "cards": {
            signs: ["CardBacks/card-back-stars"],
            picture: "CardBacks/card-back-stars.svg",
            persian: "بیشترین کارت",
            english: "Most cards",
            arabic: "أكثر الأوراق"
        },
        "clubs": { signs: ["Cards/suit-clubs"], suit: "clubs", persian: "بیشترین خاج", english: "Most clubs", arabic: "أكثر السباتي" },
        "spades": { signs: ["Cards/suit-spades"], suit: "spades", persian: "بیشترین پیک", english: "Most spades", arabic: "أكثر البستوني" },
        "ten-of-diamonds": {
            signs: ["Cards/number-22", "Cards/suit-diamonds"],
            rank: 10,
            suit: "diamonds",
            persian: "ده خشت",
            english: "Ten of diamonds",
            arabic: "عشرة الديناري"
        },
        "two-of-clubs": {
            signs: ["Cards/number-1", "Cards/suit-clubs"],
            rank: 2,
            suit: "clubs",
            persian: "دو خاج",
            english: "Two of clubs",
            arabic: "2 السباتي"
        },
        "two-of-spades": {
            signs: ["Cards/number-1", "Cards/suit-spades"],
            rank: 2,
            suit: "spades",
            persian: "دو پیک",
            english: "Two of spades",
            arabic: "2 البستوني"
        },
        "jacks": { signs: ["Cards/number-10"], rank: 11, persian: "سرباز", english: "Jacks", arabic: "الشباب" },
        "aces": { signs: ["Cards/number-0"], rank: 1, persian: "آس", english: "Aces", arabic: "الآسات" },
    })

    /// Used in place of a score line until `PlayerView` has provided the lines.
    readonly property var blank: ({ name: "aces", worth: 1, needed: 0, count: 0, points: 0 })
}
