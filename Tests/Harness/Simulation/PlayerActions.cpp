/*
 * Chooses random actions for a simulated player and predicts their effects. Each function in the
 * table looks at the player's belongings and the application's state, and returns either an action
 * or, if it isn't possible now, an empty one without a name. `ChooseAction` draws by weight until
 * it gets a named action. `Act` triggers the application's own code later, while `Outcome` states
 * the values that the belongings should then have, computed at the time of the choice.
 * `CreateViewsForActions` must run before the acts, because some of them need the box view and a
 * viewer for the ads.
 */
#include "Tests/Harness/Simulation/PlayerActions.h"

#include "Features/Account/AccountFeature/PlayerProfile.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatroomLevelFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/BundlesFeature/BundlesService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/ItemPurchaseView.h"
#include "Features/Economy/CosmeticCardsFeature/CardFacesView.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsView.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Economy/VideoOfferingFeature/VideoOffering.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Profile/GiftsFeature/Gifts.h"
#include "Features/Profile/NameFeature/RenameView.h"
#include "Features/Progress/AchievementFeature/AchievementService.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/BP2PurchaseView.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2View.h"
#include "Features/Progress/BoosterFeature/BoostPurchase.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/BounsFeature/BounsView.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/DailyChallenges.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/Components.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/DailyReward_ConsecutiveView.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/LootboxFeature/LootBoxService.h"
#include "Features/Progress/LootboxFeature/LootBoxView.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/TournamentFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Shell/Input/InputService.h"
#include "Features/Shell/SettingsFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

namespace {

// `CreateViewsForActions` sets this, and the act of `BuyBox` uses it. A `QPointer` becomes null
// when its object is deleted.
QPointer<LootBoxView> boxes;

/// Simulates a player who watches every ad to its end.
struct Viewer : SceneObject {
    void Awake() override
    {
        // The reward is copied out of the request before the request is destroyed, so it can still
        // run half a second later. A request without a reward is just removed.
        Listen<Added<ShowAd>>(core, [](CoreEntity request) {
            if (const auto reward = request.Get<ShowAd>().OnRewardReceived)
                GameController::DoActionWithDelay(0.5f, reward);
            request.Destroy();
        });
    }
};

/// Beginnings of the names of other belongings that an action may change, for example by completing a battle pass quest or the daily
/// challenge, or by using up a match bonus.
const QStringList sideEffects{"pass ", "boxes", "gems", "challenges", "double ", "shield "};

// What an action function can see while it chooses. Both members are references that need to last
// only for that call, so the acts capture copies of the values they need and not this object.
struct PlayerState {
    Dice& Chance;
    const Belongings& Mine;

    int Owned(const QString& thing) const { return Mine.value(thing); }
    // Outcomes are final values, not differences. With 4000 coins, `Changed("coins", -500)` gives
    // 3500.
    std::pair<QString, int> Changed(const QString& thing, int number) const { return {thing, Owned(thing) + number}; }
    // Pass 0 for a currency that isn't needed. A negative price, which means a gain, passes too.
    bool CanPay(int coins, int gems) const { return Owned("coins") >= coins && Owned("gems") >= gems; }
    // For coins that the player receives. Prices are never passed through this, because a boost
    // doesn't make them higher.
    int WithBoost(int coins) const { return core.Has<BoostedAccount>() ? 2 * coins : coins; }
};

// The default argument is evaluated at each call, so it is the current time and not the time when
// the program started.
int DayNumberIn(int days, const VlDateTime& from = VlDateTime::Now())
{
    return DayNumber(from.AddDays(days).ToNewString());
}

int PlusDayAfter(int days)
{
    // New days are added to the existing expiration date if there is one. With Plus until ten days
    // from now, 31 more days end 41 days from now. Without Plus, they count from today.
    const auto* plus = core.Find<PlusMembershipExpirationTime>();
    return plus ? DayNumberIn(days, plus->ExpirationDate) : DayNumberIn(days);
}

// Coins, gems, progress, matches and worn items

PlayerAction WinCoins(const PlayerState& player)
{
    // This action has no precondition and always has a name. `ChooseAction` and
    // `ChooseQuickAction` rely on that to find something in any state.
    const auto coins = 100 * (1 + player.Chance.Below(90));
    // The request contains the plain amount, but the outcome expects the boosted one. A draw of 44
    // requests 4500 coins, and with a boost the player should get 9000.
    return {.Name = QString("wins %1 coins").arg(coins),
        .Act = [=] { core.Create<IncreaseCredit>(coins); },
        .Outcome = {player.Changed("coins", player.WithBoost(coins))}};
}

PlayerAction PayCoins(const PlayerState& player)
{
    // The bound follows half of the coins, so that one payment doesn't use up a large balance.
    // `std::max` keeps it at 1 or more when the player has 0 or 1 coins. With 0 coins, the price
    // is still at least 1, and the check below rejects it.
    const auto coins = 1 + player.Chance.Below(std::max(1, player.Owned("coins") / 2));
    if (!player.CanPay(coins, 0))
        return {};
    return {.Name = QString("pays %1 coins").arg(coins),
        .Act = [=] { core.Create<IncreaseCredit>(-coins); },
        .Outcome = {player.Changed("coins", -coins)}};
}

PlayerAction ChangeGems(const PlayerState& player)
{
    // Half of the time this is a gain and otherwise a loss of at least 1. A player without gems
    // thus can't get a loss past the check below, while a gain passes as a negative price.
    const auto gems
        = player.Chance.OneIn(2) ? 1 + player.Chance.Below(30) : -1 - player.Chance.Below(std::max(1, player.Owned("gems") / 2));
    if (!player.CanPay(0, -gems))
        return {};
    return {.Name = QString("gets %1 gems").arg(gems),
        .Act = [=] { core.Create<IncreaseGem>(gems); },
        .Outcome = {player.Changed("gems", gems)}};
}

PlayerAction GainExperience(const PlayerState& player)
{
    const auto points = 10 + player.Chance.Below(player.Chance.OneIn(4) ? 6000 : 400);
    // The Plus bonus is cut to a whole number before the boost doubles it, and this order matters.
    // 14 points become 16.8, then 16, and with a boost 32 rather than 33.
    auto gain = core.Is<PlusAccount>() ? static_cast<int>(points * 1.2) : points;
    if (core.Has<BoostedAccount>())
        gain *= 2;
    // The application receives the plain points and has to apply both bonuses itself. More
    // experience can also complete quests, so the side effects are allowed.
    return {.Name = QString("gains %1 points of experience").arg(points),
        .Act = [=] { core.Create<ExperienceUpdater>(points); },
        .Outcome = {player.Changed("experience", gain)},
        .MayChange = sideEffects};
}

PlayerAction ChangeRatings(const PlayerState& player)
{
    // The smallest draw, 0, gives -10, so the season rating can fall as well as rise.
    const auto season = player.Chance.Below(40) - 10;
    // The week can lose points only if the player has at least 10, so the weekly rating doesn't go
    // below 0. With 10 points and a draw of 0, the change is -9 and leaves 1.
    const auto week = player.Chance.Below(20) - (player.Owned("weekly rating") > 9 ? 9 : 0);
    // Skip this action while a bonus is active. The bonus would change these ratings too, but it is meant for a match.
    if (!core.Has<WeeklyMMR>() || core.Is<DoubleMMRBouns>() || core.Is<ShieldMMRBouns>())
        return {};
    const auto act = [=] {
        core.Create<MMRUpdater>(season);
        core.Create<WeeklyMMRUpdater>(week);
    };
    // The ratings are only allowed to change. There is no exact outcome for them.
    return {.Name = QString("rating changes by %1, in the week by %2").arg(season).arg(week),
        .Act = act,
        .MayChange = QStringList{"season rating", "weekly rating"} + sideEffects};
}

/// Simulates the end of a match with a score of 20 to 0.
void FinishMatch(GameMode mode, bool isWon)
{
    auto* table = new GameModeVeiw; // `World` deletes it.
    table->MyMode = mode;
    core.Replace<CurrentTable>(table);
    // The player has seat 1, so `isWon` is meant from the view of seat 1 in everything that
    // follows.
    game.Replace<Self>(1);
    game.Set<Player1>();
    game.Set<Player2>();
    // A winner from an earlier match is removed, so that setting one below is a new event and both
    // seats don't have it at once.
    for (const auto id : {1, 2})
        Seats::SeatOf(id).Replace<Player>(id).Remove<Winner>();
    // The seats get their scores half a second after they are filled. If seat 1 is gone by then,
    // the whole preparation is repeated with a new table, and the scores come another half second
    // later.
    GameController::DoActionWithDelay(0.5f, [=] {
        // The end of the previous match may have just cleared the table. If so, start again.
        if (!Seats::SeatOf(1))
            return FinishMatch(mode, isWon);
        // The seat gets 20 points if it is the winner's. For a loss, `isWon == (id == 1)` is false
        // for seat 1 and true for seat 2, so seat 2 gets them.
        for (const auto id : {1, 2})
            Seats::SeatOf(id).Replace<CurrentScore>(0).Replace<TotalScore>(isWon == (id == 1) ? 20 : 0);
        // This comes last, so that whatever reacts to the winner finds the scores of both seats.
        Seats::SeatOf(isWon ? 1 : 2).Set<Winner>();
    });
}

PlayerAction PlayOffline(const PlayerState& player)
{
    // As a number, `isWon` is 1 or 0, so a loss expects the same number of offline wins as before.
    const auto isWon = player.Chance.OneIn(2);
    return {.Name = isWon ? "wins an offline match" : "loses an offline match",
        .Act = [=] { FinishMatch(GameMode::OfflineMatch, isWon); },
        .Outcome = {player.Changed("offline wins", isWon)},
        .MayChange = QStringList{"coins", "counter"} + sideEffects};
}

PlayerAction WearItem(const PlayerState& player)
{
    const auto kind = player.Chance.OneOf({ItemKind::CardBack, ItemKind::Title});
    std::vector<int> ids;
    // Items that are lent to members are left out, because the player doesn't own them and may
    // lose them with the membership.
    for (const auto& item : Catalogue::Items(kind))
        if (Catalogue::IsOwned(kind, item.Id) && !Catalogue::IsLentToMembers(kind, item))
            ids.push_back(item.Id);
    if (ids.empty())
        return {};
    const auto id = player.Chance.OneOf(ids);
    // The value of a worn thing is the id of the item, not a count. `ExpectedBelongings` therefore
    // replaces it and doesn't add to it. The id may be the one already worn, which changes
    // nothing.
    const QString name = kind == ItemKind::CardBack ? "worn card back" : "worn title";
    return {.Name = QString("%1 becomes %2").arg(name).arg(id), .Act = [=] { Catalogue::OnItemTapped(kind, id); }, .Outcome = {{name, id}}};
}

PlayerAction GetAchievement(const PlayerState& player)
{
    // The row is drawn before the checks, so a granted achievement makes this attempt fail instead
    // of leading to another row. `ChooseAction` then draws a new action.
    const auto& row = player.Chance.OneOf(AchievementService::AchievementUiList);
    // After a login, achievements wait for the user data for up to ten seconds.
    const auto isReady = core.Holder<Backend>().Has<UserData>() || core.Is<UserDataOverdue>();
    if (!isReady || AchievementService::IsGranted(row.Index))
        return {};
    // Coins from an achievement are boosted, gems are not. For other types of reward, no exact
    // outcome is added, but a title may change.
    Belongings after{{"achievement " + QString::number(row.Index), 1}};
    if (row.RewardType == AchRewardType::Credit)
        after.insert("coins", player.Owned("coins") + player.WithBoost(row.RewardIndex));
    else if (row.RewardType == AchRewardType::Gem)
        after.insert("gems", player.Owned("gems") + row.RewardIndex);
    return {.Name = QString("earns achievement %1").arg(row.Index),
        .Act = [=, index = row.Index] { core.Create<RequestAchievment>(index); },
        .Outcome = after,
        .MayChange = {"title"}};
}

// Gifts and boxes

PlayerAction GiveGift(const PlayerState& player)
{
    // The gift moves from one count to the other, so the player needs at least one.
    if (player.Owned("gifts") < 1)
        return {};
    return {.Name = "gives a gift",
        .Act = [] { Gifts::OnDelivered("friend"); },
        .Outcome = {player.Changed("gifts", -1), player.Changed("gifts given", 1)}};
}

PlayerAction TakeGift(const PlayerState& player)
{
    // A gift of Plus is chosen only when the server time is known. Without it, `&&` skips the draw
    // and the gift is gems. Plus lasts 31 days here, unlike the 30 days of a bundle.
    const auto isPlus = core.Has<PlayfabTime>() && player.Chance.OneIn(3);
    const auto act = [=] { core.Create<RecievedActualGift>("friend", isPlus ? GiftType::Plus : GiftType::Gem); };
    return {.Name = isPlus ? "takes a gift as Plus" : "takes a gift as gems",
        .Act = act,
        .Outcome = {player.Changed("gifts received", 1),
            isPlus ? std::pair<QString, int>("plus until", PlusDayAfter(31)) : player.Changed("gems", 100)}};
}

PlayerAction OpenBox(const PlayerState& player)
{
    // What is in the box is random. Therefore the outcome fixes just the two counts, and
    // `OneMustChange` lists what the content can be.
    if (player.Owned("boxes") < 1)
        return {};
    return {.Name = "opens a box",
        .Act = InputService::OnLootBoxClickedAction,
        .Outcome = {player.Changed("boxes", -1), player.Changed("counter 9", 1)},
        .OneMustChange = {"coins", "avatar", "title", "card back", "sticker"}};
}

// Videos, daily rewards, challenges and match bonuses

PlayerAction WatchForBox(const PlayerState& player)
{
    return {.Name = "watches a video for a box", .Act = AdvertisementService::ShowLootBoxVideo, .Outcome = {player.Changed("boxes", 1)}};
}

PlayerAction WatchForOffer(const PlayerState& player)
{
    const auto offer = [](VideoOfferingType type) {
        // The prize is stored in the callback, because the ad ends after this function has
        // returned. It is created only when the ad gives its reward.
        AdvertisementService::ShowVideoAd([prize = VideoOfferingPrize{type, 1000}] { core.Create<VideoOfferingPrize>(prize); });
    };
    // For gems, the exact gain comes from `GemsForVideo`. For coins, the amount isn't predicted,
    // and the coins are just allowed to change.
    if (player.Chance.OneIn(2))
        return {.Name = "watches a video for gems",
            .Act = [=] { offer(VideoOfferingType::Gem); },
            .Outcome = {player.Changed("gems", VideoOffering::GemsForVideo)}};
    return {.Name = "watches a video for coins", .Act = [=] { offer(VideoOfferingType::Credit); }, .MayChange = {"coins"}};
}

PlayerAction WatchForSticker(const PlayerState&)
{
    // Takes the first sticker in catalogue order that can be unlocked by a video and isn't owned
    // yet. No random number is used, so repeated calls go through the stickers one after another
    // until none is left.
    for (const auto& sticker : Catalogue::Items(ItemKind::Sticker))
        if (sticker.UnlockMthd == UnlockMethod::Video && !Catalogue::IsOwned(ItemKind::Sticker, sticker.Id))
            return {.Name = "watches a video for a sticker",
                .Act = [id = sticker.Id] { AdvertisementService::ShowStickerVideo(id); },
                .Outcome = {{"sticker " + QString::number(sticker.Id), 1}}};
    return {};
}

PlayerAction TakeDailyReward(const PlayerState&)
{
    // The reward can be of several kinds, so they are all allowed, but the boost has to change in
    // any case.
    if (!core.Is<DailyRewardClaimable>())
        return {};
    return {.Name = "takes the day's reward",
        .Act = DailyReward_ConsecutiveView::ClickOnClaimReward,
        .MayChange = {"coins", "gems", "gifts", "sticker", "avatar", "border", "card back"},
        .OneMustChange = {"boost"}};
}

PlayerAction CompleteChallenge(const PlayerState& player)
{
    if (!DailyChallenges::HasOpenChallenge())
        return {};
    // The mode is read now and stored in the act. `Get` is reached only after `HasOpenChallenge`
    // has returned true.
    return {.Name = "meets the day's challenge",
        .Act = [mode = core.Get<CurrentDailyChallengeMode>().CurrentMode] { core.Create<RequestChallenge>(mode); },
        .Outcome = {player.Changed("boxes", 1), player.Changed("gems", DailyChallenges::RewardGems), player.Changed("challenges", 1)}};
}

/// Activates a bonus for the next rated match, in exchange for a ticket or gems.
PlayerAction GetMatchBonus(const PlayerState& player)
{
    const auto isDouble = player.Chance.OneIn(2);
    const QString kind = isDouble ? "double bonuses" : "shield bonuses";
    const auto bonus = isDouble ? BounsView::Double : BounsView::Shield;
    const auto hasTicket = player.Owned(kind) > 0;
    // A bonus that is already active can't be taken again. A player with a ticket needs no gems,
    // so the price is checked only without one.
    if ((isDouble ? core.Is<DoubleMMRBouns>() : core.Is<ShieldMMRBouns>()) || (!hasTicket && !player.CanPay(0, BounsView::GemPrice)))
        return {};
    // The number of tickets stays the same when one is activated. It may fall later, when a match
    // uses up the bonus, which is why `sideEffects` contains "double " and "shield ".
    if (hasTicket)
        return {.Name = "takes one of his " + kind, .Act = [=] { BounsView::PayWithToken(bonus); }, .Outcome = {player.Changed(kind, 0)}};
    // Paying adds a ticket to the count, although the bonus is activated right away. From 0
    // tickets, the outcome is 1, and the gems fall by the price.
    return {.Name = "pays for one of the " + kind,
        .Act = [=] { BounsView::PayWithGems(bonus); },
        .Outcome = {player.Changed(kind, 1), player.Changed("gems", -BounsView::GemPrice)}};
}

// Purchases for real money, and the battle pass

PlayerAction BuyWithMoney(const PlayerState& player)
{
    const auto id = player.Chance.OneOf({200, 300, 302, 400, 401, 410});
    const auto* product = ShopCatalogue::FindProduct(id);
    // Products with Plus also need the server time, because their new expiration date depends on
    // it.
    if (!product || !core.Is<InternetAvailable>() || (product->PlusDurationInDays > 0 && !core.Has<PlayfabTime>()))
        return {};
    // The price counts as money spent and is not taken from the coins or gems. Plus and gifts are
    // added below only if the product contains them, so otherwise no outcome names them.
    Belongings after{
        player.Changed("money spent", product->PriceTooman), player.Changed("gems", product->GemToGive), player.Changed("purchases", 1)};
    if (product->PlusDurationInDays > 0)
        after.insert("plus until", PlusDayAfter(product->PlusDurationInDays));
    if (product->NumberOfGiftsToGive > 0)
        after.insert("gifts", player.Owned("gifts") + product->NumberOfGiftsToGive);
    return {.Name = QString("buys product %1").arg(id), .Act = [=] { MarketsView::OnProductClicked(id); }, .Outcome = after};
}

PlayerAction BuyPass(const PlayerState& player)
{
    // The pass can be bought once. `premium pass` is 1 afterwards, which makes this check fail
    // from then on.
    if (!core.Has<BP2Level>() || player.Owned("premium pass") || !core.Is<InternetAvailable>())
        return {};
    // Both offers unlock the premium pass, and the larger one also gives 100 gems. For the smaller
    // one, the outcome states that the gems stay as they are.
    const auto isPlus = player.Chance.OneIn(2);
    return {.Name = isPlus ? "buys the larger pass" : "buys the pass",
        .Act = [=] { BP2PurchaseView::OnOfferClicked(isPlus ? 8001 : 8000); },
        .Outcome = {{"premium pass", 1}, player.Changed("gems", isPlus ? 100 : 0), player.Changed("purchases", 1)},
        .MayChange = {"pass "}};
}

/// A level of the battle pass has 25 points.
PlayerAction BuyPassLevels(const PlayerState& player)
{
    // Five levels cost 40 gems instead of 5 * 10 = 50. For them, the outcome expects 5 * 25 = 125
    // more points.
    const auto levels = player.Chance.OneOf({1, 5}), gems = levels == 1 ? 10 : 40;
    // The last condition keeps the level within the maximum. At one level below it, a single level
    // can still be bought, but five can't.
    if (!core.Has<BP2Progress>() || !player.CanPay(0, gems) || ValueOf<BP2Level>() + levels > BP2Service::MaxLevel)
        return {};
    return {.Name = QString("buys %1 levels of the pass").arg(levels),
        .Act = levels == 1 ? BP2PurchaseView::LevelUp1 : BP2PurchaseView::LevelUp5,
        .Outcome = {player.Changed("pass points", 25 * levels), player.Changed("gems", -gems)}};
}

PlayerAction ClaimReward(const PlayerState& player)
{
    // The rewards are collected first, so that the draw below is made among those that can be
    // claimed now. `OneOf` is not called on an empty list.
    std::vector<CoreEntity> due;
    for (const auto reward : core.All<BP2Reward>())
        if (BP2Rewards::CanBeClaimed(reward))
            due.push_back(reward);
    if (due.empty())
        return {};
    // This is a copy of the component, so the act doesn't depend on the entity still being there.
    const auto reward = player.Chance.OneOf(due).Get<BP2Reward>();
    const auto isPremium = reward.UnlockType == BP2UnlockType::Premium;
    // A level can have a reward on both tracks, so the name contains the track as well, for
    // example "premium reward 7". Its value is 1 once it is claimed.
    const auto name = (isPremium ? "premium reward " : "free reward ") + QString::number(reward.AvailableAtLevel);
    Belongings after{{name, 1}};
    QStringList chances;
    // Coins are boosted, but gems and tickets are not. The pass boost is set to the amount of the
    // reward and isn't added to the old value. For the remaining types, such as items, the exact
    // gain isn't predicted, and the listed kinds may change.
    if (reward.RewardType == BP2RewardType::Credit)
        after.insert("coins", player.Owned("coins") + player.WithBoost(reward.IdOrAmount));
    else if (reward.RewardType == BP2RewardType::Gem)
        after.insert("gems", player.Owned("gems") + reward.IdOrAmount);
    else if (reward.RewardType == BP2RewardType::Plus)
        after.insert("plus until", PlusDayAfter(reward.IdOrAmount));
    else if (reward.RewardType == BP2RewardType::BP2Boost)
        after.insert("pass boost", reward.IdOrAmount);
    else if (reward.RewardType == BP2RewardType::DoubleTicket)
        after.insert({player.Changed("double bonuses", reward.IdOrAmount)});
    else if (reward.RewardType == BP2RewardType::ShieldTicket)
        after.insert({player.Changed("shield bonuses", reward.IdOrAmount)});
    else
        chances = {"avatar", "title", "border", "sticker", "card", "boost"};
    return {.Name = "claims " + name,
        .Act = [=] { BP2View::OnRewardClicked(reward.AvailableAtLevel, isPremium); },
        .Outcome = after,
        .MayChange = chances};
}

// Actions that normally need a back end's approval

PlayerAction BuyCoins(const PlayerState& player)
{
    const auto id = player.Chance.OneOf({100, 101, 102});
    const auto* product = ShopCatalogue::FindProduct(id);
    // For these products, `PriceTooman` is paid in gems, so it is compared with the gems and
    // subtracted from them. It is also added to the money spent.
    if (!product || !player.CanPay(0, product->PriceTooman))
        return {};
    // The click selects the product and the confirmation pays for it, so their order matters.
    const auto act = [=] {
        MarketsView::OnProductClicked(id);
        MarketsView::OnPaymentConfirmed();
    };
    // The coins that are bought are expected without the boost, unlike coins that are won or
    // claimed.
    return {.Name = QString("buys %1 coins").arg(product->CreditToGive),
        .Act = act,
        .Outcome = {player.Changed("coins", product->CreditToGive), player.Changed("gems", -product->PriceTooman),
            player.Changed("money spent", product->PriceTooman), player.Changed("purchases", 1)},
        .NeedsApproval = true};
}

PlayerAction BuyPlusWithCoins(const PlayerState& player)
{
    // Unlike the other products, this one is paid with `PriceInCoins`, and the money spent doesn't
    // change.
    const auto* product = ShopCatalogue::FindProduct(ShopCatalogue::PlusForCoinsProduct);
    if (!product || !core.Has<PlayfabTime>() || !player.CanPay(product->PriceInCoins, 0))
        return {};
    // As with the coins, the product is selected first and then confirmed. The lambda needs no
    // captures because the id is a constant.
    const auto act = [] {
        MarketsView::OnProductClicked(ShopCatalogue::PlusForCoinsProduct);
        MarketsView::OnPaymentConfirmed();
    };
    return {.Name = "buys Plus with coins",
        .Act = act,
        .Outcome = {player.Changed("coins", -product->PriceInCoins), {"plus until", PlusDayAfter(product->PlusDurationInDays)},
            player.Changed("purchases", 1)},
        .NeedsApproval = true};
}

PlayerAction BuyItem(const PlayerState& player)
{
    // `Name` must be the beginning of the thing's name in `Belongings`, because the outcome is
    // built from it, for example "avatar 1049".
    struct Shelf {
        ItemKind Kind;
        const char* Name;
    };
    static constexpr Shelf shelves[]
        = {{ItemKind::Avatar, "avatar"}, {ItemKind::Title, "title"}, {ItemKind::Border, "border"}, {ItemKind::CardBack, "card back"}};
    // The shelf is drawn before its items are filtered. If nothing on it can be bought, the action
    // is empty, even if another shelf has something.
    const auto shelf = player.Chance.OneOf(shelves);
    std::vector<const CatalogueItem*> items;
    for (const auto& item : Catalogue::Items(shelf.Kind)) {
        // An item qualifies if it is sold, isn't owned, has no further condition from `HowToGet`,
        // and the player can pay both parts of its price.
        const auto price = Catalogue::PriceOf(shelf.Kind, item);
        if (item.UnlockMthd == UnlockMethod::Credit && !Catalogue::IsOwned(shelf.Kind, item.Id)
            && Catalogue::HowToGet(shelf.Kind, item) == Words{} && player.CanPay(price.Coins, price.Gems))
            items.push_back(&item);
    }
    if (items.empty())
        return {};
    const auto& item = *player.Chance.OneOf(items);
    // The price may consist of coins, gems or both. A part that is 0 leaves its currency unchanged
    // in the outcome.
    const auto price = Catalogue::PriceOf(shelf.Kind, item);
    const auto name = QString("%1 %2").arg(shelf.Name).arg(item.Id);
    // The id is copied because the act runs after this function has returned. For an item that
    // isn't owned, the tap opens a purchase window, while in `WearItem` the same call puts on an
    // owned one.
    const auto act = [shelf, id = item.Id] {
        Catalogue::OnItemTapped(shelf.Kind, id);
        // The purchase window opens a frame later.
        GameController::DoActionWithDelay(0.1f, ItemPurchaseView::Accept);
    };
    return {.Name = "buys " + name,
        .Act = act,
        .Outcome = {{name, 1}, player.Changed("coins", -price.Coins), player.Changed("gems", -price.Gems)},
        .NeedsApproval = true};
}

PlayerAction BuyBox(const PlayerState& player)
{
    // The act goes through the view in `boxes`, so `CreateViewsForActions` must have been called
    // by the time it runs.
    if (!player.CanPay(0, LootBoxService::GemPrice))
        return {};
    return {.Name = "buys a box",
        .Act = [] { boxes->BuyMoreLootBox(); },
        .Outcome = {player.Changed("boxes", 1), player.Changed("gems", -LootBoxService::GemPrice)},
        .NeedsApproval = true};
}

PlayerAction BuyBoost(const PlayerState& player)
{
    // The prices may not be there yet. The pointer is tested first, so the price is read only if
    // they are.
    const auto* prices = core.Find<BoosteProductsPrice>();
    if (!prices || !core.Has<PlayfabTime>() || !player.CanPay(0, prices->Boost_1day_Price))
        return {};
    // Without a boost, a day of it ends tomorrow. With a running one, the result is `TotalDays` +
    // 2 days from now, so a `TotalDays` of 3 leads to the fifth day from today.
    const auto* boost = core.Find<BoostedAccount>();
    return {.Name = "buys a day of boost",
        .Act = [] { BoostPurchase::Buy(1); },
        .Outcome = {{"boost until", DayNumberIn(boost ? boost->TotalDays + 2 : 1)}, player.Changed("gems", -prices->Boost_1day_Price)},
        .NeedsApproval = true};
}

PlayerAction BuyBundle(const PlayerState& player)
{
    const auto* bundle = BundlesService::CurrentBundle();
    // The way of paying is drawn before the checks, so this uses a random number even if there is
    // no bundle.
    const auto way = player.Chance.OneOf({BundleUnlockType::Coin, BundleUnlockType::Gem, BundleUnlockType::RealMoney});
    if (!bundle || BundlesService::IsCurrentBundleUnlocked() || !core.Has<PlayfabTime>())
        return {};
    // At most one of the two prices is above 0. With real money both are 0, so the player can
    // always pay.
    const auto coins = way == BundleUnlockType::Coin ? bundle->CoinPrice : 0;
    const auto gems = way == BundleUnlockType::Gem ? bundle->GemPrice : 0;
    if (!player.CanPay(coins, gems))
        return {};
    // The boost applies to the coins in the bundle but not to the price. With a boost, 1000 coins
    // for a price of 5000 change the balance by 2000 - 5000 = -3000.
    Belongings after{{QString("bundle %1").arg(bundle->Id), 1}, player.Changed("coins", player.WithBoost(bundle->Coins) - coins),
        player.Changed("gems", bundle->Gems - gems)};
    // Only a payment with real money counts as a purchase here.
    if (way == BundleUnlockType::RealMoney)
        after.insert("purchases", player.Owned("purchases") + 1);
    // The catalogue's English name in lower case has to match the name that `Belongings` uses for
    // this kind of item.
    for (const auto& [kind, id] : bundle->Items)
        after.insert(QString("%1 %2").arg(Catalogue::NameOf(kind).English.toLower()).arg(id), 1);
    // A bundle for coins comes without Plus. Those for gems or money add 30 days.
    if (way != BundleUnlockType::Coin)
        after.insert("plus until", PlusDayAfter(30));
    // The question has to be asked first, because it receives the way of paying, and the answer
    // doesn't.
    const auto act = [=] {
        BundlesService::AskWhetherToPay(way);
        BundlesService::OnAreYouSureYesClicked();
    };
    // The value of the enumerator is the index, so the order here must follow `BundleUnlockType`.
    static const QString ways[] = {"", "coins", "gems", "money"};
    return {.Name = QString("buys bundle %1 with %2").arg(bundle->Id).arg(ways[static_cast<int>(way)]),
        .Act = act,
        .Outcome = after,
        .NeedsApproval = true};
}

PlayerAction BuyCardSuits(const PlayerState& player)
{
    constexpr auto type = static_cast<int>(CosmeticCardType::SuitSet);
    // The price is looked up before the check for ownership, which needs no more than the one
    // piece with id 1.
    const auto price = CosmeticCardsService::FindOrDefault(CosmeticCardType::SuitSet, 1).GemPrice;
    if (player.Owned("card piece SuitSet:1") || !player.CanPay(0, price))
        return {};
    // `OnLockClicked` receives the type but no id. So piece 1 is first made the centred one of its
    // type, and the mark is removed from the others.
    const auto act = [] {
        for (const auto piece : core.All<CosmeticCardPiece>())
            if (const auto& [of, id] = piece.Get<CosmeticCardPiece>(); of == CosmeticCardType::SuitSet)
                piece.Set<CenteredElement>(id == 1);
        CardFacesView::OnLockClicked(type);
        CardFacesView::OnPurchaseYesClicked();
    };
    return {.Name = "buys the suits of the cards",
        .Act = act,
        .Outcome = {{"card piece SuitSet:1", 1}, player.Changed("gems", -price)},
        .NeedsApproval = true};
}

PlayerAction Rename(const PlayerState& player)
{
    // The number is also the value of "name" in the outcome, so that the belongings can represent
    // a name as an `int`.
    const auto number = 1 + player.Chance.Below(100'000);
    // The price depends on how often the player has been renamed.
    const auto price = NameService::instance().Prices[NameService::instance().PriceIndex(player.Owned("renames"))];
    if (!player.CanPay(0, price))
        return {};
    // The count of renames stops at 4: 3 becomes 4, and 4 stays 4.
    return {.Name = QString("buys the name Player %1").arg(number),
        .Act = [=] { RenameView::OnSubmitNameClicked(QString("Player %1").arg(number)); },
        .Outcome = {{"name", number}, player.Changed("gems", -price), {"renames", std::min(4, player.Owned("renames") + 1)}},
        .NeedsApproval = true};
}

PlayerAction RedeemCode(const PlayerState& player)
{
    // A code works once per player, and only if the back end's settings contain gift codes. Its
    // 1000 coins are boosted, so they can become 2000.
    if (player.Owned("code WELCOME") || !BackendTitleService::Setting("GiftCodes"))
        return {};
    return {.Name = "redeems a code",
        .Act = [] { core.Create<OnSettingGiftCodeClaimClicked>("WELCOME"); },
        .Outcome = {{"code WELCOME", 1}, player.Changed("coins", player.WithBoost(1000))},
        .NeedsApproval = true};
}

PlayerAction CreateGroup(const PlayerState& player)
{
    // The cost may not be known yet, and then no group can be founded. The player can be in one
    // group at a time, for which the value is 1.
    const auto* cost = core.Find<PlayfabGroupCreationCost>();
    if (!cost || player.Owned("group") || !player.CanPay(0, cost->price))
        return {};
    return {.Name = "founds a group",
        .Act = [] { core.Create<OnCreateGroupClicked>("Anglers"); },
        .Outcome = {{"group", 1}, player.Changed("gems", -cost->price)},
        .NeedsApproval = true};
}

// The public chat room

PlayerAction WinRoomGame(const PlayerState& player)
{
    // The act edits statistics, so the back end must have sent them first. A won game also brings
    // one gem.
    if (!core.Holder<Backend>().Has<PlayerStatistics>())
        return {};
    const auto act = [] { core.Create<EditChatRoomMiniGamesStatistics>(3, EditChatRoomMiniGamesStatisticType::Won); };
    return {
        .Name = "wins a game in the public room", .Act = act, .Outcome = {player.Changed("room games won", 1), player.Changed("gems", 1)}};
}

PlayerAction WriteInRoom(const PlayerState& player)
{
    // The action stops being possible at 5 room points. The cap must be known too, because the act
    // uses it as the new value.
    if (!core.Has<ChatroomPointCap>() || !core.Holder<Backend>().Has<PlayerStatistics>() || player.Owned("room points") == 5)
        return {};
    // Setting the points to the cap at once replaces many single messages, and reaching the cap
    // should give one room point.
    return {.Name = "writes much in the public room",
        .Act = [] { core.Replace<ChatroomPoint>(ValueOf<ChatroomPointCap>()); },
        .Outcome = {player.Changed("room points", 1)}};
}

// Tournaments, which are recorded on the back ends

PlayerAction BeginTournament(const PlayerState& player)
{
    // A player who is already in a tournament can't begin another one.
    if (player.Owned("tournament") || !core.Has<InternetAvailable>())
        return {};
    // The start button is clicked 1.5 seconds after the menu, which gives the tournament view time
    // to appear.
    const auto act = [] {
        InputService::OnMenuTournamentClicked();
        GameController::DoActionWithDelay(1.5f, InputService::OnStartNewTournamentClicked);
    };
    return {.Name = "begins a tournament", .Act = act, .MayChange = {"tournament"}};
}

/// Plays the next stage of the tournament to its end.
PlayerAction PlayTournamentStage(const PlayerState& player)
{
    int stage = 0;
    // A stage that is won has 2000, so this stops at the first stage that isn't. With 2000, 2000
    // and 0, the next stage is 2. It ends because a missing stage is 0.
    while (player.Owned(QString("tournament stage %1").arg(stage)) == 2000)
        ++stage;
    const auto name = QString("tournament stage %1").arg(stage);
    // The player can begin a stage only after a back end has sent the user data.
    const auto isShown = core.Holder<Backend>().Has<UserData>() && !BackendUserDataService::Stored("CurrentTournamentData").isEmpty();
    // A lost stage has 20, so `Owned(name)` is then not 0 and the tournament can't go on. Stage 5
    // means that stages 0 to 4 are all won.
    if (!isShown || !player.Owned("tournament") || player.Owned(name) || stage == 5 || !player.CanPay(2000, 0))
        return {};
    const auto isWon = !player.Chance.OneIn(4);
    // `FinishMatch` sets the scores half a second later. By then, the tournament game is marked as
    // in progress, and the mark stays for 1.5 seconds, which leaves time for one repetition if the
    // table was cleared.
    const auto act = [=] {
        FinishMatch(GameMode::OnlineQuickMatch, isWon);
        core.Replace<TournamentGameInProgress>(stage);
        game.Create<StartGame>();
        GameController::DoActionWithDelay(1.5f, [] { core.Destroy<TournamentGameInProgress>(); });
    };
    // A loss is 20 and not 0, because 0 means that the stage hasn't been played.
    // `ExpectedBelongings` uses the same number for a stage that was left.
    return {.Name = (isWon ? "wins " : "loses ") + name,
        .Act = act,
        .Outcome = {player.Changed("online games", 1), player.Changed("online wins", isWon), {name, isWon ? 2000 : 20}},
        .MayChange = QStringList{"coins", "experience", "season", "weekly", "online", "counter"} + sideEffects};
}

// The first number is the weight of the action. They add up to 120, so a tournament stage with 30
// is drawn about every fourth time. When it isn't possible, the draw is repeated, and the other
// actions share its part.
constexpr std::pair<int, PlayerAction (*)(const PlayerState&)> actions[] = {
    {3, WinCoins},
    {3, PayCoins},
    {2, ChangeGems},
    {3, GainExperience},
    {2, ChangeRatings},
    {3, PlayOffline},
    {2, WearItem},
    {2, GetAchievement},
    {3, GiveGift},
    {2, TakeGift},
    {3, OpenBox},
    {1, WatchForBox},
    {2, WatchForOffer},
    {1, WatchForSticker},
    {10, TakeDailyReward},
    {2, CompleteChallenge},
    {2, GetMatchBonus},
    {5, BuyWithMoney},
    {2, BuyPass},
    {2, BuyPassLevels},
    {6, ClaimReward},
    {3, BuyCoins},
    {1, BuyPlusWithCoins},
    {3, BuyItem},
    {2, BuyBox},
    {2, BuyBoost},
    {3, BuyBundle},
    {2, BuyCardSuits},
    {2, Rename},
    {2, RedeemCode},
    {2, CreateGroup},
    {2, WinRoomGame},
    {1, WriteInRoom},
    {4, BeginTournament},
    {30, PlayTournamentStage},
};

} // namespace

void CreateViewsForActions()
{
    // `World` deletes these objects.
    boxes = new LootBoxView;
    // Nothing needs a pointer to the viewer. It works through its listener, without which the
    // requested ads would not give their rewards here.
    new Viewer;
    // Tells the application that a video is available, so that the video actions can be used from
    // the start.
    core.Set<VideoAdReadyToShow>();
}

PlayerAction ChooseAction(Dice& dice, const Belongings& mine)
{
    const PlayerState player{dice, mine};
    // The weights have the same order as `actions`, because the index that is drawn from them
    // selects the action.
    std::vector<double> weights;
    for (const auto& [weight, choose] : actions)
        weights.push_back(weight);
    // Actions that aren't possible now return an empty name and are drawn again. The loop ends
    // because `WinCoins` is possible in any state. Failed attempts use up random numbers too, so
    // the choice depends on the belongings as well as on the seed.
    while (true)
        if (auto action = actions[dice.Weighted(weights)].second(player); !action.Name.isEmpty())
            return action;
}

PlayerAction ChooseQuickAction(Dice& dice, const Belongings& mine)
{
    // None of these four needs a back end's approval.
    const auto choose = dice.OneOf({WinCoins, PayCoins, ChangeGems, GetMatchBonus});
    const auto action = choose({dice, mine});
    // The other three can be impossible, for example for a player without coins or gems. Winning
    // coins then takes their place, so the result always has a name.
    return action.Name.isEmpty() ? WinCoins({dice, mine}) : action;
}
