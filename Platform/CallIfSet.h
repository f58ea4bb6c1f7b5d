#pragma once

#include <functional>

/// Calls the callback unless it is empty.
template <class... Parameters, class... Arguments>
void CallIfSet(const std::function<void(Parameters...)>& callback, const Arguments&... arguments)
{
    if (callback)
        callback(arguments...);
}
