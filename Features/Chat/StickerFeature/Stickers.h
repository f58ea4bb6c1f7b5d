#pragma once

#include "Features/Economy/Catalogues/Catalogue.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QVariantMap>

/// Sticker functions for all chats. Ids may come from other players, so they may be invalid.
class Stickers : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Returns the id to send for this sticker. The coin sticker becomes heads or tails at random.
    static int FlipIfCoin(int id);
    /// Returns whether the sticker exists and is allowed in the current `BazarMode`. A rude sticker must also be allowed in the player's
    /// settings.
    static bool MayBeShown(int id);
    /// Returns `id` if its sticker may be shown. Otherwise, returns the first sticker that isn't rude. Unknown ids are returned unchanged.
    static int SubstituteIfHidden(int id);
    static bool IsOffered(int id) { return id != Catalogue::Tails && MayBeShown(id); }

    /// Returns the data for `StickerPicture.qml`, or an empty map if the id is unknown.
    Q_INVOKABLE static QVariantMap LookOf(int id);
};
