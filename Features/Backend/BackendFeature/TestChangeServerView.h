#pragma once

#include "Engine/SceneObject.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/NakamaFeature/Components.h"

/// Shows the current back end in the test panel, and switches between PlayFab and Nakama.
class TestChangeServerView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString serverText MEMBER ServerText NOTIFY changed)

public:
    Q_INVOKABLE void check()
    {
        ServerText = QStringList{"Playfab", "Nakama", "NotConnection"}[static_cast<int>(BackendService::CurrentBackend())];
        emit changed();
    }
    Q_INVOKABLE void ChangeServer()
    {
        BackendService::SetNakamaPriority(!core.Is<NakamaPriority>());
        check();
    }

    QString ServerText;
};
