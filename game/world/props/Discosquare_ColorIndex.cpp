/*
 * The tile starts in a random colour. When the player enters its trigger it moves on by one,
 * lights up and plays the sound at the same index; when the player leaves, the light goes out. One
 * index picks both colour and sound, so `sounds` needs at least `colorCount` entries.
 */
#include "game/world/props/Discosquare_ColorIndex.h"

#include "engine/base/Random.h"
#include "engine/physics/Collider.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/ConstStrings.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"

namespace game {

REGISTER_COMPONENT(Discosquare_ColorIndex);

namespace {

constexpr const char* ColourValue = "_ColorIndex";
constexpr const char* LitValue = "_Trigger";

bool IsPlayer(const engine::Collider& other) {
	return other.Owner().HasTag(ConstStrings::GameObjectsTags::Player);
}

}  // namespace

void Discosquare_ColorIndex::Created() {
	rend = Owner().GetInChildren<engine::MeshRenderer>();
	colorIndex = engine::Random::Below(colorCount);
	rend->values.Set(ColourValue, static_cast<float>(colorIndex));
	// The handler gets only this tile's notes, and a sound missing from the shared table is passed
	// over.
	SoundTable notes;
	for (const Sounds sound : sounds) {
		const auto& known = SoundInitializer::interactablePropsSounds;
		if (const auto found = known.find(sound); found != known.end()) notes.insert(*found);
	}
	Get<SoundHandler>()->Initialize(*this, notes);
}

void Discosquare_ColorIndex::TriggerEntered(engine::Collider& other) {
	if (!IsPlayer(other)) return;
	// With three colours the index runs 0, 1, 2 and then 0 again. `colorCount` must be above 0 for
	// the remainder to exist.
	colorIndex = (colorIndex + 1) % colorCount;
	rend->values.Set(ColourValue, static_cast<float>(colorIndex));
	rend->values.Set(LitValue, 1);
	OnSoundEmitted(sounds[static_cast<std::size_t>(colorIndex)]);
}

void Discosquare_ColorIndex::TriggerLeft(engine::Collider& other) {
	if (IsPlayer(other)) rend->values.Set(LitValue, 0);
}

}  // namespace game
