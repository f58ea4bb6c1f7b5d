#include "Features/Profile/NameFeature/RenameView.h"

#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Profile/NameFeature/Components.h"

static bool PassesSymbolCheck(const QString& name)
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
        SetRenamePrice();
        Windows::OpenUrgently("refused-name");
    });
    Listen<Removed<NameContainsBadCharacters>>(core, [] { Windows::Close("refused-name"); });
}

void RenameView::OnSubmitNameClicked(const QString& name)
{
    if (PassesSymbolCheck(name))
        core.Create<RenameRequest>(name);
}

void RenameView::OnSubmitThisNameFromNameContainsBadCharsPanelClicked(const QString& name)
{
    if (!PassesSymbolCheck(name) || !NameService::HasRightLength(name))
        return;
    core.Destroy<NameContainsBadCharacters>();
    if (Preferences::Has(NameService::RenameOwed))
        Preferences::Set(NameService::RenamePaid, 1);
    Preferences::Delete(NameService::RenameOwed);
    core.Replace<MyName>(name);
}

Routine RenameView::renamePricEnumerator()
{
    if (Preferences::Has(NameService::RenameOwed))
        co_return ShowPrice(0);
    ShowPrice(-1);
    co_await Until([] { return core.Holder<Backend>().Has<PlayerStatistics>(); });
    const auto statistics = co_await Ask<BackendStatisticService::Statistics, QString>(
        [](auto succeed, auto fail) { BackendStatisticService::GetPlayerStatistics(succeed, fail); });
    if (const auto& names = NameService::instance(); statistics)
        ShowPrice(names.Prices[names.PriceIndex(statistics->value(NameService::RenameTimes))]);
}

void RenameView::ShowPrice(int price)
{
    Price = price;
    emit priceChanged();
}
