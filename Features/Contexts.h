#pragma once

#include "Ecs/Feature.h"

/// The application's entities are in two contexts: `game` mainly contains those of the current match, and `core` contains all others.
struct CoreTag;
struct GameTag;

inline constexpr Ecs::Context<CoreTag> core;
inline constexpr Ecs::Context<GameTag> game;

using CoreEntity = Ecs::Entity<CoreTag>;
using GameEntity = Ecs::Entity<GameTag>;

/// A component declares its context and its traits with one of these templates, for example `using Kind = Core<Unique, AnyEvent>;`
template <class... Traits>
using Core = Ecs::Kind<Ecs::In<CoreTag>, Traits...>;
template <class... Traits>
using Game = Ecs::Kind<Ecs::In<GameTag>, Traits...>;
template <class... Traits>
using CoreAndGame = Ecs::Kind<Ecs::In<CoreTag, GameTag>, Traits...>;

using Ecs::AnyEvent;
using Ecs::AnyRemovedEvent;
using Ecs::DestroyedAfterFrame;
using Ecs::EntityEvent;
using Ecs::EntityRemovedEvent;
using Ecs::RemovedAfterFrame;
using Ecs::Unique;

using Ecs::Added;
using Ecs::AnyOf;
using Ecs::Changed;
using Ecs::Feature;
using Ecs::Holding;
using Ecs::Removed;
using Ecs::Unfiltered;

/// Returns the only field of a component, or the field's default value if the component is missing.
template <class Component>
auto ValueOf(CoreEntity holder)
{
    const auto* component = holder.Find<Component>();
    const auto [value] = component ? *component : Component{};
    return value;
}
template <class Component>
auto ValueOf()
{
    return ValueOf<Component>(core.Holder<Component>());
}
