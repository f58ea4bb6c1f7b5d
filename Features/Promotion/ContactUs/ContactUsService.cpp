/*
 * Opens the mail program, Telegram or a web page at an address from the configuration. All of them
 * go through ContactThrough, which also requests the achievement.
 */
#include "Features/Promotion/ContactUs/ContactUsService.h"

#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/StatisticFeature/Components.h"

#include <QDesktopServices>

static constexpr int contactAchievement = 28;

static void ContactThrough(const QString& address)
{
    // Requested before the address is checked, so the achievement doesn't depend on whether
    // anything opens.
    core.Create<RequestAchievment>(contactAchievement);
    if (!address.isEmpty())
        QDesktopServices::openUrl(QUrl(address));
}

void ContactUsService::SendEmail()
{
    QString subject = "Contact " + QCoreApplication::applicationName() + " Support Team";
    if (const auto id = BackendService::LocalId(); !id.isEmpty())
        subject += id + "<--- DO NOT DELETE THIS";
    // Subject and body are percent-encoded because spaces, "&" or "#" in them would otherwise
    // break up the mailto address.
    ContactThrough("mailto:" + Configuration::Text("Contact/Email") + "?subject=" + QUrl::toPercentEncoding(subject)
        + "&body=" + QUrl::toPercentEncoding("Enter Text Here:"));
}

bool ContactUsService::IsTelegramAllowed()
{
    constexpr int winsNeededInMyket = 10;
    const auto* won = core.Holder<Statistic>().Find<OnlineGameWon>();
    // Without a win on record the pointer is null, which counts as too few wins.
    const auto hasEnoughWins = won && won->value >= winsNeededInMyket;
    const auto isFromMyket = GameController::instance().CurrentMarket == GameController::Markets::Myket;
    // Nine wins in a Myket build give false || false, so Telegram stays closed; in other builds
    // the wins don't matter.
    return hasEnoughWins || !isFromMyket;
}

void ContactUsService::OpenTelegram()
{
    if (IsTelegramAllowed())
        ContactThrough(Configuration::Text("Contact/Telegram"));
}

void ContactUsService::OpenReportPage()
{
    ContactThrough(Configuration::Text("Contact/ReportPlayer"));
}

void ContactUsService::OpenContactUsPage()
{
    ContactThrough(Configuration::Text("Contact/Page"));
}
