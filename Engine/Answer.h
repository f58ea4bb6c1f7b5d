#pragma once

#include "Engine/Routine.h"

#include <optional>

/// The result of a call that has nothing to say but that it worked.
struct Done { };

/// What a call came to: a result or an error.
template <class Result, class Failure>
struct Answer {
    std::optional<Result> Value;
    Failure Error{};

    explicit operator bool() const { return Value.has_value(); }
    const Result& operator*() const { return *Value; }
    const Result* operator->() const { return &*Value; }
};

/// Lets a routine wait for a call that answers through two callbacks. The first answer counts, and one that comes
/// after the routine was stopped does no harm:
///
///     const auto data = co_await Ask<Data, PlayFabError>([&](auto succeed, auto fail) { GetUserData(id, succeed, fail); });
///     if (!data)
///         co_return Say(somethingWentWrong);
template <class Result, class Failure>
class Ask {
public:
    template <class Call>
    explicit Ask(const Call& call)
    {
        call([state = _state](const auto&... result) { state->Take({Result{result...}}); },
            [state = _state](const Failure& error) { state->Take({std::nullopt, error}); });
    }

    bool await_ready() const noexcept { return false; }
    /// Not inlined: it may end the routine, and what it keeps must not lie in that routine's frame.
    [[gnu::noinline]] void await_suspend(Routine::Handle routine)
    {
        Until([state = _state] { return state->Given.has_value(); }).await_suspend(routine);
    }
    Answer<Result, Failure> await_resume() const { return *_state->Given; }

private:
    struct State {
        void Take(Answer<Result, Failure> answer)
        {
            if (!Given)
                Given = std::move(answer);
        }

        std::optional<Answer<Result, Failure>> Given;
    };

    std::shared_ptr<State> _state = std::make_shared<State>();
};
