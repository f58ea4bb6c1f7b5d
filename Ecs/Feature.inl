namespace Ecs {

namespace Detail {

/// The context whose entities a system takes.
template <class>
struct TakenBy;
template <class Tag>
struct TakenBy<void (*)(Entity<Tag>)> {
    using Type = Tag;
};
template <class Tag>
struct TakenBy<void (*)(const std::vector<Entity<Tag>>&)> {
    using Type = Tag;
};

/// A system that takes nothing runs in the context of its trigger's first component.
template <class>
struct FirstContext;
template <class Tag, class... Tags, class... Traits>
struct FirstContext<Kind<In<Tag, Tags...>, Traits...>> {
    using Type = Tag;
};
template <template <class...> class Trigger, class First, class... Others>
struct FirstContext<Trigger<First, Others...>> {
    using Type = typename FirstContext<First>::Type;
};
template <class Component>
    requires requires { typename Component::Kind; }
struct FirstContext<Component> {
    using Type = typename FirstContext<typename Component::Kind>::Type;
};

template <class Trigger, auto System>
constexpr auto ContextOf()
{
    if constexpr (std::is_invocable_v<decltype(System)>)
        return std::type_identity<typename FirstContext<Trigger>::Type>{};
    else
        return std::type_identity<typename TakenBy<decltype(System)>::Type>{};
}

} // namespace Detail

template <auto System>
void Feature::AtStart()
{
    _atStart.push_back({NameOf<System>(), System, {}});
}

template <auto System>
void Feature::EveryFrame()
{
    _execute.push_back({NameOf<System>(), System, {}});
}

template <class Trigger, auto System, class Filter>
void Feature::React(Filter filter)
{
    using Tag = typename decltype(Detail::ContextOf<Trigger, System>())::type;
    using Entities = std::vector<Entity<Tag>>;

    auto trigger = std::make_shared<Subscription<Tag>>(Trigger::template Feeds<Tag>());
    AddReactive<Tag>(NameOf<System>(), trigger, [filter](const Entities& gathered) {
        Entities found;
        for (const auto entity : gathered)
            if (filter(entity))
                found.push_back(entity);
        if (found.empty())
            return;
        if constexpr (std::is_invocable_v<decltype(System), const Entities&>)
            System(found);
        else if constexpr (std::is_invocable_v<decltype(System)>)
            System();
        else
            for (const auto entity : found)
                System(entity);
    });
}

template <class Tag, class Run>
void Feature::AddReactive(std::string_view name, std::shared_ptr<Subscription<Tag>> trigger, Run run)
{
    auto* gathered = &trigger->Gathered;
    _execute.push_back({name, [trigger, run] { run(trigger->Gathered.Take()); }, [gathered] { return !gathered->IsEmpty(); }});
}

template <class Tag>
void Feature::AddEventSystems()
{
    using Pool = AnyPool<Tag>;
    using Entities = std::vector<Entity<Tag>>;

    const auto tell = [](std::vector<typename Pool::Registration>& listeners, const Entities& entities, auto isStillSo) {
        std::erase_if(listeners, [](const auto& listener) { return listener.Call.expired(); });
        // Who is told may register others.
        const auto registered = listeners;
        for (const auto entity : entities) {
            if (!isStillSo(entity))
                continue;
            for (const auto& [only, call] : registered)
                if (!only || *only == entity)
                    if (const auto callback = call.lock())
                        (*callback)(entity);
        }
    };

    Pool::Sort();
    for (auto* pool : Pool::All()) {
        const auto holds = [pool](Entity<Tag> entity) { return std::ranges::binary_search(pool->Holders, entity); };
        if (pool->TellsAdded) {
            auto trigger = std::make_shared<Subscription<Tag>>(typename Subscription<Tag>::Feeds{&pool->OnAdded});
            AddReactive<Tag>(pool->Name, trigger, [=](const Entities& gathered) { tell(pool->AddedListeners, gathered, holds); });
        }
        if (pool->TellsRemoved) {
            auto trigger = std::make_shared<Subscription<Tag>>(typename Subscription<Tag>::Feeds{&pool->OnRemoved});
            AddReactive<Tag>(pool->Name, trigger, [=](const Entities& gathered) { tell(pool->RemovedListeners, gathered, std::not_fn(holds)); });
        }
    }
}

template <class Tag>
void Feature::AddCleanupSystems()
{
    AnyPool<Tag>::Sort();
    for (auto* pool : AnyPool<Tag>::All()) {
        const auto hasWork = [pool] { return !pool->Holders.empty(); };
        if (pool->DestroyedAfterFrame)
            _cleanup.push_back({pool->Name, [pool] { for (const auto entity : std::vector(pool->Holders)) entity.Destroy(); }, hasWork});
        else if (pool->RemovedAfterFrame)
            _cleanup.push_back({pool->Name, [pool] { for (const auto entity : std::vector(pool->Holders)) pool->RemoveFrom(entity); }, hasWork});
    }
}

} // namespace Ecs
