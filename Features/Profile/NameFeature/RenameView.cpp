#include "Features/Profile/NameFeature/RenameView.h"

#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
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
        5);
    return false;
}

void RenameView::Start()
{
    Listen<Added<MyName>>(core, [] { Windows::Close("rename"); });
    Listen<Removed<RenameInProgress>>(core, [this] { SetRenamePrice(); });
    Listen<Added<NameContainsBadCharacters>>(core, [] { Windows::Interrupt("refused-name"); });
    Listen<Removed<NameContainsBadCharacters>>(core, [] { Windows::Close("refused-name"); });
}

void RenameView::OnSubmitNameClicked(const QString& name)
{
    if (PassesSymbolCheck(name))
        core.Create<RenameRequest>(name);
}

void RenameView::OnSubmitThisNameFromNameContainsBadCharsPanelClicked(const QString& name)
{
    if (!_freeRename.IsRunning() && PassesSymbolCheck(name))
        _freeRename = RenameForFree(name);
}

Routine RenameView::RenameForFree(QString name)
{
    const LoadingHold hold;
    const auto written = co_await Ask<PlayFab::UpdateUserTitleDisplayNameResult, PlayFabError>(
        [&](auto succeed, auto fail) { BackendService::UpdateUserTitleDisplayName({name}, succeed, fail); });
    if (!written)
        co_return Say(Words{"خطا 4312: %1", "Error: 4312: %1", "خطا 4312: %1"}.Arg(written.Error.ErrorMessage), 5);
    core.Remove<NameContainsBadCharacters>();
    NameService::TakeWrittenName(written->DisplayName);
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
