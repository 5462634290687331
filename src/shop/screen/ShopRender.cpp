/*
 * Keeps the shop's tiles in step with the product list and covers the screen while a purchase is
 * under way. UpdateProducts removes and adds tiles, then prices them and folds the places left
 * empty. A press on a tile puts up the overlay before it raises onBuyItem, and the listener ends
 * it through CompleteBuyProduct or FailBuyProduct; until then further presses are ignored.
 */
#include "shop/screen/ShopRender.h"

#include "engine/core/Find.h"
#include "engine/sound/Sounds.h"
#include "platform/Console.h"

COMPONENT(ShopRenderSettings, processingTemplate, places, items, textNextDeals)

namespace {

constexpr int underTopBar = 10;
constexpr double secondsToComplete = 1.2;
constexpr double secondsToFail = 1;

} // namespace

ShopRender::ShopRender(const Ref<Node>& pattern, const std::vector<Product>& list)
    : ScreenOf(pattern, "Canvas") {
    Show();
    UpdateProducts(list);
}

void ShopRender::Show() {
    ScreenOf::Show();
    SetSiblingIndex(underTopBar);
    ShowPrices();
}

void ShopRender::UpdateProducts(const std::vector<Product>& list) {
    // A product with ID x1 and IDview x loses its tile here and gets a new one below; with x for
    // both it keeps the tile.
    std::erase_if(items, [&](const auto& tile) { return !FindBy(list, &Product::IDview, tile->product.ID); });
    products = list;
    for (const auto& product : products)
        if (std::ranges::none_of(items, [&](const auto& tile) { return tile->ID() == product.ID; }))
            AddTile(product);
    ShowPrices();
    FoldEmptyPlaces();
}

void ShopRender::AddTile(const Product& product) {
    const auto* look = FindIf(settings->items, [&](const auto& item) { return item->id == product.IDview; });
    if (!look)
        return;
    const auto* place =
        FindIf(settings->places, [&](const auto& at) { return at->numberPlace == product.Place; });
    if (!place)
        return Console::Error("The shop has no place {} for {}", product.Place, product.ID);

    const auto& tile = items.emplace_back(Make<ProductRender>(product, **look, **place));
    // The product is captured by value, because the parameter refers into a list that the next
    // update replaces.
    tile->Btn().onClick.Add(*this, [this, product] {
        if (IsProcessing())
            return;
        // The overlay has to come first: a listener that fails the purchase at once would find
        // none to close, and a later one would stay up.
        CreateProcessing();
        onBuyItem.Raise(product);
    });
}

void ShopRender::ShowPrices() const {
    const auto prices = Shop::Prices();
    // A tile whose product has no price keeps the label that it has.
    for (const auto& tile : items)
        if (const auto* price = prices.Find(tile->product.ID))
            tile->ShowPrice(*price);
}

// To be called after every change to the tiles or their visibility. A place also folds when all
// its tiles are hidden.
void ShopRender::FoldEmptyPlaces() const {
    for (const auto& place : settings->places)
        place->GetNode().SetActive(
            std::ranges::any_of(items, [&](const auto& tile) { return tile->IsShownIn(*place); }));
}

Ref<ProductRender> ShopRender::TileOf(const std::string& id) const {
    for (const auto& tile : items)
        if (tile->product.ID == id)
            return tile;
    return nullptr;
}

void ShopRender::LockItem(const std::string& id, bool enable) const {
    if (const auto tile = TileOf(id))
        tile->Lock(enable);
}

void ShopRender::ShowState(const std::string& id, Availability state) const {
    if (const auto tile = TileOf(id))
        tile->ShowState(state);
}

void ShopRender::HideItem(const std::string& id) const {
    if (const auto tile = TileOf(id)) {
        tile->Hide();
        FoldEmptyPlaces();
    }
}

void ShopRender::ShowItem(const std::string& id) const {
    if (const auto tile = TileOf(id)) {
        tile->Show();
        FoldEmptyPlaces();
    }
}

void ShopRender::UpdateTimeDeals(int hours, int minutes) const {
    settings->textNextDeals->GetNode().SetActive(true);
    settings->textNextDeals->AddValue(hours, minutes, false);
}

void ShopRender::CreateProcessing() {
    if (!IsProcessing())
        processing = Make<Screen>(settings->processingTemplate, "Canvas");
}

void ShopRender::CompleteBuyProduct(const std::string& idProduct,
                                    std::function<void(const std::optional<Product>&)> onRecieve) {
    // A purchase may be completed without a press on a tile, and then there is no overlay yet.
    CreateProcessing();
    processing->Trigger("Complete");
    The<Sounds>().Play("offerPurchased");
    Timer::In(*this, secondsToComplete, [this, idProduct, onRecieve] {
        DestroyProcessing();
        // Looked up after the delay, since the list may have changed meanwhile. The overlay is
        // gone by now, so the callback may start another purchase.
        const auto* product = FindBy(products, &Product::ID, idProduct);
        if (onRecieve)
            onRecieve(product ? std::optional(*product) : std::nullopt);
    });
}

void ShopRender::FailBuyProduct() {
    if (!IsProcessing())
        return;
    processing->Trigger("Fail");
    The<Sounds>().Play("refused");
    // Tied to the overlay and not to the screen, so that it cannot close a later one.
    Timer::In(*processing, secondsToFail, [this] { DestroyProcessing(); });
}
