/*
 * Handles the rename window and the window for a refused name, and shows the price of the next
 * name. An ordinary submission becomes a `RenameRequest`, while a replacement for a refused name
 * sets `MyName` directly and costs no gems. The windows close through the listeners in `Start`,
 * not at the point of submission.
 */
#include "Features/Profile/NameFeature/RenameView.h"

#include "Engine/Preferences.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Profile/NameFeature/Components.h"

static bool HasNoSymbolsOrSayWhy(const QString& name)
{
    if (NameService::BadCharacterIn(name).isEmpty())
        return true;
    Say({"لطفا از علائم در نام خود استفاده نکنید.", "Please avoid putting Symbols in your name and try again.",
            "يرجى تجنب وضع الرموز في اسمك وحاول مرة أخرى.! "},
        {.Seconds = 5});
    return false;
}

void RenameView::Start()
{
    Listen<Added<MyName>>(core, [] { Windows::Close("rename"); });
    Listen<Removed<RenameInProgress>>(core, [this] { SetRenamePrice(); });
    Listen<Added<NameContainsBadCharacters>>(core, [this] {
        // The refusal may just have made the next rename free.
        SetRenamePrice();
        Windows::OpenUrgently("refused-name");
    });
    Listen<Removed<NameContainsBadCharacters>>(core, [] { Windows::Close("refused-name"); });
}

void RenameView::OnSubmitNameClicked(const QString& name)
{
    if (HasNoSymbolsOrSayWhy(name))
        core.Create<RenameRequest>(name);
}

void RenameView::OnSubmitThisNameFromNameContainsBadCharsPanelClicked(const QString& name)
{
    if (!HasNoSymbolsOrSayWhy(name) || !NameService::HasRightLengthOrSayWhy(name))
        return;
    // The `Removed` listener closes the window.
    core.Destroy<NameContainsBadCharacters>();
    // Read before the key is deleted below. Awaiting confirmation again means that a second
    // rejection also earns a free rename.
    const auto wasRefusedNamePaid = Preferences::Has(NameService::FreeRenameKey);
    if (wasRefusedNamePaid)
        NameService::AwaitPlayFabsConfirmation();
    Preferences::Delete(NameService::FreeRenameKey);
    core.Replace<MyName>(name);
}

Routine RenameView::renamePricEnumerator()
{
    constexpr int free = 0, unknown = -1;
    if (Preferences::Has(NameService::FreeRenameKey))
        co_return ShowPrice(free);
    // If the statistics then fail to load, the price stays unknown.
    ShowPrice(unknown);
    co_await Until([] { return core.Holder<Backend>().Has<PlayerStatistics>(); });
    const auto statistics = co_await NameService::LoadStatistics();
    if (!statistics)
        co_return;
    const auto& names = NameService::instance();
    // A `RenameTimes` of 2 gives index 2 and a price of 20 gems.
    const auto priceIndex = names.PriceIndex(statistics->value(NameService::RenameTimes));
    ShowPrice(names.Prices[priceIndex]);
}

void RenameView::ShowPrice(int price)
{
    Price = price;
    emit priceChanged();
}
