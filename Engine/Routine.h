#pragma once

#ifndef Q_MOC_RUN // moc can't parse <coroutine>.
#include <coroutine>
#endif
#include <exception>
#include <functional>
#include <memory>

/// A coroutine for work that takes several frames:
///
///     Routine ShowHintLater()
///     {
///         co_await Seconds(5);
///         Hint->setVisible(true);
///     }
///
/// The coroutine starts at once. It stops when its `Routine` object is destroyed or assigned another routine. A routine that is a member
/// of a view therefore ends with the view. After `Detach`, the coroutine continues without the object.
class [[nodiscard]] Routine {
public:
    struct promise_type;

    Routine() = default;
    Routine(Routine&&) = default;
    Routine& operator=(Routine&& other) noexcept;
    ~Routine() { Stop(); }

    void Stop();
    void Detach() { _state.reset(); }
    bool IsRunning() const;

    /// Lets another coroutine wait until this one ends: `co_await Upload();`
    bool await_ready() const noexcept { return !IsRunning(); }
    template <class Promise>
    [[gnu::noinline]] void await_suspend(std::coroutine_handle<Promise> waiting);
    void await_resume() const noexcept { }

    /// Resumes every routine whose wait is over.
    static void StepAll();
    static void StopAll();

    struct State {
        /// The coroutine, or null once it has ended.
        std::coroutine_handle<> Handle;
        bool IsWaiting = false;
        bool IsStopped = false;
    };

    /// Base class for the promise types of `Routine` and `Task`.
    struct Promise {
        ~Promise() { MyState->Handle = {}; }

        std::suspend_never initial_suspend() noexcept { return {}; }
        std::suspend_never final_suspend() noexcept { return {}; }
        void unhandled_exception() { std::terminate(); }

        std::shared_ptr<State> MyState = std::make_shared<State>();
    };

private:
    explicit Routine(std::shared_ptr<State> state) : _state(std::move(state)) { }

    std::shared_ptr<State> _state;
};

struct Routine::promise_type : Promise {
    promise_type() { MyState->Handle = std::coroutine_handle<promise_type>::from_promise(*this); }

    Routine get_return_object() { return Routine(MyState); }
    void return_void() { }
};

/// Waits until `isOver` returns true. The function is called once per frame, beginning with the next frame.
class Until {
public:
    explicit Until(std::function<bool()> isOver) : _isOver(std::move(isOver)) { }

    bool await_ready() const noexcept { return false; }
    template <class Promise>
    [[gnu::noinline]] void await_suspend(std::coroutine_handle<Promise> waiting)
    {
        Suspend(waiting.promise().MyState);
    }
    void await_resume() const noexcept { }

private:
    void Suspend(std::shared_ptr<Routine::State> routine);

    std::function<bool()> _isOver;
};

template <class Promise>
void Routine::await_suspend(std::coroutine_handle<Promise> waiting)
{
    Until([state = _state] { return !state->Handle; }).await_suspend(waiting);
}

/// Waits for this many seconds of game time, but at least until the next frame.
Until Seconds(float seconds);
Until NextFrame();
