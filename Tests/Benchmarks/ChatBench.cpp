/*
 * Measures frame times and memory use of the open chat room while another client floods it.
 * BusyRoom owns the local server, the stage and the talking peer. A benchmark opens the room once,
 * alternates Say and RunFor, and calls Report at the end. Open must have succeeded first, since
 * RunFor uses the list that it finds.
 */
#include "Features/Chat/ChatRoomFeature/PublicChatRowsView.h"
#include "Features/Chat/ChatRoomFeature/RoomMessage.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Tests/Harness/Peer.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

namespace {

/// The open chat room in the real scene, and another player who floods it through the room server.
class BusyRoom {
public:
    bool Open()
    {
        if (!_stage.GoToMenu() || !_stage.RunUntil(PhotonChatService::IsConnected, 10) || !_stage.Tap("Chat room"))
            return false;
        _stage.RunFor(2);
        _list = _stage.Find("Rows of the room");
        return _list != nullptr;
    }

    void Say(int count)
    {
        static const QString texts[] = {"سلام! کسی هست یک دست چهاربرگ بزنیم؟ دیروز سه بار سور زدم 🔥", "good luck, everybody", "من هستم"};
        // The count goes on between calls, so the texts differ: message 9 is the sticker "2µ9",
        // and message 10 is "good luck, everybody 10".
        for (const auto end = _said + count; _said < end; ++_said) {
            const auto isSticker = _said % 9 == 0;
            const auto text = isSticker ? QString::number(_said % 8 + 1) + u'µ' : texts[_said % 3] + ' ';
            _talker.Say(RoomMessage{isSticker ? PublicChatMessageType::Sticker : PublicChatMessageType::Regular,
                QString("X\u0651%1\u06510\u0651Gold").arg(1000 + _said % 8), QString("Player %1").arg(_said % 30),
                _said % 4 ? "0,0,0,0,0,0,0,0,0,0" : "4,2,3,0,1,0,0,2,0,5", QTime(9, 5), text + QString::number(_said)}
                    .Write());
        }
    }

    /// Runs this many frames and measures their CPU time. This excludes creating the rows and painting them.
    void RunFor(int frames)
    {
        for (int frame = 0; frame < frames; ++frame) {
            _stage.RunFor(0.001f);
            const auto before = Stage::ThreadMilliseconds();
            // Queued calls and the layout of the list are done here so that their time counts for
            // this frame. Left for later, they would be missing from it.
            QCoreApplication::sendPostedEvents(nullptr, QEvent::MetaCall);
            _list->ensurePolished();
            _times.push_back(_stage.FrameTimes.back() + Stage::ThreadMilliseconds() - before);
        }
    }

    void Report(benchmark::State& state)
    {
        // Once sorted, the last time is the worst, and 1,200 times put the 99th percentile at
        // index 1188. At least one frame must have run.
        std::ranges::sort(_times);
        state.counters["worst_ms"] = _times.back();
        state.counters["p99_ms"] = _times[_times.size() * 99 / 100];
        state.counters["over_8ms"] = static_cast<double>(std::ranges::count_if(_times, [](float time) { return time > 8; }));
        state.counters["rows"] = PublicChatRowsView::instance().Shown()->rowCount();
    }

private:
    // The order matters: the server must exist before the peer asks for its port, and it is
    // destroyed after the stage and the peer.
    FreshDevice _device;
    TestServer _server;
    Stage _stage;
    Peer _talker{"talker", _server.Port(Local::Ports::Rooms)};
    QQuickItem* _list = nullptr;
    int _said = 0;
    std::vector<float> _times;
};

void FiftyMessagesInAFrame(benchmark::State& state)
{
    BusyRoom room;
    if (!room.Open())
        return state.SkipWithError("The room did not open");
    for (auto _ : state) {
        room.Say(50);
        room.RunFor(240);
    }
    room.Report(state);
}
BENCHMARK(FiftyMessagesInAFrame)->Unit(benchmark::kMillisecond)->Iterations(5);

void TwentyMessagesASecondForTenMinutes(benchmark::State& state)
{
    BusyRoom room;
    if (!room.Open())
        return state.SkipWithError("The room did not open");
    std::vector<double> megabytes;
    for (auto _ : state) {
        // One iteration is a minute: 1,200 messages with three frames each make 3,600 frames, or
        // 60 a second.
        for (int message = 0; message < 20 * 60; ++message) {
            room.Say(1);
            room.RunFor(3);
        }
        megabytes.push_back(static_cast<double>(mallinfo2().uordblks) / 1e6);
    }
    room.Report(state);
    state.counters["MB_minute_2"] = megabytes[1];
    state.counters["MB_minute_10"] = megabytes.back();
}
BENCHMARK(TwentyMessagesASecondForTenMinutes)->Unit(benchmark::kMillisecond)->Iterations(10);

} // namespace
