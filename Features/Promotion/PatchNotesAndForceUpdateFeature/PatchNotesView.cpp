#include "Features/Promotion/PatchNotesAndForceUpdateFeature/PatchNotesView.h"

#include "Engine/Preferences.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Promotion/PatchNotesAndForceUpdateFeature/Components.h"
#include "Features/Promotion/PatchNotesAndForceUpdateFeature/VersionNumber.h"

static constexpr int mostNotes = 8;
static constexpr auto seenKey = "SeenPatchNote";

void PatchNotesView::Start()
{
    Listen<Added<PatchNotes>>(core, [this] { OnPatchNotes(); });
    Listen<Added<UpdateNotes>>(core, [this] {
        UpdateText = core.Get<UpdateNotes>().Notes;
        emit changed();
    });
}

void PatchNotesView::OnPatchNotes()
{
    const auto& notes = core.Get<PatchNotes>();
    const auto patch = PatchVersionNumber(notes.PatchNumber).value_or(0);
    const auto installed = PatchVersionNumber(QCoreApplication::applicationVersion()).value_or(0);
    DebugService::Log(QString::number(patch) + "patchNoteVersPlayfab");
    DebugService::Log(QString::number(installed) + "patchNoteVersGame");
    // Version 0 fits every version.
    if (patch != 0 && patch < installed)
        return;
    PatchTexts = notes.PatchNote.split('/').mid(0, mostNotes);
    emit changed();
    if (Preferences::Int(seenKey) != patch)
        _opening = OpenOnce(patch);
}

Routine PatchNotesView::OpenOnce(int patch)
{
    co_await Until(Windows::IsMenuFree);
    Preferences::Set(seenKey, patch);
    Windows::Open("patch-notes");
}
