#pragma once

#ifndef Q_MOC_RUN // Qt's class reader stumbles over it.
#include <coroutine>
#endif
#include <exception>
#include <functional>
#include <memory>

/// Work over several frames, written from top to bottom:
///
///     Routine GlobalPopUpView::Show(float duration)
///     {
///         Tween::Move(Popup, In, 0.3f);
///         co_await Seconds(duration);
///         Tween::Move(Popup, Out, 0.3f);
///     }
///
/// It starts at once and stops when the `Routine` that holds it is assigned anew or destroyed, so a
/// view that keeps its routines as members takes them with it. `Detach` lets one run by itself.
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

    /// One routine waits for the end of another: `co_await Upload();`
    bool await_ready() const noexcept { return !IsRunning(); }
    template <class Promise>
    [[gnu::noinline]] void await_suspend(std::coroutine_handle<Promise> waiting);
    void await_resume() const noexcept { }

    /// Goes on with every routine whose wait is over, in the order in which they began to wait.
    static void StepAll();
    static void StopAll();

    struct State {
        /// Null once the routine has ended.
        std::coroutine_handle<> Handle;
        bool IsWaiting = false;
        bool IsStopped = false;
    };

    /// What the promises of all routines have in common.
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

/// Waits until the test, made once a frame from the next one on, holds.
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

/// Waits that much game time, at least until the next frame.
Until Seconds(float seconds);
Until NextFrame();
