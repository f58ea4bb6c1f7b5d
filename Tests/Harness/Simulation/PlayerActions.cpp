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

QPointer<LootBoxView> boxes;

/// Watches every ad to its end.
struct Viewer : SceneObject {
    void Awake() override
    {
        Listen<Added<ShowAd>>(core, [](CoreEntity request) {
            if (const auto reward = request.Get<ShowAd>().OnRewardReceived)
                GameController::DoActionWithDelay(0.5f, reward);
            request.Destroy();
        });
    }
};

/// What the pass's quests and the day's challenge may bring on top.
const QStringList extras{"pass ", "boxes", "gems", "challenges", "double ", "shield "};

struct PlayerState {
    Dice& Chance;
    const Belongings& Mine;

    int Have(const QString& thing) const { return Mine.value(thing); }
    std::pair<QString, int> Plus(const QString& thing, int number) const { return {thing, Have(thing) + number}; }
    bool Can(int coins, int gems) const { return Have("coins") >= coins && Have("gems") >= gems; }
    int Won(int coins) const { return core.Has<BoostedAccount>() ? 2 * coins : coins; }
};

int DayIn(int days, const VlDateTime& from = VlDateTime::Now())
{
    return DayOf(from.AddDays(days).ToNewString());
}

int PlusDayAfter(int days)
{
    const auto* plus = core.Find<PlusMembershipExpirationTime>();
    return plus ? DayIn(days, plus->ExpirationDate) : DayIn(days);
}

// Earned and lost on the device alone

PlayerAction WinCoins(const PlayerState& player)
{
    const auto coins = 100 * (1 + player.Chance.Below(90));
    return {QString("wins %1 coins").arg(coins), [=] { core.Create<IncreaseCredit>(coins); }, {player.Plus("coins", player.Won(coins))}};
}

PlayerAction PayCoins(const PlayerState& player)
{
    const auto coins = 1 + player.Chance.Below(std::max(1, player.Have("coins") / 2));
    if (!player.Can(coins, 0))
        return {};
    return {QString("pays %1 coins").arg(coins), [=] { core.Create<IncreaseCredit>(-coins); }, {player.Plus("coins", -coins)}};
}

PlayerAction ChangeGems(const PlayerState& player)
{
    const auto gems = player.Chance.OneIn(2) ? 1 + player.Chance.Below(30) : -1 - player.Chance.Below(std::max(1, player.Have("gems") / 2));
    if (!player.Can(0, -gems))
        return {};
    return {QString("gets %1 gems").arg(gems), [=] { core.Create<IncreaseGem>(gems); }, {player.Plus("gems", gems)}};
}

PlayerAction GainExperience(const PlayerState& player)
{
    const auto points = 10 + player.Chance.Below(player.Chance.OneIn(4) ? 6000 : 400);
    auto gain = core.Is<PlusAccount>() ? static_cast<int>(points * 1.2) : points;
    if (core.Has<BoostedAccount>())
        gain *= 2;
    return {QString("gains %1 points of experience").arg(points), [=] { core.Create<ExperienceUpdater>(points); },
        {player.Plus("experience", gain)}, extras};
}

PlayerAction ChangeRatings(const PlayerState& player)
{
    const auto season = player.Chance.Below(40) - 10;
    const auto week = player.Chance.Below(20) - (player.Have("weekly rating") > 9 ? 9 : 0);
    // Outside a match the bonuses would go, and come back.
    if (!core.Has<WeeklyMMR>() || core.Is<DoubleMMRBouns>() || core.Is<ShieldMMRBouns>())
        return {};
    const auto act = [=] {
        core.Create<MMRUpdater>(season);
        core.Create<WeeklyMMRUpdater>(week);
    };
    return {QString("rating changes by %1, in the week by %2").arg(season).arg(week), act, {},
        QStringList{"season rating", "weekly rating"} + extras};
}

/// All points are the winner's.
void Finish(GameMode mode, bool isWon)
{
    auto* table = new GameModeVeiw; // The world deletes it.
    table->MyMode = mode;
    core.Replace<CurrentTable>(table);
    game.Replace<Self>(1);
    game.Set<Player1>();
    game.Set<Player2>();
    for (const auto id : {1, 2})
        Seats::SeatOf(id).Replace<Player>(id).Remove<Winner>();
    GameController::DoActionWithDelay(0.5f, [=] {
        // The end of the match before may have cleared the table just now.
        if (!Seats::SeatOf(1))
            return Finish(mode, isWon);
        for (const auto id : {1, 2})
            Seats::SeatOf(id).Replace<CurrentScore>(0).Replace<TotalScore>(isWon == (id == 1) ? 20 : 0);
        Seats::SeatOf(isWon ? 1 : 2).Set<Winner>();
    });
}

PlayerAction PlayOffline(const PlayerState& player)
{
    const auto isWon = player.Chance.OneIn(2);
    return {isWon ? "wins an offline match" : "loses an offline match", [=] { Finish(GameMode::OfflineMatch, isWon); },
        {player.Plus("offline wins", isWon)}, QStringList{"coins", "counter"} + extras};
}

PlayerAction Wear(const PlayerState& player)
{
    const auto kind = player.Chance.OneOf({ItemKind::CardBack, ItemKind::Title});
    std::vector<int> ids;
    for (const auto& item : Catalogue::Items(kind))
        if (Catalogue::IsOwned(kind, item.Id) && !Catalogue::IsLentToMembers(kind, item))
            ids.push_back(item.Id);
    if (ids.empty())
        return {};
    const auto id = player.Chance.OneOf(ids);
    const QString name = kind == ItemKind::CardBack ? "worn card back" : "worn title";
    return {QString("%1 becomes %2").arg(name).arg(id), [=] { Catalogue::OnItemTapped(kind, id); }, {{name, id}}};
}

PlayerAction GetAchievement(const PlayerState& player)
{
    const auto& row = player.Chance.OneOf(AchievementService::AchievementUiList);
    // For ten seconds it waits for the user data.
    const auto isHeard = core.Holder<Backend>().Has<UserData>() || core.Is<UserDataOverdue>();
    if (!isHeard || AchievementService::IsGranted(row.Index))
        return {};
    Belongings after{{"achievement " + QString::number(row.Index), 1}};
    if (row.RewardType == AchRewardType::Credit)
        after.insert("coins", player.Have("coins") + player.Won(row.RewardIndex));
    else if (row.RewardType == AchRewardType::Gem)
        after.insert("gems", player.Have("gems") + row.RewardIndex);
    return {QString("earns achievement %1").arg(row.Index), [=, index = row.Index] { core.Create<RequestAchievment>(index); }, after,
        {"title"}};
}

// Gifts and boxes

PlayerAction GiveGift(const PlayerState& player)
{
    if (player.Have("gifts") < 1)
        return {};
    return {"gives a gift", [] { Gifts::OnArrived("friend"); }, {player.Plus("gifts", -1), player.Plus("gifts given", 1)}};
}

PlayerAction TakeGift(const PlayerState& player)
{
    const auto isPlus = core.Has<PlayfabTime>() && player.Chance.OneIn(3);
    const auto act = [=] { core.Create<RecievedActualGift>("friend", isPlus ? GiftType::Plus : GiftType::Gem); };
    return {isPlus ? "takes a gift as Plus" : "takes a gift as gems", act,
        {player.Plus("gifts received", 1), isPlus ? std::pair<QString, int>("plus until", PlusDayAfter(31)) : player.Plus("gems", 100)}};
}

PlayerAction OpenBox(const PlayerState& player)
{
    if (player.Have("boxes") < 1)
        return {};
    return {"opens a box", InputService::OnLootBoxClickedAction, {player.Plus("boxes", -1), player.Plus("counter 9", 1)}, {},
        {"coins", "avatar", "title", "card back", "sticker"}};
}

// Paid with videos, and the day's own

PlayerAction WatchForBox(const PlayerState& player)
{
    return {"watches a video for a box", AdvertisementService::ShowLootBoxVideo, {player.Plus("boxes", 1)}};
}

PlayerAction WatchForOffer(const PlayerState& player)
{
    const auto offer = [](VideoOfferingType type) {
        AdvertisementService::ShowVideoAd([prize = VideoOfferingPrize{type, 1000}] { core.Create<VideoOfferingPrize>(prize); });
    };
    if (player.Chance.OneIn(2))
        return {"watches a video for gems", [=] { offer(VideoOfferingType::Gem); }, {player.Plus("gems", VideoOffering::GemsForVideo)}};
    return {"watches a video for coins", [=] { offer(VideoOfferingType::Credit); }, {}, {"coins"}};
}

PlayerAction WatchForSticker(const PlayerState&)
{
    for (const auto& sticker : Catalogue::Items(ItemKind::Sticker))
        if (sticker.UnlockMthd == UnlockMethod::Video && !Catalogue::IsOwned(ItemKind::Sticker, sticker.Id))
            return {"watches a video for a sticker", [id = sticker.Id] { AdvertisementService::ShowStickerVideo(id); },
                {{"sticker " + QString::number(sticker.Id), 1}}};
    return {};
}

/// With the envelope behind it.
PlayerAction TakeDailyReward(const PlayerState&)
{
    if (!core.Is<DailyRewardClaimable>())
        return {};
    return {"takes the day's reward", DailyReward_ConsecutiveView::ClickOnClaimReward, {},
        {"coins", "gems", "gifts", "sticker", "avatar", "border", "card back"}, {"boost"}};
}

PlayerAction MeetChallenge(const PlayerState& player)
{
    if (!DailyChallenges::HasOpenChallenge())
        return {};
    return {"meets the day's challenge",
        [mode = core.Get<CurrentDailyChallengeMode>().CurrentMode] { core.Create<RequestChallenge>(mode); },
        {player.Plus("boxes", 1), player.Plus("gems", DailyChallenges::RewardGems), player.Plus("challenges", 1)}};
}

/// For the coming match.
PlayerAction PayBonus(const PlayerState& player)
{
    const auto isDouble = player.Chance.OneIn(2);
    const QString kind = isDouble ? "double bonuses" : "shield bonuses";
    const auto bonus = isDouble ? BounsView::Double : BounsView::Shield;
    const auto hasTicket = player.Have(kind) > 0;
    if ((isDouble ? core.Is<DoubleMMRBouns>() : core.Is<ShieldMMRBouns>()) || (!hasTicket && !player.Can(0, BounsView::GemPrice)))
        return {};
    if (hasTicket)
        return {"takes one of his " + kind, [=] { BounsView::PayWithToken(bonus); }, {player.Plus(kind, 0)}};
    return {"pays for one of the " + kind, [=] { BounsView::PayWithGems(bonus); },
        {player.Plus(kind, 1), player.Plus("gems", -BounsView::GemPrice)}};
}

// Bought with money, which needs no back end

PlayerAction BuyWithMoney(const PlayerState& player)
{
    const auto id = player.Chance.OneOf({200, 300, 302, 400, 401, 410});
    const auto* product = ShopCatalogue::FindProduct(id);
    if (!product || !core.Is<InternetAvailable>() || (product->PlusDurationInDays > 0 && !core.Has<PlayfabTime>()))
        return {};
    Belongings after{
        player.Plus("money spent", product->PriceTooman), player.Plus("gems", product->GemToGive), player.Plus("purchases", 1)};
    if (product->PlusDurationInDays > 0)
        after.insert("plus until", PlusDayAfter(product->PlusDurationInDays));
    if (product->NumberOfGiftsToGive > 0)
        after.insert("gifts", player.Have("gifts") + product->NumberOfGiftsToGive);
    return {QString("buys product %1").arg(id), [=] { MarketsView::OnProductClicked(id); }, after};
}

PlayerAction BuyPass(const PlayerState& player)
{
    if (!core.Has<BP2Level>() || player.Have("premium pass") || !core.Is<InternetAvailable>())
        return {};
    const auto isPlus = player.Chance.OneIn(2);
    return {isPlus ? "buys the larger pass" : "buys the pass", [=] { BP2PurchaseView::OnOfferClicked(isPlus ? 8001 : 8000); },
        {{"premium pass", 1}, player.Plus("gems", isPlus ? 100 : 0), player.Plus("purchases", 1)}, {"pass "}};
}

/// Each has 25 points.
PlayerAction BuyPassLevels(const PlayerState& player)
{
    const auto levels = player.Chance.OneOf({1, 5}), gems = levels == 1 ? 10 : 40;
    if (!core.Has<BP2Progress>() || !player.Can(0, gems) || ValueOf<BP2Level>() + levels > BP2Service::MaxLevel)
        return {};
    return {QString("buys %1 levels of the pass").arg(levels), levels == 1 ? BP2PurchaseView::LevelUp1 : BP2PurchaseView::LevelUp5,
        {player.Plus("pass points", 25 * levels), player.Plus("gems", -gems)}};
}

PlayerAction ClaimReward(const PlayerState& player)
{
    std::vector<CoreEntity> due;
    for (const auto reward : core.All<BP2Reward>())
        if (BP2Rewards::CanBeClaimed(reward))
            due.push_back(reward);
    if (due.empty())
        return {};
    const auto reward = player.Chance.OneOf(due).Get<BP2Reward>();
    const auto isPremium = reward.UnlockType == BP2UnlockType::Premium;
    const auto name = (isPremium ? "premium reward " : "free reward ") + QString::number(reward.AvailableAtLevel);
    Belongings after{{name, 1}};
    QStringList chances;
    if (reward.RewardType == BP2RewardType::Credit)
        after.insert("coins", player.Have("coins") + player.Won(reward.IdOrAmount));
    else if (reward.RewardType == BP2RewardType::Gem)
        after.insert("gems", player.Have("gems") + reward.IdOrAmount);
    else if (reward.RewardType == BP2RewardType::Plus)
        after.insert("plus until", PlusDayAfter(reward.IdOrAmount));
    else if (reward.RewardType == BP2RewardType::BP2Boost)
        after.insert("pass boost", reward.IdOrAmount);
    else if (reward.RewardType == BP2RewardType::DoubleTicket)
        after.insert({player.Plus("double bonuses", reward.IdOrAmount)});
    else if (reward.RewardType == BP2RewardType::ShieldTicket)
        after.insert({player.Plus("shield bonuses", reward.IdOrAmount)});
    else
        chances = {"avatar", "title", "border", "sticker", "card", "boost"};
    return {"claims " + name, [=] { BP2View::OnRewardClicked(reward.AvailableAtLevel, isPremium); }, after, chances};
}

// Bought with coins and gems, of which a back end has to approve

PlayerAction BuyCoins(const PlayerState& player)
{
    const auto id = player.Chance.OneOf({100, 101, 102});
    const auto* product = ShopCatalogue::FindProduct(id);
    if (!product || !player.Can(0, product->PriceTooman))
        return {};
    const auto act = [=] {
        MarketsView::OnProductClicked(id);
        MarketsView::OnPaymentConfirmed();
    };
    return {QString("buys %1 coins").arg(product->CreditToGive), act,
        {player.Plus("coins", product->CreditToGive), player.Plus("gems", -product->PriceTooman),
            player.Plus("money spent", product->PriceTooman), player.Plus("purchases", 1)},
        {}, {}, true};
}

PlayerAction BuyPlusWithCoins(const PlayerState& player)
{
    const auto* product = ShopCatalogue::FindProduct(ShopCatalogue::PlusForCoinsProduct);
    if (!product || !core.Has<PlayfabTime>() || !player.Can(product->PriceInCoins, 0))
        return {};
    const auto act = [] {
        MarketsView::OnProductClicked(ShopCatalogue::PlusForCoinsProduct);
        MarketsView::OnPaymentConfirmed();
    };
    return {"buys Plus with coins", act,
        {player.Plus("coins", -product->PriceInCoins), {"plus until", PlusDayAfter(product->PlusDurationInDays)},
            player.Plus("purchases", 1)},
        {}, {}, true};
}

PlayerAction BuyItem(const PlayerState& player)
{
    struct Shelf {
        ItemKind Kind;
        const char* Name;
    };
    static constexpr Shelf shelves[]
        = {{ItemKind::Avatar, "avatar"}, {ItemKind::Title, "title"}, {ItemKind::Border, "border"}, {ItemKind::CardBack, "card back"}};
    const auto shelf = player.Chance.OneOf(shelves);
    std::vector<const CatalogueItem*> items;
    for (const auto& item : Catalogue::Items(shelf.Kind)) {
        const auto price = Catalogue::PriceOf(shelf.Kind, item);
        if (item.UnlockMthd == UnlockMethod::Credit && !Catalogue::IsOwned(shelf.Kind, item.Id)
            && Catalogue::HowToGet(shelf.Kind, item) == Words{} && player.Can(price.Coins, price.Gems))
            items.push_back(&item);
    }
    if (items.empty())
        return {};
    const auto& item = *player.Chance.OneOf(items);
    const auto price = Catalogue::PriceOf(shelf.Kind, item);
    const auto name = QString("%1 %2").arg(shelf.Name).arg(item.Id);
    const auto act = [shelf, id = item.Id] {
        Catalogue::OnItemTapped(shelf.Kind, id);
        // The window opens a frame later.
        GameController::DoActionWithDelay(0.1f, ItemPurchaseView::Accept);
    };
    return {"buys " + name, act, {{name, 1}, player.Plus("coins", -price.Coins), player.Plus("gems", -price.Gems)}, {}, {}, true};
}

PlayerAction BuyBox(const PlayerState& player)
{
    if (!player.Can(0, LootBoxService::GemPrice))
        return {};
    return {"buys a box", [] { boxes->BuyMoreLootBox(); }, {player.Plus("boxes", 1), player.Plus("gems", -LootBoxService::GemPrice)}, {},
        {}, true};
}

PlayerAction BuyBoost(const PlayerState& player)
{
    const auto* prices = core.Find<BoosteProductsPrice>();
    if (!prices || !core.Has<PlayfabTime>() || !player.Can(0, prices->Boost_1day_Price))
        return {};
    const auto* boost = core.Find<BoostedAccount>();
    return {"buys a day of boost", [] { BoostPurchase::Buy(1); },
        {{"boost until", DayIn(boost ? boost->TotalDays + 2 : 1)}, player.Plus("gems", -prices->Boost_1day_Price)}, {}, {}, true};
}

PlayerAction BuyBundle(const PlayerState& player)
{
    const auto* bundle = BundlesService::CurrentBundle();
    const auto way = player.Chance.OneOf({BundleUnlockType::Coin, BundleUnlockType::Gem, BundleUnlockType::RealMoney});
    if (!bundle || BundlesService::IsCurrentBundleUnlocked() || !core.Has<PlayfabTime>())
        return {};
    const auto coins = way == BundleUnlockType::Coin ? bundle->CoinPrice : 0;
    const auto gems = way == BundleUnlockType::Gem ? bundle->GemPrice : 0;
    if (!player.Can(coins, gems))
        return {};
    Belongings after{{QString("bundle %1").arg(bundle->Id), 1}, player.Plus("coins", player.Won(bundle->Coins) - coins),
        player.Plus("gems", bundle->Gems - gems)};
    if (way == BundleUnlockType::RealMoney)
        after.insert("purchases", player.Have("purchases") + 1);
    for (const auto& [kind, id] : bundle->Items)
        after.insert(QString("%1 %2").arg(Catalogue::NameOf(kind).English.toLower()).arg(id), 1);
    if (way != BundleUnlockType::Coin)
        after.insert("plus until", PlusDayAfter(30));
    const auto act = [=] {
        BundlesService::AskWhetherToPay(way);
        BundlesService::OnAreYouSureYesClicked();
    };
    static const QString ways[] = {"", "coins", "gems", "money"};
    return {QString("buys bundle %1 with %2").arg(bundle->Id).arg(ways[static_cast<int>(way)]), act, after, {}, {}, true};
}

PlayerAction BuySuits(const PlayerState& player)
{
    constexpr auto type = static_cast<int>(CosmeticCardType::SuitSet);
    const auto price = CosmeticCardsService::FindOrDefault(CosmeticCardType::SuitSet, 1).GemPrice;
    if (player.Have("card piece SuitSet:1") || !player.Can(0, price))
        return {};
    const auto act = [] {
        for (const auto piece : core.All<CosmeticCardPiece>())
            if (const auto& [of, id] = piece.Get<CosmeticCardPiece>(); of == CosmeticCardType::SuitSet)
                piece.Set<CenteredElement>(id == 1);
        CardFacesView::OnLockClicked(type);
        CardFacesView::OnPurchaseYesClicked();
    };
    return {"buys the suits of the cards", act, {{"card piece SuitSet:1", 1}, player.Plus("gems", -price)}, {}, {}, true};
}

PlayerAction Rename(const PlayerState& player)
{
    const auto number = 1 + player.Chance.Below(100'000);
    const auto price = NameService::instance().Prices[NameService::instance().PriceIndex(player.Have("renames"))];
    if (!player.Can(0, price))
        return {};
    return {QString("buys the name Player %1").arg(number), [=] { RenameView::OnSubmitNameClicked(QString("Player %1").arg(number)); },
        {{"name", number}, player.Plus("gems", -price), {"renames", std::min(4, player.Have("renames") + 1)}}, {}, {}, true};
}

PlayerAction RedeemCode(const PlayerState& player)
{
    if (player.Have("code WELCOME") || !BackendTitleService::Setting("GiftCodes"))
        return {};
    return {"redeems a code", [] { core.Create<OnSettingGiftCodeClaimClicked>("WELCOME"); },
        {{"code WELCOME", 1}, player.Plus("coins", player.Won(1000))}, {}, {}, true};
}

PlayerAction FoundGroup(const PlayerState& player)
{
    const auto* cost = core.Find<PlayfabGroupCreationCost>();
    if (!cost || player.Have("group") || !player.Can(0, cost->price))
        return {};
    return {"founds a group", [] { core.Create<OnCreateGroupClicked>("Anglers"); }, {{"group", 1}, player.Plus("gems", -cost->price)}, {},
        {}, true};
}

// In the public room

PlayerAction WinRoomGame(const PlayerState& player)
{
    if (!core.Holder<Backend>().Has<PlayerStatistics>())
        return {};
    const auto act = [] { core.Create<EditChatRoomMiniGamesStatistics>(3, EditChatRoomMiniGamesStatisticType::Won); };
    return {"wins a game in the public room", act, {player.Plus("room games won", 1), player.Plus("gems", 1)}};
}

PlayerAction WriteInRoom(const PlayerState& player)
{
    if (!core.Has<ChatroomPointCap>() || !core.Holder<Backend>().Has<PlayerStatistics>() || player.Have("room points") == 5)
        return {};
    return {"writes much in the public room", [] { core.Replace<ChatroomPoint>(ValueOf<ChatroomPointCap>()); },
        {player.Plus("room points", 1)}};
}

// A tournament, whose record is on the back ends

PlayerAction BeginTournament(const PlayerState& player)
{
    if (player.Have("tournament") || !core.Has<InternetAvailable>())
        return {};
    const auto act = [] {
        InputService::OnMenuTournamentClicked();
        GameController::DoActionWithDelay(1.5f, InputService::OnStartNewTournamentClicked);
    };
    return {"begins a tournament", act, {}, {"tournament"}};
}

/// The stage that comes next, to its end.
PlayerAction PlayStage(const PlayerState& player)
{
    int stage = 0;
    while (player.Have(QString("tournament stage %1").arg(stage)) == 2000)
        ++stage;
    const auto name = QString("tournament stage %1").arg(stage);
    // The window opens only with a back end's word.
    const auto isShown = core.Holder<Backend>().Has<UserData>() && !BackendUserDataService::Stored("CurrentTournamentData").isEmpty();
    if (!isShown || !player.Have("tournament") || player.Have(name) || stage == 5 || !player.Can(2000, 0))
        return {};
    const auto isWon = !player.Chance.OneIn(4);
    const auto act = [=] {
        Finish(GameMode::OnlineQuickMatch, isWon);
        core.Replace<TournamentGameInProgress>(stage);
        game.Create<StartGame>();
        GameController::DoActionWithDelay(1.5f, [] { core.Destroy<TournamentGameInProgress>(); });
    };
    return {(isWon ? "wins " : "loses ") + name, act,
        {player.Plus("online games", 1), player.Plus("online wins", isWon), {name, isWon ? 2000 : 20}},
        QStringList{"coins", "experience", "season", "weekly", "online", "counter"} + extras};
}

constexpr std::pair<int, PlayerAction (*)(const PlayerState&)> actions[] = {
    {3, WinCoins},
    {3, PayCoins},
    {2, ChangeGems},
    {3, GainExperience},
    {2, ChangeRatings},
    {3, PlayOffline},
    {2, Wear},
    {2, GetAchievement},
    {3, GiveGift},
    {2, TakeGift},
    {3, OpenBox},
    {1, WatchForBox},
    {2, WatchForOffer},
    {1, WatchForSticker},
    {10, TakeDailyReward},
    {2, MeetChallenge},
    {2, PayBonus},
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
    {2, BuySuits},
    {2, Rename},
    {2, RedeemCode},
    {2, FoundGroup},
    {2, WinRoomGame},
    {1, WriteInRoom},
    {4, BeginTournament},
    {30, PlayStage},
};

} // namespace

void MakeViewsForDeeds()
{
    // The world deletes them.
    boxes = new LootBoxView;
    new Viewer;
    core.Set<VideoAdReadyToShow>();
}

PlayerAction ChooseAction(Dice& dice, const Belongings& mine)
{
    const PlayerState player{dice, mine};
    std::vector<double> weights;
    for (const auto& [weight, choose] : actions)
        weights.push_back(weight);
    while (true)
        if (auto action = actions[dice.Weighted(weights)].second(player); !action.Name.isEmpty())
            return action;
}

PlayerAction ChooseQuickAction(Dice& dice, const Belongings& mine)
{
    const auto choose = dice.OneOf({WinCoins, PayCoins, ChangeGems, PayBonus});
    const auto action = choose({dice, mine});
    return action.Name.isEmpty() ? WinCoins({dice, mine}) : action;
}
