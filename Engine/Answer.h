#pragma once

#include "Engine/Routine.h"

#include <concepts>
#include <optional>

/// The result of a successful call that has no value to return.
struct Done { };

/// The outcome of a call: a result or an error. The constructors don't convert their argument. Otherwise a string literal could become a
/// `bool` result.
template <class Result, class Failure>
struct Answer {
    Answer() = default;
    Answer(std::same_as<Result> auto value) : Value(std::move(value)) { }
    Answer(std::same_as<Failure> auto error) : Error(std::move(error)) { }

    explicit operator bool() const { return Value.has_value(); }
    const Result& operator*() const { return *Value; }
    const Result* operator->() const { return &*Value; }

    std::optional<Result> Value;
    Failure Error{};
};

/// A coroutine that returns an `Answer`:
///
///     Task<QString, PlayFabError> LoadName(QString id)
///     {
///         const auto profile = co_await OtherPlayers::AskForProfile(id);
///         if (!profile)
///             co_return profile.Error;
///         co_return profile->PlayerProfile.DisplayName;
///     }
///
/// It keeps running even if nothing awaits its answer.
template <class Result, class Failure>
class Task {
public:
    struct promise_type;

    bool await_ready() const noexcept { return false; }
    /// Must not be inlined. This function may destroy the waiting coroutine. If it were inlined, the compiler could store its local
    /// variables in that coroutine's frame, and they would be freed too early.
    template <class Promise>
    [[gnu::noinline]] void await_suspend(std::coroutine_handle<Promise> waiting) const
    {
        Until([answer = _answer] { return answer->has_value(); }).await_suspend(waiting);
    }
    Answer<Result, Failure> await_resume() const { return **_answer; }

    /// Sets the answer. Later calls have no effect. It is safe to call this after the awaiting coroutine has been stopped.
    void Finish(Answer<Result, Failure> answer) const
    {
        if (!*_answer)
            *_answer = std::move(answer);
    }

private:
    std::shared_ptr<std::optional<Answer<Result, Failure>>> _answer = std::make_shared<std::optional<Answer<Result, Failure>>>();
};

template <class Result, class Failure>
struct Task<Result, Failure>::promise_type : Routine::Promise {
    promise_type() { MyState->Handle = std::coroutine_handle<promise_type>::from_promise(*this); }

    Task get_return_object() { return MyTask; }
    void return_value(Answer<Result, Failure> answer) { MyTask.Finish(std::move(answer)); }

    Task MyTask;
};

/// Lets a coroutine await a call that reports its result through one of two callbacks:
///
///     const auto data = co_await Ask<Data, PlayFabError>([&](auto succeed, auto fail) { GetUserData(id, succeed, fail); });
///     if (!data)
///         co_return Say(somethingWentWrong);
template <class Result, class Failure, class Call>
Task<Result, Failure> Ask(const Call& call)
{
    const Task<Result, Failure> task;
    call([task](const auto&... result) { task.Finish(Result{result...}); }, [task](const Failure& error) { task.Finish(error); });
    return task;
}
