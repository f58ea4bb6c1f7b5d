#pragma once

#include "Engine/SceneObject.h"

#include <QHash>
#include <QtQml>

/// The look of the leagues.
class MMRService : public SceneObject, public Singleton<MMRService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    /// The frame of an avatar, by the name of the league. The computer has one too.
    QHash<QString, QUrl> Borders{
        {"Bronze", QUrl("qrc:/Assets/league-bronze.svg")},
        {"Silver", QUrl("qrc:/Assets/league-silver.svg")},
        {"Gold", QUrl("qrc:/Assets/league-gold.svg")},
        {"Diamond", QUrl("qrc:/Assets/league-diamond.svg")},
        {"Master", QUrl("qrc:/Assets/league-master.svg")},
        {"AllStars", QUrl("qrc:/Assets/league-all-stars.svg")},
        {"Bot", QUrl("qrc:/Assets/league-bot.svg")},
    };
};
