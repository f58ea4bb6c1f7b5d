#pragma once

#include "Engine/Routine.h"

#include <QHash>
#include <QString>

/// A lock for coroutines. Locks with the same `line` are acquired one after the other, in the order in which they were created. The
/// destructor releases the lock:
///
///     const AsyncLock lock(collection);
///     co_await lock;
class AsyncLock {
public:
    explicit AsyncLock(const QString& line) : _previous(std::exchange(_lastInLine[line], _mine)) { }

    bool await_ready() const noexcept { return _previous.expired(); }
    template <class Promise>
    [[gnu::noinline]] void await_suspend(std::coroutine_handle<Promise> waiting) const
    {
        Until([previous = _previous] { return previous.expired(); }).await_suspend(waiting);
    }
    void await_resume() const noexcept { }

private:
    static inline QHash<QString, std::weak_ptr<void>> _lastInLine;

    std::shared_ptr<void> _mine = std::make_shared<char>();
    std::weak_ptr<void> _previous;
};
