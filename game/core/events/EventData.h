#pragma once

#include <string>

#include "engine/base/Ref.h"
#include "game/core/kinds/Area.h"
#include "game/core/kinds/NpcAction.h"
#include "game/core/kinds/ThrowableType.h"

namespace game {

class NpcController;

// What an event tells. Each event fills the fields that it needs; the rest stays empty.
struct EventData {
	int intData = 0;           // a count, an amount, a level or a kind
	std::string stringData{};  // an id, a name, or a message as JSON
	engine::Ref<NpcController> npcController{};
	Area area = Area::Any;
	ThrowableType throwableType = ThrowableType::Any;
	NpcAction subRole = NpcAction::None;
};

}  // namespace game
