/*
 * Reads the products from JSON and finds one of them by comparing IDs from first to last. A
 * pointer that is found leads into the list itself, so it is valid only as long as this
 * ProductsDb.
 */
#include "Core/Purchasing/ProductsDb.h"

#include "engine/data/Json.h"

namespace Wirecat::Core::Purchasing {

ProductsDb ProductsDb::Create(std::string_view json) {
    std::vector<QuelvoProduct> products;
    FromJson(json, products, ThrowJsonError);
    return ProductsDb(std::move(products));
}

const QuelvoProduct* ProductsDb::operator[](std::string_view productId) const {
    const auto found = std::ranges::find(_products, productId, &QuelvoProduct::ProductId);
    return found == _products.end() ? nullptr : &*found;
}

}
