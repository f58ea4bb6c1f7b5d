#pragma once

#include "Engine/SceneObject.h"

struct BordersView {
    int Id = 0;
    QUrl MyImage;
};

/// The frames that avatars can have instead of that of their league, which stands for 0.
class BordersService : public SceneObject, public Singleton<BordersService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    std::vector<BordersView> BordersViews{
        {1, QUrl("qrc:/Assets/Borders/border-tiles.svg")},
        {2, QUrl("qrc:/Assets/Borders/border-roses.svg")},
    };
};
