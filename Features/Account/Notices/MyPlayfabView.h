#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// The state of the small notice that shows whether an upload of the player's statistics is running, has finished or has failed.
class MyPlayfabView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isUploading MEMBER IsUploading NOTIFY changed)
    Q_PROPERTY(Outcomes outcome MEMBER Outcome NOTIFY changed)

public:
    enum class Outcomes { None, Finished, Failed };
    Q_ENUM(Outcomes)

    /// For the test panel: sends the statistics if `isSend` is true. Otherwise applies the merged statistics from the back ends again.
    Q_INVOKABLE static void TestSendAndRecieveStatistics(bool isSend);

    bool IsUploading = false;
    Outcomes Outcome = Outcomes::None;

protected:
    void Start() override;

private:
    void OnUploadEnded(Outcomes outcome);
    Routine ShowOutcome(Outcomes outcome);

    Routine _showing;
};
