#pragma once

#include <string_view>
#include <type_traits>

/// A component is a plain struct that names its kind beside its fields:
///
///     struct Credit { using Kind = Core<Unique, AnyEvent>; int Value = 0; };
///     struct Turn   { using Kind = Game<Unique, AnyEvent>; };
///
/// A struct without fields is a flag.
namespace Ecs {

/// At most one entity has it; the context can be asked for it directly.
struct Unique;
/// Added or replaced: every listener is told at the end of the frame.
struct AnyEvent;
/// Removed: every listener is told at the end of the frame.
struct AnyRemovedEvent;
/// Like the two above, but tells only those who listen to that one entity.
struct EntityEvent;
struct EntityRemovedEvent;
/// The component, or its whole entity, lasts until the end of the frame.
struct RemovedAfterFrame;
struct DestroyedAfterFrame;

/// The contexts whose entities may have the component.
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

/// The name of a type as its source spells it, without its scope.
template <class T>
std::string_view NameOf()
{
    return Detail::TypeNameIn(Detail::SignatureOf<T>());
}

} // namespace Ecs
