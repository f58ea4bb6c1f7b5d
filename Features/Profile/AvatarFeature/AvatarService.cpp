/*
 * Fills the list of avatars when the service is constructed. Each entry names only the fields that
 * differ from the defaults of `AvatarView`.
 */
#include "Features/Profile/AvatarFeature/AvatarService.h"

// Turns "karim" into "qrc:/Assets/Avatars/avatar-karim.svg", so each name needs a resource with
// exactly this path.
static QUrl Picture(const QString& name)
{
    return "qrc:/Assets/Avatars/avatar-" + name + ".svg";
}

// The `using enum` lines permit the short names in the list. If two of these enums got an
// enumerator with the same name, they would clash here.
AvatarService::AvatarService(QQuickItem* parent) : SceneObject(parent)
{
    using enum AvatarType;
    using enum FestivalMode;
    using enum ProductQuality;
    // Fields must appear in the order of their declaration. Entry 1006 names no price, so it keeps
    // 10'000 and 5 gems.
    AvatarViews = {
        {.Id = 1000, .MyImage = Picture("dariush"), .MyType = Man, .Default = true},
        {.Id = 1001, .MyImage = Picture("maryam"), .MyType = Woman, .Default = true},
        {.Id = 1002, .MyImage = Picture("bahram"), .MyType = Man, .Default = true},
        {.Id = 1003, .MyImage = Picture("shirin"), .MyType = Woman, .Default = true},
        {.Id = 1004, .MyImage = Picture("karim"), .MyType = Man, .Default = true},
        {.Id = 1005, .MyImage = Picture("layla"), .MyType = Woman, .Default = true},
        {.Id = 1006, .MyImage = Picture("farhad"), .MyType = Man, .Quality = Common},
        {.Id = 1007, .MyImage = Picture("golnar"), .MyType = Woman, .Quality = Rare, .LevelRequirement = 5},
        {.Id = 1008, .MyImage = Picture("summer"), .MyType = Man, .Quality = Rare, .FestivalObjectMode = Summer},
        {.Id = 1009, .MyImage = Picture("beach"), .MyType = Woman, .Quality = Rare, .FestivalObjectMode = Summer, .NeedsFullMarket = true},
        {.Id = 1010, .MyImage = Picture("valentine"), .MyType = Woman, .Quality = Rare, .FestivalObjectMode = Valentine},
        {.Id = 1011, .MyImage = Picture("halloween"), .MyType = Woman, .Quality = Rare, .FestivalObjectMode = Holloween},
    };
}
