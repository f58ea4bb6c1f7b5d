#pragma once

#include "Platform/JsonClient.h"

/// A stand-in for an analytics service. Events are sent in order, and lost if they can't be delivered.
class AnalyticsSink {
public:
    /// `parameters` is a flat JSON object of strings and numbers.
    void Log(const QString& name, const Json& parameters);

    JsonClient Link;

private:
    void SendWaiting();

    QList<Json> _waiting;
    bool _isSending = false;
};
