#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// The notes for the "What's new" window and the update windows. "What's new" opens automatically, at most once for each version.
class PatchNotesView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QStringList patchTexts MEMBER PatchTexts NOTIFY changed)
    Q_PROPERTY(QString updateText MEMBER UpdateText NOTIFY changed)

public:
    QStringList PatchTexts;
    QString UpdateText;

protected:
    void Start() override;

private:
    void OnPatchNotes();
    static Routine OpenOnce(int patch);

    Routine _opening;
};
