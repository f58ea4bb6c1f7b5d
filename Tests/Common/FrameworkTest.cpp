#include "Engine/Answer.h"
#include "Engine/FramePacer.h"
#include "Engine/Rows.h"
#include "Engine/Tween.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Tests/Harness/World.h"

#include <QEventLoop>
#include <QThread>

namespace {

class Framework : public World {
protected:
    Routine AskForNumber()
    {
        const LoadingHold loading;
        const auto number = co_await Ask<int, QString>([&](auto onResult, auto onError) {
            succeed = onResult;
            fail = onError;
        });
        heard += number ? QString::number(*number) : number.Error;
    }

    std::function<void(int)> succeed;
    std::function<void(const QString&)> fail;
    QString heard;
};

TEST_F(Framework, ARoutineGetsTheFirstAnswerAndKeepsTheOverlayUntilThen)
{
    const auto flow = AskForNumber();
    Step(3);
    EXPECT_TRUE(core.Is<GlobalLoading>());
    fail("silent");
    succeed(7);
    Step();
    EXPECT_EQ(heard, "silent");
    EXPECT_FALSE(core.Is<GlobalLoading>());
}

TEST_F(Framework, AStoppedRoutineHidesTheOverlayAndGetsNoAnswer)
{
    AskForNumber().Stop();
    EXPECT_FALSE(core.Is<GlobalLoading>());
    succeed(7);
    Step();
    EXPECT_EQ(heard, "");
}

TEST_F(Framework, ARoomsOverlayNeedsTheRoomButARoutinesDoesNot)
{
    core.Create<OnRoomPropertiesUpdated>(QVariantHash{{"GlobalLoading", "On"}});
    Step(3);
    EXPECT_FALSE(core.Is<GlobalLoading>());

    const auto flow = AskForNumber();
    Step(3);
    EXPECT_TRUE(core.Is<GlobalLoading>());
}

TEST_F(Framework, DestroyingBetweenFramesNotifiesTheListeners)
{
    Step();
    const auto row = core.Create();
    int told = 0;
    const auto listener = core.Listen<Added<Destroyed>>(row, [&] { ++told; });
    row.Set<Destroyed>();
    Step(2);
    EXPECT_EQ(told, 1);
    EXPECT_FALSE(row.IsAlive());
}

TEST_F(Framework, ATweenStoppedByItsOwnChangeSkipsItsCallback)
{
    QQuickItem item;
    QObject::connect(&item, &QQuickItem::opacityChanged, [&] { Tween::Stop(&item); });
    Tween::Fade(&item, 0, 1, [] { ADD_FAILURE(); });
    RunFor(2);
    EXPECT_GT(item.opacity(), 0.9);
}

TEST(RowsTest, RemainingRowsAreNotRecreated)
{
    Rows rows;
    int made = 0;
    QObject::connect(&rows, &Rows::rowsInserted, [&] { ++made; });
    for (const auto& [ids, madeSoFar] : {std::pair{"abc", 3}, {"cab", 3}, {"dcb", 4}, {"bb", 5}, {"b", 5}, {"", 5}}) {
        QList<QVariantMap> wanted;
        for (const auto id : QString(ids))
            wanted.append({{"id", id}, {"place", wanted.size()}});
        rows.Show(wanted);
        EXPECT_EQ(rows.All(), wanted) << ids;
        EXPECT_EQ(made, madeSoFar) << ids;
    }
}

TEST(FramePacerTest, FramesAddUpToRealTimeThroughAStall)
{
    QEventLoop loop;
    QElapsedTimer realTime;
    realTime.start();
    double gameTime = 0;
    int frames = 0;
    const FramePacer pacer([&](float seconds) {
        gameTime += seconds;
        if (++frames == 5)
            QThread::msleep(600);
        if (frames == 40)
            loop.quit();
    });
    loop.exec();
    EXPECT_NEAR(gameTime, static_cast<double>(realTime.elapsed()) / 1000, 0.1);
    EXPECT_GT(gameTime, 1.1) << "no faster than 60 a second";
}

} // namespace
