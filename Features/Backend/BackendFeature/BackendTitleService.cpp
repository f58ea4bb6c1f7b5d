#include "Features/Backend/BackendFeature/BackendTitleService.h"

#include "Features/Backend/BackendFeature/Routing.h"

void BackendTitleService::GetTitleData(const QStringList& keys, Callback<Data> result, Callback<QString> error)
{
    const auto take = [result](const PlayFab::GetTitleDataResult& answer) { Tell(result, answer.Data); };
    Routing::Route(BackendService::CurrentBackend(), PlayFabClientAPI::GetTitleData, &NakamaAsPlayFab::GetTitleData, {keys}, take,
        Routing::AsText(error));
}
