#include "Features/Shell/Input/ReportBugService.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"

#include <QGuiApplication>

static constexpr auto key = "BugReport";

void ReportBugService::SendReport(const QString& text)
{
    if (ThanksForReporting)
        ThanksForReporting->OpenPanel();
    if (text.trimmed().isEmpty())
        return;
    const auto earlierReports = std::max(Preferences::Int(key), BackendStatisticService::Stored(key));
    const auto count = earlierReports + 1;
    Preferences::Set(key, count);
    BackendStatisticService::SendStatistic({{key, count}});
    const auto time = VlDateTime::Now().ToNewString();
    const auto report = text + " Date: " + time + " Version: " + QGuiApplication::applicationVersion();
    BackendUserDataService::UpdateUserData({{key, report}});
}
