#pragma once

#include "Engine/Routine.h"
#include "Engine/Rows.h"
#include "Engine/SceneObject.h"
#include "Features/Contexts.h"

#include <map>

/// The messages in the public chat room, and the pop-ups for `GeneralMessage`. Each message is added to `rows` after its `ViewDelay`, even
/// while the room's page is closed.
class PublicChatRowsView : public SceneObject, public Singleton<PublicChatRowsView> {
    Q_OBJECT
    QML_ELEMENT
    /// Newest first.
    Q_PROPERTY(Rows* rows READ Shown CONSTANT)

public:
    Rows* Shown() { return &_rows; }

    // `id` is the "id" of a row in `rows`.
    Q_INVOKABLE void OnClicked(int id) const;
    Q_INVOKABLE void OnLongPress(int id) const;

protected:
    void Start() override;
    void Update() override;

private:
    void RemoveRow(CoreEntity row);
    void ShowDueRows();
    void ShowRow(CoreEntity row);
    Routine SayGeneralMessages();
    CoreEntity RowWith(int id) const;

    std::map<CoreEntity, double> _timesToShow;
    std::map<CoreEntity, QVariantMap, std::greater<>> _shownRows;
    /// The texts of `GeneralMessage` events that are waiting to be shown, one after another.
    QStringList _queuedGeneralMessages;
    Routine _generalMessagesShowing;
    bool _isStale = false;
    Rows _rows{this};
};
