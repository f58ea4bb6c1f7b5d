#include "Features/Shell/SettingsFeature/SettingsView.h"

#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/WebAddress.h"
#include "Features/Shell/Input/InputService.h"

#include <QDesktopServices>

void SettingsView::Start()
{
    Listen<Added<SettingMusic>, Removed<SettingMusic>>(core, [this] {
        AudioService::instance().MuteMusic(!IsMusicOn());
        emit changed();
    });
    Listen<Added<SettingSound>, Removed<SettingSound>, Added<OnMainMenu>, Removed<OnMainMenu>, Added<TitleData>>(
        core, [this] { emit changed(); });
}

bool SettingsView::HasGiftCodes() const
{
    return BackendTitleService::Setting("GiftCodes").has_value();
}

bool SettingsView::HasSocials() const
{
    return !InputService::SocialChannel().isEmpty();
}

QString SettingsView::VersionText() const
{
    constexpr const char* stores[] = {"GooglePlayStore: ", "CafeBazaarStore: ", "MeyketStore: "};
    return stores[static_cast<int>(GameController::instance().CurrentMarket)] + QCoreApplication::applicationVersion();
}

QUrl SettingsView::RulesPage() const
{
    return WebAddress(Configuration::Text("RulesPages/" + GameModes::GameNames[static_cast<int>(GameModes::CurrentGame())]));
}

void SettingsView::OnRulesClicked()
{
    if (const auto page = RulesPage(); page.isValid())
        QDesktopServices::openUrl(page);
    else
        Windows::Open("rules");
}
