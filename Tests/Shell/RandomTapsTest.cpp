/*
 * Sends a Walk through the game with random taps and reads the failures it logs: a long walk must
 * log none, and a walk whose state was disturbed must log each disturbance.
 */
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Tests/Harness/Soak/Walk.h"

#include <QDir>
#include <QTemporaryDir>

TEST(RandomTaps, TenMinutesOfRandomTapsBreakNothing)
{
    Walk walk(1, QDir::tempPath() + "/soak");
    walk.ExploreFor(10 * 60);
    EXPECT_EQ(walk.Log.Failures.join("\n\n").toStdString(), "");
    // A walk that got stuck early could also end without failures, so it must have used many
    // things.
    EXPECT_GT(walk.TimesUsed().size(), 20);
}

TEST(RandomTaps, LostItemsAndAStuckOverlayAreDetected)
{
    const QTemporaryDir folder;
    Walk walk(4, folder.path());
    walk.ExploreFor(10);
    // Takes away a coin and an unlocked item behind the back of the walk, and holds the loading
    // overlay open.
    core.Replace<Credit>(core.Get<Credit>().Value - 1);
    core.All<Unlocked, CatalogueEntry>().front().Remove<Unlocked>();
    const LoadingHold overlay;
    walk.ExploreFor(1);
    for (const auto* failure : {"unaccounted for: coins", "item", "the overlay", "there is no way back"})
        EXPECT_EQ(walk.Log.Failures.filter(QString("Seed 4: ") + failure).size(), 1) << failure;
    EXPECT_FALSE(QDir(folder.path()).isEmpty());
}
