#pragma once

#include "Features/Economy/Catalogues/Catalogue.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QVariantMap>

/// What every chat asks about a sticker. Ids may come from strangers.
class Stickers : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The id that goes out for this one: the coin is tossed here.
    static int FlipIfCoin(int id);
    /// It is in the catalogue that the store allows, and not rude unless the player allows that.
    static bool MayBeShown(int id);
    /// What a chat's row shows for it: one that is not shown gives way to the first that is not rude. Unknown ids stay.
    static int SubstituteIfHidden(int id);
    static bool IsOffered(int id) { return id != Catalogue::Tails && MayBeShown(id); }

    /// For `StickerPicture.qml`. Empty for an unknown id.
    Q_INVOKABLE static QVariantMap LookOf(int id);
};
