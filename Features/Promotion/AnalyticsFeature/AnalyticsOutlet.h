/*
 * Holds the scene's one analytics sink and gives it the configured address on construction, so
 * events can be sent once this object exists.
 */
#pragma once

#include "Engine/Configuration.h"
#include "Engine/SceneObject.h"
#include "Platform/Notices/AnalyticsSink.h"

/// Sends analytics events to the configured address.
class AnalyticsOutlet : public SceneObject, public Singleton<AnalyticsOutlet> {
    Q_OBJECT
    QML_ELEMENT

public:
    explicit AnalyticsOutlet(QQuickItem* parent = nullptr) : SceneObject(parent)
    {
        Sink.Link.Address = Configuration::Text("Analytics/Address");
    }

    AnalyticsSink Sink;
};
