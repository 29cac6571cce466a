/*
 * Spawns a label from the plate and moves it each frame to the screen position above its owner.
 * The text comes from the figure's look, or from entry or words for a place. The label lives under
 * a root of its own, so it has to be hidden and destroyed along with this component.
 */
#include "game/online/NameTag.h"

#include "engine/render/Camera.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/RectTransform.h"
#include "game/online/OnlineCustomization.h"
#include "game/player/CameraManager.h"

namespace game {

REGISTER_COMPONENT(NameTag);

void NameTag::Started() {
	look_ = Owner().GetInChildren<OnlineCustomization>(true);
	name_ = &plate->Spawn<engine::Label>();
	if (!entry.empty()) name_->Owner().Add<engine::LocalizedText>().SetKey(entry);
	// Set after the entry, so that words replace it.
	if (!words.empty()) name_->SetText(words);
}

void NameTag::ShowWaiting(const std::string& name) {
	somebodyWaits_ = !name.empty();
	// Needs an entry, since Started adds the LocalizedText only then; an entry "Race" switches to
	// "RaceWaits".
	auto& text = *name_->Get<engine::LocalizedText>();
	text.SetVariable("name", name.c_str());
	text.SetKey(somebodyWaits_ ? entry + "Waits" : entry);
}

void NameTag::LateFrame() {
	const CameraManager* cameras = CameraManager::Instance();
	if (!name_ || (!look_ && entry.empty() && words.empty()) || !cameras || !cameras->Eye()) return;
	constexpr float overNames = 3;  // metres
	const glm::vec3 over(0, somebodyWaits_ ? overNames : height, 0);
	const glm::vec3 place = cameras->Eye()->WorldToScreen(Owner().Position() + over);
	// Hides the player's own name, and what lies behind the view or too far off.
	const bool shows = !(look_ && look_->HasInputAuthority()) && place.z > 0 && place.z < farthest;
	name_->Owner().SetActive(shows);
	if (!shows) return;
	// Set each frame because the look may arrive after the label.
	if (look_) name_->SetText(look_->Look.Nickname);
	engine::RectTransform::Of(name_->Owner())->SetScreenPosition(place);
}

void NameTag::Disabled() {
	if (name_) name_->Owner().SetActive(false);
}

void NameTag::Destroyed() {
	if (name_) name_->Owner().Root().Destroy();
}

}  // namespace game
