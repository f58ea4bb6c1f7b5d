/*
 * Runs at most one quiz game per public room. A request through the relay creates a game or joins
 * the running one, and chat messages that look like ".12" are checked as guesses. A right answer
 * ends the game at once, otherwise Step ends it when its time is up. Announcements go to the whole
 * room, while notices about entering or winning are whispered to one player.
 */
#include "Server/Chat/ChatBot.h"

#include "Platform/Chance.h"

namespace Local {

static constexpr int guessingGame = 1;
static constexpr int numberSeries = 2;
static constexpr int missingCard = 3;
// The fourth kind has no constant of its own: NewGame handles id 4 in its default case.
static constexpr int kindsOfGame = 4;

/// Returns the number in a guess such as ".12", or nothing if the text isn't a guess. The digits can also be Persian or Arabic.
static std::optional<int> ParseGuess(const QString& text)
{
    // Six digits give at most 999999, so the sum below can't overflow an int.
    constexpr qsizetype mostDigits = 6;
    const auto digits = text.mid(1).trimmed();
    const auto isNumber = !digits.isEmpty() && std::ranges::all_of(digits, [](QChar c) { return c.isDigit(); });
    if (!text.startsWith('.') || !isNumber || digits.size() > mostDigits)
        return std::nullopt;
    // `digitValue` gives 0 to 9 in any script, so "۱۲" becomes 1 * 10 + 2 = 12.
    return std::accumulate(digits.begin(), digits.end(), 0, [](int number, QChar digit) { return number * 10 + digit.digitValue(); });
}

ChatBot::ChatBot(VelloranMirrorServer& relay) : _relay(relay)
{
    relay.OnMiniGameRequest = [this](const VlmNetworkMessage& request) { OnGameRequest(request); };
}

ChatBot::Game ChatBot::NewGame(int id)
{
    // The upper bound of `bounded` is exclusive, hence the added 1.
    const auto number = [](int lowest, int highest) { return Chance::Generator().bounded(lowest, highest + 1); };
    const auto a = number(2, 5), b = number(2, 5), big = number(11, 40);
    const auto step = a * b;
    switch (id) {
    case guessingGame:
        return {id, "Guess my number, from 1 to 20!\nعدد من را حدس بزنید، از ۱ تا ۲۰!", number(1, 20)};
    case numberSeries:
        // With big = 11, a = 2 and b = 3, the step is 6: the question shows 11, 17, 23 and the
        // answer is 29. The mark U+200E keeps the series running from left to right below the
        // Persian line.
        return {id, QString("What comes next?\nعدد بعدی چیست؟\n\u200e%1, %2, %3, …").arg(big).arg(big + step).arg(big + 2 * step),
            big + 3 * step};
    case missingCard:
        // Both cards are between 2 and 5, so the answer is between 1 and 7.
        return {id,
            QString(
                "Which card takes these two?\nکدام کارت این دو را جمع می‌کند؟\n\u200e%1 ♦ + %2 ♥ + ? = 11")
                .arg(a)
                .arg(b),
            11 - a - b};
    default:
        return {id,
            QString("Quick, how much is it?\nزود بگویید چند می‌شود؟\n\u200e%1 × %2 + %3").arg(big).arg(a).arg(b),
            big * a + b};
    }
}

void ChatBot::OnGameRequest(const VlmNetworkMessage& request)
{
    const auto& room = request.channel;
    // This is a mere query: it reports 1 if a game is running in the room, otherwise 0, and starts
    // nothing.
    if (request.content == ".requestChatBot")
        return Whisper(request.sender, "ChatBotAlreadyRuning", _games.contains(room));
    if (request.content != ".startChatBot" || !IsPublicRoom(room))
        return;
    // Players pay for a new game. If two of them request one at the same time, the second player joins the first one's game.
    if (!_games.contains(room)) {
        // The ids cycle through 4, 3, 2, 1 and then 4 again, counted across all rooms together.
        _games[room] = NewGame(kindsOfGame - _gamesStarted % kindsOfGame);
        ++_gamesStarted;
        Say(room, "ChatBotAnnouncement", _games[room].Question);
    }
    AddPlayer(_games[room], request.sender);
}

void ChatBot::OnRoomMessage(const VlmNetworkMessage& said)
{
    const auto fields = said.content.split('%');
    // The text is read from the sixth field, so shorter messages must be rejected before the
    // fields are accessed.
    if (fields.size() < 6 || !IsPublicRoom(said.channel))
        return;
    const auto &kind = fields[0], &name = fields[2], &text = fields[5];
    const auto guess = ParseGuess(text);
    if (guess && kind == "R" && _games.contains(said.channel))
        CheckGuess(said.channel, said.sender, name, *guess);
}

void ChatBot::CheckGuess(const QString& room, const QString& player, const QString& name, int guess)
{
    auto& game = _games[room];
    // Someone can join just by guessing. Doing this first means that the notice of entering is
    // sent before that of winning.
    AddPlayer(game, player);
    if (guess == game.Answer) {
        Say(room, "ChatBotReply", "Right!\nدرست است!\n🏆 " + name.left(40));
        Command(room, "PlaySfxOnlyIfOnChatRoom:Cheer");
        Command(room, "PlayParticleIfOnChatRoom:Happy");
        Whisper(player, "WonChatBotGame", game.Id);
        // This destroys the object behind `game`, so it has to come after the last use of
        // `game.Id`.
        _games.erase(room);
    } else if (game.Id == guessingGame) {
        Say(room, "ChatBotReply", QString(guess < game.Answer ? "%1: higher!\n%1: بیشتر!" : "%1: lower!\n%1: کمتر!").arg(guess));
    }
}

void ChatBot::AddPlayer(Game& game, const QString& player) const
{
    // Each player is notified once per game, however many guesses they make.
    if (game.Players.contains(player))
        return;
    game.Players << player;
    Whisper(player, "EnteredChatBotGame", game.Id);
}

void ChatBot::Step(double seconds)
{
    for (auto& [room, game] : _games) {
        game.SecondsLeft -= seconds;
        if (game.SecondsLeft < 0)
            Say(room, "ChatBotAnnouncement", "Time is up!\nوقت تمام شد!\n\u200e= " + QString::number(game.Answer));
    }
    // Games are erased after the loop, because erasing the current entry inside it would
    // invalidate the iterator.
    std::erase_if(_games, [](const auto& entry) { return entry.second.SecondsLeft < 0; });
}

std::optional<int> ChatBot::AnswerIn(const QString& room) const
{
    return _games.contains(room) ? std::optional(_games.at(room).Answer) : std::nullopt;
}

void ChatBot::Command(const QString& room, const QString& command) const
{
    Say(room, "ChatBotCommand", command);
}

void ChatBot::Say(const QString& room, const QString& kind, const QString& text) const
{
    // The four "%" leave three empty fields, which puts the text in the sixth field, where
    // OnRoomMessage also expects it. The kind "F" differs from the "R" that guesses need.
    _relay.Broadcast({"F%" + kind + "%%%%" + text, "Global", Id, room, VlmKeyCodes::Global});
}

void ChatBot::Whisper(const QString& player, const QString& word, int value) const
{
    _relay.Whisper({word + '|' + QString::number(value), "", Id, player, VlmKeyCodes::Whisper});
}

} // namespace Local
