/*
 * Selects the language after the present one; after the last comes the first.
 */
#include "engine/ui/LanguageSwitch.h"

#include "engine/scene/ClassInfo.h"
#include "engine/text/Localization.h"

namespace engine {

REGISTER_COMPONENT(LanguageSwitch);

// With three locales, index 2 leads to 3 % 3 = 0. There must be at least one.
void LanguageSwitch::Next() {
	Localization& texts = Localization::Get();
	texts.Select((texts.SelectedIndex() + 1) % static_cast<int>(texts.Locales().size()));
}

}  // namespace engine
