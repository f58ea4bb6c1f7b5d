/*
 * Collects events and sends them in batches. Events logged while a request is under way go out
 * together once its answer arrives.
 */
#include "Platform/Notices/AnalyticsSink.h"

#include <utility>

static constexpr int mostEventsWaiting = 500;

void AnalyticsSink::Log(const QString& name, const Json& parameters)
{
    // With 500 events waiting, new ones are dropped.
    if (_waiting.size() < mostEventsWaiting)
        _waiting.append(Json{{"name", name}, {"parameters", parameters}});
    if (!_isSending)
        SendWaiting();
}

void AnalyticsSink::SendWaiting()
{
    _isSending = !_waiting.isEmpty();
    if (!_isSending)
        return;
    const auto events = Json::Array(std::exchange(_waiting, {}));
    Link.Call("/analytics/log", {{"events", events}}, [this](const Json&) { SendWaiting(); });
}
