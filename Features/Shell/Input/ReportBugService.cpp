/*
 * Thanks the player, then raises the report count in the preferences and the back end, and uploads
 * the text with its date and the application's version.
 */
#include "Features/Shell/Input/ReportBugService.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"

#include <QGuiApplication>

static constexpr auto bugReportKey = "BugReport";

void ReportBugService::SendReport(const QString& text)
{
    auto* thanksEvenForEmptyReport = ThanksForReporting;
    if (thanksEvenForEmptyReport)
        thanksEvenForEmptyReport->OpenPanel();
    if (text.trimmed().isEmpty())
        return;
    // Takes the higher count, so that neither store can set the other back. With 0 in fresh
    // preferences and 4 at the back end, this report becomes number 5.
    const auto earlierReports = std::max(Preferences::Int(bugReportKey), BackendStatisticService::Stored(bugReportKey));
    const auto count = earlierReports + 1;
    Preferences::Set(bugReportKey, count);
    BackendStatisticService::SendStatistic({{bugReportKey, count}});
    const auto time = VlDateTime::Now().ToNewString();
    const auto report = text + " Date: " + time + " Version: " + QGuiApplication::applicationVersion();
    BackendUserDataService::UpdateUserData({{bugReportKey, report}});
}
