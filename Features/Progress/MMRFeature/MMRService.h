#pragma once

#include "Engine/SceneObject.h"

#include <QHash>

/// The look of the leagues.
class MMRService : public SceneObject, public Singleton<MMRService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    /// The frame of an avatar, by the name of the league. The computer has one too.
    QHash<QString, QUrl> Borders{
        {"Bronze", QUrl("qrc:/Assets/Borders/league-bronze.svg")},
        {"Silver", QUrl("qrc:/Assets/Borders/league-silver.svg")},
        {"Gold", QUrl("qrc:/Assets/Borders/league-gold.svg")},
        {"Diamond", QUrl("qrc:/Assets/Borders/league-diamond.svg")},
        {"Master", QUrl("qrc:/Assets/Borders/league-master.svg")},
        {"AllStars", QUrl("qrc:/Assets/Borders/league-all-stars.svg")},
        {"Bot", QUrl("qrc:/Assets/Borders/league-bot.svg")},
    };
};
