/*
 * Looks up the address for the current market in the configuration and opens it with the
 * application's identifier appended.
 */
#include "Features/Common/SharedServices/StorePage.h"

#include "Engine/Configuration.h"
#include "Features/Common/GameController/GameController.h"

#include <QDesktopServices>
#include <QUrl>

void OpenRatePage()
{
    static const char* const stores[] = {"Stores/Google", "Stores/Bazaar", "Stores/Myket"};
    // The market's numeric value is the index, so `stores` must keep the order of that
    // enumeration.
    const auto page = Configuration::Text(stores[static_cast<int>(GameController::instance().CurrentMarket)]);
    if (!page.isEmpty())
        QDesktopServices::openUrl(page + Configuration::Text("Stores/ApplicationId"));
}
