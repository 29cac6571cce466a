#include "engine/content/TextAsset.h"

namespace engine {

REGISTER_ASSET(TextAsset);

}  // namespace engine
