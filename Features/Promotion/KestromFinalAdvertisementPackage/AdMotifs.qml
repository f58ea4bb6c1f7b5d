pragma Singleton
import QtQuick

/// The designs of the ads: picture, colour and texts.
QtObject {
    readonly property var all: [
        {
            picture: "qrc:/Assets/Ads/ad-tea.svg",
            shade: "#3b1620",
            title: { persian: "وقت چای است", english: "Time for tea", arabic: "حان وقت الشاي" },
            line: {
                persian: "ورق‌ها منتظر می‌مانند، چای نه.",
                english: "The cards will wait. The tea won't.",
                arabic: "الورق ينتظر، أما الشاي فلا."
            }
        },
        {
            picture: "qrc:/Assets/Ads/ad-night.svg",
            shade: "#131c40",
            title: { persian: "نگاهی به آسمان", english: "Look up tonight", arabic: "انظر إلى السماء" },
            line: { persian: "ستاره‌ها هر شب رایگان‌اند.", english: "The stars are free, every night.", arabic: "النجوم مجانية كل ليلة." }
        },
        {
            picture: "qrc:/Assets/Ads/ad-fruit.svg",
            shade: "#10322b",
            title: { persian: "اناری قسمت کنید", english: "Share the fruit", arabic: "تقاسموا رمانة" },
            line: { persian: "با دوستان شیرین‌تر است.", english: "It tastes better with friends.", arabic: "مذاقها أحلى مع الأصدقاء." }
        }
    ]

    function of(number) { return all[Math.abs(number) % all.length]; }
}
