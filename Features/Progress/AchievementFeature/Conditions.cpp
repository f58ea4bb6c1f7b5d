/*
 * Watches events at the table, at login and in the economy, and creates a `RequestAchievment` when
 * a condition is met. The constructor at the end ties each event to a system, in some cases with a
 * filter that the entity must pass first. A system either requests a fixed index, tests a
 * condition through `RequestIf`, or passes a count to `ReportProgress`, which compares it with the
 * target in the catalogue. Nothing here checks whether the player already has the achievement, so
 * the same request may be made many times and `AchievementFeature` drops the repeats. Running
 * totals of cards and coins are kept in the preferences.
 */
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Profile/BadgesFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/AchievementFeature/AchievementFeature.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/MMRFeature/RatedMatch.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Promotion/RateUsFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/OnlineChallenges.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

#include <climits>

namespace {

using AchievementService::ReportProgress;

// Bypasses the catalogue's `Target` and progress bar, so the whole condition must be in
// `isEarned`.
void RequestIf(bool isEarned, int index)
{
    if (isEarned)
        core.Create<RequestAchievment>(index);
}

// The index is a template argument so that each achievement gets its own function without
// parameters, which can be handed to `React` directly.
template <int Index>
void RequestSystem()
{
    core.Create<RequestAchievment>(Index);
}

template <class Counter, int... Indices>
void ReportCounterSystem(CoreEntity holder)
{
    // This binding only compiles if `Counter` has exactly one data member. The same count then
    // goes to each index, and each achievement applies its own target.
    const auto [count] = holder.Get<Counter>();
    (ReportProgress(Indices, count), ...);
}

int AddToStoredTotal(const char* key, qint64 amount)
{
    // The sum is made in 64 bits and capped, because an `int` could overflow. For example,
    // 2,147,483,000 + 1,000 is stored as 2,147,483,647. There is no lower cap, so amounts should
    // not be negative. An amount of 0 just returns the stored total.
    const auto total = static_cast<int>(std::min<qint64>(Preferences::Int(key) + amount, INT_MAX));
    Preferences::Set(key, total);
    return total;
}

// At the table

bool IsAmongFriends(GameEntity)
{
    return GameModes::IsFriendsTable();
}

void RequestForRoundSystem()
{
    enum { CleanSheet = 1, NoMercy = 2, FieldOfClover = 18, ByAWhisker = 19, HeadAndShoulders = 40 };
    constexpr int allPoints = 45, allClubs = 13;
    const auto scores = RatedMatch::RoundScores();
    // There may be no scores, so this check must come before `scores` is dereferenced below.
    if (!scores || !GameModes::IsRatedTable())
        return;
    const auto [mine, theirs] = *scores;
    const auto* clubs = Seats::SeatOf(Seats::LocalId()).Find<ClubsCollectedThisRound>();
    // The player needs at least one point, so a round of 0 to 0 doesn't count. A round of 45 to 0
    // meets this condition, the next one and the last one together.
    RequestIf(mine >= 1 && theirs == 0, CleanSheet);
    RequestIf(mine == allPoints && theirs == 0, NoMercy);
    // `clubs` is null if the seat has no such component, so it is tested before its value is read.
    RequestIf(clubs && clubs->Value == allClubs, FieldOfClover);
    RequestIf(mine == 23 && theirs == 22, ByAWhisker);
    // When the two scores add up to 45, their difference is odd. So 33 to 12, a lead of 21, is the
    // closest result that passes, and 32 to 13 fails.
    RequestIf(mine - theirs >= 20, HeadAndShoulders);
}

template <class... Collected>
bool IsOwnRatedSeatWith(GameEntity seat)
{
    // The seat must have every component in `Collected`. With two components, the filter fails
    // when the first arrives and passes when the second does.
    return GameModes::IsRatedTable() && seat == Seats::SeatOf(Seats::LocalId()) && (seat.Has<Collected>() && ...);
}

template <class Collected, int Count>
bool IsOwnRatedSeatWithAtLeast(GameEntity seat)
{
    // The first test also proves that the component exists, so the order matters: `Get` must not
    // run before it.
    return IsOwnRatedSeatWith<Collected>(seat) && seat.Get<Collected>().Value >= Count;
}

bool HasOpponentTakenTheTenPastMyAce(GameEntity seat)
{
    const auto ownSeat = Seats::SeatOf(Seats::LocalId());
    // Without the test of `ownSeat`, each seat would count as an opponent's while the local player
    // has none.
    const auto isOpponent = ownSeat && seat != ownSeat;
    // The hand is examined at the moment the ten is collected, so the ace must still be unplayed.
    // Aces are counted by rank, whatever their suit.
    return GameModes::IsRatedTable() && isOpponent && seat.Is<TenOfDiamondsCollectedThisRound>()
        && Cards::CountRank(Cards::InHandOf(Seats::LocalId()), Cards::Ace) > 0;
}

// Four Jacks in a round count for both the achievement and a daily challenge. The registration's
// filter guards both, so changing it affects the challenge too.
void Ach11System()
{
    constexpr int fullBarracks = 11;
    RequestSystem<fullBarracks>();
    RequestOnlineChallenge(DailyChallengeMode::Win4JacksInOneOnlineQuickMatch, DailyChallengeMode::Win4JacksInOneOnlineTurbo);
}

// Runs once both cards are on the player's seat, and serves a daily challenge as well as the
// achievement.
void Ach14System()
{
    constexpr int thePairOfThem = 14;
    RequestSystem<thePairOfThem>();
    RequestOnlineChallenge(DailyChallengeMode::Win10LooAnd2LooBothInOnlineQuickMatch, DailyChallengeMode::Win10LooAnd2LooBothInOnlineTurbo);
}

// Adds the cards to the stored totals, so each won card must be passed in only once. A card can
// count twice across the totals: winning the King and the 5 of Hearts adds 2 to the hearts and 1
// to the Kings.
void CountWonCardsSystem(const std::vector<GameEntity>& wonCards)
{
    enum { WinningHearts = 65, RaiseAnArmy = 66, Kingmaker = 67, QueensCourt = 68 };
    ReportProgress(WinningHearts, AddToStoredTotal(PrefsKeys::HeartCollectedKey, Cards::CountSuit(wonCards, CardSuit::Hearts)));
    ReportProgress(RaiseAnArmy, AddToStoredTotal(PrefsKeys::JackCollectedKey, Cards::CountRank(wonCards, Cards::Jack)));
    ReportProgress(Kingmaker, AddToStoredTotal(PrefsKeys::KingCollectedKey, Cards::CountRank(wonCards, Cards::King)));
    ReportProgress(QueensCourt, AddToStoredTotal(PrefsKeys::QueenCollectedKey, Cards::CountRank(wonCards, Cards::Queen)));
}

/// Updates card-collecting achievements, such as the one for Jacks, from the card counts in the preferences. Runs at startup, and again
/// after user data has been received, because user data can change these counts.
void ReportStoredCardTotalsSystem()
{
    // An empty list adds 0 to each total, so the stored values stay the same but are reported
    // again.
    const std::vector<GameEntity> noNewCards;
    CountWonCardsSystem(noNewCards);
}

// At the login

void RequestForLoginTimeSystem()
{
    enum { FromTheStart = 15, Sleepless = 20, EarlyBird = 21, TeaBreak = 29 };
    const auto now = VlDateTime::Now();
    // Covers two full clock hours: with 2, from 2:00 to 3:59. The hours don't wrap around
    // midnight, so a start of 23 would only match one hour.
    const auto isWithinTwoHoursFrom = [&](int hour) { return now.Hour == hour || now.Hour == hour + 1; };
    RequestIf(now < VlDateTime{2021, 3, 1}, FromTheStart);
    RequestIf(isWithinTwoHoursFrom(2), Sleepless);
    RequestIf(isWithinTwoHoursFrom(6), EarlyBird);
    RequestIf(isWithinTwoHoursFrom(10), TeaBreak);
}

/// Requests the achievements for legendary ratings in seasons 1 and 2. An earlier version may have stored these ratings in the
/// preferences.
void RequestForFirstSeasonsSystem()
{
    enum { LegendOfSeason1 = 76, LegendOfSeason2 = 81 };
    constexpr int legendaryRating = 2500;
    RequestIf(Preferences::Int("MMR") >= legendaryRating, LegendOfSeason1);
    RequestIf(Preferences::Int("NewMMR") >= legendaryRating, LegendOfSeason2);
}

// The collection

std::vector<const CatalogueItem*> OwnedItems(ItemKind kind)
{
    std::vector<const CatalogueItem*> items;
    // Unlocked entities that aren't items of the requested kind are skipped. The pointers refer to
    // catalogue items, which the caller doesn't own.
    for (const auto entity : core.All<Unlocked>())
        if (const auto* item = Catalogue::ItemOf(entity, kind))
            items.push_back(item);
    return items;
}

void CountOwnedItemsSystem()
{
    // The names after `BandOfBrothers` count up from 54, so `PortraitGallery` is 59. Inserting or
    // reordering names would shift the indices under which grants are stored.
    enum { Collector = 17, BandOfBrothers = 54, LadiesNight, Masquerade, LifeOfTheParty, CatPerson, PortraitGallery };
    // Everything is counted afresh at each unlock instead of adding one, so running this again
    // can't inflate a count.
    const auto avatars = OwnedItems(ItemKind::Avatar);
    const auto stickers = OwnedItems(ItemKind::Sticker);
    const auto countAvatars = [&](AvatarType type) { return int(std::ranges::count(avatars, type, &CatalogueItem::MyType)); };
    const auto isForFestival = [](const CatalogueItem* avatar) { return avatar->FestivalObjectMode != FestivalMode::None; };
    ReportProgress(Collector, int(OwnedItems(ItemKind::CardBack).size()));
    ReportProgress(BandOfBrothers, countAvatars(AvatarType::Man));
    ReportProgress(LadiesNight, countAvatars(AvatarType::Woman));
    ReportProgress(Masquerade, countAvatars(AvatarType::Misc));
    // The avatar counts overlap. A festival avatar of type `Man` counts here, for `BandOfBrothers`
    // and for `PortraitGallery`.
    ReportProgress(LifeOfTheParty, int(std::ranges::count_if(avatars, isForFestival)));
    ReportProgress(CatPerson, int(std::ranges::count(stickers, StickerPack::Pack2, &CatalogueItem::Pack)));
    ReportProgress(PortraitGallery, int(avatars.size()));
}

bool IsWornAvatar(CoreEntity item)
{
    // Being selected isn't enough: the item must also be unlocked, and it must be an avatar.
    return Holding<Selected, Unlocked>(item) && IsItem<ItemKind::Avatar>(item);
}

// Other conditions

/// Requests the achievements for being among the season's top 100 and top 10.
void RequestForPositionSystem(CoreEntity player)
{
    enum { TopHundred = 26, TopTen = 27 };
    const auto position = player.Get<MyPositionOnServer>().pos;
    // The lower bound keeps 0 and negative positions from counting as a top place. Position 7
    // earns both achievements, position 57 only the first.
    RequestIf(position >= 1 && position <= 100, TopHundred);
    RequestIf(position >= 1 && position <= 10, TopTen);
}

bool IsIncome(CoreEntity change)
{
    // Deductions are left out, so spending coins doesn't lower the total. A value of 0 must pass,
    // because `AchievementFeature` creates one at startup to have the stored total checked.
    return change.Has<IncreaseCreditAch>() && change.Get<IncreaseCreditAch>().value >= 0;
}

void CountIncomeSystem(const std::vector<CoreEntity>& incomes)
{
    enum { NestEgg = 34, DeepPockets, Treasurer, KingsRansom };
    // Adds up the whole batch in 64 bits and stores it once. Incomes of 0, 200 and 300 raise the
    // total by 500. The total is what the player has gained over time, not the current balance.
    qint64 coins = 0;
    for (const auto income : incomes)
        coins += income.Get<IncreaseCreditAch>().value;
    const auto total = AddToStoredTotal(PrefsKeys::CollectedCreditKey, coins);
    // Like the list above, these indices run on from 34 to 37. All four share one total and differ
    // in their targets.
    for (const int index : {NestEgg, DeepPockets, Treasurer, KingsRansom})
        ReportProgress(index, total);
}

void Ach74System(CoreEntity backend)
{
    constexpr int safeAtHome = 74, titleOfLockdown = 53;
    // The back end's title data switches this achievement on. Without that entry, neither the
    // achievement nor the title is given.
    if (!backend.Get<TitleData>().value.contains("CoronaAch"))
        return;
    RequestSystem<safeAtHome>();
    // The title is unlocked directly, in addition to the achievement's own reward.
    Catalogue::EntityOf(ItemKind::Title, titleOfLockdown).Set<Unlocked>();
}

bool IsMyWeeklyBadge(CoreEntity entity)
{
    const auto* badge = entity.Find<Badge>();
    // A `Badge` entity can belong to someone else, so the owner is checked as well as the type.
    return badge && badge->Type == BadgeType::WeeklyTop3 && badge->Owner == BadgeOwner::Self;
}

bool IsChristmas(CoreEntity)
{
    // The festival is checked when the gift is sent. The entity is ignored and is only a parameter
    // so that this fits as a filter.
    return ValueOf<CurrentFestival>() == FestivalMode::Christmas;
}

} // namespace

// The template is defined in this source file, so it can only be used here. A call from another
// source file would not link.
template <class Counter, int... Indices>
void AchievementConditionsFeature::ListenToCounter()
{
    React<Added<Counter>, ReportCounterSystem<Counter, Indices...>>();
}

/// This feature checks the conditions for most achievements. Other features also check some: 16 (buying a card back), 23 (changing the
/// name), 28 (contacting the studio), 58 (watching videos), 71 and 72 (earning achievements), and 73 ("Someone Special").
AchievementConditionsFeature::AchievementConditionsFeature() : Feature("AchievementConditionsFeature")
{
    // Grants are stored under these numbers, so an existing one must not change. The enum is
    // unscoped, which lets its names serve as `int` template arguments.
    enum {
        TheCritic = 8,
        TakeASeat = 9,
        CleanSweep = 10,
        TheBigTen = 12,
        TheLittleTwo = 13,
        ANewFace = 22,
        PlusOne = 24,
        AmongFriends = 25,
        KeepInTouch = 28,
        TheOneThatGotAway = 64,
        FirstPurchase = 69,
        OnThePodium = 78,
        SecretSanta = 80
    };
    React<Added<StartGame>, RequestSystem<AmongFriends>>(IsAmongFriends);
    React<Added<RoundFinish>, RequestForRoundSystem>();
    React<Added<SoorsCollectedThisRound>, RequestSystem<TakeASeat>>(IsOwnRatedSeatWith<SoorsCollectedThisRound>);
    // Listens to the same event as the line above. The first one collected is enough for
    // `TakeASeat`, while this needs a value of 5.
    React<Added<SoorsCollectedThisRound>, RequestSystem<CleanSweep>>(IsOwnRatedSeatWithAtLeast<SoorsCollectedThisRound, 5>);
    React<Added<JacksCollectedThisRound>, Ach11System>(IsOwnRatedSeatWithAtLeast<JacksCollectedThisRound, 4>);
    React<Added<TenOfDiamondsCollectedThisRound>, RequestSystem<TheBigTen>>(IsOwnRatedSeatWith<TenOfDiamondsCollectedThisRound>);
    React<Added<TwoOfClubsCollectedThisRound>, RequestSystem<TheLittleTwo>>(IsOwnRatedSeatWith<TwoOfClubsCollectedThisRound>);
    // Either card triggers the check, because they can be collected in any order. The filter then
    // waits for the second.
    React<Added<TenOfDiamondsCollectedThisRound, TwoOfClubsCollectedThisRound>, Ach14System>(
        IsOwnRatedSeatWith<TenOfDiamondsCollectedThisRound, TwoOfClubsCollectedThisRound>);
    React<Added<TenOfDiamondsCollectedThisRound>, RequestSystem<TheOneThatGotAway>>(HasOpponentTakenTheTenPastMyAce);
    AtStart<ReportStoredCardTotalsSystem>();
    // Reacts to the removal of the component, not its arrival, so that the totals are reported
    // after the received data has changed them.
    React<Removed<RecievePlayfabUserData>, ReportStoredCardTotalsSystem>();
    React<Added<WonByPlayerCard>, CountWonCardsSystem>(Counters::IsWonByPlayer);

    // The indices can stand in any order, since each is compared with its own target. One high
    // count can therefore request several achievements at once.
    ListenToCounter<OnlineGameWon, 0, 3, 4, 5, 6, 7>();
    ListenToCounter<OfflineGameWon, 38>();
    ListenToCounter<OnlineGamePlayed, 61, 62, 63>();
    ListenToCounter<OnlineBestWinStreak, 51, 52, 53>();
    ListenToCounter<MiscStatisticNumberOfTotalWonClubsCard, 39>();
    ListenToCounter<MiscStatisticNumberOfDailyVideosWatched, 70>();
    ListenToCounter<MiscStatisticNumberOfDailyRewardsObtained, 75>();
    ListenToCounter<Level, 41, 42, 43, 44, 45, 46>();
    ListenToCounter<MMRS5, 33, 32, 31, 30, 60>();
    ListenToCounter<MMRS4, 92>();
    ListenToCounter<MMRS3, 83>();
    React<Added<MyPositionOnServer>, RequestForPositionSystem>();

    // Wait for `NumberOfConsecutiveArrivalDays`, because the server's time is normally known by then. Earlier, the login time could come
    // from the device's clock.
    React<Added<NumberOfConsecutiveArrivalDays>, RequestForLoginTimeSystem>();
    ListenToCounter<NumberOfConsecutiveArrivalDays, 48, 49, 50>();
    React<Added<PlayfabAuthenticate>, RequestForFirstSeasonsSystem>();
    // The filter ensures that the entity has `TitleData`, which `Ach74System` reads without
    // checking.
    React<Added<TitleData>, Ach74System>(Holding<TitleData, Backend>);

    React<Added<Unlocked>, CountOwnedItemsSystem>();
    React<Added<Selected>, RequestSystem<ANewFace>>(IsWornAvatar);
    // `IsIncome` must stay with this system, which adds up the values without looking at their
    // sign.
    React<Added<IncreaseCreditAch>, CountIncomeSystem>(IsIncome);
    React<Added<PurchaseSuccessful>, RequestSystem<FirstPurchase>>();
    React<Added<PlusAccount>, RequestSystem<PlusOne>>();

    React<Added<PlayerAlreadyRateUs>, RequestSystem<TheCritic>>();
    React<Added<MyEmail>, RequestSystem<KeepInTouch>>();
    React<Added<Badge>, RequestSystem<OnThePodium>>(IsMyWeeklyBadge);
    ListenToCounter<ProblemSolver, 79>();
    React<Added<SendActualGift>, RequestSystem<SecretSanta>>(IsChristmas);
    ListenToCounter<MyNumberOfGiftsToOtherPlayers, 85, 86, 87, 88, 89, 90, 91>();
}
