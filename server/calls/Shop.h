#pragma once

#include "rules/Protocol.h"

namespace server {

class Call;

// At the catalogue's price, or at that of the store that the request names; refused otherwise.
rules::protocol::PurchaseItemResult Buy(Call& call, const rules::protocol::PurchaseItem& request);

}  // namespace server
