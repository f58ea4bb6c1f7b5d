#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Profile/NameFeature/NameService.h"

/// The window for buying a new name, and the window for replacing a rejected name.
class RenameView : public SceneObject, public Singleton<RenameView> {
    Q_OBJECT
    QML_ELEMENT
    /// The price in gems, or -1 if it isn't known yet.
    Q_PROPERTY(int price MEMBER Price NOTIFY priceChanged)
    Q_PROPERTY(int longestName READ LongestName CONSTANT)

public:
    static int LongestName() { return NameService::LongestName; }

    Q_INVOKABLE void SetRenamePrice() { _pricing = renamePricEnumerator(); }
    Q_INVOKABLE static void OnSubmitNameClicked(const QString& name);
    /// Replaces a rejected name at no charge.
    Q_INVOKABLE static void OnSubmitThisNameFromNameContainsBadCharsPanelClicked(const QString& name);

    int Price = -1;

signals:
    void priceChanged();

protected:
    void Start() override;

private:
    Routine renamePricEnumerator();
    void ShowPrice(int price);

    Routine _pricing;
};
