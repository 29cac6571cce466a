#pragma once

#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Mask.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Selectable.h"

namespace game {

inline std::string PathOf(const engine::Object& object) {
	return (object.Parent() ? PathOf(*object.Parent()) + "/" : "") + object.Name();
}

// Every text has the room that it takes and can be read, and every control is on the screen.
// What is moved under a window of its own may be elsewhere, like pages beside the one to be seen.
inline void ExpectRoom(const engine::World& world, const std::string& where, float width) {
	constexpr float Readable = 20;
	for (engine::Label* label : world.FindAll<engine::Label>()) {
		if (!label->Text().empty()) {
			EXPECT_GE(label->ShownSize(), Readable) << PathOf(label->Owner()) << where;
		}
		const glm::vec2 room = label->Rect().Size() + 1.0f;
		const glm::vec2 text = label->Layout().Size() * label->ShownSize();
		EXPECT_TRUE(text.x <= room.x && text.y <= room.y * 1.1f) << PathOf(label->Owner()) << where;
	}
	for (engine::Selectable* control : world.FindAll<engine::Selectable>()) {
		if (!control->IsReachedByKeys()) continue;  // a backdrop may be larger than the screen
		if (control->Owner().GetInParents<engine::Mask>() || control->Owner().GetInParents<engine::ScrollView>())
			continue;
		const engine::RectTransform& rect = *engine::RectTransform::Of(control->Owner());
		EXPECT_TRUE(rect.ToScreen({0, 0}).x >= -1 && rect.ToScreen(rect.Size()).x <= width + 1)
			<< PathOf(control->Owner()) << where;
	}
}

// Whatever a thumb covers belongs to the control below it, or to a neighbour.
inline void ExpectRoomForThumbs(const engine::World& world, const std::string& where) {
	const engine::Pointers& pointers = engine::Pointers::Current();
	const engine::Box screen{{0, 0}, engine::Interface::Current().Screen()};
	const float reach = engine::Pointers::Thumb() / 2 - 2;
	for (engine::Selectable* control : world.FindAll<engine::Selectable>()) {
		const auto middle = pointers.PlaceOf(control->Owner());
		if (!control->IsReachedByKeys() || !middle) continue;
		const engine::Object& top = engine::Interface::Current().Under(*middle).front()->Owner();
		if (top.GetInParents<engine::Selectable>() != control) continue;  // what it has opened lies over it
		for (const glm::vec2 way : {glm::vec2(1, 0), glm::vec2(-1, 0), glm::vec2(0, 1), glm::vec2(0, -1)}) {
			const glm::vec2 place = *middle + way * reach;
			if (!screen.Has(place)) continue;
			const engine::Object* meant = pointers.Meant(place);
			const auto* found = meant ? meant->GetInParents<engine::Selectable>() : nullptr;
			EXPECT_TRUE(found && (found->IsReachedByKeys() || !found->IsInteractable()))
				<< PathOf(control->Owner()) << " misses a thumb at " << place.x << ", " << place.y << where;
		}
	}
}

}  // namespace game
