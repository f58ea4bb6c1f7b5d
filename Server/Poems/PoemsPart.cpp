#include "Server/LocalServer.h"

namespace Local {

namespace {

// Limits the numbers that are accepted, not the array: `couplets` is shorter, and its entries
// repeat.
constexpr int lastPoem = 489;

/// The first couplets of poems by Hafez.
constexpr std::pair<const char*, const char*> couplets[] = {
    {"یوسف گم‌گشته باز آید به کنعان غم مخور",
        "کلبه‌ی احزان شود روزی گلستان غم مخور"},
    {"رسید مژده که ایام غم نخواهد ماند", "چنان نماند چنین نیز هم نخواهد ماند"},
    {"درخت دوستی بنشان که کام دل به بار آرد", "نهال دشمنی برکن که رنج بی‌شمار آرد"},
    {"نفس باد صبا مشک‌فشان خواهد شد", "عالم پیر دگرباره جوان خواهد شد"},
    {"دوش وقت سحر از غصه نجاتم دادند", "واندر آن ظلمت شب آب حیاتم دادند"},
    {"مژده ای دل که مسیحا نفسی می‌آید", "که ز انفاس خوشش بوی کسی می‌آید"},
    {"سال‌ها دل طلب جام جم از ما می‌کرد", "وانچه خود داشت ز بیگانه تمنا می‌کرد"},
    {"روز هجران و شب فرقت یار آخر شد", "زدم این فال و گذشت اختر و کار آخر شد"},
};

// The rose is defined once around the origin and placed twice, 210 units from the top and from the
// bottom. The halves of the couplet replace `%1` and `%2` without escaping, so they must not
// contain "<" or "&".
constexpr auto page = R"svg(<svg xmlns="http://www.w3.org/2000/svg" width="800" height="1000" viewBox="0 0 800 1000">
<defs><g id="rose"><rect x="-50" y="-50" width="100" height="100" fill="#1f558a"/>
<rect x="-50" y="-50" width="100" height="100" fill="#1f558a" transform="rotate(45)"/>
<circle r="38" fill="#e9b44c"/><circle r="22" fill="#c7384a"/><path d="M-260,0H-96M96,0H260" stroke="#a86f1c" stroke-width="4"/></g></defs>
<rect width="800" height="1000" rx="28" fill="#85202f"/>
<rect x="22" y="22" width="756" height="956" rx="16" fill="none" stroke="#e9b44c" stroke-width="10" stroke-dasharray="4 14"/>
<rect x="44" y="44" width="712" height="912" rx="10" fill="#fff6e3" stroke="#e9b44c" stroke-width="6"/>
<use xlink:href="#rose" xmlns:xlink="http://www.w3.org/1999/xlink" x="400" y="210"/>
<use xlink:href="#rose" xmlns:xlink="http://www.w3.org/1999/xlink" x="400" y="790"/>
<g font-family="Noto Naskh Arabic" font-size="42" fill="#3a2405" text-anchor="middle">
<text x="400" y="460">%1</text><text x="400" y="570">%2</text></g></svg>)svg";

Response PoemPicture(const Request& request)
{
    // "12.svg" gives 12. Text that isn't a number gives 0, which the range check refuses.
    const auto number = request.Arguments.first().section('.', 0, 0).toInt();
    if (number < 1 || number > lastPoem)
        return {404, "Not found", "text/plain"};
    // With 8 couplets, number 8 wraps around to the first entry, and 489 gives index 1, the
    // second.
    const auto [first, second] = couplets[number % std::ssize(couplets)];
    return {.Body = QString(page).arg(first, second).toUtf8(), .ContentType = "image/svg+xml"};
}

} // namespace

/// A stand-in for the website with the numbered poems for Yalda night. It only has a few poems, so different numbers can return the same
/// one.
struct PoemsPart : Part {
    explicit PoemsPart(LocalServer& server) { server.Web.Route("GET", "/poems/*", PoemPicture); }
};

static const LocalServer::Registration<PoemsPart> registration;

} // namespace Local
