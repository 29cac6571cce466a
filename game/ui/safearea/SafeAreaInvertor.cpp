#include "game/ui/safearea/SafeAreaInvertor.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "game/core/GameSettings.h"

namespace game {

REGISTER_COMPONENT(SafeAreaInvertor);

void SafeAreaInvertor::Created() {
	SafeAreaUtils::OnUpdateSafeArea.Add(this, &SafeAreaInvertor::FixSize);
	if (GameSettings::Instance) GameSettings::Instance->OnLanguageUpdated.Add(this, &SafeAreaInvertor::FixSize);
	SafeAreaUtils::OnUpdateSafeArea();
}

void SafeAreaInvertor::FixSize() {
	engine::RectTransform& rect = *Get<engine::RectTransform>();
	if (!own_) own_ = SafeAreaSize{rect.OffsetMax(), rect.OffsetMin()};
	if (IsActive()) Run(Apply());
}

engine::Routine SafeAreaInvertor::Apply() {
	co_await engine::NextFrame();
	co_await engine::NextFrame();  // by now the canvas has turned round, if the language asked for it
	engine::RectTransform& rect = *Get<engine::RectTransform>();
	const SafeAreaSize size = SafeAreaUtils::GetSafeAreaSizeFor(safeAreaSides, rect);
	rect.SetOffsets(own_->offsetMin - size.offsetMin, own_->offsetMax - size.offsetMax);
}

}  // namespace game
