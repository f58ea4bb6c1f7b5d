/*
 * Fetches title data, a catalog and owned items from an alternative server over TCP. Shortly after
 * the start, a routine chooses the server, sends a hello with the saved id and polls the client
 * each frame. ApplyReply fills the tables and sets AlternativeLoaded, which ends the polling. The
 * title data also supplies the number from which a new id is made.
 */
#include "Features/Backend/PlayfabAlternativeFeature/PlayfabAlternativeService.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Platform/OwnLoopback.h"
#include "Platform/PlayFabDecoding.h"
#include "Platform/Realtime/RealtimeClient.h"

namespace {

constexpr auto idKey = "UniqueId";

struct AlternativeServer {
    QString Address;
    quint16 Port = 0;
};

AlternativeServer ChooseServer()
{
    if (GameController::instance().IsDebugMode && Configuration::IsOn("Debug/AlternativeLocalMode"))
        return {.Address = OwnLoopback().toString(), .Port = 9999};
    // If set, this preference is the server's address in the format "host-port". The host may also contain hyphens.
    const auto chosenByStudio = Preferences::Text(PrefsKeys::AlternativeBackendKey);
    constexpr int last = -1, lastButOne = -2;
    // "my-host-8080" gives the host "my-host" and the port 8080. Without a hyphen the host is
    // empty, and a port that is no number or exceeds 65535 becomes 0. Both cases fall back to the
    // configuration.
    const auto host = chosenByStudio.section('-', 0, lastButOne);
    const auto port = chosenByStudio.section('-', last).toUShort();
    if (port != 0 && !host.isEmpty())
        return {host, port};
    return {Configuration::Text("AlternativeBackend/Address"), static_cast<quint16>(Configuration::Int("AlternativeBackend/Port"))};
}

bool IsFlatObject(const Json& json)
{
    return json.IsObject() && std::ranges::none_of(json.Items(), [](const Json& item) { return item.IsObject() || item.IsArray(); });
}

} // namespace

void PlayfabAlternativeService::Start()
{
    _connection = Connect();
}

Routine PlayfabAlternativeService::Connect()
{
    co_await Seconds(0.5f);
    const auto server = ChooseServer();
    if (server.Address.isEmpty() || server.Port == 0)
        co_return;
    RealtimeClient client;
    client.OnConnected = [&client] {
        client.Send({GameModes::staticGame, Preferences::Text(idKey, "Null"), "", "", VlmKeyCodes::AlternativeBackendHello});
    };
    client.OnMessage = [this](const VlmNetworkMessage& message) { ApplyReply(message); };
    client.Start(TransportType::Tcp, server.Address, server.Port);
    // The client lives inside this routine, so the loop keeps it alive until the reply is applied
    // or the connection ends.
    while (client.IsActive() && !AlternativeLoaded) {
        co_await NextFrame();
        client.Poll(Clock::Now());
    }
}

void PlayfabAlternativeService::ApplyReply(const VlmNetworkMessage& reply)
{
    if (reply.keyCode != VlmKeyCodes::AlternativeBackendReply || AlternativeLoaded)
        return;
    const auto titleData = Json::Read(reply.content.toUtf8());
    const auto catalog = Json::Read(reply.content2.toUtf8());
    // Both parts are checked before anything is stored, so a malformed reply changes nothing and
    // the routine goes on waiting.
    if (!IsFlatObject(titleData) || !catalog.IsObject())
        return;
    AlternativeTitleDataDictionary = titleData.TextMap();
    PlayFab::Decode(catalog["Catalog"], AlternativeCatalogItems);
    const auto& ownedItems = reply.sender;
    // "sword-shield" adds two items with one use each, so item ids can't contain hyphens. "Null"
    // stands for no items.
    if (ownedItems != "Null")
        for (const auto& id : ownedItems.split('-', Qt::SkipEmptyParts))
            AlternativeInventory.append({.ItemId = id, .RemainingUses = 1});
    AlternativeLoaded = true;
}

QString PlayfabAlternativeService::KeptOrNewId() const
{
    const auto newId = GenerateUniqueId();
    // An id that was saved once is never replaced. If there is none and the title data holds no
    // number, the result is the unset preference.
    if (!Preferences::Has(idKey) && !newId.isEmpty())
        Preferences::Set(idKey, newId);
    return Preferences::Text(idKey);
}

QString PlayfabAlternativeService::GenerateUniqueId() const
{
    bool isNumber = false;
    const auto number = AlternativeTitleDataDictionary.value(idKey).toLongLong(&isNumber);
    // The number is padded to ten digits, and a negative one gets an extra place for its sign: 42
    // gives VLBUID0000000042 and -42 gives VLBUID-0000000042.
    return isNumber ? QString::asprintf("VLBUID%0*lld", number < 0 ? 11 : 10, number) : QString();
}
