#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Platform/PlayFabRecords.h"

struct VlmNetworkMessage;

/// The client of the alternative back end, which is used if PlayFab can't be reached. Loads the title data, the catalogue and the player's
/// items from the realtime server once, over a separate connection.
class PlayfabAlternativeService : public SceneObject, public Singleton<PlayfabAlternativeService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Returns the player's id at the alternative back end. Creates and stores an id if the device has none. Returns an empty text if the
    /// server hasn't sent a number for the new id.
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
