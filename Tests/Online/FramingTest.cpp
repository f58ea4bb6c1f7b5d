/*
 * Pins the byte format of network messages by comparing written batches with bytes spelled out by
 * hand, and by reading batches back. It also covers input that arrives in pieces or is malformed.
 * A failure in the written bytes means that the format has changed for the other side of the
 * connection too.
 */
#include "Platform/Realtime/Framing.h"

#include <gtest/gtest.h>

namespace {

/// The size in bytes of a message whose strings are empty.
constexpr int bytesBesideContent = 14;

VlmNetworkMessage First(const QByteArray& batch)
{
    return std::get<VlmNetworkMessage>(Framing::ReadBatch(batch).value().at(0));
}

} // namespace

TEST(Framing, WritesTheExpectedBytes)
{
    // The message takes 0x15 = 21 bytes. With its length byte and the eight bytes of the leading
    // number, that makes 30 = 0x1E, so the prefix doesn't count itself.
    const auto batch = Framing::WriteBatch(0, {VlmNetworkMessage{"7", "", "", "Global", 105}}).value();
    EXPECT_EQ(Framing::WithLengthPrefix(batch),
        QByteArray::fromHex("0000001E 0000000000000000 15 6E11 020037 0100 0100 0700476C6F62616C 69000000"));
}

TEST(Framing, DistinguishesNullFromEmptyTexts)
{
    // A text's length is stored plus one, which leaves 0 for null: "" gives 1, and "µ", two bytes
    // in UTF-8, gives 3.
    const auto batch = Framing::WriteBatch(1, {VlmNetworkMessage{{}, "", "µ", {}, -2}}).value();
    EXPECT_EQ(batch, QByteArray::fromHex("000000000000F03F 10 6E11 0000 0100 0300C2B5 0000 FEFFFFFF"));
    const auto read = First(batch);
    EXPECT_TRUE(read.content.isNull());
    EXPECT_FALSE(read.content2.isNull());
    EXPECT_EQ(read.sender, "µ");
    EXPECT_EQ(read.keyCode, -2);
}

TEST(Framing, LongerMessagesNeedMoreBytesForTheirLength)
{
    // Both sides of each limit are tested. For example, 241 is written as F1 and 241 - 240 = 1,
    // and 2288 as F9 and a remainder of 0.
    for (const auto& [length, written] :
        std::map<int, QByteArray>{{240, "F0"}, {241, "F101"}, {2287, "F8FF"}, {2288, "F90000"}, {67823, "F9FFFF"}, {67824, "FAF00801"}}) {
        const auto texts = length - bytesBesideContent;
        // Two texts share the content, because one alone can't exceed 65534 bytes.
        const VlmNetworkMessage message{QString(texts / 2, 'a'), QString(texts - texts / 2, 'b')};
        const auto batch = Framing::WriteBatch(0, {message}).value();
        EXPECT_EQ(batch.sliced(8).chopped(length), QByteArray::fromHex(written)) << length;
        EXPECT_TRUE(First(batch) == message) << length;
    }
    EXPECT_TRUE(Framing::WriteBatch(0, {VlmNetworkMessage{QString(65534, 'a')}}));
    EXPECT_FALSE(Framing::WriteBatch(0, {VlmNetworkMessage{QString(65535, 'a')}}));
}

TEST(Framing, AStreamMayBeCutAnywhereButABatchMayNot)
{
    const auto batch = Framing::WriteBatch(0, {VlmNetworkMessage{QString(300, 'a'), "b", "c", "d", 17}}).value();
    const auto stream = Framing::WithLengthPrefix(batch).repeated(2);
    for (qsizetype cut = 0; cut < stream.size(); ++cut) {
        Framing::StreamReader reader;
        auto batches = reader.ReadBatches(stream.first(cut));
        std::ranges::copy(reader.ReadBatches(stream.sliced(cut)), std::back_inserter(batches));
        ASSERT_EQ(batches, std::vector({batch, batch})) << cut;
        // The remainder is always less than the batch's size, so the batch is always incomplete.
        ASSERT_FALSE(Framing::ReadBatch(batch.first(cut % batch.size()))) << cut;
    }
}

TEST(Framing, RejectsInvalidMessages)
{
    for (const auto* message : {"02 0300", "0E 6E11 FFFF 0100 0100 0100 00000000", "FB FFFFFFFF 6E11", "FF 6E11", "00"})
        EXPECT_FALSE(Framing::ReadBatch(QByteArray(8, 0) + QByteArray::fromHex(message))) << message;
    Framing::StreamReader reader;
    EXPECT_TRUE(reader.ReadBatches(QByteArray::fromHex("7FFFFFFF 00")).empty());
    EXPECT_TRUE(reader.IsBroken());
}
