#pragma once

#include "Features/Contexts.h"

#include <QColor>
#include <QString>

/// Shows a message to the player, in the current language. Created by `Say`.
struct ShowGlobalPopUp {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    QString FarsiMessage;
    QString EnglishMessage;
    QString ArabicMessage;
    /// How long the message is displayed, in seconds. This includes the slide-in but not the slide-out.
    float Duration = 3;
    QColor TextColor = Qt::white;
};

/// Set while the loading overlay blocks the screen. Only `LoadingHold` changes it.
struct GlobalLoading {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Shows a message that no video ad is available.
struct NoVideoAvailable {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

struct ShowVideoAdAlreadyBeingDownloadedWarning {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
