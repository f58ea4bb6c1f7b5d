#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Common/LanguageFeature/Words.h"
#include "Features/Common/SharedServices/Festivals.h"
#include "Platform/Http.h"

/// The festival decorations and the festival button on the menu. The button starts a short animation.
class CurrentFestivalView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isRunning READ IsRunning NOTIFY changed)
    Q_PROPERTY(QString drawing READ Drawing NOTIFY changed)
    Q_PROPERTY(Words name READ Name NOTIFY changed)
    Q_PROPERTY(Words greeting READ Greeting NOTIFY changed)
    Q_PROPERTY(bool areEffectsOn READ AreEffectsOn NOTIFY changed)
    Q_PROPERTY(bool offersPoem READ OffersPoem NOTIFY changed)
    Q_PROPERTY(bool isIconHidden MEMBER IsIconHidden NOTIFY changed)
    Q_PROPERTY(QUrl poem MEMBER Poem NOTIFY changed)

public:
    static bool IsRunning();
    /// Returns the path prefix of the festival's pictures, or an empty string if it has none.
    static QString Drawing();
    static Words Name();
    static Words Greeting();
    static bool AreEffectsOn();
    static bool OffersPoem();

    Q_INVOKABLE void OnFestivalEventClicked();
    Q_INVOKABLE void OnLirvanFalClicked();

    bool IsIconHidden = false;
    /// The picture of a random poem, which the player can request during the Yalda festival. Empty until it has been downloaded.
    QUrl Poem;

signals:
    void celebrated();
    void santaFlew();
    void ghostRose();
    void kissed();

protected:
    void Start() override;

private:
    void OnCurrentFestival();
    Routine HintAtEffects();
    Routine HideIconForAWhile();
    Routine PlayScene();

    Routine _hint;
    Routine _icon;
    Routine _scene;
    std::unique_ptr<Http> _download;
};

/// A small festival icon, for example on a tab that contains festival items.
class FestivalMarkView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(FestivalMarkView::Places place MEMBER Place NOTIFY changed)
    Q_PROPERTY(QUrl picture READ Picture NOTIFY changed)

public:
    enum class Places { Avatars, CardBacks, LootBoxes };
    Q_ENUM(Places)

    /// Returns the URL of the icon, or an empty URL if this place has none.
    QUrl Picture() const;

    Places Place = Places::LootBoxes;

protected:
    void Start() override;
};
