#include "Engine/Preferences.h"
#include "Features/Common/LanguageFeature/LanguageChangerMono.h"
#include "Features/Common/MyCustomScripts/PanelsManager.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

#include <cstdio>
#include <QDir>
#include <QQmlComponent>
#include <QRegularExpression>

/// Opens every window of the game in every language and leaves pictures, the languages side by side.

/// The name of a window, else its English title, else its number.
static QString NameOf(const MyCustomPanel* panel, int number)
{
    if (!panel->objectName().isEmpty())
        return panel->objectName();
    const auto* title = LanguageChangerMono::Of(panel->property("title").value<TextWidget*>());
    const auto name = title ? title->MyEnglishString.toLower().remove(QRegularExpression("[^a-z0-9 ]")).replace(' ', '-') : QString();
    return name.isEmpty() ? QString("panel-%1").arg(number) : name;
}

/// What belongs to the profile of another player, in a window of its own.
static void AddProfile()
{
    auto& places = PanelsManager::instance();
    QQmlComponent window(qmlEngine(&places));
    window.setData("import Game; Panel { title.english: 'Medals of another player'; TablesOnProfile {} }", QUrl("qrc:/Game/"));
    window.createWithInitialProperties({{"parent", QVariant::fromValue(places.parentItem())}})->setParent(&places);
}

/// gallery FOLDER [WIDTH HEIGHT [PATTERN]]: only the windows whose names match the pattern.
int main(int argc, char** argv)
{
    Application::UseNoDisplay();
    Application application(argc, argv, GameController::BuildType::Charbarg);
    const QString folder = argc > 1 ? argv[1] : "pictures";
    QDir().mkpath(folder);
    const QString medals = "1-0-0|2-3-2|3-7-4|4-11-0|5-20-9|6-25-0";
    Preferences::Set("Tables", medals);
    TestServer server;
    server.TitleSetup.Set("GiftCodes", "");
    server.TitleSetup.Set("Tips", "سرباز را برای میز پر نگه دارید.");
    Stage stage(argc > 3 ? QSize(std::atoi(argv[2]), std::atoi(argv[3])) : QSize(1080, 1920));
    stage.GoToMenu();
    AddProfile();
    stage.Pass(1);
    core.Replace<TablesOnProfile>(medals);
    for (auto* table : TablesSevice::instance().table)
        table->ChoseMe();
    const auto save = [&](const QString& name) {
        stage.InEveryLanguage().save(folder + "/" + name + ".png");
        std::printf("%s\n", qPrintable(name));
    };
    save("menu");
    int number = 0;
    for (auto* panel : Stage::ClosedWindows()) {
        const auto name = NameOf(panel, ++number);
        if (argc > 4 && !name.contains(QRegularExpression(argv[4])))
            continue;
        panel->OpenPanel();
        save(name);
        panel->ClosePanel();
        stage.Pass(1);
    }
}
