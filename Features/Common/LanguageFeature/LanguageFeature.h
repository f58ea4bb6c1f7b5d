#pragma once

#include "Features/Contexts.h"

/// Loads the current language from the preferences, and saves it there.
struct LanguageFeature : Feature {
    LanguageFeature();

    /// Loads the language from the preferences. This is also called before any system runs, because the loading scene already has labels.
    static void LoadLanguage();
};
