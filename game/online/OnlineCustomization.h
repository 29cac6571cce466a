#pragma once

#include <map>
#include <string>

#include "engine/session/NetworkBehaviour.h"
#include "game/customization/CustomizationProprty.h"
#include "rules/Customization.h"

namespace game {

class AvatarCustomizationController;
class AvatarCustomizationLoad;

// Dresses a player's figure for everybody the way the player is dressed.
class OnlineCustomization : public engine::NetworkBehaviour {
public:
	std::string Nickname;
	std::map<rules::Customization, std::string> EquipedCustomization;
	HatProperties HatProperty;
	CustomizationProprty CustomizationProperty;
	NETWORKED(Nickname, EquipedCustomization, HatProperty, CustomizationProperty)

protected:
	void Spawned() override;
	void StateChanged() override { ApplyCustomization(); }

private:
	void ApplyCustomization();

	engine::Ref<AvatarCustomizationController> controller;
	engine::Ref<AvatarCustomizationLoad> customizationLoad;
	BOOST_DESCRIBE_CLASS(OnlineCustomization, (engine::NetworkBehaviour), (), (), (controller, customizationLoad))
};

}  // namespace game
