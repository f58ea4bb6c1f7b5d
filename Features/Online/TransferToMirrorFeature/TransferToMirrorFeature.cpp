/*
 * Chooses the room server for the realtime client. At start, valid settings saved in the
 * preferences win over the built-in configuration. When the title data arrives from the back end,
 * it saves and applies new settings, or deletes the saved ones. Both paths replace the unique
 * `TransferToMirror`, and the reaction to that component copies the address and protocol to the
 * client, so other code can redirect the client by replacing the same component.
 */
#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

// Names both the entry in the title data and the preference that keeps its last valid value.
static const QString mirrorConfigKey = "MirrorConfig";

/// Returns the port of the protocol that `protocolLetter` identifies, or `defaultPort` if `ports` has no entry for this protocol. Returns
/// nothing if the port isn't a valid number.
static std::optional<int> ReadPort(const QStringList& ports, const QString& protocolLetter, int defaultPort)
{
    const auto letterOf = [](const QString& item) { return item.section('-', 0, 0); };
    const auto entry = std::ranges::find(ports, protocolLetter, letterOf);
    if (entry == ports.end())
        return defaultPort;
    bool isNumber = false;
    // `toUShort` accepts 0 to 65535. So "T-70000" gives nothing, while a list without a "T" entry
    // gives the default.
    const auto port = entry->section('-', 1).toUShort(&isNumber);
    return isNumber ? std::optional<int>(port) : std::nullopt;
}

/// Parses a string such as "address_Udp_T-7777,U-7778,I-7797". Returns nothing if the string is invalid.
static std::optional<TransferToMirror> ReadMirrorConfig(const QString& text)
{
    const auto fields = text.split('_');
    // The index is cast to `TransportType` below, so the order of these names must follow the
    // values of that enum. A missing field reads as an empty string, which gives -1.
    const auto transport = QStringList{"Tcp", "Udp", "Ignorance", "Multiplex"}.indexOf(fields.value(1));
    if (fields.size() < 3 || transport < 0)
        return std::nullopt;
    const TransferToMirror defaults;
    const auto ports = fields[2].split(',');
    const auto tcpPort = ReadPort(ports, "T", defaults.tcpPort);
    const auto udpPort = ReadPort(ports, "U", defaults.udpPort);
    const auto ignorancePort = ReadPort(ports, "I", defaults.ignorancePort);
    // One invalid port rejects the whole string, so settings are never applied in part.
    if (!tcpPort || !udpPort || !ignorancePort)
        return std::nullopt;
    return TransferToMirror{fields[0], static_cast<TransportType>(transport), *tcpPort, *udpPort, *ignorancePort};
}

static void LoadTransferToMirrorSystem()
{
    // Used if the preference is missing or invalid. Any transport other than "Udp" means TCP here.
    const TransferToMirror builtIn{
        .address = Configuration::Text("Realtime/Address"),
        .activeTransport = Configuration::Text("Realtime/Transport") == "Udp" ? TransportType::Udp : TransportType::Tcp,
        .tcpPort = Configuration::Int("Realtime/TcpPort"),
        .udpPort = Configuration::Int("Realtime/UdpPort"),
        .ignorancePort = 7779,
    };
    core.Replace<TransferToMirror>(ReadMirrorConfig(Preferences::Text(mirrorConfigKey)).value_or(builtIn));
}

static void CreateTransferToMirrorSystem(CoreEntity backend)
{
    const auto& titleData = backend.Get<TitleData>().value;
    // Without an entry, only the saved copy goes, and the current `TransferToMirror` stays in use
    // until something replaces it. An invalid entry changes nothing, so the last valid copy
    // survives.
    if (!titleData.contains(mirrorConfigKey)) {
        Preferences::Delete(mirrorConfigKey);
    } else if (const auto settings = ReadMirrorConfig(titleData[mirrorConfigKey])) {
        Preferences::Set(mirrorConfigKey, titleData[mirrorConfigKey]);
        core.Replace<TransferToMirror>(*settings);
    }
}

static void EditServerSettingsWithTransferToMirrorSystem(CoreEntity settings)
{
    auto& target = VelloranMirror::instance().AppSettings;
    target.Server = settings.Get<TransferToMirror>().address;
    target.activeTransport = settings.Get<TransferToMirror>().activeTransport;
}

struct TransferToMirrorFeature : Feature {
    TransferToMirrorFeature() : Feature("TransferToMirrorFeature")
    {
        AtStart<LoadTransferToMirrorSystem>();
        React<Added<TitleData>, CreateTransferToMirrorSystem>(Holding<TitleData, Backend>);
        React<Added<TransferToMirror>, EditServerSettingsWithTransferToMirrorSystem>();
    }
};

static const AllFeature::Registration<TransferToMirrorFeature> registration;
