#pragma once

#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Common/GameController/GameController.h"

/// The data of one player, as a back end would keep it for as long as the store lives. Answers take half a second.
class PlayerStore : public BackendUserDataService::Store {
public:
    PlayerStore() { BackendUserDataService::CurrentStore = this; }
    ~PlayerStore() override { BackendUserDataService::CurrentStore = nullptr; }

    void Update(const BackendUserDataService::Data& data, const QStringList& keysToRemove, std::function<void()> result,
        BackendUserDataService::Error error) override
    {
        GameController::DoActionWithDelay(0.5f, [=, this] {
            if (FailsToWrite)
                return error("no connection");
            Data.insert(data);
            for (const auto& key : keysToRemove)
                Data.remove(key);
            result();
        });
    }

    void Get(const QString& /*playFabId*/, std::function<void(const BackendUserDataService::Data&)> result,
        BackendUserDataService::Error /*error*/) override
    {
        GameController::DoActionWithDelay(0.5f, [=, this] { result(Data); });
    }

    BackendUserDataService::Data Data;
    bool FailsToWrite = false;
};
