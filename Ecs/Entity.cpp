/*
 * Builds a heap-allocated pool whose `Name` is a view into the signature text, so that text must
 * outlive the pool.
 */
#include "Ecs/Entity.h"

Ecs::Pool& Ecs::Detail::NewPool(Store& store, const char* signature, Pool::Traits traits, void (*deleteValue)(void*))
{
    return *new Pool(store, TypeNameIn(signature), traits, deleteValue);
}
