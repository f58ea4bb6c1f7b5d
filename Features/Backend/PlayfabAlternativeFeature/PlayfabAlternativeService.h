#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Platform/PlayFabRecords.h"

struct VlmNetworkMessage;

/// The client of the alternative back end, which is used if the PlayFab login fails. After startup, the client tries once to load the
/// title data (the back end's settings for all players), the catalogue and the player's items.
class PlayfabAlternativeService : public SceneObject, public Singleton<PlayfabAlternativeService> {
    Q_OBJECT
    QML_ELEMENT

public:
    /// Returns the player's id at the alternative back end. If this device has none, creates one from a number in the title data and
    /// stores it. If that number is missing, returns an empty string.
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
