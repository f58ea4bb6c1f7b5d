#pragma once

#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Contexts.h"

/// Displays the opponent's name, avatar and other details. If this version of the application doesn't have one of the opponent's items,
/// such as the avatar, the item displayed before stays visible.
class OpponentMetaDataView : public SceneObject, public Singleton<OpponentMetaDataView> {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER Name NOTIFY changed)
    Q_PROPERTY(Words title MEMBER Title NOTIFY changed)
    Q_PROPERTY(QString team MEMBER Team NOTIFY changed)
    Q_PROPERTY(int level MEMBER ShownLevel NOTIFY changed)
    Q_PROPERTY(QUrl avatar MEMBER Avatar NOTIFY changed)
    Q_PROPERTY(QUrl border MEMBER Border NOTIFY changed)
    Q_PROPERTY(QString division MEMBER Division NOTIFY changed)
    Q_PROPERTY(QUrl opponentCardBackSprite MEMBER OpponentCardBackSprite NOTIFY changed)

public:
    QString Name;
    Words Title;
    QString Team;
    int ShownLevel = 0;
    QUrl Avatar;
    QUrl Border;
    /// The opponent's division in their league, such as "III". In the highest league, this is their leaderboard position instead, such as
    /// "#12". Empty if the opponent has no division. Also empty if the opponent uses a border that isn't their league's border.
    QString Division;
    QUrl OpponentCardBackSprite;

protected:
    void Start() override;

private:
    void OnOpponentMetaData(CoreEntity opponent);
    void ShowWornBorder(int id);
    void ShowLeague(const QString& league, int division);
    void ShowTeam(CoreEntity opponent);
};
