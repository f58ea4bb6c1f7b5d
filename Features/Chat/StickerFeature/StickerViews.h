#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// A list of stickers that is up to date while it is shown.
class StickerListView : public SceneObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(Rows* stickers READ List CONSTANT)

public:
    Rows* List() { return &_stickers; }

protected:
    virtual QList<QVariantMap> CurrentRows() const = 0;

    /// As of a `CatalogueView`.
    void componentComplete() override;
    void Start() override;
    void Update() override;

private:
    bool _isStale = true;
    Rows _stickers{this};
};

/// The stickers that the player owns, for sending.
class StickerPickerView : public StickerListView {
    Q_OBJECT
    QML_ELEMENT
    /// What analytics call the chat, "chatroom" or "inGame". Of others they hear nothing.
    Q_PROPERTY(QString place MEMBER _place)

public:
    using StickerListView::StickerListView;

    Q_INVOKABLE void ClickMe(int id);

signals:
    /// Whoever sends it passes it through `Stickers::FlipIfCoin`.
    void chosen(int stickerId);

private:
    QList<QVariantMap> CurrentRows() const override;

    QString _place;
};

/// The stickers of the collection: all but the basic ones.
class StickerCollectionView : public StickerListView {
    Q_OBJECT
    QML_ELEMENT

public:
    using StickerListView::StickerListView;

    Q_INVOKABLE static void ClickMe(int id);
    Q_INVOKABLE static void OnToggleClicked(int id, bool isOn);

private:
    QList<QVariantMap> CurrentRows() const override;
};

/// The last sticker of each side of a match, for a while.
class SentAndReceivedEmojiViews : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // -1 while none is shown.
    Q_PROPERTY(int sent MEMBER _sent NOTIFY changed)
    Q_PROPERTY(int received MEMBER _received NOTIFY changed)
    /// Stickers that come meanwhile stay until they have been seen.
    Q_PROPERTY(bool isCovered MEMBER _isCovered)

public:
    Q_INVOKABLE static void Send(int id);

protected:
    void Start() override;

private:
    Routine ShowSticker(int& shownId, int id);

    int _sent = -1;
    int _received = -1;
    bool _isCovered = false;
    Routine _sentShowing;
    Routine _receivedShowing;
};
