#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/SharedServices/Version.h"
#include "Features/Promotion/PatchNotesAndForceUpdateFeature/Components.h"

// Examples of the values in the title data:
//
//     "GoogleUpdate": "Optional-2.4.1-New cards" or, without notes, "Optional-2.4.1"
//     "PatchNotes": "2.4.1-New cards"
//
// The notes at the end may themselves contain "-".

static void CreateUpdateNotesSystem(CoreEntity backend)
{
    const auto update = backend.Get<TitleData>().value.value("GoogleUpdate");
    if (update.count('-') >= 2)
        core.Replace<UpdateNotes>(update.section('-', 2));
}

static void CreatePatchNotesSystem(CoreEntity backend)
{
    const auto patch = backend.Get<TitleData>().value.value("PatchNotes");
    const auto version = patch.section('-', 0, 0);
    if (patch.contains('-') && VersionOf(version))
        core.Replace<PatchNotes>(version, patch.section('-', 1));
}

/// Reads the notes for the "What's new" window and the update windows from `TitleData`.
struct PatchNotesAndForceUpdateFeature : Feature {
    PatchNotesAndForceUpdateFeature() : Feature("PatchNotesAndForceUpdateFeature")
    {
        React<Added<TitleData>, CreateUpdateNotesSystem>(Holding<Backend, TitleData>);
        React<Added<TitleData>, CreatePatchNotesSystem>(Holding<Backend, TitleData>);
    }
};

static const AllFeature::Registration<PatchNotesAndForceUpdateFeature> registration;
