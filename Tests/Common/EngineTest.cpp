#include "Engine/Configuration.h"
#include "Engine/Device.h"
#include "Engine/Drawings.h"
#include "Engine/Preferences.h"
#include "Engine/TextShaping.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/LanguageFeature/LanguageChangerMono.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/TextReader.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenaltyFeature.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeftTheGameView.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Scenes/Profile.h"
#include "Tests/Harness/FullDisk.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/World.h"

#include <QDir>
#include <QDirIterator>
#include <QImageReader>
#include <QScreen>
#include <QTemporaryDir>
#include <QTextLayout>

namespace {

// Preferences

TEST(PreferencesTest, SurviveARestart)
{
    const QTemporaryDir folder;
    const auto path = folder.filePath("player/preferences.json");
    Preferences::Open(path);
    Preferences::Set("Level", 7);
    Preferences::Set("MyName", "مریم");
    Preferences::Set("Spent", 1);
    Preferences::Save();
    Preferences::Delete("Spent");
    Preferences::Save();
    Preferences::Open(path);
    EXPECT_FALSE(Preferences::Has("Spent"));
    EXPECT_EQ(Preferences::Int("Level"), 7);
    EXPECT_EQ(Preferences::Text("MyName"), "مریم");
    Preferences::Open({});
}

TEST(PreferencesTest, AnUnreadableFileIsKept)
{
    const QTemporaryDir folder;
    const auto path = folder.filePath("preferences.json");
    QFile broken(path);
    ASSERT_TRUE(broken.open(QFile::WriteOnly));
    broken.write("{\"Level\": 7, \"MyNa");
    broken.close();
    Preferences::Open(path);
    Preferences::Set("Level", 1);
    Preferences::Save();
    EXPECT_EQ(QDir(folder.path()).entryList({"*.unreadable-*"}).size(), 1);
    Preferences::Open(path);
    EXPECT_EQ(Preferences::Int("Level"), 1);
    Preferences::Open({});
}

TEST(PreferencesTest, AreSavedLaterIfTheDiskIsFull)
{
    const QTemporaryDir folder;
    const auto path = folder.filePath("preferences.json");
    const auto stored = [&] {
        QFile file(path);
        file.open(QFile::ReadOnly);
        return file.readAll();
    };
    Preferences::Open(path);
    Preferences::Set("Level", 7);
    Preferences::Save();

    {
        const FullDisk disk;
        Preferences::Set("Level", 8);
        Preferences::Save();
    }
    EXPECT_TRUE(stored().contains('7'));
    Preferences::Save();
    EXPECT_TRUE(stored().contains('8'));
    Preferences::Open({});
}

TEST(PreferencesTest, AreNotSavedUntilTheDiskHasThem)
{
    const QTemporaryDir folder;
    const auto path = folder.filePath("preferences.json");
    Preferences::AreWrittenInBackground = true;
    Preferences::Open(path);
    Preferences::Set("Coins", 1);
    Preferences::Save();
    EXPECT_FALSE(Preferences::AreSaved());
    Preferences::Set("Coins", 2);
    Preferences::SaveNow();
    EXPECT_TRUE(Preferences::AreSaved());
    {
        const FullDisk disk;
        Preferences::Set("Coins", 3);
        Preferences::SaveNow();
        EXPECT_FALSE(Preferences::AreSaved());
    }
    Preferences::AreWrittenInBackground = false;
    Preferences::Open(path);
    EXPECT_EQ(Preferences::Int("Coins"), 2);
    EXPECT_TRUE(Preferences::HaveLostChanges());
    Preferences::Open({});
}

TEST(PreferencesTest, EarlierChangesAreSavedEvenIfLaterOnesArePostponed)
{
    const QTemporaryDir folder;
    const auto path = folder.filePath("preferences.json");
    Preferences::AreWrittenInBackground = true;
    Preferences::Open(path);
    Preferences::Set("Long", QString(2'000'000, 'a'));
    Preferences::Save();
    Preferences::Set("Coins", 1);
    Preferences::Save();
    Preferences::Set("Coins", 2);
    const auto usual = std::exchange(Preferences::PrepareToSave, [] { return false; });
    Preferences::SaveNow();
    Preferences::PrepareToSave = usual;
    Preferences::AreWrittenInBackground = false;
    Preferences::Open(path);
    EXPECT_EQ(Preferences::Int("Coins"), 1);
    Preferences::Open({});
}

// Devices, profiles and configuration

TEST(DeviceTest, ADeviceWithoutAnIdGetsAPermanentOne)
{
    const auto idWith = [](const QTemporaryDir& folder, const QByteArray& ownId = {}) {
        Device::IdentifyMachine(folder.path(), ownId);
        return Device::Id();
    };
    const QTemporaryDir phone, other, played;
    const auto id = idWith(phone);
    EXPECT_NE(idWith(other), id);
    EXPECT_EQ(idWith(phone), id);

    // An installation of an older version keeps its id, which was derived from the host name.
    QFile(played.filePath("preferences-sara.json")).open(QFile::WriteOnly);
    const auto idByName = idWith(phone, QSysInfo::machineHostName().toUtf8());
    {
        const FullDisk disk;
        EXPECT_EQ(idWith(played), idByName);
    }
    EXPECT_EQ(idWith(played), idByName);
    EXPECT_EQ(idWith(phone, "own"), idWith(other, "own"));

    // Many phones have the same host name, so a new player's id must not be derived from it, even if the disk was full at the first start.
    const QTemporaryDir full;
    {
        const FullDisk disk;
        idWith(full);
    }
    QFile(full.filePath("preferences.json")).open(QFile::WriteOnly);
    EXPECT_NE(idWith(full), idByName);
    EXPECT_EQ(idWith(full), idWith(full));
}

TEST(Profiles, NamesMayUseAnyScriptButNoPathCharacters)
{
    for (const QString name : {"", "Ann_2-b", "علی‌رضا", "مُحمّد۲", "Jose\u0301"})
        EXPECT_TRUE(IsValidProfileName(name)) << name.toStdString();
    for (const QString name : {"..", "a/b", "a\\b", "a.b", "a b", "a\nb", "a\u202eb"})
        EXPECT_FALSE(IsValidProfileName(name)) << name.toStdString();
}

TEST(ConfigurationTest, TheLocalServersAddressAppliesWhereNoOtherIsSet)
{
    const QTemporaryDir folder;
    QFile file(folder.filePath("configuration.ini"));
    ASSERT_TRUE(file.open(QFile::WriteOnly));
    file.write("[LocalServer]\nAddress=192.0.2.5\n[Nakama]\nHost=127.0.0.1\n");
    file.close();
    Configuration::Open(file.fileName());
    EXPECT_EQ(Configuration::Text("PlayFab/Address"), "http://192.0.2.5:7360");
    EXPECT_EQ(Configuration::Text("Realtime/Address"), "192.0.2.5");
    EXPECT_EQ(Configuration::Text("Nakama/Host"), "127.0.0.1");
}

// Timers

class CommonFeatures : public World { };

TEST_F(CommonFeatures, TimersStepOnceAFrameAndEndBelowZero)
{
    Step();
    const auto timer = game.Create<DecreasingTimer>(1 / 32.f);
    timer.Replace<DecreasingTimer>(1 / 32.f);
    Step(2);
    EXPECT_EQ(timer.Get<DecreasingTimer>().Value, 0);
    Step();
    EXPECT_LT(timer.Get<DecreasingTimer>().Value, 0);
}

// Text

TEST(Shaping, JoinsLettersAndKeepsTheYehOfEachLanguage)
{
    const QString name = "\u0639\u0644\u06CC \u062F\u06CC";
    TextWidget widget;
    LanguageChangerMono languages;
    languages.MyText = &widget;
    languages.MyPersianString = languages.MyArabicString = name;
    languages.OnCurrentLanguage(GameLanguage::Farsi);
    EXPECT_EQ(widget.Text, "\uFECB\uFEE0\uFBFD \uFEA9\uFBFC\n") << "without dots";
    languages.OnCurrentLanguage(GameLanguage::Arabic);
    EXPECT_EQ(widget.Text[2], QChar(0xFEF2)) << "with dots";
    languages.MyArabicString = "\u0644\u0622";
    languages.OnCurrentLanguage(GameLanguage::Arabic);
    EXPECT_EQ(widget.Text[0], QChar(0xFEF5)) << "with its madda";
}

TEST(Shaping, TextFromOthersCannotBreakTheLayout)
{
    const std::pair<QString, QString> cases[] = {
        {"سلام  Ali 😀", "سلام  Ali 😀"},
        {"مُحَمَّد 1️⃣ 👨‍👩‍👧", "مُحَمَّد 1️⃣ 👨‍👩‍👧"},
        {" a\nb\u2028c\t" + QString(QChar(0)), "a b c"},
        {"\u202EAli\u202C \u2067x", "Ali x"},
        {'a' + QString(300, QChar(0x0301)) + 'b', "a\u0301\u0301b"},
        {'a' + QString("\u0301\u0301\u0301\u200D").repeated(50) + 'b', "a\u0301\u0301b"},
        {QString(60000, 'x'), QString(1000, 'x')},
    };
    for (const auto& [typed, shown] : cases)
        EXPECT_EQ(TextReader::Sanitized(typed).toStdString(), shown.toStdString());
}

/// Lays out a right-to-left line, and returns its visible characters from left to right, with Latin digits.
static QString Drawn(const QString& text)
{
    QTextOption fromTheRight;
    fromTheRight.setTextDirection(Qt::RightToLeft);
    QTextLayout layout(text);
    layout.setTextOption(fromTheRight);
    layout.beginLayout();
    const auto line = layout.createLine();
    layout.endLayout();
    std::multimap<qreal, QChar> shown;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const auto letter = text[i].isDigit() ? QChar('0' + text[i].digitValue()) : text[i];
        if (letter.category() != QChar::Other_Format)
            shown.emplace(line.glyphRuns(i, 1).value(0).positions().value(0).x(), letter);
    }
    QString drawn;
    for (const auto& [x, c] : shown)
        drawn += c;
    return drawn;
}

TEST(Shaping, EasternDigitsKeepTheOrderOfALine)
{
    for (const QString typed :
        {"بازيکن مهمان 40217", "I won 18-7, آفرین", "باشه Ali 18 - 7", "شماره Ali 0912 345 6789", "Result 64 - 46 بود",
            "سلام Sara (5) و Ali (7 بازی)", "18-7 بردم", "3/5 در 2026/12/26", "My score is 64 to 46 in 5 games, آفرین"}) {
        const auto read = TextReader::ForDisplay(typed);
        EXPECT_EQ(Drawn(read).toStdString(), Drawn(typed).toStdString());
        EXPECT_FALSE(read.contains(QRegularExpression("[0-9]"))) << typed.toStdString();
    }
    for (const auto* typed : {"با Omid 21:30 دقیقه", "با Omid ۲۱:۳۰ دقیقه"})
        EXPECT_EQ(Drawn(TextReader::ForDisplay(typed)).toStdString(), "هقیقد 21:30 Omid اب") << "The time is no part of the name";
    EXPECT_EQ(TextReader::ForDisplay("Omid 64"), "Omid 64");
}

TEST(Shaping, FractionsAndDatesReadFromLeftToRightInAnyScript)
{
    EXPECT_EQ(TextShaping::ToDisplayOrder("3 / 5"), "٣ / ٥");
    EXPECT_EQ(TextShaping::ToDisplayOrder("2026-12-26"), "٢٠٢٦-١٢-٢٦");
    EXPECT_EQ(TextShaping::ToDisplayOrder("7 + 6 = 13"), "٧ + ٦ = ١٣");
    EXPECT_EQ(TextShaping::ToDisplayOrder("397 → 389"), "٣٩٧ → ٣٨٩");
    EXPECT_EQ(TextShaping::ToDisplayOrder("1 - 2 ن 3"), "٣ \uFEE5 ١ - ٢");
}

TEST(Shaping, SignsAreOnTheLeftOfPersianNumbersAndOnTheRightOfArabicOnes)
{
    struct Case {
        QString Text, Persian, Arabic;
    };
    const Case cases[] = {
        {"+5", "+5", "5+"},
        {"−2", "−2", "2−"},
        {"~ -12", "-12 ~", "12- ~"},
        {"و = +1,250 و", "و +1,250 = و", "و 1,250+ = و"},
        {"-2.5\n+5 و", "-2.5\nو +5", "2.5-\nو 5+"},
        // `Drawn` doesn't mirror brackets.
        {"(-2)", ")-2(", ")2-("},
        {"+10%", "+%10", "%10+"},
        // These strings contain no signed numbers.
        {"3 / 5", "3 / 5", "3 / 5"},
        {"10–20", "10–20", "10–20"},
        {"2026-12-26", "2026-12-26", "2026-12-26"},
        {"21:30", "21:30", "21:30"},
        {"5%-10%", "%10-%5", "%10-%5"},
        {"20 %", "% 20", "% 20"},
        {"99+", "+99", "+99"},
        {"و-5", "5-و", "5-و"},
    };
    for (const auto& [text, persian, arabic] : cases) {
        TextWidget label;
        TextReader::ConvertToPersian(&label, text);
        const auto drawn = [&] {
            auto lines = label.DrawnText().split('\n');
            std::ranges::transform(lines, lines.begin(), Drawn);
            return lines.join('\n').replace(QChar(0xFEED), "و").toStdString();
        };
        EXPECT_EQ(drawn(), arabic.toStdString());
        label.HasPersianDigits = true;
        EXPECT_EQ(drawn(), persian.toStdString());
    }
}

TEST(Shaping, LatinNamesInPersianTextKeepTheirWordOrder)
{
    TextWidget label;
    TextReader::ConvertToPersian(&label, "برد Barbara Robertson (3 / 5)");
    const auto drawn = label.DrawnText();
    EXPECT_TRUE(drawn.contains("Barbara Robertson") && drawn.contains("٣ / ٥")) << drawn.toStdString();
    label.HasPersianDigits = true;
    EXPECT_TRUE(label.DrawnText().contains("۳ / ۵"));
}

// Leaving matches

TEST_F(CommonFeatures, LeavingRatedMatchesIsCountedPerDay)
{
    GameModeVeiw quick, amongFriends;
    quick.MyMode = GameMode::OnlineQuickMatch;
    amongFriends.MyMode = GameMode::FriendsQuickMatch;
    LeftTheGameView::instance();
    Step(64);
    const auto leaves = [] { return LeaveGamePenalty::LeavesToday(); };
    const auto pauseAndResume = [&] {
        SceneObject::PauseAll(true);
        SceneObject::PauseAll(false);
        Step();
    };
    core.Replace<CurrentTable>(&quick);
    pauseAndResume();
    EXPECT_EQ(leaves(), 0) << "in the menu";
    core.Set<OnMainMenu>(false);
    Step();
    pauseAndResume();
    EXPECT_EQ(leaves(), 1);
    core.Replace<CurrentTable>(&amongFriends);
    pauseAndResume();
    EXPECT_EQ(leaves(), 1) << "among friends";
    core.Replace<CurrentTable>(&quick);
    Step();

    SceneObject::PauseAll(true);
    LeaveGamePenaltyFeature().Initialize();
    Step();
    EXPECT_EQ(leaves(), 2) << "closed while paused";
    Preferences::Set("LeftMatchToday", QString("0-9"));
    LeaveGamePenaltyFeature().Initialize();
    EXPECT_EQ(leaves(), 0) << "on another day";

    core.Replace<CurrentTable>(&quick);
    BackButtonManager::instance().QuitGame();
    pauseAndResume();
    EXPECT_EQ(leaves(), 1) << "left once, if also the application is put away";
}

// Loading, drawings and the window

TEST(Loading, EndsAfterTheLogin)
{
    {
        Stage stage;
        stage.RunFor(1);
        core.Replace<Backend>().Add<BackendAuthenticate>();
        EXPECT_TRUE(stage.RunUntil([&] { return core.Is<MenuAnimationFinished>() || stage.Find("Play"); }, 60));
        EXPECT_FALSE(stage.Find("Continue without internet"));
    }
    core.Clear();
    game.Clear();
}

} // namespace

TEST(Drawings, AllLoadWithoutAWarning)
{
    const auto usualHandler = qInstallMessageHandler([](auto, const auto&, const QString& text) { ADD_FAILURE() << text.toStdString(); });
    for (QDirIterator drawings(":/Assets", {"*.svg"}, QDir::Files, QDirIterator::Subdirectories); drawings.hasNext();)
        EXPECT_FALSE(QImageReader(drawings.next()).size().isEmpty()) << drawings.filePath().toStdString();
    qInstallMessageHandler(usualHandler);
}

/// The file `card-face.svg` measures 300 × 420.
TEST(Drawings, HaveTheRequestedSizeWithFewerPixels)
{
    struct {
        QSize Wanted, Size, Pixels;
    } const cases[] = {
        {{100, 0}, {100, 140}, {50, 70}},
        {{600, 210}, {150, 210}, {75, 105}},
        {{-2, -2}, {600, 840}, {300, 420}},
    };
    Drawings drawings(2, 0.5);
    for (const auto& [wanted, size, pixels] : cases) {
        QSize told;
        const std::unique_ptr<QQuickTextureFactory> drawing(drawings.requestTexture("Assets/Cards/card-face.svg", &told, wanted));
        EXPECT_EQ(told, size);
        EXPECT_EQ(drawing->textureSize(), size);
        EXPECT_EQ(drawing->image().size(), pixels);
    }
}

TEST(Window, LeavesATenthOfASmallScreenFree)
{
    const GameWindow window;
    ASSERT_EQ(window.screen()->availableSize().height(), 800);
    EXPECT_EQ(window.size(), QSize(405, 720));
}

TEST(Window, RendersDrawingsWithTwiceTheirPixels)
{
    GameWindow window(QSize(270, 480));
    auto* drawings = static_cast<QQuickImageProvider*>(window.Engine().imageProvider(Drawings::Name));
    QSize told;
    const std::unique_ptr<QQuickTextureFactory> acrossTheScene(drawings->requestTexture("Assets/Cards/card-face.svg", &told, {1080, 0}));
    EXPECT_EQ(acrossTheScene->image().width(), 540);
}
