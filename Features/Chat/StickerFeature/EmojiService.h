#pragma once

#include "Engine/SceneObject.h"

/// A sticker.
class EmojiView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int emojiId MEMBER Id)
    Q_PROPERTY(bool badWord MEMBER BadWord)

public:
    using SceneObject::SceneObject;

    int Id = 0;
    /// It is rude: only players who allow such stickers see and hear it.
    bool BadWord = false;
};

/// All stickers of the game.
class EmojiService : public SceneObject, public Singleton<EmojiService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<EmojiView*> emojiViews MEMBER EmojiViews)

public:
    using SceneObject::SceneObject;

    QList<EmojiView*> EmojiViews;
};
