#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// Lights the table up when cards are captured, and raises dust where they land.
class CollectService : public SceneObject, public Singleton<CollectService> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* collectHighlightImage MEMBER CollectHighlightImage)
    Q_PROPERTY(QQuickItem* collectBorder MEMBER CollectBorder)

public:
    enum Side { Bottom, Top };

    void ShowCollectBg(int numberOfCards);
    void PlayDirt(Side side);

    QQuickItem* CollectHighlightImage = nullptr;
    QQuickItem* CollectBorder = nullptr;

private:
    Routine LightUp();

    Routine _light;
};
