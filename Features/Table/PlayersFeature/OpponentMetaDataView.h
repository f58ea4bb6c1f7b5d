#pragma once

#include "Engine/SceneObject.h"
#include "Engine/TextWidget.h"
#include "Features/Contexts.h"

/// Shows who the opponent is. What the device doesn't know, such as the avatar of a newer version, stays as it was.
class OpponentMetaDataView : public SceneObject, public Singleton<OpponentMetaDataView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER Name NOTIFY changed)
    Q_PROPERTY(int level MEMBER ShownLevel NOTIFY changed)
    Q_PROPERTY(QUrl avatar MEMBER Avatar NOTIFY changed)
    Q_PROPERTY(QUrl border MEMBER Border NOTIFY changed)
    Q_PROPERTY(QString division MEMBER Division NOTIFY changed)
    Q_PROPERTY(QUrl opponentCardBackSprite MEMBER OpponentCardBackSprite NOTIFY changed)
    Q_PROPERTY(TextWidget* nameText MEMBER NameText)
    Q_PROPERTY(TextWidget* titleText MEMBER TitleText)
    Q_PROPERTY(TextWidget* teamText MEMBER TeamText)

public:
    QString Name;
    int ShownLevel = 0;
    QUrl Avatar;
    QUrl Border;
    /// The division in the league, or the place among the AllStars. Empty without one.
    QString Division;
    /// The back of the opponent's cards. Empty until there is an opponent.
    QUrl OpponentCardBackSprite;

    TextWidget* NameText = nullptr;
    TextWidget* TitleText = nullptr;
    TextWidget* TeamText = nullptr;

protected:
    void Start() override;

private:
    void OnOpponentMetaData(CoreEntity opponent);
    void ShowOwnBorder(int id);
    void ShowLeague(const QString& league, int division);
    void ShowTeam(CoreEntity opponent);
};
