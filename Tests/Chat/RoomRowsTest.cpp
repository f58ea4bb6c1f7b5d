/*
 * Tests how chat room texts and relay messages become rows. The first test feeds plain strings to
 * the text checks, the second turns comma-separated badge fields into icons, colour and glow, and
 * the last parses whole messages with the sender id passed separately.
 */
#include "Features/Chat/ChatRoomFeature/ChatRows.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/TextUtils.h"
#include "Tests/Harness/World.h"

namespace {

class RoomRows : public World { };

} // namespace

TEST_F(RoomRows, BlankTextsAndWebLinksAreRecognised)
{
    for (const QString visible : {"a", " 7 ", "سلام", "؟", "+", "😀"})
        EXPECT_TRUE(TextUtils::HasVisibleContent(visible)) << visible.toStdString();
    // Accented Latin and Cyrillic letters count as blank here, just like spaces and a lone
    // zero-width joiner.
    for (const QString blank : {"", "  \n", "\u200d", "é", "да"})
        EXPECT_FALSE(TextUtils::HasVisibleContent(blank)) << blank.toStdString();

    const std::pair<QString, const char*> links[]
        = {{"ببین example.org/a و www.b.net", "https://example.org/a"}, {"http://example.com", "http://example.com"},
            {"file:///etc/x.com", ""}, {"javascript:go('a.com')", ""}, {"mailto:a@example.com", ""}, {"WWW.EXAMPLE.COM", ""}};
    for (const auto& [text, address] : links)
        EXPECT_EQ(TextUtils::FirstLinkIn(text).toString().toStdString(), address);
    // An ending must not run on into Latin letters: "ok.come" holds ".com" but is talk, whereas
    // Persian letters straight after "a.net" still leave a link.
    for (const QString talk : {"lost again :/", "awww...", "ok.come play", "3.network"})
        EXPECT_FALSE(TextUtils::DoesContainLinks(talk)) << talk.toStdString();
    for (const QString link : {"www.a.ir", "ftp://a", "a.com", "a.org/b", "a.netرا ببین"})
        EXPECT_TRUE(TextUtils::DoesContainLinks(link)) << link.toStdString();
}

TEST_F(RoomRows, BadgesDecorateTheName)
{
    using enum BadgeType;
    Step();
    core.Replace<ChatRoomColors>(QHash<QString, QColor>{{"own", Qt::blue}}, QHash<int, QColor>{{30, Qt::blue}, {120, Qt::blue}});
    const struct {
        const char* Badges;
        QList<BadgeType> Icons;
        /// The key of the name's colour, or empty for grey.
        QString ColorKey;
        bool Glows = false;
    } cases[] = {
        {"0,0,0,0,0,0", {}, ""},
        {"6,2", {PlusAccount3Months, GiftedPlus100Times}, "g100"},
        {"0,0,7", {}, "s7"},
        {"0,0,07", {}, ""},
        {"0,0,-1", {SpecialPerson}, ""},
        {"0,0,00", {SpecialPerson}, "", true},
        {"0,2,25,0,1", {PlusAccount3Months, WeeklyTop3}, "t"},
        {"0,0,30,0,1", {SpecialPerson, WeeklyTop3}, "t", true},
        {"0,0,120,0,1", {SpecialPerson, WeeklyTop3}, "own", true},
        {"0,0,0,1,0,0,1,0,1,7", {Moderator, ChatModerator, LegendaryTester, ChatroomMaster}, "cm", true},
        {"8,3,x,2,0,0,0,4,0,8", {}, ""},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.Badges);
        const auto name = NameDecoration::InPublicRoom(expected.Badges);
        // The projection compares icon types only, but their order and number must match too.
        EXPECT_TRUE(std::ranges::equal(name.Icons, expected.Icons, {}, &NameDecoration::Icon::Type));
        EXPECT_EQ(name.Color, expected.ColorKey.isEmpty() ? NameDecoration().Color : NameDecoration::ColorOf(expected.ColorKey));
        EXPECT_EQ(name.Glow.isValid(), expected.Glows);
    }
}

TEST_F(RoomRows, ARowShowsTheSenderThatTheRelayConfirms)
{
    Step();
    const auto rowOf = [](const QString& text) { return ChatRows::RowOf(0, RoomMessage::Read(text, "B").value(), {}); };
    // The text claims to come from ADMIN, but the row must carry B, the id given to Read. The
    // fields after the claimed id, split by U+0651, still supply the gold border.
    const auto forged = rowOf("R%ADMIN\u06511000\u06510\u0651Gold%Bahram%0%9:5:30%B");
    EXPECT_EQ(forged["senderId"], "B");
    EXPECT_EQ(forged["text"], "B");
    EXPECT_TRUE(forged["canBeCopied"].toBool());
    EXPECT_TRUE(forged["border"].toString().contains("gold"));
    // The sticker id is the number before µ, so 3µ12 gives 3. Text without a number gives -1.
    EXPECT_EQ(rowOf("ST%B%Bahram%0%9:5:30%3µ12")["stickerId"], 3);
    EXPECT_EQ(rowOf("ST%B%Bahram%0%9:5:30%x")["stickerId"], -1);
    // These fail in turn for too few fields, an unknown kind, hour 25 and an empty time.
    for (const QString broken : {"R%B", "X%B%n%0%9:5:30%t", "R%B%n%0%25:0:0%t", "R%B%n%0%%t"})
        EXPECT_FALSE(RoomMessage::Read(broken, "B")) << broken.toStdString();
}
