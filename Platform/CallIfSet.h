#pragma once

#include <functional>

/// Runs a callback that may be empty.
template <class... Parameters, class... Arguments>
void CallIfSet(const std::function<void(Parameters...)>& callback, const Arguments&... arguments)
{
    if (callback)
        callback(arguments...);
}
