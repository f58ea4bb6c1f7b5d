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
#include <functional>

namespace {

using AchievementService::Report;

void RequestIf(bool isEarned, int index)
{
    if (isEarned)
        core.Create<RequestAchievment>(index);
}

template <int Index>
void AchSystem()
{
    core.Create<RequestAchievment>(Index);
}

template <class Counter, int... Indices>
void AchCountSystem(CoreEntity holder)
{
    const auto [count] = holder.Get<Counter>();
    (Report(Indices, count), ...);
}

int AddToTotal(const char* key, qint64 amount)
{
    const auto total = static_cast<int>(std::min<qint64>(Preferences::Int(key) + amount, INT_MAX));
    Preferences::Set(key, total);
    return total;
}

// At the table

bool IsAmongFriends(GameEntity)
{
    return GameModes::IsFriendsTable();
}

void AchRoundSystem()
{
    const auto round = RatedMatch::RoundScores();
    if (!round || !GameModes::IsRatedTable())
        return;
    const auto [mine, theirs] = *round;
    const auto* clubs = Seats::SeatOf(Seats::LocalId()).Find<ClubsCollectedThisRound>();
    RequestIf(mine >= 1 && theirs == 0, 1);
    RequestIf(mine == 45 && theirs == 0, 2);
    RequestIf(clubs && clubs->Value == 13, 18);
    RequestIf(mine == 23 && theirs == 22, 19);
    RequestIf(mine - theirs >= 20, 40);
}

template <class... Collected>
bool OwnSeatHas(GameEntity seat)
{
    return GameModes::IsRatedTable() && seat == Seats::SeatOf(Seats::LocalId()) && (seat.Has<Collected>() && ...);
}

template <class Collected, int Count>
bool HasCollected(GameEntity seat)
{
    return OwnSeatHas<Collected>(seat) && seat.Get<Collected>().Value >= Count;
}

bool TookTheTenPastMyAce(GameEntity seat)
{
    const auto mine = Seats::SeatOf(Seats::LocalId());
    return GameModes::IsRatedTable() && mine && seat != mine && seat.Is<TenOfDiamondsCollectedThisRound>()
        && Cards::CountRank(Cards::InHandOf(Seats::LocalId()), 1) > 0;
}

void Ach11System()
{
    AchSystem<11>();
    RequestOnlineChallenge(DailyChallengeMode::Win4JacksInOneOnlineQuickMatch, DailyChallengeMode::Win4JacksInOneOnlineTurbo);
}

void Ach14System()
{
    AchSystem<14>();
    RequestOnlineChallenge(DailyChallengeMode::Win10LooAnd2LooBothInOnlineQuickMatch, DailyChallengeMode::Win10LooAnd2LooBothInOnlineTurbo);
}

void AchCardsSystem(const std::vector<GameEntity>& won)
{
    const auto report = [](int index, const char* key, qint64 cards) { Report(index, AddToTotal(key, cards)); };
    report(65, PrefsKeys::HeartCollectedKey, Cards::CountSuit(won, CardSuit::Hearts));
    report(66, PrefsKeys::JackCollectedKey, Cards::CountRank(won, Cards::Jack));
    report(67, PrefsKeys::KingCollectedKey, Cards::CountRank(won, Cards::King));
    report(68, PrefsKeys::QueenCollectedKey, Cards::CountRank(won, Cards::Queen));
}

/// Looks at the totals of cards once, without a new capture: they are stored, or have come with the user data.
void AchStoredCardsSystem()
{
    AchCardsSystem({});
}

// At the login

void AchHoursSystem()
{
    const auto now = VlDateTime::Now();
    const auto isHour = [&](int first) { return now.Hour == first || now.Hour == first + 1; };
    RequestIf(now < VlDateTime{2021, 3, 1}, 15);
    RequestIf(isHour(2), 20);
    RequestIf(isHour(6), 21);
    RequestIf(isHour(10), 29);
}

/// Earlier versions stored the ratings of the first two seasons.
void AchFirstSeasonsSystem()
{
    RequestIf(Preferences::Int("MMR") >= 2500, 76);
    RequestIf(Preferences::Int("NewMMR") >= 2500, 81);
}

// The collection

void AchCollectionSystem()
{
    const auto owned = core.All<Unlocked>();
    const auto report = [&](int index, ItemKind kind, const std::function<bool(const CatalogueItem&)>& counts) {
        Report(index, static_cast<int>(std::ranges::count_if(owned, [&](CoreEntity entity) {
            const auto* item = Catalogue::ItemOf(entity, kind);
            return item && counts(*item);
        })));
    };
    const auto every = [](const CatalogueItem&) { return true; };
    const auto portraits = [](AvatarType type) { return [type](const CatalogueItem& avatar) { return avatar.MyType == type; }; };
    report(17, ItemKind::CardBack, every);
    report(54, ItemKind::Avatar, portraits(AvatarType::Man));
    report(55, ItemKind::Avatar, portraits(AvatarType::Woman));
    report(56, ItemKind::Avatar, portraits(AvatarType::Misc));
    report(57, ItemKind::Avatar, [](const CatalogueItem& avatar) { return avatar.FestivalObjectMode != FestivalMode::None; });
    report(58, ItemKind::Sticker, [](const CatalogueItem& sticker) { return sticker.Pack == StickerPack::Pack2; });
    report(59, ItemKind::Avatar, every);
}

bool IsAvatarToWear(CoreEntity item)
{
    return Holding<Selected, Unlocked>(item) && IsItem<ItemKind::Avatar>(item);
}

// The rest

/// For the first hundred and the first ten of the season. A player without a score has no place.
void AchPositionSystem(CoreEntity player)
{
    const auto position = player.Get<MyPositionOnServer>().pos;
    RequestIf(position >= 1 && position <= 100, 26);
    RequestIf(position >= 1 && position <= 10, 27);
}

bool IsIncome(CoreEntity change)
{
    return change.Has<IncreaseCreditAch>() && change.Get<IncreaseCreditAch>().value >= 0;
}

void Ach34_37System(const std::vector<CoreEntity>& changes)
{
    qint64 income = 0;
    for (const auto change : changes)
        income += change.Get<IncreaseCreditAch>().value;
    const auto total = AddToTotal(PrefsKeys::CollectedCreditKey, income);
    for (const auto index : {34, 35, 36, 37})
        Report(index, total);
}

void Ach74System(CoreEntity backend)
{
    if (!backend.Get<TitleData>().value.contains("CoronaAch"))
        return;
    AchSystem<74>();
    Catalogue::EntityOf(ItemKind::Title, 53).Set<Unlocked>();
}

bool IsMyWeeklyBadge(CoreEntity entity)
{
    const auto* badge = entity.Find<Badge>();
    return badge && badge->Type == BadgeType::WeeklyTop3 && badge->Owner == BadgeOwner::Self;
}

bool IsChristmas(CoreEntity)
{
    return ValueOf<CurrentFestival>() == FestivalMode::Christmas;
}

} // namespace

template <class Counter, int... Indices>
void AchievementConditionsFeature::Count()
{
    React<Added<Counter>, AchCountSystem<Counter, Indices...>>();
}

/// Other features ask for 16 (a card back is bought), 23 (a new name) and 73 (a special person), and also for 28 (contact) and
/// 58 (videos).
AchievementConditionsFeature::AchievementConditionsFeature() : Feature("AchievementConditionsFeature")
{
    React<Added<StartGame>, AchSystem<25>>(IsAmongFriends);
    React<Added<RoundFinish>, AchRoundSystem>();
    React<Added<SoorsCollectedThisRound>, AchSystem<9>>(OwnSeatHas<SoorsCollectedThisRound>);
    React<Added<SoorsCollectedThisRound>, AchSystem<10>>(HasCollected<SoorsCollectedThisRound, 5>);
    React<Added<JacksCollectedThisRound>, Ach11System>(HasCollected<JacksCollectedThisRound, 4>);
    React<Added<TenOfDiamondsCollectedThisRound>, AchSystem<12>>(OwnSeatHas<TenOfDiamondsCollectedThisRound>);
    React<Added<TwoOfClubsCollectedThisRound>, AchSystem<13>>(OwnSeatHas<TwoOfClubsCollectedThisRound>);
    React<Added<TenOfDiamondsCollectedThisRound, TwoOfClubsCollectedThisRound>, Ach14System>(
        OwnSeatHas<TenOfDiamondsCollectedThisRound, TwoOfClubsCollectedThisRound>);
    React<Added<TenOfDiamondsCollectedThisRound>, AchSystem<64>>(TookTheTenPastMyAce);
    AtStart<AchStoredCardsSystem>();
    React<Removed<RecievePlayfabUserData>, AchStoredCardsSystem>();
    React<Added<WonByPlayerCard>, AchCardsSystem>(Counters::IsWonByPlayer);

    Count<OnlineGameWon, 0, 3, 4, 5, 6, 7>();
    Count<OfflineGameWon, 38>();
    Count<OnlineGamePlayed, 61, 62, 63>();
    Count<OnlineBestWinStreak, 51, 52, 53>();
    Count<MiscStatisticNumberOfTotalWonClubsCard, 39>();
    Count<MiscStatisticNumberOfDailyVideosWatched, 70>();
    Count<MiscStatisticNumberOfDailyRewardsObtained, 75>();
    Count<Level, 41, 42, 43, 44, 45, 46>();
    Count<MMRS5, 33, 32, 31, 30, 60>();
    Count<MMRS4, 92>();
    Count<MMRS3, 83>();
    React<Added<MyPositionOnServer>, AchPositionSystem>();

    // `NumberOfConsecutiveArrivalDays` is there as soon as the time of the login is known.
    React<Added<NumberOfConsecutiveArrivalDays>, AchHoursSystem>();
    Count<NumberOfConsecutiveArrivalDays, 48, 49, 50>();
    React<Added<PlayfabAuthenticate>, AchFirstSeasonsSystem>();
    React<Added<TitleData>, Ach74System>(Holding<TitleData, Backend>);

    React<Added<Unlocked>, AchCollectionSystem>();
    React<Added<Selected>, AchSystem<22>>(IsAvatarToWear);
    React<Added<IncreaseCreditAch>, Ach34_37System>(IsIncome);
    React<Added<PurchaseSuccessful>, AchSystem<69>>();
    React<Added<PlusAccount>, AchSystem<24>>();

    React<Added<PlayerAlreadyRateUs>, AchSystem<8>>();
    React<Added<MyEmail>, AchSystem<28>>();
    React<Added<Badge>, AchSystem<78>>(IsMyWeeklyBadge);
    Count<ProblemSolver, 79>();
    React<Added<SendActualGift>, AchSystem<80>>(IsChristmas);
    Count<MyNumberOfGiftsToOtherPlayers, 85, 86, 87, 88, 89, 90, 91>();
}
