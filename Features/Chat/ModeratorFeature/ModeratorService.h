#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Offers the local player the role of moderator, and provides the moderator tools for the profile that they have opened.
class ModeratorService : public SceneObject, public Singleton<ModeratorService> {
    Q_OBJECT
    QML_ELEMENT
    /// The available tools: -1 warns, 0 kicks, and a higher number mutes for that many days.
    Q_PROPERTY(QList<int> tools READ Tools NOTIFY changed)
    Q_PROPERTY(bool hasConsole READ HasConsole NOTIFY changed)

public:
    Q_INVOKABLE static void OnAcceptClicked();
    Q_INVOKABLE void OnDeclineClicked();

    QList<int> Tools() const;
    bool HasConsole() const;

protected:
    void Start() override;

private:
    void ApplyLevel(int level);

    int MyChatModeratorLevel = -10;
    int declineTries = 0;
    Routine _offering;
};
