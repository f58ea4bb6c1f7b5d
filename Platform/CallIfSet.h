/*
 * Runs a callback unless it is empty, because calling an empty `std::function` throws.
 */
#pragma once

#include <functional>

template <class... Parameters, class... Arguments>
void CallIfSet(const std::function<void(Parameters...)>& callback, const Arguments&... arguments)
{
    if (callback)
        callback(arguments...);
}
