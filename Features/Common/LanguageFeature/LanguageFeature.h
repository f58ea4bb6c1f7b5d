#pragma once

#include "Features/Contexts.h"

/// Keeps the language of the interface in the preferences.
struct LanguageFeature : Feature {
    LanguageFeature();

    /// The loading scene has labels before there are systems.
    static void LoadLanguage();
};
