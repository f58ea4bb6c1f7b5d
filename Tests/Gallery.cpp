#include "Features/BackendFeature/Components.h"
#include "Features/LanguageFeature/LanguageChangerMono.h"
#include "Tests/Stage.h"

#include <cstdio>
#include <QDir>
#include <QPainter>
#include <QRegularExpression>

/// Opens every window of the game in every language and leaves pictures, the languages side by side.

static QImage InEveryLanguage(Stage& stage)
{
    const auto size = stage.Window.size();
    QImage all(size.width() * 3, size.height(), QImage::Format_RGB32);
    QPainter painter(&all);
    for (const auto language : {GameLanguage::Farsi, GameLanguage::English, GameLanguage::Arabic}) {
        core.Replace<CurrentLanguage>(language);
        stage.Pass(1);
        painter.drawImage(size.width() * static_cast<int>(language), 0, stage.Window.grabWindow());
    }
    return all;
}

/// The English title of a window, or the number of a panel without one.
static QString NameOf(const MyCustomPanel* panel, int number)
{
    const auto* title = LanguageChangerMono::Of(panel->property("title").value<TextWidget*>());
    const auto name = title ? title->MyEnglishString.toLower().remove(QRegularExpression("[^a-z0-9 ]")).replace(' ', '-') : QString();
    return name.isEmpty() ? QString("panel-%1").arg(number) : name;
}

/// gallery FOLDER [WIDTH HEIGHT]
int main(int argc, char** argv)
{
    Application::UseNoDisplay();
    Application application(argc, argv, GameController::BuildType::Charbarg);
    const QString folder = argc > 1 ? argv[1] : "pictures";
    QDir().mkpath(folder);
    Stage stage(argc > 3 ? QSize(std::atoi(argv[2]), std::atoi(argv[3])) : QSize(1080, 1920));
    stage.GoToMenu();
    // As a back end would offer them.
    core.Replace<Backend>().Replace<TitleData>(QHash<QString, QString>{{"GiftCodes", ""}, {"Tips", "سرباز را برای میز پر نگه دارید."}});
    const auto save = [&](const QString& name) {
        InEveryLanguage(stage).save(folder + "/" + name + ".png");
        std::printf("%s\n", qPrintable(name));
    };
    save("menu");
    int number = 0;
    for (auto* panel : Stage::ClosedWindows()) {
        panel->OpenPanel();
        save(NameOf(panel, ++number));
        panel->ClosePanel();
        stage.Pass(1);
    }
}
