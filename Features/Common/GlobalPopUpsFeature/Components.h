#pragma once

#include "Features/Contexts.h"

#include <QColor>
#include <QString>

/// Tells the player something, in the language of the interface.
struct ShowGlobalPopUp {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString FarsiMessage;
    QString EnglishMessage;
    QString ArabicMessage;
    /// Seconds from the start of the slide-in.
    float Duration = 3;
    QColor TextColor = Qt::white;
};

/// The blocking overlay is shown. Only a `LoadingHold` sets it.
struct GlobalLoading {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// A video was asked for and none is there.
struct NoVideoAvailable {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// A video was asked for while one is still loading.
struct ShowVideoAdAlreadyBeingDownloadedWarning {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
