/*
 * Copies the player's components into the properties that QML shows. Refresh reads them all anew
 * and emits one shared signal, whether a component changed or the profile is being opened. Edits
 * go the other way: a changed e-mail address leaves as an EmailInputFieldValue, which
 * ProfileFeature checks.
 */
#include "Features/Profile/ProfileFeature/ProfileView.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"

#include <QClipboard>

void ProfileView::Start()
{
    Listen<Added<MyName>, Added<MyEmail>, Added<BackendId>, Added<MyAvatar>, Added<MyBorders>, Added<MyTitle>, Added<MyRankMode>,
        Added<Level>, Added<OnMainMenu>>(core, [this] { Refresh(); });
    // Shows the values that were set before the listeners existed.
    Refresh();
}

void ProfileView::Refresh()
{
    _name = ValueOf<MyName>();
    _email = ValueOf<MyEmail>();
    _playerId = BackendService::LocalId();
    _title = Looks::TitleName(ValueOf<MyTitle>());
    _avatar = Looks::AvatarImage(ValueOf<MyAvatar>());
    _border = Looks::MyBorder();
    _level = Catalogue::PlayersLevel();
    emit changed();
}

void ProfileView::OnProfileButtonClicked()
{
    Refresh();
    Windows::Open("profile");
}

void ProfileView::OnMailEndValueChanged(const QString& text) const
{
    // Ending an edit without a change creates no entity, so ProfileFeature has nothing to check or
    // save.
    if (text != _email)
        core.Create<EmailInputFieldValue>(text);
}

void ProfileView::OnCopyPlayfabIdClicked()
{
    const auto id = BackendService::LocalId();
    // Before the login there is no ID, and the clipboard keeps its content.
    if (id.isEmpty())
        return;
    QGuiApplication::clipboard()->setText(id);
    Say({"شناسه کپی شد", "Your ID is copied", "تم نسخ المعرّف"});
}
