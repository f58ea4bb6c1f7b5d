#include "Features/Backend/BackendFeature/BackendTitleService.h"

#include "Features/Backend/BackendFeature/Routing.h"

std::optional<QString> BackendTitleService::Setting(const QString& key)
{
    const auto* data = core.Holder<Backend>().Find<TitleData>();
    return data && data->value.contains(key) ? std::optional(data->value[key]) : std::nullopt;
}

void BackendTitleService::GetTitleData(const QStringList& keys, Callback<Data> result, Callback<QString> error)
{
    const auto take = [result](const PlayFab::GetTitleDataResult& answer) { CallIfSet(result, answer.Data); };
    Routing::Route(BackendService::CurrentBackend(), &PlayFab::Client::GetTitleData, &NakamaAsPlayFab::GetTitleData, {keys}, take,
        Routing::AsText(error));
}
