/*
 * Shows the current festival on the menu and plays its scene, poem and small marks. Names,
 * greetings and pictures come from one table, looked up by `CurrentFestival` on each read, so the
 * views only have to emit `changed` when the festival changes. The hint, the hidden icon and the
 * scene run as separate routines held in members. Leaving the main menu stops the scene and closes
 * its window.
 */
#include "Features/Progress/FestivalsFeature/CurrentFestivalView.h"

#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Engine/WebPicture.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Common/SharedServices/Settings.h"

namespace {

constexpr auto sceneWindow = "festival";
constexpr auto poemWindow = "festival-poem";
// The pictures are numbered from 1 up to this number, which must match the files at the configured
// source.
constexpr int poemCount = 489;
/// The preference key for the last festival in which `HintAtEffects` showed its hint.
constexpr auto hintedFestivalKey = "HintedFestival";

struct FestivalLook {
    QString Drawing;
    // The default is the first place, `Avatars`, but it marks nothing while `Drawing` is empty.
    FestivalMarkView::Places Marks{};
    Words Name;
    Words Greeting;
};

const FestivalLook& CurrentLook()
{
    using enum FestivalMode;
    using enum FestivalMarkView::Places;
    // Used for every festival that is not in the table, including `None`, `ChildrensWeek` and
    // `BP2`. It has a name but no drawing and no greeting.
    static const FestivalLook plain{.Name = {"فستیوال", "Festival", "مهرجان"}};
    static const std::map<FestivalMode, FestivalLook> looks = {
        {Nowruz, {"nowruz", CardBacks, {"نوروز", "Nowruz", "نوروز"}, {"نوروزتان پیروز!", "Happy Nowruz!", "نوروز سعيد!"}}},
        {Christmas, {"christmas", CardBacks, {"کریسمس", "Christmas", "الميلاد"}, {"کریسمس مبارک!", "Merry Christmas!", "ميلاد مجيد!"}}},
        {Holloween, {"halloween", Avatars, {"هالووین", "Halloween", "هالوين"}}},
        {Yalda, {"yalda", CardBacks, {"یلدا", "Yalda", "يلدا"}, {"شب یلدا مبارک!", "Happy Yalda Night!", "ليلة يلدا سعيدة!"}}},
        {Valentine, {"valentine", Avatars, {"ولنتاین", "Valentine", "عيد الحب"}, {"روز عشق مبارک!", "With love!", "عيد حب سعيد!"}}},
        {Summer, {"summer", Avatars, {"تابستان", "Summer", "الصيف"}, {"تابستان خوش!", "Have a great summer!", "صيف سعيد!"}}},
    };
    const auto found = looks.find(ValueOf<CurrentFestival>());
    return found == looks.end() ? plain : found->second;
}

QString PoemSource()
{
    // This is a prefix to which the number and extension are appended directly, so it must include
    // any closing slash. Any other value counts as no source, and `OffersPoem` then returns false.
    const auto source = Configuration::Text("Festivals/PoemPictures");
    const auto isUrl = source.startsWith("http://") || source.startsWith("https://");
    return isUrl ? source : QString();
}

} // namespace

void CurrentFestivalView::Start()
{
    Listen<Added<CurrentFestival>>(core, [this] { OnCurrentFestival(); });
    Listen<Added<SettingSpecialParticles>, Removed<SettingSpecialParticles>>(core, [this] { emit changed(); });
    Listen<Removed<OnMainMenu>>(core, [this] {
        // The scene has to stop before the window closes. Otherwise a waiting scene, such as
        // Valentine in its first second, could still open the window outside the menu.
        _scene.Stop();
        Windows::Close(sceneWindow);
    });
    emit changed();
}

bool CurrentFestivalView::IsRunning()
{
    return ValueOf<CurrentFestival>() != FestivalMode::None;
}

QString CurrentFestivalView::Drawing()
{
    // A prefix without an extension, to which the user adds the rest: `FestivalMarkView` turns
    // "nowruz" into "nowruz-motif.svg".
    return CurrentLook().Drawing.isEmpty() ? QString() : "qrc:/Assets/Festivals/" + CurrentLook().Drawing;
}

Words CurrentFestivalView::Name()
{
    return CurrentLook().Name;
}

Words CurrentFestivalView::Greeting()
{
    return CurrentLook().Greeting;
}

bool CurrentFestivalView::AreEffectsOn()
{
    return core.Is<SettingSpecialParticles>();
}

bool CurrentFestivalView::OffersPoem()
{
    return ValueOf<CurrentFestival>() == FestivalMode::Yalda && !PoemSource().isEmpty();
}

void CurrentFestivalView::OnCurrentFestival()
{
    IsIconHidden = false;
    emit changed();
    _hint = HintAtEffects();
}

/// Advises the player to turn on the special effects if they are off, but at most once during a festival. Waits until nothing has covered
/// the menu for a second, because other windows may be about to open by themselves.
Routine CurrentFestivalView::HintAtEffects()
{
    // The menu is checked again after the second has passed, and if a window has opened by then,
    // the wait starts over.
    do {
        co_await Until(Windows::IsMenuFree);
        co_await Seconds(1);
    } while (!Windows::IsMenuFree());
    // Read after the wait, because the festival may have changed in the meantime.
    const auto festival = static_cast<int>(ValueOf<CurrentFestival>());
    const auto hasEffects = !Drawing().isEmpty();
    const auto wasHinted = Preferences::Int(hintedFestivalKey) == festival;
    if (!hasEffects || AreEffectsOn() || wasHinted)
        co_return;
    // Saved as the number of the enum value, so reordering `FestivalMode` would make stored hints
    // refer to other festivals.
    Preferences::Set(hintedFestivalKey, festival);
    Say({"برای دیدن افکت های فستیوال، از بخش تنظیمات افکت های ویژه را روشن کنید",
        "To see the festival effects, turn on special effects from the settings section.",
        "لمشاهدة تأثيرات المهرجان ، قم بتشغيل التأثيرات الخاصة من قسم الإعدادات"});
}

void CurrentFestivalView::OnFestivalEventClicked()
{
    _icon = HideIconForAWhile();
    AudioService::instance().PlaySound(AudioService::Clip::Explosion);
    AudioService::instance().PlayFestivalMusic();
    ParticleService::instance().Play("Hit");
    _scene = PlayScene();
    emit celebrated();
}

Routine CurrentFestivalView::HideIconForAWhile()
{
    // `changed` has to follow each assignment, because the property is a plain member and does not
    // announce changes by itself.
    IsIconHidden = true;
    emit changed();
    co_await Seconds(7);
    IsIconHidden = false;
    emit changed();
}

Routine CurrentFestivalView::PlayScene()
{
    // Cases that end with `break` reach the call at the bottom that closes the window. Those that
    // return do not.
    switch (ValueOf<CurrentFestival>()) {
    case FestivalMode::Nowruz:
    case FestivalMode::Yalda:
        // These two scenes have no time limit, so the window stays open until something else
        // closes it, such as leaving the menu or asking for a poem.
        co_return Windows::Open(sceneWindow);
    case FestivalMode::Holloween:
        emit ghostRose();
        co_return;
    case FestivalMode::Christmas:
        Windows::Open(sceneWindow);
        co_await Seconds(0.3f);
        emit santaFlew();
        // With the short wait before the signal, the Christmas window stays open for about 7.3
        // seconds.
        co_await Seconds(7);
        break;
    case FestivalMode::Valentine:
        // Only this scene waits before its window opens. The window then stays for about 2.4
        // seconds.
        co_await Seconds(1);
        Windows::Open(sceneWindow);
        co_await Seconds(0.3f);
        AudioService::instance().PlaySound(AudioService::Clip::Kiss);
        emit kissed();
        co_await Seconds(2.1f);
        break;
    case FestivalMode::Summer:
        Windows::Open(sceneWindow);
        co_await Seconds(6);
        break;
    default:
        co_return;
    }
    Windows::Close(sceneWindow);
}

/// Downloads and shows a random poem. Cancels the previous download.
void CurrentFestivalView::OnLirvanFalClicked()
{
    // Also covers a festival that has ended while the button was still visible.
    if (!OffersPoem())
        return;
    // Cleared before the window opens, so that the previous poem does not appear while the new one
    // loads.
    Poem.clear();
    emit changed();
    Windows::Close(sceneWindow);
    Windows::Open(poemWindow);
    // The callback below uses `this`. Because the view owns the request, the request is destroyed
    // together with it.
    _download = std::make_unique<Http>();
    const QUrl address(PoemSource() + QString::number(Random::Int(1, poemCount)) + ".jpg");
    const auto showPoem = [this](const HttpResponse& response) {
        // After a failed download the poem stays empty, but `changed` is emitted all the same.
        if (response.IsOk())
            Poem = WebPicture::ToDataUrl(response.Body);
        emit changed();
    };
    _download->Send({.Url = address, .TimeOut = 60}, showPoem);
}

void FestivalMarkView::Start()
{
    Listen<Added<CurrentFestival>>(core, [this] { emit changed(); });
    emit changed();
}

QUrl FestivalMarkView::Picture() const
{
    const auto drawing = CurrentFestivalView::Drawing();
    // Loot boxes are marked in every festival that has a drawing, the other places only if the
    // table names them. Nowruz therefore marks card backs and loot boxes, but not avatars.
    const auto isPlaceMarked = Place == Places::LootBoxes || Place == CurrentLook().Marks;
    return isPlaceMarked && !drawing.isEmpty() ? QUrl(drawing + "-motif.svg") : QUrl();
}
