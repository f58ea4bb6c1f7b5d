#pragma once

#include "Platform/JsonClient.h"

/// Our own stand-in for an analytics service. Events leave in their order; those that can't be delivered are lost.
class AnalyticsSink {
public:
    /// `parameters` is an object of texts and numbers.
    void Log(const QString& name, const Json& parameters);

    JsonClient Link;

private:
    void SendWaiting();

    QList<Json> _waiting;
    bool _isSending = false;
};
