/*
 * Keeps the shop's products as entities in `core`, and formats their prices. `CreateProducts` must
 * run first, because `ApplyRecords` only updates products that exist. Each record from the back
 * end is parsed into a copy of its product, which replaces the stored one only if all its fields
 * are valid. When a normal membership changes, the prices of its renewal offer are recalculated
 * from it. Readers find products by id or by shelf.
 */
#include "Features/Economy/ShopFeature/ShopCatalogue.h"

#include "Features/Common/GameController/GameController.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Common/SharedServices/WholeNumbers.h"

#include <cmath>
#include <map>
#include <variant>

namespace {

using Product = ZarinpalShopProduct;

/// The price factors for renewing a Plus membership for one, three or twelve months.
constexpr std::array resubFactors{0.9f, 0.85f, 0.8f};

using Field = std::variant<int Product::*, bool Product::*, float Product::*>;

/// For each shelf, the fields that follow the product's id in a record. The records come from the title data (the back end's settings for
/// all players).
const std::map<ShopShelf, std::vector<Field>> recordFields = {
    {ShopShelf::Credit, {&Product::CreditToGive, &Product::PriceTooman, &Product::DiscountSign, &Product::DiscountPercent}},
    {ShopShelf::Gem, {&Product::GemToGive, &Product::PriceTooman, &Product::DiscountSign, &Product::DiscountPercent}},
    {ShopShelf::Plus,
        {&Product::GemToGive, &Product::PriceTooman, &Product::DiscountSign, &Product::DiscountPercent, &Product::PlusDurationInDays}},
    {ShopShelf::Gifts, {&Product::PriceTooman, &Product::DiscountSign, &Product::DiscountPercent, &Product::NumberOfGiftsToGive}},
    {ShopShelf::GemGifts, {&Product::PriceTooman, &Product::DiscountSign, &Product::DiscountPercent, &Product::NumberOfGiftsToGive}},
    {ShopShelf::BattlePass, {&Product::PriceTooman, &Product::PriceUSD}},
};

// The three `ReadField` overloads are chosen by the type of the product's field. Each returns
// false for text it can't read, and may already have changed `value` by then.
bool ReadField(const QString& text, int& value)
{
    const auto number = WholeNumber(text);
    value = number.value_or(0);
    return number.has_value();
}

bool ReadField(const QString& text, float& value)
{
    bool isRead = false;
    value = text.toFloat(&isRead);
    // `toFloat` also accepts texts such as "inf" and "nan", which can't be prices.
    return isRead && std::isfinite(value);
}

bool ReadField(const QString& text, bool& value)
{
    // Ignores case and surrounding spaces, so " True" is read as true. Other words and numbers,
    // such as "1", are refused rather than read as false.
    const auto word = text.trimmed().toLower();
    value = word == "true";
    return value || word == "false";
}

// Searches all products, and returns an empty entity if none has this id. Ids must be unique,
// because only the first match is returned.
CoreEntity ProductEntity(int id)
{
    for (const auto entity : core.All<Product>())
        if (entity.Get<Product>().Id == id)
            return entity;
    return {};
}

void UpdateSameMembershipForReturningMembers(const Product& membership)
{
    // The position selects both the factor and the renewal product, so memberships and renewals
    // must have consecutive ids in the same order. Products outside the range of `resubFactors`
    // are ignored, which lets callers pass products from any shelf.
    const auto indexOnShelf = membership.Id - ShopCatalogue::FirstPlusProduct;
    if (indexOnShelf < 0 || indexOnShelf >= std::ssize(resubFactors))
        return;
    const auto priceFactor = resubFactors[indexOnShelf];
    // Rounds to whole cents. At index 1, 4.99 dollars * 0.85 * 100 is 424.15, which becomes 424
    // cents, or 4.24 dollars. `cents` is a floating-point number, so the division below keeps the
    // fraction.
    const auto cents = std::round(membership.PriceUSD * priceFactor * 100);
    const auto entity = ProductEntity(ShopCatalogue::FirstResubProduct + indexOnShelf);
    // Starts from the stored renewal offer, so only its two prices change. Its id, gems, days and
    // discount label stay as they are.
    auto discountedMembership = entity.Get<Product>();
    discountedMembership.PriceTooman = Balances::Share(membership.PriceTooman, priceFactor);
    discountedMembership.PriceUSD = cents / 100;
    entity.Replace<Product>(discountedMembership);
}

// Reads the texts in the order of `recordFields`. It stops at the first invalid one, when
// `product` may be partly overwritten, so the caller must then discard it. Surplus texts are
// ignored.
bool ReadFields(const QStringList& texts, Product& product)
{
    const auto& fields = recordFields.at(product.Shelf);
    for (qsizetype i = 0; i < std::ssize(fields); ++i) {
        // `value` returns an empty text if the record is too short, whereas indexing would read
        // past the end of the list.
        const auto readIntoProduct = [&](auto member) { return ReadField(texts.value(i), product.*member); };
        const auto isRead = std::visit(readIntoProduct, fields[i]);
        if (!isRead)
            return false;
    }
    return true;
}

void ApplyRecord(ShopShelf shelf, const QStringList& record)
{
    // Text that isn't a number gives 0, which is not the id of a product in `CreateProducts`.
    const auto id = record.first().toInt();
    const auto entity = ProductEntity(id);
    // A record can't add a product or change one on another shelf.
    if (!entity || entity.Get<Product>().Shelf != shelf)
        return;
    // Works on a copy, so an invalid record leaves the product as it was. Fields that aren't in
    // the record keep their values, such as the dollar prices of all shelves except `BattlePass`.
    auto product = entity.Get<Product>();
    const auto isValid = ReadFields(record.sliced(1), product);
    if (!isValid)
        return;
    entity.Replace<Product>(product);
    UpdateSameMembershipForReturningMembers(product);
}

} // namespace

// Must run only once: a second call would add more entities with the same ids, and later updates
// would reach just one of each.
void ShopCatalogue::CreateProducts()
{
    using enum ShopShelf;
    // `PriceTooman` is in gems here, because products with coins are sold for gems. Product 103
    // gives 1,000,000 coins for 1,000 gems.
    static const Product productsPricedInGems[] = {
        {.Id = 100, .Shelf = Credit, .PriceTooman = 25, .CreditToGive = 10'000},
        {.Id = 101, .Shelf = Credit, .Size = 1, .PriceTooman = 50, .CreditToGive = 25'000},
        {.Id = 102, .Shelf = Credit, .Size = 2, .PriceTooman = 150, .CreditToGive = 100'000},
        {.Id = 103, .Shelf = Credit, .Size = 3, .PriceTooman = 1'000, .CreditToGive = 1'000'000, .IsSuggested = true},
        {.Id = 104, .Shelf = Credit, .Size = 4, .PriceTooman = 4'000, .CreditToGive = 5'000'000},
        {.Id = 105, .Shelf = Credit, .Size = 5, .PriceTooman = 7'000, .CreditToGive = 10'000'000},
    };
    // Products 203 to 205 have no prices here, because the last loop below derives them from the
    // normal memberships. Their `DiscountPercent` is only a label, so it must be kept in step with
    // `resubFactors`: 10 percent goes with 0.9.
    static const Product productsPricedInToman[] = {
        {.Id = 200, .Shelf = Plus, .PriceTooman = 49'000, .PriceUSD = 1.99f, .GemToGive = 500, .PlusDurationInDays = 30},
        {.Id = 201, .Shelf = Plus, .Size = 1, .PriceTooman = 129'000, .PriceUSD = 4.99f, .GemToGive = 1'500, .PlusDurationInDays = 90},
        {.Id = 202, .Shelf = Plus, .Size = 2, .PriceTooman = 399'000, .PriceUSD = 14.99f, .GemToGive = 6'000, .PlusDurationInDays = 365},
        {.Id = 203, .Shelf = Plus, .GemToGive = 500, .PlusDurationInDays = 30, .DiscountSign = true, .DiscountPercent = 10},
        {.Id = 204, .Shelf = Plus, .Size = 1, .GemToGive = 1'500, .PlusDurationInDays = 90, .DiscountSign = true, .DiscountPercent = 15},
        {.Id = 205, .Shelf = Plus, .Size = 2, .GemToGive = 6'000, .PlusDurationInDays = 365, .DiscountSign = true, .DiscountPercent = 20},

        {.Id = 400, .Shelf = Gifts, .PriceTooman = 89'000, .PriceUSD = 3.49f, .NumberOfGiftsToGive = 3},
        {.Id = 401, .Shelf = Gifts, .Size = 1, .PriceTooman = 269'000, .PriceUSD = 9.99f, .NumberOfGiftsToGive = 10},
        {.Id = 402, .Shelf = Gifts, .Size = 2, .PriceTooman = 599'000, .PriceUSD = 21.99f, .NumberOfGiftsToGive = 25},
        {.Id = 410, .Shelf = GemGifts, .PriceTooman = 1'149'000, .PriceUSD = 41.99f, .NumberOfGiftsToGive = 50},
        {.Id = 411, .Shelf = GemGifts, .Size = 1, .PriceTooman = 2'190'000, .PriceUSD = 79.99f, .NumberOfGiftsToGive = 100},
        {.Id = 412, .Shelf = GemGifts, .Size = 2, .PriceTooman = 4'990'000, .PriceUSD = 179.99f, .NumberOfGiftsToGive = 250},

        {.Id = 300, .Shelf = Gem, .PriceTooman = 19'000, .PriceUSD = 0.99f, .GemToGive = 200},
        {.Id = 301, .Shelf = Gem, .Size = 1, .PriceTooman = 49'000, .PriceUSD = 1.99f, .GemToGive = 600},
        {.Id = 302, .Shelf = Gem, .Size = 2, .PriceTooman = 109'000, .PriceUSD = 3.99f, .GemToGive = 1'500},
        {.Id = 303, .Shelf = Gem, .Size = 3, .PriceTooman = 259'000, .PriceUSD = 8.99f, .GemToGive = 4'000, .IsSuggested = true},
        {.Id = 304, .Shelf = Gem, .Size = 4, .PriceTooman = 549'000, .PriceUSD = 19.99f, .GemToGive = 10'000},

        {.Id = 8000, .Shelf = BattlePass, .PriceTooman = 40'000, .PriceUSD = 1.99f},
        {.Id = 8001, .Shelf = BattlePass, .PriceTooman = 55'000, .PriceUSD = 2.99f},
    };

    for (const auto& product : productsPricedInGems)
        core.Create<Product>(product);
    for (const auto& product : productsPricedInToman)
        core.Create<Product>(product);
    // Needs a separate loop, because the renewal products come later in the list than the
    // memberships and must already exist when their prices are set.
    for (const auto& product : productsPricedInToman)
        UpdateSameMembershipForReturningMembers(product);
}

void ShopCatalogue::ApplyRecords(ShopShelf shelf, const QString& records)
{
    // Battle passes use the two separators the other way round. On the Plus shelf,
    // "201_1500_129000_true_15_90" is one record: id, gems, price, discount sign, percent and
    // days. For battle passes, "8000-40000-1.99_8001-55000-2.99" is two records.
    const auto isSwapped = shelf == ShopShelf::BattlePass;
    const auto recordSeparator = isSwapped ? '_' : '-';
    const auto fieldSeparator = isSwapped ? '-' : '_';
    for (const auto& record : records.split(recordSeparator))
        ApplyRecord(shelf, record.split(fieldSeparator));
}

void ShopCatalogue::SellPlusForCoins(int price, int days)
{
    // Reuses the entity, so calling this again changes the offer instead of adding a second one.
    auto entity = ProductEntity(PlusForCoinsProduct);
    if (!entity)
        entity = core.Create();
    // Replaces the whole product, so its toman and dollar prices are 0 and only the price in coins
    // remains.
    entity.Replace<Product>(
        Product{.Id = PlusForCoinsProduct, .Shelf = ShopShelf::Plus, .PriceInCoins = price, .PlusDurationInDays = days});
}

const ZarinpalShopProduct* ShopCatalogue::FindProduct(int id)
{
    return ProductEntity(id).Find<Product>();
}

// Returns copies, so the result stays usable if products are replaced later.
std::vector<ZarinpalShopProduct> ShopCatalogue::ProductsOn(ShopShelf shelf)
{
    std::vector<Product> products;
    for (const auto entity : core.All<Product>())
        if (entity.Get<Product>().Shelf == shelf)
            products.push_back(entity.Get<Product>());
    return products;
}

bool ShopCatalogue::ArePricesInToman()
{
    const auto* place = core.Find<UserIp>();
    const auto isInIran = place && place->Country == "Iran";
    // Until the country is known, the Google market shows dollars. Other markets show toman
    // regardless of the country.
    return isInIran || GameController::instance().CurrentMarket != GameController::Markets::Google;
}

Words ShopCatalogue::PriceText(int toman, float dollars)
{
    return ArePricesInToman() ? Words{"%1 تومان", "%1 Toman", "%1 تومان"}.Arg(toman) : Words::Untranslated(DollarsText(dollars) + " $");
}

QString ShopCatalogue::DollarsText(float price)
{
    // Seven significant digits hide the float's rounding error, and this format drops trailing
    // zeros: 1.99f gives "1.99", and 5 gives "5".
    return QString::number(price, 'g', 7);
}
