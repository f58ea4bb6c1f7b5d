#pragma once

/// Opens the application's page in the store for which it was built.
void OpenRatePage();
