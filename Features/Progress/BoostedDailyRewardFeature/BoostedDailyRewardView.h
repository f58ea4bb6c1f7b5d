#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Progress/BoostedDailyRewardFeature/Components.h"

#include <QPointer>

/// The reward envelope. Its items appear one by one, each after a tap.
class BoostedDailyRewardView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOffered MEMBER IsOffered NOTIFY changed)
    Q_PROPERTY(bool isUnsealed MEMBER IsUnsealed NOTIFY changed)
    Q_PROPERTY(bool isSquashed MEMBER IsSquashed NOTIFY changed)
    Q_PROPERTY(bool takesTaps MEMBER TakesTaps NOTIFY changed)
    Q_PROPERTY(Words stepsText MEMBER StepsText NOTIFY changed)
    Q_PROPERTY(QVariantMap item MEMBER Item NOTIFY changed)
    Q_PROPERTY(Words itemText MEMBER ItemText NOTIFY changed)
    Q_PROPERTY(QQuickItem* paper MEMBER GemsFlyFrom)

public:
    Q_INVOKABLE void OnEnvelopeClicked();
    Q_INVOKABLE static void OnClosed();

    bool IsOffered = false;
    bool IsUnsealed = false;
    bool IsSquashed = false;
    bool TakesTaps = false;
    Words StepsText;
    /// The displayed item in the format that `ItemPicture.qml` expects, or empty if no item is shown.
    QVariantMap Item;
    Words ItemText;
    /// The picture of the envelope, from which the gems fly to the balance.
    QPointer<QQuickItem> GemsFlyFrom;

signals:
    void revealed();

protected:
    void Start() override;

private:
    void OfferEnvelope();
    void RevealNextOf(const std::vector<std::pair<BoostedRewardContainments, int>>& items);
    void FinishEnvelope();
    Routine RevealItem(BoostedRewardContainments content, int idOrAmount);
    void ShowItem(BoostedRewardContainments content, int idOrAmount);

    int _revealedItems = 0;
    Routine _revealing;
};
