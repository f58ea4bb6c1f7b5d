#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"

/// The patch notes, and the notes for the newest version. The window with the patch notes opens automatically, at most once for each
/// version.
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
