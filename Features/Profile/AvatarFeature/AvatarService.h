/*
 * Describes an avatar of the catalogue and holds the list of them. The defaults of `AvatarView`
 * stand for an avatar that must be acquired and belongs to no festival, so an entry needs to state
 * only its differences. `AvatarService` shares one list through its singleton.
 */
#pragma once

#include "Engine/SceneObject.h"
#include "Features/Progress/FestivalsFeature/Components.h"

enum class AvatarType { Misc, Man, Woman, Animal, Plus };

// The list below fills these fields by position, so a field inserted in the middle would shift the
// values after it.
struct AvatarView {
    /// 1000 is what everybody starts with.
    int Id = 1000;
    QUrl MyImage;
    AvatarType MyType = AvatarType::Misc;
    /// Everybody owns it.
    bool Default = false;
    FestivalMode FestivalObjectMode = FestivalMode::None;
    /// In coins, for one that is bought.
    int PriceOrAchievementId = 10'000;
    // In gems, beside the price above.
    int GemPrice = 5;
};

/// The avatars of the game.
class AvatarService : public SceneObject, public Singleton<AvatarService> {
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    // Ids 1000 to 1005 belong to everybody. The last four entries pass `false` only to reach the
    // festival, the fifth field, while 1006 and 1007 can stop after the type.
    std::vector<AvatarView> AvatarViews{
        {1000, QUrl("qrc:/Assets/Avatars/avatar-dariush.svg"), AvatarType::Man, true},
        {1001, QUrl("qrc:/Assets/Avatars/avatar-maryam.svg"), AvatarType::Woman, true},
        {1002, QUrl("qrc:/Assets/Avatars/avatar-bahram.svg"), AvatarType::Man, true},
        {1003, QUrl("qrc:/Assets/Avatars/avatar-shirin.svg"), AvatarType::Woman, true},
        {1004, QUrl("qrc:/Assets/Avatars/avatar-karim.svg"), AvatarType::Man, true},
        {1005, QUrl("qrc:/Assets/Avatars/avatar-layla.svg"), AvatarType::Woman, true},
        {1006, QUrl("qrc:/Assets/Avatars/avatar-farhad.svg"), AvatarType::Man},
        {1007, QUrl("qrc:/Assets/Avatars/avatar-golnar.svg"), AvatarType::Woman},
        {1008, QUrl("qrc:/Assets/Avatars/avatar-summer.svg"), AvatarType::Man, false, FestivalMode::Summer},
        {1009, QUrl("qrc:/Assets/Avatars/avatar-beach.svg"), AvatarType::Woman, false, FestivalMode::Summer},
        {1010, QUrl("qrc:/Assets/Avatars/avatar-valentine.svg"), AvatarType::Woman, false, FestivalMode::Valentine},
        {1011, QUrl("qrc:/Assets/Avatars/avatar-halloween.svg"), AvatarType::Woman, false, FestivalMode::Holloween},
    };
};
