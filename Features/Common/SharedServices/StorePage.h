#pragma once

/// Opens the application's page in an app store, where the player can rate or update the application. Each build is meant for a single
/// store, `GameController::CurrentMarket`.
void OpenRatePage();
