#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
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

using AchievementService::Report;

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

template <int Index, bool (*IsSuchAnItem)(CoreEntity)>
void AchUnlockSystem()
{
    Report(Index, static_cast<int>(std::ranges::count_if(core.All<Unlocked>(), IsSuchAnItem)));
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

GameEntity OwnSeat()
{
    return Seats::Of(Seats::Local());
}

template <class... Flags>
bool OwnSeatHas(GameEntity seat)
{
    return GameModes::IsRatedTable() && seat == OwnSeat() && (seat.Has<Flags>() && ...);
}

template <class Collected, int Count>
bool HasCollected(GameEntity seat)
{
    return OwnSeatHas<Collected>(seat) && seat.Get<Collected>().Value >= Count;
}

template <bool (*Test)(int mine, int theirs)>
bool Scores(GameEntity)
{
    const auto* mine = OwnSeat().Find<CurrentScore>();
    const auto* theirs = Seats::Of(Seats::Other(Seats::Local())).Find<CurrentScore>();
    return GameModes::IsRatedTable() && mine && theirs && Test(mine->Score, theirs->Score);
}

bool IsShutOut(int mine, int theirs)
{
    return mine >= 1 && theirs == 0;
}

template <int Mine, int Theirs>
bool Are(int mine, int theirs)
{
    return mine == Mine && theirs == Theirs;
}

bool LeadBy20(int mine, int theirs)
{
    return mine - theirs >= 20;
}

bool HasAllClubs(GameEntity)
{
    return HasCollected<ClubsCollectedThisRound, 13>(OwnSeat());
}

bool TookTheTenPastMyAce(GameEntity seat)
{
    return GameModes::IsRatedTable() && OwnSeat() && seat != OwnSeat() && seat.Is<TenOfDiamondsCollectedThisRound>()
        && Cards::CountRank(Cards::InHandOf(Seats::Local()), 1) > 0;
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

/// The totals of earlier runs; on a new device the user data has brought them.
void AchStoredCardsSystem()
{
    AchCardsSystem({});
}

// At the login, which is counted as soon as its time is known

bool IsBeforeMarch2021(CoreEntity)
{
    return VlDateTime::Now() < VlDateTime{2021, 3, 1};
}

template <int First, int Second>
bool IsHour(CoreEntity)
{
    const auto hour = VlDateTime::Now().Hour;
    return hour == First || hour == Second;
}

/// Earlier versions stored the ratings of the first two seasons.
constexpr auto firstSeason = "MMR";
constexpr auto secondSeason = "NewMMR";

template <const char* const& Season>
bool WasAllStar(CoreEntity)
{
    return Preferences::Int(Season) >= 2500;
}

// The collection

template <AvatarType Type>
bool IsAvatarOf(CoreEntity item)
{
    const auto* avatar = Catalogue::ItemOf(item, ItemKind::Avatar);
    return avatar && avatar->MyType == Type;
}

bool IsAvatarToWear(CoreEntity item)
{
    return Holding<Selected, Unlocked>(item) && IsItem<ItemKind::Avatar>(item);
}

bool IsOfSecondPack(CoreEntity item)
{
    const auto* sticker = Catalogue::ItemOf(item, ItemKind::Sticker);
    return sticker && sticker->Pack == StickerPack::Pack2;
}

bool IsFestiveAvatar(CoreEntity item)
{
    const auto* avatar = Catalogue::ItemOf(item, ItemKind::Avatar);
    return avatar && avatar->FestivalObjectMode != FestivalMode::None;
}

// The rest

/// Who has no score has no place.
template <int Last>
bool IsAmongFirst(CoreEntity)
{
    const auto* position = core.Find<MyPositionOnServer>();
    return position && position->pos >= 1 && position->pos <= Last;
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
    return core.Has<CurrentFestival>() && core.Get<CurrentFestival>().Mode == FestivalMode::Christmas;
}

} // namespace

/// Other features ask for 16 (a card back is bought), 23 (a new name) and 73 (a special person), and also for 28 (contact) and
/// 58 (videos).
AchievementConditionsFeature::AchievementConditionsFeature() : Feature("AchievementConditionsFeature")
{
    React<Added<OnlineGameWon>, AchCountSystem<OnlineGameWon, 0>>();
    React<Added<RoundFinish>, AchSystem<1>>(Scores<IsShutOut>);
    React<Added<RoundFinish>, AchSystem<2>>(Scores<Are<45, 0>>);
    React<Added<OnlineGameWon>, AchCountSystem<OnlineGameWon, 3, 4, 5, 6, 7>>();
    React<Added<PlayerAlreadyRateUs>, AchSystem<8>>();
    React<Added<SoorsCollectedThisRound>, AchSystem<9>>(OwnSeatHas<SoorsCollectedThisRound>);
    React<Added<SoorsCollectedThisRound>, AchSystem<10>>(HasCollected<SoorsCollectedThisRound, 5>);
    React<Added<JacksCollectedThisRound>, Ach11System>(HasCollected<JacksCollectedThisRound, 4>);
    React<Added<TenOfDiamondsCollectedThisRound>, AchSystem<12>>(OwnSeatHas<TenOfDiamondsCollectedThisRound>);
    React<Added<TwoOfClubsCollectedThisRound>, AchSystem<13>>(OwnSeatHas<TwoOfClubsCollectedThisRound>);
    React<Added<TenOfDiamondsCollectedThisRound, TwoOfClubsCollectedThisRound>, Ach14System>(
        OwnSeatHas<TenOfDiamondsCollectedThisRound, TwoOfClubsCollectedThisRound>);
    React<Added<NumberOfConsecutiveArrivalDays>, AchSystem<15>>(IsBeforeMarch2021);
    React<Added<Unlocked>, AchUnlockSystem<17, IsItem<ItemKind::CardBack>>>();
    React<Added<RoundFinish>, AchSystem<18>>(HasAllClubs);
    React<Added<RoundFinish>, AchSystem<19>>(Scores<Are<23, 22>>);
    React<Added<NumberOfConsecutiveArrivalDays>, AchSystem<20>>(IsHour<2, 3>);
    React<Added<NumberOfConsecutiveArrivalDays>, AchSystem<21>>(IsHour<6, 7>);
    React<Added<Selected>, AchSystem<22>>(IsAvatarToWear);
    React<Added<PlusAccount>, AchSystem<24>>();
    React<Added<StartGame>, AchSystem<25>>(IsAmongFriends);
    React<Added<MyPositionOnServer>, AchSystem<26>>(IsAmongFirst<100>);
    React<Added<MyPositionOnServer>, AchSystem<27>>(IsAmongFirst<10>);
    React<Added<MyEmail>, AchSystem<28>>();
    React<Added<NumberOfConsecutiveArrivalDays>, AchSystem<29>>(IsHour<10, 11>);
    React<Added<MMRS5>, AchCountSystem<MMRS5, 30, 31, 32, 33>>();
    React<Added<IncreaseCreditAch>, Ach34_37System>(IsIncome);
    React<Added<OfflineGameWon>, AchCountSystem<OfflineGameWon, 38>>();
    React<Added<MiscStatisticNumberOfTotalWonClubsCard>, AchCountSystem<MiscStatisticNumberOfTotalWonClubsCard, 39>>();
    React<Added<RoundFinish>, AchSystem<40>>(Scores<LeadBy20>);
    React<Added<Level>, AchCountSystem<Level, 41, 42, 43, 44, 45, 46>>();
    React<Added<NumberOfConsecutiveArrivalDays>, AchCountSystem<NumberOfConsecutiveArrivalDays, 48, 49, 50>>();
    React<Added<OnlineBestWinStreak>, AchCountSystem<OnlineBestWinStreak, 51, 52, 53>>();
    React<Added<Unlocked>, AchUnlockSystem<54, IsAvatarOf<AvatarType::Man>>>();
    React<Added<Unlocked>, AchUnlockSystem<55, IsAvatarOf<AvatarType::Woman>>>();
    React<Added<Unlocked>, AchUnlockSystem<56, IsAvatarOf<AvatarType::Misc>>>();
    React<Added<Unlocked>, AchUnlockSystem<57, IsFestiveAvatar>>();
    React<Added<Unlocked>, AchUnlockSystem<58, IsOfSecondPack>>();
    React<Added<Unlocked>, AchUnlockSystem<59, IsItem<ItemKind::Avatar>>>();
    React<Added<MMRS5>, AchCountSystem<MMRS5, 60>>();
    React<Added<OnlineGamePlayed>, AchCountSystem<OnlineGamePlayed, 61, 62, 63>>();
    React<Added<TenOfDiamondsCollectedThisRound>, AchSystem<64>>(TookTheTenPastMyAce);
    AtStart<AchStoredCardsSystem>();
    React<Removed<RecievePlayfabUserData>, AchStoredCardsSystem>();
    React<Added<WonByPlayerCard>, AchCardsSystem>(Counters::IsWonByPlayer);
    React<Added<PurchaseSuccessful>, AchSystem<69>>();
    React<Added<MiscStatisticNumberOfDailyVideosWatched>, AchCountSystem<MiscStatisticNumberOfDailyVideosWatched, 70>>();
    React<Added<TitleData>, Ach74System>(Holding<TitleData, Backend>);
    React<Added<MiscStatisticNumberOfDailyRewardsObtained>, AchCountSystem<MiscStatisticNumberOfDailyRewardsObtained, 75>>();
    React<Added<PlayfabAuthenticate>, AchSystem<76>>(WasAllStar<firstSeason>);
    React<Added<Badge>, AchSystem<78>>(IsMyWeeklyBadge);
    React<Added<ProblemSolver>, AchCountSystem<ProblemSolver, 79>>();
    React<Added<SendActualGift>, AchSystem<80>>(IsChristmas);
    React<Added<PlayfabAuthenticate>, AchSystem<81>>(WasAllStar<secondSeason>);
    React<Added<MMRS3>, AchCountSystem<MMRS3, 83>>();
    React<Added<MyNumberOfGiftsToOtherPlayers>, AchCountSystem<MyNumberOfGiftsToOtherPlayers, 85, 86, 87, 88, 89, 90, 91>>();
    React<Added<MMRS4>, AchCountSystem<MMRS4, 92>>();
}
