/*
 * Plays the match chat through the real scene against a peer on the local server. Lines and
 * stickers travel both ways as room messages, and the tests look up items by name to see what is
 * displayed. StartMatch has to come before anything that needs an opponent, and the stage must run
 * for a while after each message or change so that the scene can catch up. The last test needs no
 * match and buys a sticker in the collection.
 */
#include "Engine/ItemTree.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Tests/Harness/OnlineScene.h"

#include <QClipboard>
#include <random>

namespace {

class TableTalkScene : public OnlineScene {
protected:
    // Lets the rival search first and returns once somebody has the turn. ASSERT_TRUE leaves only
    // this helper, so a failure here does not by itself end the calling test.
    void StartMatch(Peer& rival)
    {
        GameController::instance().UnlimmitedTurnTime = true;
        rival.Search();
        stage.RunFor(1);
        OnlinePlayer::SearchForMatch();
        ASSERT_TRUE(stage.RunUntil([] { return Seats::IdInTurn() != 0; }, 20));
        stage.RunFor(3);
    }

    void Press(int key, const QString& text = {}, Qt::KeyboardModifiers modifiers = {})
    {
        // sendEvent delivers at once and does not take ownership, so the event can live on the
        // stack. It goes straight to the input field, whatever has the focus.
        QKeyEvent press(QEvent::KeyPress, key, modifiers, text);
        QCoreApplication::sendEvent(stage.Find("Message"), &press);
        stage.RunFor(0.1f);
    }
};

} // namespace

TEST_F(TableTalkScene, LinesAreTypedAndStickersTapped)
{
    Peer rival("rival", server.Port(Local::Ports::Rooms));
    StartMatch(rival);
    rival.SendInRoom(OpCodes::IngameChatMessage, "سلام! خوبی؟ امروز با Nima سه دست بردم 😀🔥");
    rival.SendInRoom(OpCodes::IngameChatMessage, "<b>good luck</b> 👍❤️");
    stage.RunFor(0.5f);
    ASSERT_TRUE(stage.Find("received-line"));
    // The newer line is the one found, with its tags kept as literal text.
    EXPECT_EQ(stage.Find("received-line")->property("text"), "<b>good luck</b> 👍❤️");
    rival.SendInRoom(OpCodes::Sticker, "106");
    Tap("Match stickers");
    stage.RunFor(4);
    Tap("sticker-3");
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::Sticker), QStringList{"3"});
    EXPECT_TRUE(stage.Find("sent-sticker") && stage.Find("received-sticker"));
    stage.RunFor(3.5f);
    // The line and both stickers must have vanished by themselves.
    EXPECT_FALSE(stage.Find("sent-sticker") || stage.Find("received-sticker") || stage.Find("received-line"));

    // Turning off text chat keeps the chat panel shut, but stickers and the mute button remain
    // usable.
    core.Set<SettingTextChat>(false);
    stage.Tap("Match chat");
    stage.RunFor(0.8f);
    EXPECT_FALSE(stage.Find("match-chat"));
    Tap("Match stickers");
    Tap("Mute");
    EXPECT_TRUE(core.Is<SelfIngameChatMute>());
    Tap("Unmute");
    Tap("Close");
    core.Set<SettingTextChat>();
    stage.RunFor(0.1f);
    Tap("Match chat");
    ASSERT_TRUE(stage.Find("Message"));
    // Return in an empty field must send nothing; the payload list below has no entry for it.
    Press(Qt::Key_Return);
    Press(0, "سلم");
    // In right-to-left text, Right moves back by one letter. The cursor goes from the end of سلم
    // to before م, and the inserted ا makes سلام.
    Press(Qt::Key_Right);
    Press(0, "ا");
    Press(Qt::Key_Return);
    // The pasted text has 10 + 89 = 99 UTF-16 units before the emoji, which needs two more. The
    // emoji is dropped whole instead of being cut in half, and the line break arrives as a space.
    QGuiApplication::clipboard()->setText("two\nlines " + QString(89, 'x') + "😀");
    Press(Qt::Key_V, {}, Qt::ControlModifier);
    Tap("Send");
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::IngameChatMessage), QStringList({"سلام", "two lines " + QString(89, 'x')}));
    EXPECT_EQ(stage.Find("Message")->property("text"), "");

    core.Replace<ForceMute>(PlayfabTimeService::GetCurrentTime().AddDays(3), "Disturbing other players Warning #1");
    Tap("Report");
    EXPECT_FALSE(stage.Find("Message"));
    EXPECT_TRUE(stage.Find("Days left:"));
    // The second ban differs in both length and reason, and its remaining time is given in hours
    // instead of days.
    core.Replace<ForceMute>(PlayfabTimeService::GetCurrentTime().AddHours(3), "Disturbing other players in the chat room");
    stage.RunFor(0.1f);
    EXPECT_TRUE(stage.Find("Hours until you can chat again: 3"));
    core.Destroy<ForceMute>();

    // The rival must subscribe before the result is shared, or it would not receive the public
    // message.
    rival.Subscribe();
    Tap("Close");
    rival.Leave();
    ASSERT_TRUE(stage.RunUntil([&] { return stage.Find("Share in chat"); }, 60));
    stage.RunFor(1);
    Tap("Share in chat");
    // value(0) yields an empty value if nothing came, so the check fails without reading past the
    // end.
    EXPECT_TRUE(rival.ContentsReceived(VlmKeyCodes::Global).value(0).startsWith("F%SendThisToChat%"));
    Windows::Open("match-chat");
    // A panel left open must close on the return to the menu.
    ASSERT_TRUE(stage.RunUntil(OnlinePlayer::IsIdleAtMenu, 20));
    stage.RunFor(1);
    EXPECT_FALSE(stage.Find("match-chat"));
}

TEST_F(TableTalkScene, AnyTextStaysInsideItsBubble)
{
    Peer rival("rival", server.Port(Local::Ports::Rooms));
    StartMatch(rival);
    Tap("Match chat");
    // The fixed seed makes every run use the same texts.
    std::mt19937 chance(3);
    // The pieces include markup, an argument placeholder, a combining mark, a direction override,
    // half of a surrogate pair and a null character.
    const QStringList pieces{"سلام", "x", " ", "\n", "<img src='file:///x'>", "%1", "😀", "\u0651", QChar(0x202e), QChar(0xd83d), QChar(0)};
    int bubbles = 0;
    for (int i = 0; i < 40; ++i) {
        QString text;
        // Every tenth text may reach 1499 pieces, the others 29. About one piece in eight is a
        // random UTF-16 unit, which need not be a valid character.
        for (auto length = chance() % (i % 10 ? 30 : 1500); length > 0; --length)
            text += chance() % 8 ? pieces[chance() % pieces.size()] : QChar(char16_t(chance()));
        rival.SendInRoom(OpCodes::IngameChatMessage, text);
        stage.RunFor(0.1f);
        for (auto* item : ItemsInside<QQuickItem>(stage.Find("match-chat")))
            if (const auto* frame = item->property("frame").value<QQuickItem*>()) {
                ++bubbles;
                EXPECT_TRUE(frame->width() <= item->width() && frame->height() < 1100) << frame->width() << ' ' << frame->height();
            }
    }
    // Bubbles are counted anew in each round. The minimum shows that the size check above really
    // ran.
    EXPECT_GE(bubbles, 40);
}

TEST_F(TableTalkScene, AStickerIsBoughtAndStarredInTheCollection)
{
    Tap("Collection");
    Tap("Stickers");
    Tap("item-10");
    Tap("Buy");
    // The first tap led to the purchase. Now that the sticker is owned, the same tap makes it a
    // favourite.
    Tap("item-10");
    EXPECT_TRUE(Catalogue::EntityOf(ItemKind::Sticker, 10).Is<FavoriteItem>());
}
