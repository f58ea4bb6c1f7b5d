#include "Ecs/Feature.h"

#include <iterator>

namespace Ecs {

namespace {

void RunAll(const auto& systems)
{
    for (const auto& system : systems)
        if (!system.HasWork || system.HasWork())
            system.Run();
}

void Append(auto& systems, auto& more)
{
    systems.insert(systems.end(), std::make_move_iterator(more.begin()), std::make_move_iterator(more.end()));
}

} // namespace

void Feature::Initialize() const
{
    RunAll(_atStart);
}

void Feature::Execute() const
{
    RunAll(_execute);
}

void Feature::Cleanup() const
{
    RunAll(_cleanup);
}

void Feature::Add(Feature child)
{
    _children.push_back(child._name);
    Append(_atStart, child._atStart);
    Append(_execute, child._execute);
    Append(_cleanup, child._cleanup);
}

} // namespace Ecs
