#pragma once

#include <string_view>
#include <type_traits>

/// A component is a plain struct that can be added to an entity. Each entity belongs to a context, which is a set of entities, such as
/// those of the current match. The component's `Kind` lists its traits and the contexts whose entities can have it:
///
///     struct Credit { using Kind = Core<Unique, AnyEvent>; int Value = 0; };
///     struct Turn   { using Kind = Game<Unique, AnyEvent>; };
///
/// A struct without fields is a flag.
namespace Ecs {

/// Trait: the component is meant for one entity at a time, so it can be read without naming that entity: `core.Get<Credit>()`.
struct Unique;
/// Trait: listeners are called at the end of the frame if the component was added or replaced, and the entity still has it.
struct AnyEvent;
/// Trait: listeners are called at the end of the frame if the component was removed from an entity and not added to it again.
struct AnyRemovedEvent;
/// These traits have the same effect as `AnyEvent` and `AnyRemovedEvent`. Their names only indicate that each listener usually observes a
/// single entity.
struct EntityEvent;
struct EntityRemovedEvent;
/// Trait: the component is removed at the end of the frame.
struct RemovedAfterFrame;
/// Trait: the entity that has the component is destroyed at the end of the frame.
struct DestroyedAfterFrame;

/// Lists the contexts in which a component can be used.
template <class... Contexts>
struct In;

template <class Where, class... Traits>
struct Kind;

template <class... Contexts, class... Traits>
struct Kind<In<Contexts...>, Traits...> {
    template <class Context>
    static constexpr bool IsIn = (std::is_same_v<Context, Contexts> || ...);

    template <class Trait>
    static constexpr bool Has = (std::is_same_v<Trait, Traits> || ...);
};

template <class Component, class Trait>
constexpr bool HasTrait = Component::Kind::template Has<Trait>;

template <class Component>
constexpr bool IsFlag = std::is_empty_v<Component>;

namespace Detail {

template <class T>
const char* SignatureOf()
{
    return __PRETTY_FUNCTION__;
}

inline std::string_view TypeNameIn(std::string_view signature)
{
    const auto begin = signature.find("= ") + 2;
    const auto end = signature.find_first_of(";]", begin);
    const auto name = signature.substr(begin, end - begin);
    const auto scopeEnd = name.substr(0, name.find('<')).rfind("::");
    return scopeEnd == name.npos ? name : name.substr(scopeEnd + 2);
}

} // namespace Detail

/// Returns the unqualified name of a type.
template <class T>
std::string_view NameOf()
{
    return Detail::TypeNameIn(Detail::SignatureOf<T>());
}

} // namespace Ecs
