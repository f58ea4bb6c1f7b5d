/*
 * Looks up settings in the title data on the `Backend` entity, or requests them from the current
 * back end and hands them to the callback only.
 */
#include "Features/Backend/BackendFeature/BackendTitleService.h"

#include "Features/Backend/BackendFeature/Routing.h"

// Returns nothing both before the title data has arrived and when the key is missing.
std::optional<QString> BackendTitleService::Setting(const QString& key)
{
    const auto* data = core.Holder<Backend>().Find<TitleData>();
    return data && data->value.contains(key) ? std::optional(data->value[key]) : std::nullopt;
}

void BackendTitleService::GetTitleData(const QStringList& keys, Callback<Data> onResult, Callback<QString> onError)
{
    const auto passData = [onResult](const PlayFab::GetTitleDataResult& answer) { CallIfSet(onResult, answer.Data); };
    Routing::Route(BackendService::CurrentBackend(), &PlayFab::Client::GetTitleData, &NakamaAsPlayFab::GetTitleData, {keys}, passData,
        Routing::AsText(onError));
}
