#pragma once

#include "Engine/Preferences.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"

namespace Catalogue {

/// Makes the entities of a kind; those that are stored under `ownedKey` are unlocked.
std::vector<CoreEntity> CreateEntities(ItemKind kind, const QString& ownedKey, bool unlocksDefaults);
void StoreAsOwned(const std::vector<CoreEntity>& items, const QString& ownedKey);
/// Charges for an item that isn't owned yet, grants it and then calls `onBought`.
void Buy(ItemKind kind, int id, void (*onBought)(int id));

/// Moderators get things for nothing, so analytics don't hear of them.
bool CountsForAnalytics();

} // namespace Catalogue

/// The one way to own, buy, store and wear the items of a catalogue. `Of` names what is the kind's own:
///
///     Kind, OwnedKey                           its catalogue and its preference
///     Item, Window, Approved, Declined, Unlock its components
///     OnBought(id), and OnUnlocking(id) if it cares
///     Worn, WornKey, FirstWorn(), OnWorn(id)   if it is worn
template <class Of>
class CatalogueFeature : public Feature {
protected:
    using Feature::Feature;

    void AddWearing()
    {
        AtStart<LoadWornSystem>();
        React<Added<Selected>, WearWithSelectedSystem>(Holding<Selected, Unlocked, typename Of::Item>);
        React<Added<typename Of::Worn>, SaveWornSystem>();
    }

    void AddBuying()
    {
        AtStart<CreateItemsSystem>();
        React<Added<PlusAccount>, KeepPlusPricesSystem>();
        React<Added<Selected>, OpenPurchaseWindowWithSelectedSystem>(Holding<Selected, typename Of::Item>);
        React<Added<typename Of::Declined, typename Of::Approved>, ClosePurchaseWindowSystem>();
        React<Added<typename Of::Approved>, BuyWithPurchaseApprovedSystem>();
    }

    void AddOwning()
    {
        React<Added<typename Of::Unlock>, UnlockSystem>();
        React<Added<Unlocked>, SaveUnlockedSystem>(Holding<Unlocked, typename Of::Item>);
    }

private:
    static int IdOf(CoreEntity item) { return item.Get<CatalogueEntry>().Id; }

    static void CreateItemsSystem()
    {
        // A title that everybody gets at the first start is not handed to older players.
        const auto unlocksDefaults = Of::Kind != ItemKind::Title || !Preferences::Has(Of::OwnedKey);
        for (const CoreEntity item : Catalogue::CreateEntities(Of::Kind, Of::OwnedKey, unlocksDefaults))
            item.Add<typename Of::Item>(IdOf(item));
    }

    static void LoadWornSystem() { core.Replace<typename Of::Worn>(Preferences::Int(Of::WornKey, Of::FirstWorn())); }
    static void SaveWornSystem() { Preferences::Set(Of::WornKey, core.Get<typename Of::Worn>().Index); }

    static void WearWithSelectedSystem(CoreEntity item)
    {
        core.Replace<typename Of::Worn>(IdOf(item));
        Of::OnWorn(IdOf(item));
    }

    static void KeepPlusPricesSystem() { core.Set<PlusPrices>(); }

    static void OpenPurchaseWindowWithSelectedSystem(CoreEntity item)
    {
        const auto method = item.Get<UnlockingMethod>().Method;
        const auto isSold = method == UnlockMethod::Credit || method == UnlockMethod::Plus;
        if (isSold && !item.Is<Unlocked>())
            core.Replace<typename Of::Window>(IdOf(item));
    }

    static void ClosePurchaseWindowSystem() { core.Remove<typename Of::Window>(); }

    /// Two taps before one frame make two approvals, and the second finds the first one's grant.
    static void BuyWithPurchaseApprovedSystem(CoreEntity approval)
    {
        const int id = approval.Get<typename Of::Approved>().index;
        for (const CoreEntity grant : core.All<typename Of::Unlock>())
            if (grant.Get<typename Of::Unlock>().id == id)
                return;
        Catalogue::Buy(Of::Kind, id, Of::OnBought);
    }

    static void UnlockSystem(CoreEntity request)
    {
        const int id = request.Get<typename Of::Unlock>().id;
        request.Destroy();
        const CoreEntity item = Catalogue::EntityOf(Of::Kind, id);
        if (!item)
            return;
        if constexpr (requires { Of::OnUnlocking(id); })
            Of::OnUnlocking(id);
        item.Set<Unlocked>();
    }

    static void SaveUnlockedSystem(const std::vector<CoreEntity>& items) { Catalogue::StoreAsOwned(items, Of::OwnedKey); }
};
