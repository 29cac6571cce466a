/*
 * Copies a task as the kind it really is, by comparing its type with each one in JsonKinds; a kind
 * missing there gives null.
 */
#include "game/missions/MissionTaskKinds.h"

namespace game {

std::shared_ptr<MissionTask> CopyOf(const MissionTask& task) {
	std::shared_ptr<MissionTask> copy;
	using Kinds = boost::mp11::mp_transform<std::type_identity, engine::JsonKinds<MissionTask>::List>;
	boost::mp11::mp_for_each<Kinds>([&]<class Kind>(std::type_identity<Kind>) {
		if (typeid(task) == typeid(Kind)) copy = std::make_shared<Kind>(static_cast<const Kind&>(task));
	});
	return copy;
}

}  // namespace game
