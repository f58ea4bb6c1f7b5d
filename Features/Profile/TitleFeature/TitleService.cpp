/*
 * Fills the table of titles with their names in three languages and the conditions for getting
 * them. Fields that an entry doesn't name keep their defaults, so an entry states only what sets
 * it apart. The order isn't by Id: it runs from the default titles through rising quality to those
 * tied to festivals, the battle pass and an achievement.
 */
#include "Features/Profile/TitleFeature/TitleService.h"

TitleService::TitleService(QQuickItem* parent) : SceneObject(parent)
{
    using enum FestivalMode;
    using enum ProductQuality;
    // Other code refers to a title by its Id, so an entry can change its place but must keep its
    // number: 1003 stands after 1010 because it is Epic. The last entry and the achievement
    // catalogue point at each other: title 53 names achievement 74, whose reward is title 53.
    // Change both together.
    TitleViews = {
        {.Id = 1000, .Name = {"تازه‌وارد", "Newcomer", "وافد جديد"}, .Default = true},
        {.Id = 1001, .Name = {"حریف خوش‌اخلاق", "Good Sport", "خصم لطيف"}, .Default = true},
        {.Id = 1002, .Name = {"ماهیگیر", "Angler", "صياد السمك"}, .Quality = Common},
        {.Id = 1005, .Name = {"شب‌زنده‌دار", "Night Owl", "ساهر الليل"}, .Quality = Common},
        {.Id = 1006, .Name = {"چای‌دوست", "Tea Lover", "عاشق الشاي"}, .Quality = Common},
        {.Id = 1007, .Name = {"خوش‌شانس", "Lucky One", "المحظوظ"}, .Quality = Common},
        {.Id = 1008, .Name = {"روباه میز", "Table Fox", "ثعلب الطاولة"}, .Quality = Rare},
        {.Id = 1009, .Name = {"شکارچی گشنیز", "Club Hunter", "صياد السباتي"}, .Quality = Rare, .LevelRequirement = 5},
        {.Id = 1010, .Name = {"خونسرد", "Cool Head", "هادئ الأعصاب"}, .Quality = Rare, .LevelRequirement = 5},
        {.Id = 1003, .Name = {"دست طلایی", "Golden Hand", "اليد الذهبية"}, .Quality = Epic, .LevelRequirement = 10},
        {.Id = 1011, .Name = {"حسابگر", "The Reckoner", "الحاسب"}, .Quality = Epic, .LevelRequirement = 10},
        {.Id = 1012, .Name = {"طوفان", "The Storm", "العاصفة"}, .Quality = Part2Epic, .LevelRequirement = 15},
        {.Id = 1004, .Name = {"استاد کارت", "Card Master", "سيد الأوراق"}, .Quality = Part2Legendary, .LevelRequirement = 20},
        {.Id = 1013, .Name = {"پیک بهار", "Herald of Spring", "بشير الربيع"}, .Quality = Rare, .FestivalObjectMode = Nowruz},
        {.Id = 1014,
            .Name = {"حافظ‌خوان", "Poet of the Long Night", "شاعر الليل الطويل"},
            .Quality = Rare,
            .FestivalObjectMode = Yalda},
        {.Id = 1015, .Name = {"آفتاب‌پرست", "Sun Seeker", "محب الشمس"}, .Quality = Rare, .FestivalObjectMode = Summer},
        {.Id = 1016, .Name = {"قهرمان فصل", "Season Champion", "بطل الموسم"}, .Quality = Epic, .BattlePass = true},
        {.Id = 53,
            .Name = {"خانه‌نشین", "Stayed at Home", "لزم البيت"},
            .UnlockMthd = UnlockMethod::Achievement,
            .PriceOrAchievementId = 74},
    };
}
