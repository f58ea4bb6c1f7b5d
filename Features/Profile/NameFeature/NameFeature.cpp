/*
 * Carries a rename from the request to PlayFab's verdict. `ProcessOnRenameRequestSystem` checks
 * the name and then applies it free of charge or buys it through `Rename`, which hands
 * `ApplyNewName` to the payment. `ApplyNewName` sets `UnconfirmedRenameKey`. When PlayFab reports
 * the same name, `CompletePaidRenameSystem` clears that key and requests an achievement; when
 * PlayFab refuses it, `ReplaceRefusedNameSystem` picks another name and may leave `FreeRenameKey`
 * for the next attempt. Both marks are preferences, so they outlast a restart.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/AccountNames.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/BackendFeature/SyncState.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Profile/NameFeature/NameService.h"
#include "Features/Progress/AchievementFeature/Components.h"

namespace {

constexpr int renameAchievement = 23;
constexpr int formerNamesKept = 8;

const Words nameIsTaken{"این نام را بازیکن دیگری دارد. بدون هزینه نام دیگری انتخاب کنید.", "That name is taken. Choose another for free.",
    "هذا الاسم للاعب آخر. اختر اسمًا آخر دون تكلفة."};

void KeepFormerName()
{
    auto names = AccountNames::FormerNames();
    // With 8 names stored, the oldest goes before the current one is added, so the list stays at
    // 8.
    if (names.size() >= formerNamesKept)
        names.removeFirst();
    names += core.Get<MyName>().Value;
    BackendUserDataService::UpdateUserData({{AccountNames::FormerNamesKey, names.join(AccountNames::NameSeparator)}});
}

/// Changes the player's name at once. `AccountSync` sends it to the back ends.
void ApplyNewName(const QString& name)
{
    // The free rename, if there was one, is used up here.
    Preferences::Delete(NameService::FreeRenameKey);
    NameService::AwaitPlayFabsConfirmation();
    // Must run before `MyName` is replaced, because it reads the name being given up.
    KeepFormerName();
    core.Replace<MyName>(name);
}

// Takes the name by value, because the coroutine can go on after the caller's string is gone.
Routine BuyRename(QString name)
{
    const auto statistics = co_await NameService::LoadStatistics();
    if (!statistics)
        co_return;
    const auto& names = NameService::instance();
    const auto priceIndex = names.PriceIndex(statistics->value(NameService::RenameTimes));
    // A `RenameTimes` of 1 gives index 1, so this name costs 10 gems and 2 is stored. With 7 the
    // index is clamped to 3, the price is 50 and 4 is stored, which clamps to 3 again.
    const auto nextPriceIndex = priceIndex + 1;
    const auto applyName = [name] { ApplyNewName(name); };
    using enum ServerBalance::Currency;
    const auto price = names.Prices[priceIndex];
    const auto paid = co_await ServerBalance::Spend(Gem, price, applyName, {{NameService::RenameTimes, nextPriceIndex}});
    if (!paid)
        ServerBalance::SayWhy(Gem, paid.Error);
}

Routine Rename(QString name)
{
    const LoadingHold hold;
    core.Set<RenameInProgress>();
    co_await BuyRename(name);
    // A failed load or payment also returns here, so the mark is removed and new requests are
    // accepted again.
    core.Set<RenameInProgress>(false);
}

/// Closes the rename window by setting the same name again. The window closes whenever `MyName` is set.
void CloseRenameWindow()
{
    const auto unchangedName = core.Get<MyName>();
    core.Replace<MyName>(unchangedName);
}

void ProcessOnRenameRequestSystem(const std::vector<CoreEntity>& requests)
{
    // Copied before the requests are destroyed. If several arrive together, only the first counts.
    const auto name = requests.front().Get<RenameRequest>().Name;
    for (const auto request : requests)
        request.Destroy();
    if (core.Is<RenameInProgress>())
        return;

    // An empty name is blank too, since 0 equals 0.
    const auto isBlank = name.count(' ') == name.size();
    const auto isNextNameFree = Preferences::Has(NameService::FreeRenameKey);
    const auto badCharacter = NameService::BadCharacterIn(name);
    // The order matters: an unchanged name closes the window before it can use up a free rename,
    // and a free rename goes through without asking whether the server is reachable.
    if (isBlank)
        core.Replace<NameContainsBadCharacters>(" ");
    else if (!badCharacter.isEmpty())
        core.Replace<NameContainsBadCharacters>(badCharacter);
    else if (!NameService::HasRightLengthOrSayWhy(name))
        return;
    else if (name == ValueOf<MyName>())
        CloseRenameWindow();
    else if (isNextNameFree)
        ApplyNewName(name);
    else if (!ServerBalance::IsReachable())
        ServerBalance::SayInternetIsDown();
    else
        Rename(name).Detach();
}

// PlayFab's response to a new name

QString NameAtPlayFab()
{
    return SyncState::RemoteValues(SyncState::Kind::Looks, MyCurrentBackend::Playfab)["Name"].Text();
}

void CompletePaidRenameSystem()
{
    if (!Preferences::Has(NameService::UnconfirmedRenameKey) || NameAtPlayFab() != ValueOf<MyName>())
        return;
    // Without this, the achievement would be requested again on the next frame.
    Preferences::Delete(NameService::UnconfirmedRenameKey);
    core.Create<RequestAchievment>(renameAchievement);
}

void GrantFreeRename()
{
    Preferences::Delete(NameService::UnconfirmedRenameKey);
    Preferences::Set(NameService::FreeRenameKey, 1);
    Say(nameIsTaken, {.Seconds = 5, .Color = QColor::fromRgbF(1, 0.92156863f, 0.015686275f)});
    // Comes after the free rename is stored, because `RenameView` updates the price when this
    // component appears.
    core.Replace<NameContainsBadCharacters>();
}

/// Restores the last accepted name, or sets a new guest name, if PlayFab has rejected the player's name. If the player had chosen the
/// rejected name, the next rename normally costs nothing.
void ReplaceRefusedNameSystem(CoreEntity refusal)
{
    // A refusal of a name that has since been changed no longer matters.
    if (refusal.Get<NameRefused>().Name != ValueOf<MyName>())
        return;
    // These values must be read before `MyName` is replaced, because `IsGuest` looks at the
    // current name.
    const auto isGuest = NameService::IsGuest();
    const auto lastAcceptedName = isGuest ? QString() : NameAtPlayFab();
    const auto hasAcceptedName = !lastAcceptedName.isEmpty();
    const auto mayBelongToFormerAccount = !isGuest && !hasAcceptedName;
    const auto wasPaid = Preferences::Has(NameService::UnconfirmedRenameKey);
    core.Replace<MyName>(hasAcceptedName ? lastAcceptedName : NameService::NewGuestName());
    if (wasPaid || mayBelongToFormerAccount)
        GrantFreeRename();
}

/// Applies a name that an older version of the application stored for later, because PlayFab hadn't accepted it yet.
void ApplyPostponedNames()
{
    constexpr auto queuedNameKey = "BacklogName";
    constexpr auto failedNameKey = "RenameFailed";
    for (const auto* key : {queuedNameKey, failedNameKey}) {
        const auto postponedName = Preferences::Text(key);
        // Deleted even if blank, so a stored name is applied once. If both keys hold a name, the
        // one under `failedNameKey` is applied last and stays.
        Preferences::Delete(key);
        if (postponedName.trimmed().isEmpty())
            continue;
        NameService::AwaitPlayFabsConfirmation();
        core.Replace<MyName>(postponedName);
    }
}

void ApplyPostponedNamesOnceKnownSystem()
{
    const auto isNameKnown = [] { return SyncState::HasReported(SyncState::Kind::Looks, MyCurrentBackend::Playfab); };
    GameController::DoActionWithDelay(isNameKnown, ApplyPostponedNames);
}

struct NameFeature : Feature {
    NameFeature() : Feature("NameFeature")
    {
        React<Added<RenameRequest>, ProcessOnRenameRequestSystem>();
        EveryFrame<CompletePaidRenameSystem>();
        React<Added<NameRefused>, ReplaceRefusedNameSystem>();
        React<Added<PlayfabAuthenticate>, ApplyPostponedNamesOnceKnownSystem>();
    }
};

const AllFeature::Registration<NameFeature> registration;

} // namespace
