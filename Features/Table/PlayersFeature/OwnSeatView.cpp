/*
 * Takes a snapshot of the player's profile at the start of the scene and at each `StartGame`, and
 * signals once after all four fields are set, so a change made in between shows only with the next
 * snapshot.
 */
#include "Features/Table/PlayersFeature/OwnSeatView.h"

#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

void OwnSeatView::Start()
{
    Listen<Added<StartGame>>(game, [this] { Show(); });
    Show();
}

void OwnSeatView::Show()
{
    _name = core.Has<MyName>() ? core.Get<MyName>().Value : QString();
    _avatar = Looks::AvatarImage(Catalogue::WornId(ItemKind::Avatar));
    _border = Looks::MyBorder();
    _level = Catalogue::PlayersLevel();
    emit changed();
}
