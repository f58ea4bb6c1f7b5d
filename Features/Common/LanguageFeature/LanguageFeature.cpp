/*
 * Restores the player's language at the start, and stores it again whenever it is set. Both
 * directions use one list of names, whose order must match `GameLanguage`, because a position in
 * the list is cast to the enum and back.
 */
#include "Features/Common/LanguageFeature/LanguageFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/LanguageFeature/Components.h"

#include <QStringList>

static const AllFeature::Registration<LanguageFeature> registration;

/// The languages' names in the preferences, indexed by `GameLanguage`.
static const QStringList names = {"Farsi", "English", "Arabic", "Spanish", "Turkish"};

void LanguageFeature::LoadLanguage()
{
    const auto stored = names.indexOf(Preferences::Text("Lang", "English"));
    // `indexOf` returns -1 for an unknown name. Spanish (3) and Turkish (4) come after Arabic (2),
    // so they are rejected too, and the current language is left alone.
    if (stored >= 0 && stored <= static_cast<int>(GameLanguage::Arabic))
        core.Replace<CurrentLanguage>(static_cast<GameLanguage>(stored));
}

static void LoadLangageStuffSystem()
{
    LanguageFeature::LoadLanguage();
}

static void SaveLanguageSystem(CoreEntity language)
{
    Preferences::Set("Lang", names[static_cast<int>(language.Get<CurrentLanguage>().Language)]);
}

LanguageFeature::LanguageFeature() : Feature("LanguageFeature")
{
    AtStart<LoadLangageStuffSystem>();
    React<Added<CurrentLanguage>, SaveLanguageSystem>();
}
