#include "Features/Common/GlobalPopUpsFeature/NoticeView.h"

#include "Engine/Clock.h"

NoticeView::~NoticeView()
{
    _line.removeOne(this);
}

void NoticeView::Show(float seconds)
{
    if (!_line.contains(this))
        _line.insert(_goesFirst ? 0 : _line.size(), this);
    _staying = Stay(seconds);
}

Routine NoticeView::Stay(float seconds)
{
    constexpr float slide = 0.3f;
    do {
        co_await NextFrame();
        SetUp(IsInTurn());
    } while (!_isUp);
    emit appeared();
    while (seconds > 0) {
        co_await NextFrame();
        if (_isUp)
            seconds -= Clock::DeltaTime();
        SetUp(seconds > 0 && IsInTurn());
    }
    co_await Seconds(slide);
    _line.removeOne(this);
    emit gone();
}

bool NoticeView::IsInTurn() const
{
    return _line.first() == this && !NoticeBlocker::IsAnyVisible();
}

void NoticeView::SetUp(bool isUp)
{
    if (std::exchange(_isUp, isUp) != isUp)
        emit isUpChanged();
}

bool NoticeBlocker::IsAnyVisible()
{
    return std::ranges::any_of(_all, &QQuickItem::isVisible);
}
