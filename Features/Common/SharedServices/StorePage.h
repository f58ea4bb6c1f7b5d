#pragma once

/// Opens the application's page in the store of the build.
void OpenRatePage();
