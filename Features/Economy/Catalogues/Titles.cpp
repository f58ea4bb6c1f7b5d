/*
 * Defines the catalogue of titles as one static table, built on the first call. Ordinary titles
 * are written out in full, while titles from bundles and achievements go through helpers that fill
 * in the shared fields. Entries are not sorted by id: 1003 stands between 1010 and 1011, next to
 * another title of its quality.
 */
#include "Features/Economy/Catalogues/CatalogueKinds.h"

static CatalogueItem TitleForAchievement(int id, int achievement, const Words& name)
{
    // Because of the unlock method, the last field is read as an achievement and not as a price:
    // title 60 belongs to achievement 7. Both parameters are plain integers, so swapping them
    // would compile and silently create a different title.
    return {.Id = id, .Name = name, .UnlockMthd = UnlockMethod::Achievement, .PriceOrAchievementId = achievement};
}

// Accounts and leaderboard entries store the id of a title, as `Looks::WornIds` shows. An id that
// is in use must therefore keep its meaning, and a new title needs an unused id.
const std::vector<CatalogueItem>& Catalogue::Titles()
{
    using enum FestivalMode;
    using enum ProductQuality;
    // Title 1000 has to exist, because `MyTitle` starts with it. Names are in Persian, English and
    // Arabic, in that order. The required level rises with the quality, from 5 for some `Rare`
    // titles to 20 for `Part2Legendary`. `Summer` of title 1015 is a `FestivalMode`, whereas title
    // 1021 is the reward for the battle pass event of the same name. `PassRewards` hands out 1016
    // to 1021 by number. The second arguments of `InBundle` use each number from 1 to 12 once, but
    // not in the order of the ids: 1022 has 3 and 1028 has 1.
    static const std::vector<CatalogueItem> items = {
        {.Id = 1000, .Name = {"تازه‌وارد", "Newcomer", "لاعب جديد"}, .Default = true},
        {.Id = 1001, .Name = {"حریف خوش‌اخلاق", "Good Sport", "روح رياضية"}, .Default = true},
        {.Id = 1002, .Name = {"ماهیگیر", "Angler", "صياد السمك"}, .Quality = Common},
        {.Id = 1005, .Name = {"شب‌زنده‌دار", "Night Owl", "ساهر الليل"}, .Quality = Common},
        {.Id = 1006, .Name = {"چای‌دوست", "Tea Lover", "عاشق الشاي"}, .Quality = Common},
        {.Id = 1007, .Name = {"خوش‌شانس", "Lucky One", "المحظوظ"}, .Quality = Common},
        {.Id = 1008, .Name = {"روباه میز", "Sly Fox", "ثعلب الطاولة"}, .Quality = Rare},
        {.Id = 1009, .Name = {"شکارچی خاج", "Club Hunter", "صياد السباتي"}, .Quality = Rare, .LevelRequirement = 5},
        {.Id = 1010, .Name = {"خونسرد", "Cool Head", "هادئ الأعصاب"}, .Quality = Rare, .LevelRequirement = 5},
        {.Id = 1003, .Name = {"دست طلایی", "Golden Hand", "اليد الذهبية"}, .Quality = Epic, .LevelRequirement = 10},
        {.Id = 1011, .Name = {"حسابگر", "The Reckoner", "الداهية"}, .Quality = Epic, .LevelRequirement = 10},
        {.Id = 1012, .Name = {"طوفان", "The Storm", "العاصفة"}, .Quality = Part2Epic, .LevelRequirement = 15},
        {.Id = 1004, .Name = {"استاد کارت", "Card Master", "سيد الأوراق"}, .Quality = Part2Legendary, .LevelRequirement = 20},
        {.Id = 1013, .Name = {"پیک بهار", "Herald of Spring", "بشير الربيع"}, .Quality = Rare, .FestivalObjectMode = Nowruz},
        {.Id = 1014,
            .Name = {"حافظ‌خوان", "Poet of the Long Night", "شاعر الليل الطويل"},
            .Quality = Rare,
            .FestivalObjectMode = Yalda},
        {.Id = 1015, .Name = {"عاشق آفتاب", "Sun Seeker", "محب الشمس"}, .Quality = Rare, .FestivalObjectMode = Summer},
        {.Id = 1016, .Name = {"قهرمان فصل", "Season Champion", "بطل الموسم"}, .Quality = Epic, .BattlePass = true},
        {.Id = 1017, .Name = {"آدم‌برفی", "Snowman", "رجل الثلج"}, .Quality = Epic, .BattlePass = true},
        {.Id = 1018, .Name = {"فانوس‌بان", "Lantern Keeper", "حارس الفوانيس"}, .Quality = Epic, .BattlePass = true},
        {.Id = 1019, .Name = {"میزبان هفت‌سین", "Haft-Sin Host", "مضيف النوروز"}, .Quality = Epic, .BattlePass = true},
        {.Id = 1020, .Name = {"کودک درون", "Young at Heart", "بقلب طفل"}, .Quality = Epic, .BattlePass = true},
        {.Id = 1021, .Name = {"موج‌سوار", "Wave Rider", "راكب الأمواج"}, .Quality = Epic, .BattlePass = true},
        InBundle(1022, 3, {.Name = {"کوهنورد", "Mountaineer", "متسلق الجبال"}}),
        InBundle(1023, 4, {.Name = {"خنیاگر", "Maestro", "المايسترو"}}),
        InBundle(1024, 5, {.Name = {"زنبور پرکار", "Busy Bee", "النحلة النشيطة"}}),
        InBundle(1025, 6, {.Name = {"رفیق باران", "Friend of the Rain", "صديق المطر"}}),
        InBundle(1026, 7, {.Name = {"ساربان", "Caravan Leader", "حادي القافلة"}}),
        InBundle(1027, 8, {.Name = {"تلخک", "Jester", "مهرج البلاط"}}),
        InBundle(1028, 1, {.Name = {"گرگ دریا", "Sea Wolf", "ذئب البحر"}}),
        InBundle(1029, 9, {.Name = {"ستاره‌شمار", "Stargazer", "راصد النجوم"}}),
        InBundle(1030, 10, {.Name = {"خوشنویس", "Calligrapher", "الخطاط"}}),
        InBundle(1031, 2, {.Name = {"باغبان", "Gardener", "البستاني"}}),
        InBundle(1032, 11, {.Name = {"کارآگاه", "Detective", "المحقق"}}),
        InBundle(1033, 12, {.Name = {"کرسی‌نشین", "By the Fireside", "جليس المدفأة"}}),
        TitleForAchievement(53, 74, {"خانه‌نشین", "Homebody", "البيتوتي"}),
        TitleForAchievement(60, 7, {"فاتح", "The Conqueror", "الفاتح"}),
        TitleForAchievement(61, 63, {"پیشکسوت", "Veteran", "المخضرم"}),
        TitleForAchievement(62, 17, {"خوش‌سلیقه", "Connoisseur", "صاحب ذوق"}),
        TitleForAchievement(63, 18, {"شاه خاج", "King of Clubs", "ملك السباتي"}),
        TitleForAchievement(64, 65, {"دلربا", "Heartbreaker", "سارق القلوب"}),
        TitleForAchievement(65, 46, {"اسطوره", "Living Legend", "الأسطورة"}),
        TitleForAchievement(66, 60, {"ستاره", "All-Star", "النجم"}),
        TitleForAchievement(67, 27, {"صدرنشین", "Front Runner", "المتصدر"}),
        TitleForAchievement(68, 37, {"میلیونر", "Millionaire", "المليونير"}),
        TitleForAchievement(69, 59, {"هزارچهره", "Thousand Faces", "صاحب الألف صورة"}),
        TitleForAchievement(70, 79, {"مشکل‌گشا", "Problem Solver", "صاحب الحلول"}),
        TitleForAchievement(71, 72, {"همه‌فن‌حریف", "Jack of All Trades", "صاحب الأمجاد"}),
    };
    return items;
}
