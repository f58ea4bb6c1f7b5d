#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Platform/PlayFabRecords.h"

struct VlmNetworkMessage;

/// The client of the alternative back end, which is used if the PlayFab login fails. After startup, the client tries once to load the
/// title data (settings), the catalogue and the player's items.
class PlayfabAlternativeService : public SceneObject, public Singleton<PlayfabAlternativeService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Returns the player's id at the alternative back end. If the device has no id yet, creates and stores one with a number from this
    /// back end, or returns an empty string if that number is missing.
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
