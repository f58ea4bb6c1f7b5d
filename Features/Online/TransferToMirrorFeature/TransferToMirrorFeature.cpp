#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Online/TransferToMirrorFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

static const QString mirrorConfig = "MirrorConfig";

/// Says whether the first item with this letter, if there is one, holds a port.
static bool ReadPort(const QStringList& items, const QString& letter, int& port)
{
    bool isPort = true;
    if (const auto item = std::ranges::find(items, letter, [](const QString& item) { return item.section('-', 0, 0); });
        item != items.end())
        port = item->section('-', 1).toUShort(&isPort);
    return isPort;
}

/// "address_Udp_T-7777,U-7778,I-7797"
static std::optional<TransferToMirror> ReadMirrorConfig(const QString& text)
{
    const auto fields = text.split('_');
    const auto transport = QStringList{"Tcp", "Udp", "Ignorance", "Multiplex"}.indexOf(fields.value(1));
    if (fields.size() < 3 || transport < 0)
        return std::nullopt;
    TransferToMirror read{fields[0], static_cast<TransportType>(transport)};
    const auto ports = fields[2].split(',');
    if (!ReadPort(ports, "T", read.tcpPort) || !ReadPort(ports, "U", read.udpPort) || !ReadPort(ports, "I", read.ignorancePort))
        return std::nullopt;
    return read;
}

static void LoadTransferToMirrorSystem()
{
    const TransferToMirror builtIn{Configuration::Text("Realtime/Address"),
        Configuration::Text("Realtime/Transport") == "Udp" ? TransportType::Udp : TransportType::Tcp,
        Configuration::Int("Realtime/TcpPort"), Configuration::Int("Realtime/UdpPort"), 7779};
    core.Replace<TransferToMirror>(ReadMirrorConfig(Preferences::Text(mirrorConfig)).value_or(builtIn));
}

static void CreateTransferToMirrorSystem(CoreEntity backend)
{
    const auto& titleData = backend.Get<TitleData>().value;
    if (!titleData.contains(mirrorConfig)) {
        Preferences::Delete(mirrorConfig);
    } else if (const auto settings = ReadMirrorConfig(titleData[mirrorConfig])) {
        Preferences::Set(mirrorConfig, titleData[mirrorConfig]);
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
