/*
 * Accepts cards and seats without doing anything with them.
 */
#include "Features/SharedServices/InstantiateService.h"

void InstantiateService::InstantiateCard(GameEntity /*card*/) { }

void InstantiateService::BindPlayerView(GameEntity /*seat*/) { }
