#pragma once

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Tests/Harness/Windows/SeasonedGame.h"
#include "Tests/Harness/Windows/WindowPaths.h"

/// Creates steps for a `WindowPath` that aren't taps, such as events and messages from a friend.
namespace Steps {

using Step = WindowPath::Step;

template <class Component, class... Fields>
Step Event(Fields... fields)
{
    return [=](SeasonedGame&) { core.Create<Component>(fields...); };
}

template <class Component, class... Fields>
Step State(Fields... fields)
{
    return [=](SeasonedGame&) { core.Replace<Component>(fields...); };
}

template <class Component>
Step AboutFriend()
{
    return [](SeasonedGame& app) { core.Replace<Component>(app.Friend().Id); };
}

inline Step FriendWrites(const QString& text)
{
    return [=](SeasonedGame& app) { app.Friend().Whisper(BackendService::LocalId(), text + '|' + app.Friend().Id); };
}

} // namespace Steps
