/*
 * Holds the picture of the opponent's card back, initially `card-back-0.svg`, in a singleton.
 */
#pragma once
#include "Engine/SceneObject.h"
#include <QtQml>
class OpponentMetaDataView : public SceneObject, public Singleton<OpponentMetaDataView> {
    Q_OBJECT
    QML_ELEMENT
public:
    using SceneObject::SceneObject;
    QUrl OpponentCardBackSprite{"qrc:/Assets/card-back-0.svg"};
};
