#pragma once

#include "engine/base/Json.h"
#include "game/missions/tasks/ChaseTasks.h"
#include "game/missions/tasks/DeliveryTask.h"
#include "game/missions/tasks/FindTargetTask.h"
#include "game/missions/tasks/HitTask.h"
#include "game/missions/tasks/HitTaskTimer.h"
#include "game/missions/tasks/InteractableEffectTask.h"
#include "game/missions/tasks/InteractableHitTask.h"
#include "game/missions/tasks/InterruptSelfieTask.h"
#include "game/missions/tasks/NpcSlipTask.h"
#include "game/missions/tasks/PickupItemTask.h"
#include "game/missions/tasks/PurchaseCarTask.h"
#include "game/missions/tasks/PurchaseItemTask.h"
#include "game/missions/tasks/ScoreTasks.h"
#include "game/missions/tasks/ThrowItemAtPositionTask.h"
#include "game/missions/tasks/ThrowableTask.h"
#include "game/missions/tasks/TravelTask.h"
#include "game/missions/tasks/UseableItemTask.h"
#include "game/missions/tasks/WearSpecificClothesTask.h"

// Every kind of task there is: in files a task begins with its "$type".
template <>
struct engine::JsonKinds<game::MissionTask> {
	using List =
		boost::mp11::mp_list<game::HitTask, game::HitTaskTimer, game::HitTaskScore, game::HitTaskChase,
							 game::ThrowableTask, game::ThrowableTaskGeneric, game::ThrowableTaskScore,
							 game::ThrowTaskChase, game::ThrowItemAtPositionTask, game::ThrowTrashTaskScore,
							 game::NpcSlipTask, game::NpcSlipScore, game::UseableItemTask, game::InteractableHitTask,
							 game::InteractableEffectTask, game::InterruptSelfieTask, game::TravelTask,
							 game::DeliveryTask, game::PickupItemTask, game::FindTargetTask, game::PurchaseCarTask,
							 game::PurchaseItemTask, game::WearSpecificClothesTask>;
};

namespace game {

// A task of its own, as the other one was written.
std::shared_ptr<MissionTask> CopyOf(const MissionTask& task);

}  // namespace game
