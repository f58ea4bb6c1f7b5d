#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"

/// A list of stickers that is kept up to date while it is visible.
class StickerListView : public SceneObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(Rows* stickers READ List CONSTANT)

public:
    Rows* List() { return &_stickers; }

protected:
    virtual QList<QVariantMap> CurrentRows() const = 0;

    /// Fills the list. The first `Update` would be too late, because the page is drawn before it.
    void componentComplete() override;
    void Start() override;
    void Update() override;

private:
    bool _isStale = true;
    Rows _stickers{this};
};

/// The stickers that the player owns and can send.
class StickerPickerView : public StickerListView {
    Q_OBJECT
    QML_ELEMENT
    /// The chat's name in analytics, "chatroom" or "inGame". If empty, nothing is reported.
    Q_PROPERTY(QString place MEMBER _place)

public:
    using StickerListView::StickerListView;

    Q_INVOKABLE void ClickMe(int id);

signals:
    /// The player has chosen a sticker to send. The function that sends it must call `Stickers::FlipIfCoin`, because the coin sticker
    /// shows heads or tails at random.
    void chosen(int stickerId);

private:
    QList<QVariantMap> CurrentRows() const override;

    QString _place;
};

/// The stickers on the collection page, where the player buys stickers and marks favourites. Stickers with `CatalogueItem::Default` aren't
/// listed.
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

/// The last sticker of each player in a match, shown for a few seconds.
class SentAndReceivedEmojiViews : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // -1 while no sticker is shown.
    Q_PROPERTY(int sent MEMBER _sent NOTIFY changed)
    Q_PROPERTY(int received MEMBER _received NOTIFY changed)
    /// True while the chat or sticker window is open. Stickers that appear in the meantime stay until a few seconds after it closes, so
    /// that the player sees them.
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
