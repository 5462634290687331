/*
 * Runs the shop's screen from a list of products held here, which the buttons shorten, send again
 * or lock in part, while purchases are completed without a server.
 */
#include "engine/overlay/DebugPanel.h"
#include "shop/screen/ShopRender.h"

namespace Tessaron {

/// The shop's screen over the products of its scene. A purchase succeeds at once, and takes its tile away.
class TestShop : public DebugPanel {
public:
    Required<Node> prefab;
    std::vector<Product> serverProducts;

    void Fields(FieldVisitor& v) override;
    void Start() override {
        render = Make<ShopRender>(prefab, serverProducts);
        render->onBuyItem.Add(*this, [this](const Product& product) { Sell(product.ID); });
    }
    void OnOverlay(Overlay& overlay) override {
        // Erasing from an empty vector is undefined, hence the test. Each press drops the first
        // product.
        if (overlay.Button("Update") && !serverProducts.empty()) {
            serverProducts.erase(serverProducts.begin());
            render->UpdateProducts(serverProducts);
        }
        // Sell hides a tile but leaves the list alone, so sending the list again brings a sold
        // product back.
        if (overlay.Button("Load Update Products"))
            render->UpdateProducts(serverProducts);
        if (overlay.Button("No Reward Video"))
            render->LockItem(dealForAVideo, true);
        if (overlay.Button("Yes Reward Video"))
            render->LockItem(dealForAVideo, false);
    }

private:
    static constexpr const char* dealForAVideo = "deal2";

    void Sell(const std::string& id) {
        render->CompleteBuyProduct(id, [this](const std::optional<Product>& sold) {
            // An empty result means that there is no sold product to hide.
            if (sold)
                render->HideItem(sold->ID);
        });
    }

    Owned<ShopRender> render;
};
COMPONENT(TestShop, prefab, serverProducts)

} // namespace Tessaron
