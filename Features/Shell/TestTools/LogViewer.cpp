#include "Features/Shell/TestTools/LogViewer.h"

#include "Engine/Preferences.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

void LogViewer::Start()
{
    const auto& host = GameController::instance();
    _showsErrorsOnly = !host.IsDebugMode && host.TURNONREPORTERONLYFORTHISBUILD;
    emit showsErrorsOnlyChanged();
    setVisible(host.IsDebugMode || _showsErrorsOnly || Preferences::Has(PrefsKeys::DebugKey));
}

void LogViewer::Update()
{
    if (!isVisible() || _linesSeen == DebugService::LinesWritten)
        return;
    _linesSeen = DebugService::LinesWritten;
    _lines.clear();
    for (const auto& [type, text] : DebugService::LastLines)
        if (!_showsErrorsOnly || type == QtCriticalMsg)
            _lines << text;
    emit linesChanged();
}
