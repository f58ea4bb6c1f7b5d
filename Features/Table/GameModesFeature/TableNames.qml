pragma Singleton
import QtQuick

/// The names of the tables, and the short descriptions on their tiles. Both depend on the table's game mode, so the
/// lists are in the order of `GameMode`.
QtObject {
    readonly property var names: [
        { persian: "کامپیوتر", english: "Computer", arabic: "الحاسوب" },
        { persian: "تک دست", english: "Quick", arabic: "سريعة" },
        { persian: "استاندارد", english: "Standard", arabic: "عادية" },
        { persian: "توربو", english: "Turbo", arabic: "توربو" },
        { persian: "دوستانه", english: "Friendly", arabic: "ودية" },
        { persian: "دوستانه‌ی تک دست", english: "Quick friendly", arabic: "ودية سريعة" },
        { persian: "دست باز", english: "Open hands", arabic: "أوراق مكشوفة" },
    ]

    readonly property var oneSet: ({ persian: "یک گیم", english: "One set", arabic: "مجموعة واحدة" })
    readonly property var manySets: ({ persian: "تا 64 امتیاز", english: "First to 64", arabic: "حتى 64 نقطة" })
    readonly property var terms: [
        manySets,
        oneSet,
        manySets,
        { persian: "هر نوبت 10 ثانیه", english: "10 s a turn", arabic: "10 ثوان للدور" },
        manySets,
        oneSet,
        { persian: "همه‌ی کارت‌ها باز", english: "Cards face up", arabic: "الأوراق ظاهرة" },
    ]
}
