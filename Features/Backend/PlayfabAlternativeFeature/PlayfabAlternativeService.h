#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Platform/PlayFabRecords.h"

struct VlmNetworkMessage;

/// Asks the realtime server once, on a connection of its own, for what the game needs when PlayFab can't be reached.
class PlayfabAlternativeService : public SceneObject, public Singleton<PlayfabAlternativeService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// The player's id there, which the device keeps. Empty if there is none and the server has offered no number.
    QString KeptOrNewId() const;

    bool AlternativeLoaded = false;
    QHash<QString, QString> AlternativeTitleDataDictionary;
    QList<PlayFab::CatalogItem> AlternativeCatalogItems;
    QList<PlayFab::ItemInstance> AlternativeInventory;

protected:
    void Start() override;

private:
    Routine Connect();
    void ApplyReply(const VlmNetworkMessage& reply);
    QString GenerateUniqueId() const;

    Routine _connection;
};
