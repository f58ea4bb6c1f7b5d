#pragma once

#include "Engine/SceneObject.h"
#include "Features/Progress/FestivalsFeature/Components.h"

struct CardBackView {
    int Id = 0;
    QUrl MyImage;
    FestivalMode FestivalObjectMode = FestivalMode::None;
};

/// The card backs of the game.
class CardBackService : public SceneObject, public Singleton<CardBackService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    std::vector<CardBackView> CardBackViews{
        {0, QUrl("qrc:/Assets/CardBacks/card-back-stars.svg")},
        {1, QUrl("qrc:/Assets/CardBacks/card-back-roses.svg")},
        {2, QUrl("qrc:/Assets/CardBacks/card-back-waves.svg")},
        {3, QUrl("qrc:/Assets/CardBacks/card-back-christmas.svg"), FestivalMode::Christmas},
        {4, QUrl("qrc:/Assets/CardBacks/card-back-yalda.svg"), FestivalMode::Yalda},
        {5, QUrl("qrc:/Assets/CardBacks/card-back-nowruz.svg"), FestivalMode::Nowruz},
    };
};
