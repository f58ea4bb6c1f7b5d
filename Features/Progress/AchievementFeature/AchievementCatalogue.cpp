/*
 * Builds the table of achievements, each with its index, its texts in three languages and its
 * reward. WithoutTarget fills the fields that every row has, WithTarget builds on it and adds a
 * goal, WithBar builds on WithTarget and adds a progress cap, and Unlisted marks a finished row.
 * Tasks that differ only in their number share a text constant, into which WithTarget puts the
 * goal. Nothing here checks whether a goal is met: the rows only describe it.
 */
#include "Features/Progress/AchievementFeature/AchievementService.h"

#include <QLocale>

namespace AchievementService {

namespace {

// Lets a row give its reward as one short pair, such as {gems, 10}, which WithoutTarget splits
// into RewardType and RewardIndex.
struct Reward {
    AchRewardType Type;
    // An amount for coins and gems, which AchievementAdvance adds up, but an id for a title:
    // {title, 53} is the entry with Id 53 in TitleService.
    int Index;
};

// The names from here to `badge` keep the rows of the table short. Coins are the balance that
// other code calls Credit.
constexpr auto coins = AchRewardType::Credit;
// Like coins, a reward that TakeBackAdvanceSystem can deduct again. The types below stay out of
// its sums.
constexpr auto gems = AchRewardType::Gem;
constexpr auto avatar = AchRewardType::Avatar;
constexpr auto cardBack = AchRewardType::CardBack;
constexpr auto title = AchRewardType::Title;
// In the rows, the badge's number equals the target: 3 gifts earn {badge, 3} and 100 gifts {badge,
// 100}. Whoever changes one should look at the other.
constexpr auto badge = AchRewardType::Badge;

/// Like `Words`, but holds string literals, so that constants of this type need no dynamic initialization.
struct Text {
    // The order must match the literals in the rows, which are given without field names, so
    // swapped languages would still compile. The pointers need no owner, since string literals
    // last as long as the program.
    const char *Persian, *English, *Arabic;
};

// The base of every row. Target, ProgressCap and IsUnlisted keep AchievementUi's defaults here.
// Rows that use it directly have no number besides the index and the reward: the 20 points of
// achievement 40 stand only in its texts, so changing them there changes no rule.
AchievementUi WithoutTarget(int index, Reward reward, Text name, Text task)
{
    // Filled by position, so this depends on the order of AchievementUi's first five fields. Name
    // and task are both lists of three texts, so mixing them up would be easy to miss.
    return {index, {name.Persian, name.English, name.Arabic}, {task.Persian, task.English, task.Arabic}, reward.Type, reward.Index};
}

/// Creates an achievement with a numeric goal, such as winning `target` games. `target` also replaces %1 in `task`.
AchievementUi WithTarget(int index, int target, Reward reward, Text name, Text task)
{
    auto row = WithoutTarget(index, reward, name, task);
    // The English text decides for all three languages, so a task needs %1 in each of them or in
    // none. Achievement 38 has none and keeps its text. The English locale groups digits with
    // commas: 50'000 becomes "50,000" in Persian and Arabic too, in the style of the "2,500"
    // written out in achievements 76 and 81.
    if (row.Instruction.English.contains("%1"))
        row.Instruction = row.Instruction.Arg(QLocale(QLocale::English).toString(target));
    // Set even if the text has no %1. Achievement 51 gets a target of 2 while its texts spell out
    // the 2 themselves, so there the number has to be changed in both places.
    row.Target = target;
    return row;
}

// WithBar(3, 5, ...) yields Target 5, ProgressCap 5 and the task "Win 5 online games". Rows with a
// goal of 1 and those for a season rating use WithTarget instead and so keep the default cap.
AchievementUi WithBar(int index, int target, Reward reward, Text name, Text task)
{
    auto row = WithTarget(index, target, reward, name, task);
    // Taken from the same argument as Target, so that cap and goal can't differ.
    row.ProgressCap = target;
    return row;
}

// Wraps a row made by any of the functions above and leaves its other fields alone, so achievement
// 70 keeps its cap of 100 and its coins. The row stays in the list that WholeCatalogue returns,
// and code that shows the list has to look at the flag.
AchievementUi Unlisted(AchievementUi row)
{
    row.IsUnlisted = true;
    return row;
}

// Arabic has the plural of the noun after 3 to 10, but the singular after numbers such as 25 or
// 100. The singular stands here, so achievement 3, with a goal of 5, brings its own text. Persian
// keeps the singular after a number.
constexpr Text winGames{"%1 بازی آنلاین را ببر", "Win %1 online games", "فز في %1 مباراة أونلاين"};
// Has the Arabic singular too, which suits the goals of 100, 200 and 500 but wouldn't suit one
// from 3 to 10.
constexpr Text playGames{"%1 بازی آنلاین انجام بده", "Play %1 online games", "العب %1 مباراة أونلاين"};
// Here the Arabic noun is plural, which suits the goals of 5 and 10. Achievement 51 needs the dual
// for its 2 and has its own text. A goal of 11 would need the singular.
constexpr Text winInARow{"%1 بازی آنلاین را پشت سر هم ببر", "Win %1 online games in a row", "فز في %1 مباريات أونلاين متتالية"};
// No noun is counted, so this suits any number. The highest goal, 1000, reads "Reach level 1,000".
constexpr Text reachLevel{"به سطح %1 برس", "Reach level %1", "صل إلى المستوى %1"};
// The indices don't follow the goals: 33 asks for 500 and 30 for 2000. Achievements 83 and 92 ask
// for a rating too, but name their season and so have texts of their own.
constexpr Text reachRating{"امتیاز لیگت را به %1 برسان", "Reach a season rating of %1", "صل إلى %1 من نقاط الدوري"};
// The Arabic singular is right for round thousands. The highest goal reads "Earn 1,000,000 coins
// in all".
constexpr Text collectCoins{"روی هم %1 سکه به دست بیاور", "Earn %1 coins in all", "اكسب ما مجموعه %1 عملة"};
// The Arabic plural fits 3 and 7 days. Achievement 48 asks for 2 days and has its own text with
// the dual.
constexpr Text comeBack{"%1 روز پشت سر هم سر بزن", "Log in %1 days in a row", "ادخل اللعبة %1 أيام متتالية"};
// The Arabic noun has the form that follows 11 to 99, which covers the goals of 35 and 71. A goal
// of 100 would need a different ending.
constexpr Text earnOthers{"%1 افتخار به دست بیاور", "Earn %1 achievements", "حقق %1 إنجازًا"};
// The Arabic says "%1 of the gifts", which doesn't change with the number, so one text serves
// goals from 3 to 400. Achievement 85, for a single gift, has its own text without %1.
constexpr Text giveGifts{"%1 هدیه به دیگران بده", "Give %1 gifts to other players", "قدّم %1 من الهدايا للاعبين آخرين"};

} // namespace

// clang-format off
std::vector<AchievementUi> WholeCatalogue()
{
    // The first number of a row is its lasting identity. AchievementAdvance notes it in the
    // preferences and looks for it in the account's "Achievements" entry, so a changed number
    // could cause a second payment or make a note point at another row. Each index occurs once,
    // and a new row needs an unused one. Rows are grouped by subject, so their place says nothing
    // about the index. If a text holds a second number, such as the 100 videos of achievement 58,
    // only the first is the target.
    return {
        // First steps
        WithTarget(38, 1, {coins, 500}, {"آدم یا ماشین", "Mind over Machine", "العقل يغلب الآلة"},
            {"یک بازی آفلاین را ببر", "Win an offline game", "فز في مباراة أوفلاين"}),
        WithoutTarget(9, {coins, 500}, {"سر میز", "Take a Seat", "إلى الطاولة"},
            {"یک گیم آنلاین بازی کن", "Play a set online", "العب مجموعة أونلاين"}),
        WithTarget(0, 1, {coins, 1000}, {"اولین برد", "First Victory", "الفوز الأول"},
            {"یک بازی آنلاین را ببر", "Win an online game", "فز في مباراة أونلاين"}),
        WithoutTarget(22, {coins, 500}, {"چهره‌ی تازه", "A New Face", "وجه جديد"},
            {"یک آواتار انتخاب کن", "Choose an avatar", "اختر صورة لك"}),
        WithoutTarget(23, {coins, 500}, {"اسم و رسم", "Make a Name", "اصنع اسمك"},
            {"نامت را عوض کن", "Change your name", "اختر اسما جديدا"}),
        WithoutTarget(25, {coins, 1000}, {"دورهمی", "Among Friends", "بين الأصدقاء"},
            {"با یک دوست چهاربرگ بازی کن", "Play Charbarg with a friend", "العب مباراة تشاربرغ مع صديق"}),

        // Games
        WithBar(3, 5, {coins, 1500}, {"دست گرم", "Warming Up", "إحماء"},
            {"%1 بازی آنلاین را ببر", "Win %1 online games", "فز في %1 مباريات أونلاين"}),
        WithBar(4, 25, {gems, 10}, {"حریف سرسخت", "Tough Opponent", "خصم عنيد"}, winGames),
        WithBar(5, 100, {cardBack, 91}, {"صدتایی", "Centurion", "صاحب المئة"}, winGames),
        WithBar(6, 500, {avatar, 1100}, {"پهلوان", "Champion", "البطل"}, winGames),
        WithBar(7, 1000, {title, 60}, {"هزار و یک برد", "A Thousand Triumphs", "ألف انتصار"}, winGames),
        WithBar(61, 100, {coins, 2500}, {"پای ثابت", "A Regular", "زبون دائم"}, playGames),
        WithBar(62, 200, {coins, 5000}, {"کارکشته", "Old Hand", "صاحب خبرة"}, playGames),
        WithBar(63, 500, {title, 61}, {"خاک میز خورده", "Part of the Furniture", "عميد الطاولة"}, playGames),
        WithBar(51, 2, {coins, 1000}, {"دو از دو", "Back to Back", "فوزان متتاليان"},
            {"2 بازی آنلاین را پشت سر هم ببر", "Win 2 online games in a row", "فز في مباراتين أونلاين متتاليتين"}),
        WithBar(52, 5, {gems, 10}, {"روی دور", "On Fire", "مشتعل"}, winInARow),
        WithBar(53, 10, {avatar, 1102}, {"شکست‌ناپذیر", "Unstoppable", "لا يُقهر"}, winInARow),

        // Rounds
        WithoutTarget(12, {coins, 500}, {"ده خوشگله", "The Big Ten", "العشرة الطيبة"},
            {"در بازی آنلاین ده خشت را بگیر", "Take the ten of diamonds online", "خذ عشرة الديناري في مباراة أونلاين"}),
        WithoutTarget(13, {coins, 500}, {"دو کوچولو", "The Little Two", "الاثنان الطيبان"},
            {"در بازی آنلاین دو خاج را بگیر", "Take the two of clubs online", "خذ 2 السباتي في مباراة أونلاين"}),
        WithoutTarget(14, {coins, 1000}, {"یک تیر و دو نشان", "The Pair of Them", "عصفوران بحجر"},
            {"در یک گیم آنلاین هم ده خشت و هم دو خاج را بگیر", "Take the ten of diamonds and the two of clubs in one online set",
                "خذ عشرة الديناري و2 السباتي في مجموعة أونلاين واحدة"}),
        WithoutTarget(11, {coins, 2000}, {"سربازگیری", "Full Barracks", "الشباب الأربعة"},
            {"در یک گیم آنلاین هر چهار سرباز را بگیر", "Take all four Jacks in one online set", "خذ الشباب الأربعة في مجموعة أونلاين واحدة"}),
        WithoutTarget(64, {coins, 1000}, {"مرغ از قفس پرید", "The One That Got Away", "طار العصفور"},
            {"در بازی آنلاین آس در دستت باشد و حریف ده خشت را بگیرد", "Hold an Ace while your online opponent takes the ten of diamonds",
                "احمل آسًا بينما يأخذ خصمك عشرة الديناري أونلاين"}),
        WithoutTarget(40, {coins, 2000}, {"یک سر و گردن", "Head and Shoulders", "بفارق كبير"},
            {"یک گیم آنلاین چهاربرگ یا ریدد را با دست‌کم 20 امتیاز اختلاف ببر", "Win an online set of Charbarg or Ridad by 20 points or more",
                "فز بمجموعة تشاربرغ أو ريداد أونلاين بفارق 20 نقطة أو أكثر"}),
        WithoutTarget(1, {gems, 10}, {"کلین‌شیت", "Clean Sheet", "شباك نظيفة"},
            {"یک گیم آنلاین را ببر و نگذار حریف امتیازی بگیرد", "Win an online set in which your opponent scores nothing",
                "فز بمجموعة أونلاين دون أن يسجل خصمك"}),
        WithoutTarget(19, {gems, 15}, {"به مویی بند", "By a Whisker", "بفارق شعرة"},
            {"یک گیم آنلاین چهاربرگ را 23 به 22 ببر", "Win an online Charbarg set 23 to 22", "فز بمجموعة تشاربرغ أونلاين 23 مقابل 22"}),
        WithoutTarget(10, {cardBack, 93}, {"سور و سات", "Clean Sweep", "المكنسة"},
            {"در یک گیم آنلاین پنج سور بزن", "Make five sweeps in one online set", "سجّل خمس بصرات في مجموعة أونلاين واحدة"}),
        WithoutTarget(18, {title, 63}, {"مزرعه‌ی خاج", "Field of Clover", "حقل السباتي"},
            {"در یک گیم آنلاین هر 13 خاج را بگیر", "Take all 13 clubs in one online set", "خذ أوراق السباتي كلها في مجموعة أونلاين واحدة"}),
        WithoutTarget(2, {gems, 50}, {"بی‌رحم", "No Mercy", "بلا رحمة"},
            {"یک گیم آنلاین چهاربرگ را 45 به 0 ببر", "Win an online Charbarg set 45 to 0", "فز بمجموعة تشاربرغ أونلاين 45 مقابل 0"}),

        // Cards
        WithBar(39, 100, {coins, 1500}, {"خاج‌چین", "Club Member", "جامع السباتي"},
            {"%1 برگ خاج بگیر", "Take %1 clubs", "خذ %1 ورقة سباتي"}),
        WithBar(65, 1000, {title, 64}, {"دلبری", "Winning Hearts", "كسب القلوب"},
            {"%1 برگ دل بگیر", "Take %1 hearts", "خذ %1 ورقة كبة"}),
        WithBar(66, 1000, {gems, 25}, {"لشکرکشی", "Raise an Army", "جيش جرار"},
            {"%1 سرباز بگیر", "Take %1 Jacks", "خذ %1 ورقة شاب"}),
        WithBar(68, 500, {gems, 15}, {"مهمانی بی‌بی‌ها", "The Queens' Court", "بلاط الملكات"},
            {"%1 بی‌بی بگیر", "Take %1 Queens", "خذ %1 ورقة ملكة"}),
        WithBar(67, 500, {gems, 15}, {"تاج‌بخش", "Kingmaker", "صانع الملوك"},
            {"%1 شاه بگیر", "Take %1 Kings", "خذ %1 ورقة ملك"}),

        // Levels and ratings
        WithBar(41, 10, {coins, 1500}, {"شاگرد", "Apprentice", "متدرب"}, reachLevel),
        WithBar(42, 25, {gems, 10}, {"کاربلد", "Journeyman", "ماهر"}, reachLevel),
        WithBar(43, 75, {avatar, 1101}, {"خبره", "Expert", "خبير"}, reachLevel),
        WithBar(44, 250, {gems, 30}, {"استاد", "Master", "أستاذ"}, reachLevel),
        WithBar(45, 750, {gems, 50}, {"استاد بزرگ", "Grandmaster", "أستاذ كبير"}, reachLevel),
        WithBar(46, 1000, {title, 65}, {"بام دنیا", "Top of the World", "قمة العالم"}, reachLevel),
        WithTarget(33, 500, {coins, 2000}, {"پله‌ی اول", "On the Ladder", "أول السلم"}, reachRating),
        WithTarget(32, 1000, {coins, 4000}, {"رو به اوج", "Rising Star", "نجم صاعد"}, reachRating),
        WithTarget(31, 1500, {gems, 20}, {"مدعی", "Contender", "منافس قوي"}, reachRating),
        WithTarget(30, 2000, {cardBack, 92}, {"سرآمد", "The Elite", "النخبة"}, reachRating),
        WithTarget(60, 2500, {title, 66}, {"میان ستاره‌ها", "Among the Stars", "بين النجوم"}, reachRating),
        WithoutTarget(26, {gems, 10}, {"صد نفر برتر", "Top Hundred", "أفضل مئة"},
            {"جزو 100 نفر اول فصل شو", "Be in the season's top 100", "كن بين أول 100 لاعب في الموسم"}),
        WithoutTarget(27, {title, 67}, {"ده نفر برتر", "Top Ten", "أفضل عشرة"},
            {"جزو 10 نفر اول فصل شو", "Be in the season's top 10", "كن بين أول 10 لاعبين في الموسم"}),
        WithoutTarget(78, {gems, 30}, {"روی سکو", "On the Podium", "على المنصة"},
            {"جزو سه نفر اول هفته شو", "Be in the week's top three", "كن بين الثلاثة الأوائل في الأسبوع"}),

        // Coins and the collection
        WithBar(34, 50'000, {gems, 5}, {"قلک", "Nest Egg", "الحصالة"}, collectCoins),
        WithBar(35, 100'000, {gems, 10}, {"جیب پر", "Deep Pockets", "جيوب عامرة"}, collectCoins),
        WithBar(36, 250'000, {gems, 20}, {"خزانه‌دار", "Treasurer", "أمين الخزنة"}, collectCoins),
        WithBar(37, 1'000'000, {title, 68}, {"گنج قارون", "A King's Ransom", "كنز قارون"}, collectCoins),
        WithoutTarget(69, {coins, 1000}, {"دشت اول", "First Purchase", "أول شراء"},
            {"از فروشگاه خرید کن", "Buy something in the shop", "اشترِ شيئًا من المتجر"}),
        WithoutTarget(24, {coins, 3000}, {"عضو ویژه", "Plus One", "عضو مميز"},
            {"مشترک پلاس شو", "Become a Plus member", "اشترك في بلس"}),
        WithoutTarget(16, {coins, 500}, {"دست نو", "A Fresh Deck", "أوراق جديدة"},
            {"یک پشت کارت بخر", "Buy a card back", "اشترِ ظهر بطاقة"}),
        WithBar(17, 25, {title, 62}, {"کلکسیونر", "Collector", "هاوي الجمع"},
            {"%1 پشت کارت داشته باش", "Own %1 card backs", "امتلك %1 ظهر بطاقة"}),
        WithBar(54, 5, {coins, 1500}, {"جمع آقایان", "Band of Brothers", "مجلس السادة"},
            {"%1 آواتار مرد داشته باش", "Own %1 avatars of men", "امتلك %1 صور رجال"}),
        WithBar(55, 5, {coins, 1500}, {"جمع بانوان", "Ladies' Night", "مجلس السيدات"},
            {"%1 آواتار زن داشته باش", "Own %1 avatars of women", "امتلك %1 صور نساء"}),
        WithBar(56, 5, {coins, 1500}, {"بالماسکه", "Masquerade", "حفلة تنكرية"},
            {"%1 آواتار متفرقه داشته باش", "Own %1 miscellaneous avatars", "امتلك %1 صور متنوعة"}),
        WithBar(57, 5, {gems, 10}, {"اهل جشن", "Life of the Party", "روح الحفلة"},
            {"%1 آواتار فستیوال داشته باش", "Own %1 festival avatars", "امتلك %1 صور مهرجانات"}),
        WithBar(59, 50, {title, 69}, {"نگارخانه", "Portrait Gallery", "معرض الوجوه"},
            {"%1 آواتار داشته باش", "Own %1 avatars", "امتلك %1 صورة"}),
        WithBar(58, 5, {coins, 2500}, {"گربه‌دوست", "Cat Person", "محب القطط"},
            {"%1 استیکر گربه داشته باش، یا 100 ویدیو ببین", "Own %1 cat stickers, or watch 100 videos", "امتلك %1 ملصقات قطط أو شاهد 100 فيديو"}),

        // Days and hours
        WithBar(48, 2, {coins, 500}, {"باز هم سلام", "Back for More", "أهلًا بعودتك"},
            {"2 روز پشت سر هم سر بزن", "Log in 2 days in a row", "ادخل اللعبة يومين متتاليين"}),
        WithBar(49, 3, {coins, 1000}, {"تا سه نشه", "Third Time Lucky", "الثالثة ثابتة"}, comeBack),
        WithBar(50, 7, {cardBack, 90}, {"هفت روز هفته", "All Week Long", "طوال الأسبوع"}, comeBack),
        WithoutTarget(20, {coins, 1000}, {"بی‌خواب", "Sleepless", "سهران"},
            {"بین ساعت 2 و 4 بامداد سر بزن", "Log in between 2 and 4 a.m.", "ادخل اللعبة بين 2 و4 فجرًا"}),
        WithoutTarget(21, {coins, 1000}, {"سحرخیز", "Early Bird", "بركة البكور"},
            {"بین ساعت 6 و 8 صبح سر بزن", "Log in between 6 and 8 in the morning", "ادخل اللعبة بين 6 و8 صباحًا"}),
        WithoutTarget(29, {coins, 500}, {"وقت چای", "Tea Break", "وقت الشاي"},
            {"بین ساعت 10 و 12 ظهر سر بزن", "Log in between 10 and noon", "ادخل اللعبة بين 10 و12 ظهرًا"}),

        // Social
        WithoutTarget(8, {coins, 1000}, {"منتقد", "The Critic", "الناقد"},
            {"به بازی امتیاز بده", "Rate the game", "قم بتقييم اللعبة"}),
        WithoutTarget(28, {coins, 500}, {"در تماس", "Keep in Touch", "على تواصل"},
            {"با ما تماس بگیر یا ایمیلت را ثبت کن", "Contact us, or give your e-mail address", "تواصل معنا أو سجّل بريدك"}),
        WithBar(79, 20, {title, 70}, {"گره‌گشا", "Helping Hand", "يد العون"},
            {"در حل %1 مشکل به ما کمک کن", "Help us solve %1 problems", "ساعدنا في حل %1 مشكلة"}),
        WithTarget(85, 1, {badge, 1}, {"برگ سبز", "A Small Token", "هدية صغيرة"},
            {"به یک بازیکن هدیه بده", "Give another player a gift", "قدّم هدية للاعب آخر"}),
        WithBar(86, 3, {badge, 3}, {"مهربان", "Kind Heart", "طيب القلب"}, giveGifts),
        WithBar(87, 5, {badge, 5}, {"دست‌ودل‌باز", "Open-handed", "سخي"}, giveGifts),
        WithBar(88, 10, {badge, 10}, {"بخشنده", "Generous", "كريم"}, giveGifts),
        WithBar(89, 50, {badge, 50}, {"نیکوکار", "Benefactor", "فاعل خير"}, giveGifts),
        WithBar(90, 100, {badge, 100}, {"حامی بزرگ", "Great Patron", "الراعي الكبير"}, giveGifts),
        WithBar(91, 400, {gems, 50}, {"حاتم طایی", "Heart of Gold", "حاتم الطائي"}, giveGifts),
        WithoutTarget(80, {cardBack, 98}, {"بابانوئل", "Secret Santa", "بابا نويل"},
            {"در فستیوال کریسمس به یک بازیکن هدیه بده", "Give a gift during the Christmas festival", "قدّم هدية في مهرجان عيد الميلاد"}),
        WithBar(71, 35, {avatar, 1103}, {"طاقچه‌ی افتخار", "Trophy Shelf", "رف الجوائز"}, earnOthers),
        WithBar(72, 71, {title, 71}, {"تالار افتخارات", "Hall of Fame", "قاعة المشاهير"}, earnOthers),

        // No longer obtainable, or only granted by administrators
        Unlisted(WithoutTarget(15, {coins, 2000}, {"از روز اول", "From the Start", "منذ البداية"},
            {"پیش از مارس 2021 بازی کرده‌ای", "You played before March 2021", "لعبت قبل مارس 2021"})),
        Unlisted(WithBar(70, 100, {coins, 5000}, {"تماشاگر", "Film Buff", "عاشق الأفلام"},
            {"%1 ویدیوی روزانه ببین", "Watch %1 daily videos", "شاهد %1 فيديو يومي"})),
        Unlisted(WithBar(75, 20, {coins, 2500}, {"رزق روزانه", "Daily Bread", "رزق يومي"},
            {"%1 جایزه‌ی روزانه بگیر", "Collect %1 daily rewards", "استلم %1 مكافأة يومية"})),
        Unlisted(WithoutTarget(73, {gems, 50}, {"عزیز ما", "Someone Special", "شخص مميز"},
            {"برای ما آدم ویژه‌ای هستی", "You are special to us", "أنت مميز عندنا"})),
        Unlisted(WithoutTarget(74, {title, 53}, {"در خانه ماندیم", "Safe at Home", "في أمان البيت"},
            {"در روزهای قرنطینه کنار ما بودی", "You kept us company in the lockdown", "كنت معنا أيام الحجر"})),
        Unlisted(WithoutTarget(76, {gems, 25}, {"اسطوره‌ی فصل اول", "Legend of Season 1", "أسطورة الموسم الأول"},
            {"در فصل اول به امتیاز 2,500 رسیدی", "You reached 2,500 in the first season", "بلغت 2,500 في الموسم الأول"})),
        Unlisted(WithoutTarget(81, {gems, 25}, {"اسطوره‌ی فصل دوم", "Legend of Season 2", "أسطورة الموسم الثاني"},
            {"در فصل دوم به امتیاز 2,500 رسیدی", "You reached 2,500 in the second season", "بلغت 2,500 في الموسم الثاني"})),
        Unlisted(WithTarget(83, 2500, {gems, 25}, {"اسطوره‌ی فصل سوم", "Legend of Season 3", "أسطورة الموسم الثالث"},
            {"در فصل سوم به امتیاز %1 رسیدی", "You reached %1 in the third season", "بلغت %1 في الموسم الثالث"})),
        Unlisted(WithTarget(92, 2500, {gems, 25}, {"اسطوره‌ی فصل چهارم", "Legend of Season 4", "أسطورة الموسم الرابع"},
            {"در فصل چهارم به امتیاز %1 رسیدی", "You reached %1 in the fourth season", "بلغت %1 في الموسم الرابع"})),
    };
}
// clang-format on

} // namespace AchievementService
