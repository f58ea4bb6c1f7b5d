#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/SharedServices/Version.h"
#include "Features/Promotion/PatchNotesAndForceUpdateFeature/Components.h"

static void CreateUpdateNotesSystem(CoreEntity backend)
{
    const auto fields = backend.Get<TitleData>().value.value("GoogleUpdate").split('-');
    if (fields.size() >= 3)
        core.Replace<UpdateNotes>(fields[2]);
}

static void CreatePatchNotesSystem(CoreEntity backend)
{
    const auto fields = backend.Get<TitleData>().value.value("PatchNotes").split('-');
    if (fields.size() >= 2 && VersionOf(fields[0]))
        core.Replace<PatchNotes>(fields[0], fields[1]);
}

/// Reads from the title data what is new in this version and in the next.
struct PatchNotesAndForceUpdateFeature : Feature {
    PatchNotesAndForceUpdateFeature() : Feature("PatchNotesAndForceUpdateFeature")
    {
        React<Added<TitleData>, CreateUpdateNotesSystem>(Holding<Backend, TitleData>);
        React<Added<TitleData>, CreatePatchNotesSystem>(Holding<Backend, TitleData>);
    }
};

static const AllFeature::Place<PatchNotesAndForceUpdateFeature> place;
