/*
 * Takes loot boxes from the player's count, draws their prizes and grants them, and hands out new
 * boxes for levels. A click subtracts a box and creates `GiveLoot`; `LootBoxView` plays the
 * animation and answers with `LootAnimationDone`, upon which the prize is created as a `LootType`
 * entity. The reaction to that entity grants the item or the coins. The entity stays until
 * `ResetLootBox` so that the prize can be shown.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/LootboxFeature/LootBoxService.h"

/// This preference exists while a box is opening. If the application is closed before the prize is drawn, the player gets the box back at
/// the next launch.
static constexpr auto openingKey = "OpeningLootBox";

// Expects numbers separated by hyphens, in the order of `chancesInOrder`. Needs the
// `LootBoxChances` that `LoadNumberOfLootBoxesSystem` creates at the start.
static void CreateLootboxChancesWithPlayfabTitleDataSystem(CoreEntity backend)
{
    const auto fields = backend.Get<TitleData>().value.value("LootBoxChances").split('-');
    auto chances = core.Get<LootBoxChances>();
    int* const chancesInOrder[] = {
        &chances.CreditChance, &chances.EmojiDropChance, &chances.CardBackDropChance, &chances.TitleDropChance, &chances.AvatarDropChance};
    for (int index = 0; index < std::ssize(chancesInOrder); ++index) {
        const auto number = WholeNumber(fields.value(index));
        // The first field that isn't a number ends the loop, and the remaining chances keep their
        // values. "50-45-x-3" changes coins to 50 and stickers to 45, but ignores the 3.
        if (!number)
            break;
        *chancesInOrder[index] = *number;
    }
    core.Replace<LootBoxChances>(chances);
}

static void GiveLootWithLootClickedSystem()
{
    if (LootBoxService::OwnedBoxes() <= 0)
        return;
    // From here until the prize is drawn, the box is missing from the count, and only the
    // preference below remembers it.
    LootBoxService::AddBoxes(-1);
    Preferences::Set(openingKey, 1);
    core.Create<GiveLoot>();
}

static void GiveLootBoxWithLevelUpSystem(CoreEntity experience)
{
    constexpr int levelsPerBox = 10;
    // Counts the multiples of ten that have been passed, even if several levels are gained at
    // once: from level 9 to 21 gives 2 - 0 = 2 boxes, from 11 to 19 gives 1 - 1 = 0.
    const auto boxes = experience.Get<Level>().value / levelsPerBox - experience.Get<PreviousLevel>().value / levelsPerBox;
    if (boxes > 0)
        LootBoxService::AddBoxes(boxes);
}

static void CreateLootWithLootAnimationDoneSystem()
{
    // The prize is granted in reaction to the `LootType` created below, so the box must no longer
    // be returned at the next launch.
    Preferences::Delete(openingKey);
    core.Create<LootType>(LootBoxService::DrawPrize());
}

/// Gives the player coins without the usual animation. `LootBoxView` shows them when the lid comes off.
static void GiveCoins(int amount)
{
    core.Create<DoNotShowAnimation>().Add<IncreaseCredit>(amount);
}

static void GiveActualRewardWithLootTypeSystem(CoreEntity loot)
{
    const auto [type, itemIdOrCoins] = loot.Get<LootType>();
    const auto* item = LootBoxService::PrizeKindOf(type);
    if (!item)
        return GiveCoins(itemIdOrCoins);
    // Must be checked before `Grant`, after which the item would count as owned.
    const auto isDuplicate = Catalogue::IsOwned(item->Catalogue, itemIdOrCoins);
    if (!isDuplicate)
        return Catalogue::Grant(item->Catalogue, itemIdOrCoins);
    // Set on the prize's own entity, so that it disappears together with the prize in
    // `ResetTheBoxSystem`.
    loot.Replace<DuplicateLootCreditReward>(item->CoinsIfOwned);
    GiveCoins(item->CoinsIfOwned);
}

static void ResetTheBoxSystem()
{
    for (const auto loot : core.All<LootType>())
        loot.Destroy();
}

static void LoadNumberOfLootBoxesSystem()
{
    // Starts with the default chances, which title data can then override.
    core.Replace<LootBoxChances>();
    core.Replace<NumberOfOwnedLootBoxes>(Preferences::Int(PrefsKeys::GetNumberOfOwnedLootBoxKey, LootBoxService::NumberOfDefaultLootBoxes));
}

static void ReturnBoxOfInterruptedRunSystem()
{
    if (!Preferences::Has(openingKey))
        return;
    // Deleted so that the same box isn't returned again at a later sync.
    Preferences::Delete(openingKey);
    LootBoxService::AddBoxes(1);
}

static void SaveNumberOfLootBoxSystem()
{
    Preferences::Set(PrefsKeys::GetNumberOfOwnedLootBoxKey, LootBoxService::OwnedBoxes());
}

/// Counts the player's loot boxes, and gives the player a random prize from each opened box.
struct LootboxFeature : Feature {
    LootboxFeature() : Feature("LootboxFeature")
    {
        React<Added<TitleData>, CreateLootboxChancesWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
        React<Added<OnLootBoxClicked>, GiveLootWithLootClickedSystem>();
        React<Added<Level>, GiveLootBoxWithLevelUpSystem>(Holding<Level, PreviousLevel>);
        React<Added<LootAnimationDone>, CreateLootWithLootAnimationDoneSystem>();
        React<Added<LootType>, GiveActualRewardWithLootTypeSystem>();
        React<Added<ResetLootBox>, ResetTheBoxSystem>();
        AtStart<LoadNumberOfLootBoxesSystem>();
        React<Added<SyncHasStarted>, ReturnBoxOfInterruptedRunSystem>();
        // Saves each change made with `AddBoxes`, so the other systems don't need to write the
        // count themselves.
        React<Added<NumberOfOwnedLootBoxes>, SaveNumberOfLootBoxSystem>();
    }
};

static const AllFeature::Registration<LootboxFeature> registration;
