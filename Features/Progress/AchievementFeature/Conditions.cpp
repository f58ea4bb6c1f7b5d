#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Economy/CardBackFeature/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Profile/AvatarFeature/Components.h"
#include "Features/Profile/BadgesFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/AchievementFeature/AchievementFeature.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/StatisticFeature/Components.h"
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

bool IsOwnSeatOnline(GameEntity seat)
{
    return GameModes::IsRatedTable() && seat && seat == OwnSeat();
}

template <class... Flags>
bool OwnSeatHas(GameEntity seat)
{
    return IsOwnSeatOnline(seat) && (seat.Has<Flags>() && ...);
}

template <class Collected, int Count>
bool HasCollected(GameEntity seat)
{
    return OwnSeatHas<Collected>(seat) && seat.Get<Collected>().Value == Count;
}

/// The count is there from the start.
bool HasSwept(GameEntity seat)
{
    return OwnSeatHas<SoorsCollectedThisRound>(seat) && seat.Get<SoorsCollectedThisRound>().Value > 0;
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

bool IsHeart(GameEntity card)
{
    return card.Get<Card>().Suit == CardSuit::Hearts;
}

template <int Rank>
bool IsRank(GameEntity card)
{
    return Cards::RankOf(card) == Rank;
}

template <bool (*IsOfTheSort)(GameEntity)>
bool IsWonAnd(GameEntity card)
{
    const auto* won = card.Find<WonByPlayerCard>();
    return won && won->PlayerId == Seats::Local() && card.Has<Card>() && IsOfTheSort(card);
}

template <int Index, const char* const& Key>
void AchStoredCardsSystem()
{
    Report(Index, Preferences::Int(Key));
}

template <int Index, const char* const& Key>
void AchCardsSystem(const std::vector<GameEntity>& won)
{
    Report(Index, AddToTotal(Key, std::ssize(won)));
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
    return item.Has<AvatarTypeComponent>() && item.Get<AvatarTypeComponent>().Type == Type;
}

bool IsOfSecondPack(CoreEntity item)
{
    return item.Has<StickerType>() && item.Get<StickerType>().Type == StickerPack::Pack2;
}

bool CanPayCardBack(CoreEntity approval)
{
    const auto* item = Catalogue::Find(ItemKind::CardBack, approval.Get<PurchaseCardBackApproved>().index);
    return item && core.Get<Credit>().Value >= Catalogue::PriceOf(ItemKind::CardBack, *item).Coins;
}

void Ach57System()
{
    const auto numberOfOwendFestivalAvatarsForAch57 = std::ranges::count_if(Catalogue::Items(ItemKind::Avatar), [](const auto& avatar) {
        return avatar.FestivalObjectMode != FestivalMode::None && Catalogue::IsOwned(ItemKind::Avatar, avatar.Id);
    });
    Report(57, static_cast<int>(numberOfOwendFestivalAvatarsForAch57));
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

template <class Counter, int... Indices>
void AchievementConditionsFeature::ByCount()
{
    React<Added<Counter>, AchCountSystem<Counter, Indices...>>();
}

template <class Event, int Index, class Test>
void AchievementConditionsFeature::When(Test test)
{
    React<Added<Event>, AchSystem<Index>>(test);
}

template <int Index, bool (*IsSuchAnItem)(CoreEntity)>
void AchievementConditionsFeature::ByUnlocking()
{
    React<Added<Unlocked>, AchUnlockSystem<Index, IsSuchAnItem>>(IsSuchAnItem);
}

template <int Index, const char* const& Key, bool (*IsOfTheSort)(GameEntity)>
void AchievementConditionsFeature::ByWinningCards()
{
    AtStart<AchStoredCardsSystem<Index, Key>>();
    React<Added<WonByPlayerCard>, AchCardsSystem<Index, Key>>(IsWonAnd<IsOfTheSort>);
}

/// Other features ask for 23 (a new name) and 73 (a special person), and also for 28 (contact) and 58 (videos).
AchievementConditionsFeature::AchievementConditionsFeature() : Feature("AchievementConditionsFeature")
{
    ByCount<OnlineGameWon, 0>();
    When<RoundFinish, 1>(Scores<IsShutOut>);
    When<RoundFinish, 2>(Scores<Are<45, 0>>);
    ByCount<OnlineGameWon, 3, 4, 5, 6, 7>();
    When<PlayerAlreadyRateUs, 8>();
    When<SoorsCollectedThisRound, 9>(HasSwept);
    When<SoorsCollectedThisRound, 10>(HasCollected<SoorsCollectedThisRound, 5>);
    React<Added<JacksCollectedThisRound>, Ach11System>(HasCollected<JacksCollectedThisRound, 4>);
    When<TenOfDiamondsCollectedThisRound, 12>(OwnSeatHas<TenOfDiamondsCollectedThisRound>);
    When<TwoOfClubsCollectedThisRound, 13>(OwnSeatHas<TwoOfClubsCollectedThisRound>);
    React<Added<TenOfDiamondsCollectedThisRound, TwoOfClubsCollectedThisRound>, Ach14System>(
        OwnSeatHas<TenOfDiamondsCollectedThisRound, TwoOfClubsCollectedThisRound>);
    When<NumberOfConsecutiveArrivalDays, 15>(IsBeforeMarch2021);
    When<PurchaseCardBackApproved, 16>(CanPayCardBack);
    ByUnlocking<17, Holding<CardBack>>();
    When<RoundFinish, 18>(HasAllClubs);
    When<RoundFinish, 19>(Scores<Are<23, 22>>);
    When<NumberOfConsecutiveArrivalDays, 20>(IsHour<2, 3>);
    When<NumberOfConsecutiveArrivalDays, 21>(IsHour<6, 7>);
    When<Selected, 22>(Holding<Selected, Unlocked, Avatar>);
    When<PlusAccount, 24>();
    When<StartGame, 25>(IsAmongFriends);
    When<MyPositionOnServer, 26>(IsAmongFirst<100>);
    When<MyPositionOnServer, 27>(IsAmongFirst<10>);
    When<MyEmail, 28>();
    When<NumberOfConsecutiveArrivalDays, 29>(IsHour<10, 11>);
    ByCount<MMRS5, 30, 31, 32, 33>();
    React<Added<IncreaseCreditAch>, Ach34_37System>(IsIncome);
    ByCount<OfflineGameWon, 38>();
    ByCount<MiscStatisticNumberOfTotalWonClubsCard, 39>();
    When<RoundFinish, 40>(Scores<LeadBy20>);
    ByCount<Level, 41, 42, 43, 44, 45, 46>();
    ByCount<NumberOfConsecutiveArrivalDays, 48, 49, 50>();
    ByCount<OnlineBestWinStreak, 51, 52, 53>();
    ByUnlocking<54, IsAvatarOf<AvatarType::Man>>();
    ByUnlocking<55, IsAvatarOf<AvatarType::Woman>>();
    ByUnlocking<56, IsAvatarOf<AvatarType::Misc>>();
    React<Added<Unlocked>, Ach57System>(Holding<Avatar>);
    ByUnlocking<58, IsOfSecondPack>();
    ByUnlocking<59, Holding<Avatar>>();
    ByCount<MMRS5, 60>();
    ByCount<OnlineGamePlayed, 61, 62, 63>();
    When<TenOfDiamondsCollectedThisRound, 64>(TookTheTenPastMyAce);
    ByWinningCards<65, PrefsKeys::HeartCollectedKey, IsHeart>();
    ByWinningCards<66, PrefsKeys::JackCollectedKey, IsRank<Cards::Jack>>();
    ByWinningCards<67, PrefsKeys::KingCollectedKey, IsRank<Cards::King>>();
    ByWinningCards<68, PrefsKeys::QueenCollectedKey, IsRank<Cards::Queen>>();
    When<PurchaseSuccessful, 69>();
    ByCount<MiscStatisticNumberOfDailyVideosWatched, 70>();
    React<Added<TitleData>, Ach74System>(Holding<TitleData, Backend>);
    ByCount<MiscStatisticNumberOfDailyRewardsObtained, 75>();
    When<PlayfabAuthenticate, 76>(WasAllStar<firstSeason>);
    When<Badge, 78>(IsMyWeeklyBadge);
    ByCount<ProblemSolver, 79>();
    When<SendActualGift, 80>(IsChristmas);
    When<PlayfabAuthenticate, 81>(WasAllStar<secondSeason>);
    ByCount<MMRS3, 83>();
    ByCount<MyNumberOfGiftsToOtherPlayers, 85, 86, 87, 88, 89, 90, 91>();
    ByCount<MMRS4, 92>();
}
