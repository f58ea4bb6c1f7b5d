#include "Features/Profile/NameFeature/NameService.h"

#include "Engine/Preferences.h"
#include "Features/Profile/NameFeature/Components.h"

QString NameService::BadCharacterIn(const QString& name)
{
    for (const auto& character : CanNotBeIncludedInNames)
        if (name.contains(character))
            return character;
    return {};
}

bool NameService::IsGuest()
{
    const auto* name = core.Find<MyName>();
    return !name || name->Value.startsWith(GuestPrefix);
}

void NameService::TakeWrittenName(const QString& name)
{
    // An older wish must not overwrite it at the next login.
    Preferences::Delete(RenameFailed);
    Preferences::Delete(RenameOwed);
    core.Replace<MyName>(name);
}
