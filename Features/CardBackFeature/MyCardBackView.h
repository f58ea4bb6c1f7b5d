/*
 * Holds the URL of a card back's picture, starting with back 0.
 */
#pragma once
#include "Engine/SceneObject.h"
#include <QtQml>
class MyCardBackView : public SceneObject, public Singleton<MyCardBackView> {
    Q_OBJECT
    QML_ELEMENT
public:
    using SceneObject::SceneObject;
    QUrl CurrentCardBackSprite{"qrc:/Assets/card-back-0.svg"};
};
