/*
 * Makes the bot of an online match react to chat: it may mute the chat some time after the match
 * is found or when the player sends a sticker, and it often answers with a sticker of its own.
 * Muting and answering are drawn independently. Delayed actions test the state of the match when
 * they run, not when they are planned.
 */
#include "Features/Chat/StickerFeature/TalkingBotMiniFeature.h"

#include "Engine/Random.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Online/OnlineFeatures/Components.h"

static bool HappensInPercent(int chance)
{
    // With a chance of 30, the draws from 0 to 29 succeed.
    return Random::Int(0, 99) < chance;
}

static void MuteChatIfMatchGoesOn()
{
    // Up to 25.5 seconds have passed since the countdown, so the match may be over or at its
    // scoring by now.
    if (core.Is<OnlineMatchVsBot>() && !core.Is<OnScoringSectionState>() && !core.Is<OnMainMenu>())
        core.Set<OpponentIngameChatMute>();
}

static void MuteChatForBotOnGameStartSystem()
{
    if (HappensInPercent(30))
        GameController::DoActionWithDelay(Random::Float(4.1f, 25.5f), MuteChatIfMatchGoesOn);
}

static void MuteChatForBotWithChatReceiveSystem()
{
    if (core.Is<OnlineMatchVsBot>() && HappensInPercent(10))
        core.Set<OpponentIngameChatMute>();
}

/// Sends a sticker from the bot during an online match against it, unless either side has muted the chat.
static void SendBotSticker()
{
    // The answer comes at least 2.1 seconds after the player's sticker, so a mute that the same
    // sticker provoked can still hold it back.
    if (!core.Is<OnlineMatchVsBot>() || core.Is<OpponentIngameChatMute>() || core.Is<SelfIngameChatMute>())
        return;
    const auto picksDefaultSticker = HappensInPercent(70);
    std::vector<int> choices;
    // Whether someone owns the sticker plays no part. Tails can be picked too, because
    // `MayBeShown` doesn't exclude it as `IsOffered` does.
    for (const auto& sticker : Catalogue::Items(ItemKind::Sticker))
        if (sticker.Default == picksDefaultSticker && Stickers::MayBeShown(sticker.Id))
            choices.push_back(sticker.Id);
    if (!choices.empty())
        core.Create<RecievedEmoji>(Random::Pick(choices));
}

static void AnswerEmojiForBotSystem()
{
    if (HappensInPercent(70))
        GameController::DoActionWithDelay(Random::Float(2.1f, 5.1f), SendBotSticker);
}

TalkingBotMiniFeature::TalkingBotMiniFeature() : Feature("TalkingBotMiniFeature")
{
    React<Added<MatchMakingFinalCountdownTimer>, MuteChatForBotOnGameStartSystem>();
    React<Added<SendEmoji>, MuteChatForBotWithChatReceiveSystem>();
    React<Added<SendEmoji>, AnswerEmojiForBotSystem>();
}
