/*
 * Copies the notes from `core` into the properties that QML shows, and opens "What's new" for a
 * patch that the player hasn't seen yet. The number of the last patch shown is kept in the
 * preferences under `seenKey`.
 */
#include "Features/Promotion/PatchNotesAndForceUpdateFeature/PatchNotesView.h"

#include "Engine/Preferences.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/Version.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Promotion/PatchNotesAndForceUpdateFeature/Components.h"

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
    const auto patch = VersionOf(notes.PatchNumber).value_or(QVersionNumber());
    const auto installed = InstalledVersion();
    DebugService::Log(patch.toString() + "patchNoteVersPlayfab");
    DebugService::Log(installed.toString() + "patchNoteVersGame");
    // A null version sorts before real ones, so it must be excluded here or its notes would count
    // as outdated. With 2.5.0 installed, notes for 2.4.1 are dropped, while those for 2.5.0 or
    // 2.6.0 are kept.
    const auto isForEveryVersion = patch.isNull();
    const auto isOutdated = !isForEveryVersion && patch < installed;
    if (isOutdated)
        return;
    PatchTexts = notes.PatchNote.split('/').mid(0, mostNotes);
    emit changed();
    const auto patchAsNumber = WholeNumber(QString(notes.PatchNumber).remove('.')).value_or(0);
    const auto wasSeen = Preferences::Int(seenKey) == patchAsNumber;
    if (!wasSeen)
        _opening = OpenOnce(patchAsNumber);
}

Routine PatchNotesView::OpenOnce(int patch)
{
    // The patch is marked as seen after this wait. If the application is closed earlier, the
    // window gets another chance at the next start.
    co_await Until(Windows::IsMenuFree);
    Preferences::Set(seenKey, patch);
    Windows::Open("patch-notes");
}
