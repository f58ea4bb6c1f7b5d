/*
 * Shapes analytics events and passes them on. The three senders above LogEvent only build a name
 * and parameters; LogEvent turns the parameters into one JSON object for the outlet's sink, or
 * drops the event in debug mode and while no outlet exists.
 */
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsOutlet.h"

static Json JsonOf(const QVariant& value)
{
    if (value.typeId() == QMetaType::QString)
        return value.toString();
    // Whatever is neither a string nor floating-point is sent as an integer, so a bool true
    // becomes 1.
    const auto isReal = value.typeId() == QMetaType::Double || value.typeId() == QMetaType::Float;
    return isReal ? Json(value.toDouble()) : Json(value.toLongLong());
}

void AnalyticsService::SendCustomEvent(const QString& name)
{
    // Indexed by the number of the game type, so the order must match that enum: value 1 gives "
    // (B)".
    static constexpr const char* gameSuffixes[] = {" (C)", " (B)", " (S)"};
    if (const auto* type = core.Find<GameType>())
        LogEvent(name + gameSuffixes[static_cast<int>(type->value)]);
}

void AnalyticsService::SendRealMoneyEvent(const QString& name, double value)
{
    LogEvent("purchase", {{name, value}});
}

void AnalyticsService::SendStatisticsEvent(const QString& statistic, int value)
{
    LogEvent("Statistics" + statistic, {{"Statistics", value}});
}

void AnalyticsService::LogEvent(const QString& name, const std::vector<AnalyticsParameter>& parameters)
{
    if (!AnalyticsOutlet::Exists() || GameController::instance().IsDebugMode)
        return;
    auto fields = Json::Object();
    for (const auto& parameter : parameters)
        fields.Set(parameter.Name, JsonOf(parameter.Value));
    AnalyticsOutlet::instance().Sink.Log(name, fields);
}
