/*
 * Shows notices one after another through a queue that all instances share. A notice's routine
 * checks in each frame whether it is first and unblocked, counts down only while it is up, and
 * leaves the queue after sliding out.
 */
#include "Features/Common/GlobalPopUpsFeature/NoticeView.h"

#include "Engine/Clock.h"

NoticeView::~NoticeView()
{
    _queue.removeOne(this);
}

void NoticeView::Show(float seconds)
{
    if (!_queue.contains(this))
        _queue.insert(_goesFirst ? 0 : _queue.size(), this);
    _showing = ShowInTurn(seconds);
}

Routine NoticeView::ShowInTurn(float secondsLeft)
{
    constexpr float slideOutTime = 0.3f;
    do {
        co_await NextFrame();
        SetIsUp(IsInTurn());
    } while (!_isUp);
    emit appeared();

    while (secondsLeft > 0) {
        co_await NextFrame();
        const auto isInterrupted = !_isUp;
        if (!isInterrupted)
            secondsLeft -= Clock::DeltaTime();
        const auto isOver = secondsLeft <= 0;
        SetIsUp(!isOver && IsInTurn());
    }

    // The notice keeps its place while it slides out, so the next one can't appear over it.
    co_await Seconds(slideOutTime);
    _queue.removeOne(this);
    emit gone();
}

bool NoticeView::IsInTurn() const
{
    return _queue.first() == this && !NoticeBlocker::IsAnyVisible();
}

void NoticeView::SetIsUp(bool isUp)
{
    if (_isUp == isUp)
        return;
    _isUp = isUp;
    emit isUpChanged();
}

bool NoticeBlocker::IsAnyVisible()
{
    // `isVisible` also depends on the parent items, so a blocker inside a hidden item doesn't
    // count.
    return std::ranges::any_of(_all, &QQuickItem::isVisible);
}
