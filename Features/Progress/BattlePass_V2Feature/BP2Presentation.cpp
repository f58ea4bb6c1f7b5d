#include "Features/Progress/BattlePass_V2Feature/BP2Presentation.h"

#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"

namespace BP2Presentation {

static QUrl Drawing(const QString& name)
{
    return "qrc:/Assets/" + name + ".svg";
}

static Words WithNumber(const Words& words, int number)
{
    return words.English.contains("%1") ? words.Arg(number) : words;
}

QVariantMap DescribeEvent(BP2Event event)
{
    static const QMap<BP2Event, Words> names{
        {BP2Event::GOT, {"فصل پادشاهان", "Season of Kings", "موسم الملوك"}},
        {BP2Event::Christmas, {"فصل کریسمس", "Christmas Season", "موسم الميلاد"}},
        {BP2Event::Chinese, {"فصل فانوس‌ها", "Season of Lanterns", "موسم الفوانيس"}},
        {BP2Event::Nowruz, {"فصل نوروز", "Nowruz Season", "موسم النوروز"}},
        {BP2Event::ChildrensWeek, {"فصل کودکان", "Children's Season", "موسم الأطفال"}},
        {BP2Event::Summer, {"فصل تابستان", "Summer Season", "موسم الصيف"}},
    };
    const auto shown = names.contains(event) ? event : BP2Event::GOT;
    return {{"name", names[shown].ToVariant()}, {"banner", Drawing("BattlePass/banner-" + BP2Service::NameOf(shown).toLower())}};
}

QVariantMap DescribeQuest(CoreEntity entity)
{
    using enum BP2QuestType;
    static const QMap<BP2QuestType, std::pair<const char*, Words>> kinds{
        {OnlineWin, {"Icons/trophy", {"%1 بازی را برنده شو", "Win %1 games", "فوز %1 العاب اون لاين"}}},
        {OnlinePlay, {"BattlePass/quest-play", {"%1 بار بازی کن", "Play %1 games", "العب %1 العاب اون لاين"}}},
        {Point, {"BattlePass/quest-points", {"%1 امتیاز بگیر", "Get %1 points", "احصل على %1 نقاط"}}},
        {RoundPoint,
            {"BattlePass/quest-points", {"در یک دست %1 امتیاز بگیر", "Get %1 points in one round", "احصل على %1 نقاط في يد واحدة"}}},
        {Soor, {"BattlePass/quest-sweep", {"%1 سور بزن", "Make %1 sweeps", "قم بعمل %1 بصره"}}},
        {RoundSoor, {"BattlePass/quest-sweep", {"در یک دست %1 سور بزن", "Make %1 sweeps in one round", "قم بعمل %1 بصره في يد واحدة"}}},
        {CollectCards, {"BattlePass/quest-cards", {"%1 کارت جمع کن", "Collect %1 cards", "جمع %1 بطاقات"}}},
        {RoundCollectCards,
            {"BattlePass/quest-cards", {"در یک دست %1 کارت جمع کن", "Collect %1 cards in one round", "اجمع %1 بطاقات في جولة واحدة"}}},
        {AceCollect, {"BattlePass/quest-ace", {"%1 آس جمع کن", "Collect %1 Aces", "اجمع %1 بطاقات ايس"}}},
        {RoundAceCollect,
            {"BattlePass/quest-ace", {"در یک دست %1 آس جمع کن", "Collect %1 Aces in one round", "اجمع %1 بطاقات ایس في جولة واحدة"}}},
        {JackCollect, {"BattlePass/quest-jack", {"%1 سرباز جمع کن", "Collect %1 Jacks", "جمع %1 بطاقات شاب"}}},
        {RoundJackCollect,
            {"BattlePass/quest-jack", {"در یک دست %1 سرباز جمع کن", "Collect %1 Jacks in one round", "اجمع %1 بطاقات شاب في جولة واحدة"}}},
        {MMRCollect, {"Leagues/emblem-gold", {"%1 امتیاز لیگ جمع کن", "Collect %1 MMR", "اجمع %1 نقاط الدوري"}}},
        {WeeklyMMRCollect, {"Shop/sign-weekly", {"%1 امتیاز هفتگی جمع کن", "Collect %1 Weekly MMR", "اجمع %1 نقاط أسبوعية"}}},
        {XPCollect, {"Leagues/level", {"%1 تجربه جمع کن", "Collect %1 XP", "جمع %1 خبرة"}}},
        {D10_C2Collect,
            {"BattlePass/quest-cards",
                {"در یک دست دهلو و دولو را جمع کن", "Take the ten of diamonds and the two of clubs in one round",
                    "اجمع عشرة الديناري و2 السباتي في جولة واحدة"}}},
        {LevelUp, {"Leagues/level", {"سطح تجربه خود را ارتقا بده", "Upgrade your experience level", "ترقية مستوى خبرتك"}}},
    };
    const auto& quest = entity.Get<BP2Quest>();
    const auto count = entity.Get<BP2QuestProgress>().value;
    const auto [icon, description] = kinds.value(quest.QuestType, {"BattlePass/quest-cards", {}});
    return {{"id", quest.Id}, {"icon", Drawing(icon)}, {"description", WithNumber(description, quest.Cap).ToVariant()}, {"count", count},
        {"cap", quest.Cap}, {"isDone", count >= quest.Cap}, {"xp", quest.XP}};
}

struct RewardLook {
    Words Label;
    /// Cosmetics have pictures of their own.
    const char* Picture = "BattlePass/reward-title";
    /// 0 for what can't be enlarged.
    int Zoom = 3;
    /// Where it differs from the label.
    Words EnlargedLabel;
};

static RewardLook LookOf(const BP2Reward& reward)
{
    using Type = BP2RewardType;
    const auto isFree = reward.UnlockType == BP2UnlockType::Free;
    const Words tokens{"%1 توکن ", "%1 Tokens", "%1 الرموز"};
    switch (reward.RewardType) {
    case Type::Credit:
        return {{"%1 سکه", "%1 Coins", "%1 عملات معدنية"}, isFree ? "Shop/pack-coins-1" : "Shop/pack-coins-4", 0};
    case Type::Gem:
        return {{"%1 الماس", "%1 Gems", "%1 جوهرة"}, isFree ? "Shop/pack-gems-1" : "Shop/pack-gems-3", 0};
    case Type::Avatar:
        return {.Label = {"آواتار", "Avatar", " الصورة الرمزية"}, .Zoom = 5};
    case Type::CardBack:
        return {.Label = {"پشت کارت", "BackCard", "ظهر البطاقة"}, .EnlargedLabel = {"پشت کارت", "Card-Back", "ظهر البطاقة"}};
    case Type::Border:
        return {{"قاب", "Border", "إطار"}};
    case Type::Title:
        return {Looks::TitleOf(reward.IdOrAmount)};
    case Type::Sticker:
        return {{"شکلک چت", "Sticker", " ملصق"}};
    case Type::Gif:
        return {{"شکلک متحرک", "Animated Sticker", " ملصق الرسوم المتحركة"}};
    case Type::ShieldTicket:
        return {tokens, "Leagues/bonus-shield", 3, {"%1  توکن سپر امتیاز لیگ", "%1 Rank Shield Tokens", "%1 رموز درع المرتبة"}};
    case Type::DoubleTicket:
        return {tokens, "Leagues/bonus-double", 3, {"%1  توکن امتیاز 2 برابر لیگ", "%1 Double Rank Tokens", "%1 رموز الرتبة المزدوجة"}};
    case Type::Plus:
        return {{"%1 روز پلاس ", "%1-Day Plus", " اشتراك %1 یوم"}, isFree ? "Shop/pack-plus-0" : "Shop/pack-plus-2", 0};
    case Type::CC_PictureSet:
        return {.Label = {"ست عکس", "Picture Set", "مجموعة الصور"}, .Zoom = 2, .EnlargedLabel = {"ست عکس", "Picture Set", " مجموعة الصور"}};
    case Type::CC_Background:
        return {{"زمینه کارت", "Background Image", "صورة الخلفية"}};
    case Type::CC_SuitSet:
        return {{"ست خال", "Suit Set", "مجموعة الرموز"}};
    case Type::CC_NumberSet:
        return {{"ست عدد", "Number Set", "مجموعة الأرقام"}};
    case Type::Boost:
        return {{"%1روز تقویتی", "%1-Day Boost", "حزمة تعزيزية ليوم%1"}, "Leagues/boost-7", 3,
            {" روز تقویتی%1", "%1-Day Boost", " حزمة تعزيزية ليوم%1"}};
    case Type::BP2Boost:
        return {{"%1% امتیاز لیگ ", "%1% More Rating", "زيادة %1٪ في نقاط الدوري"}, "BattlePass/reward-league", 3,
            core.Has<BP2Boost>() ? Words{" امتیاز لیگ %1%", "%1% More Rating", "زيادة %1٪ في نقاط الدوري"} : Words{}};
    }
    return {};
}

/// Empty for what is no cosmetic, or is not in its catalogue.
static QUrl CosmeticOf(const BP2Reward& reward)
{
    constexpr int nine = 9, king = 13, spades = 0, hearts = 2;
    const auto id = reward.IdOrAmount;
    if (const auto kind = BP2Rewards::ItemKindOf(reward.RewardType))
        return Catalogue::Find(*kind, id) ? Catalogue::Find(*kind, id)->MyImage : QUrl();
    const auto part = BP2Rewards::CardPartOf(reward.RewardType);
    if (!part || !CosmeticCardsService::EntityOf(*part, id))
        return {};
    const auto face = [id](int rank, int suit) { return CosmeticCardsService::FaceOf({id, id, id, id}, rank, suit); };
    const QUrl samples[] = {face(king, spades).Background, face(nine, spades).Number, face(king, spades).Picture, face(king, hearts).Suit};
    return samples[static_cast<int>(*part)];
}

QVariantMap DescribeReward(const BP2Reward& reward)
{
    const auto look = LookOf(reward);
    const auto cosmetic = CosmeticOf(reward);
    const auto part = BP2Rewards::CardPartOf(reward.RewardType);
    return {{"picture", cosmetic.isEmpty() ? Drawing(look.Picture) : cosmetic},
        {"label", WithNumber(look.Label, reward.IdOrAmount).ToVariant()},
        {"enlargedLabel", WithNumber(look.EnlargedLabel == Words{} ? look.Label : look.EnlargedLabel, reward.IdOrAmount).ToVariant()},
        {"zoom", look.Zoom}, {"needsPaper", part && part != CosmeticCardType::Background},
        {"isMilestone", reward.AvailableAtLevel > 0 && reward.AvailableAtLevel % 5 == 0}};
}

Words DaysLeftText(int endDay, int today)
{
    const auto days = ((endDay - today - 1) % 365 + 365) % 365;
    return days == 0 ? Words{"آخرین روز", "last day of BattlePass", "اليوم الأخير من المهرجان"}
                     : Words{"%1 روز", days == 1 ? "%1 day" : "%1 days", "%1أيام"}.Arg(days);
}

QString TimeToMidnight(int hour, int minute)
{
    QStringList parts;
    if (hour < 23)
        parts << QString::number(23 - hour) + 'h';
    if (minute < 59)
        parts << QString::number(59 - minute) + 'm';
    return parts.isEmpty() ? "-" : parts.join(' ');
}

} // namespace BP2Presentation
