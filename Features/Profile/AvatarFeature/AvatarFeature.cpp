/*
 * Connects avatars to the shared catalogue code. `AvatarCatalogue` gives the `CatalogueFeature`
 * template its component types, preference keys and hooks, and the constructor of `AvatarFeature`
 * adds wearing, buying and owning. The reaction registered here directly puts the avatar's type
 * beside each new `Avatar`.
 */
#include "Features/AllFeature.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/Catalogues/CatalogueFeature.h"
#include "Features/Profile/AvatarFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace {

struct AvatarCatalogue {
    using Item = Avatar;
    using Worn = MyAvatar;
    using Window = OpenAvatarPurchaseWindow;
    using Approved = PurchaseAvatarApproved;
    using Declined = PurchaseAvatarDeclined;
    using Unlock = UnlockAvatar;

    static constexpr auto Kind = ItemKind::Avatar;
    static constexpr auto OwnedKey = PrefsKeys::GetOwnedAvatarsKey;
    static constexpr auto WornKey = PrefsKeys::GetMyAvatarKey;

    // Matches the initial `Index` of `MyAvatar` and the first entry of `AvatarService`, so change
    // them together.
    static int FirstWorn() { return 1000; }
    static void OnWorn(int id)
    {
        AnalyticsService::LogEvent("select_avatar", {{"avatar_id", id}});
        DebugService::Log("SetUserData");
    }
    static void OnUnlocking(int id) { DebugService::Log("Unlocking avatar: " + QString::number(id)); }
    static void OnBought(int id)
    {
        if (Catalogue::CountsForAnalytics())
            core.Create<SendNewAnalyticEvent>(NewAnalyticEventType::BuyItem, AnalyticsParameter{"Avatar", id});
    }
};

void AddAvatarTypeSystem(CoreEntity avatar)
{
    // An id that the catalogue doesn't contain leaves the entity without `AvatarTypeComponent`, so
    // code that reads the type must allow for its absence.
    if (const auto* item = Catalogue::Find(ItemKind::Avatar, avatar.Get<Avatar>().Index))
        avatar.Add<AvatarTypeComponent>(item->MyType);
}

struct AvatarFeature : CatalogueFeature<AvatarCatalogue> {
    AvatarFeature() : CatalogueFeature("AvatarFeature")
    {
        React<Added<Avatar>, AddAvatarTypeSystem>();
        AddWearing();
        AddBuying();
        AddOwning();
    }
};

const AllFeature::Place<AvatarFeature> place;

} // namespace
