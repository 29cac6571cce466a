#pragma once

#include <map>
#include <string>

#include "engine/session/NetworkBehaviour.h"
#include "game/core/kinds/CustomizationProprty.h"
#include "rules/Customization.h"

namespace game {

class AvatarCustomizationController;
class AvatarCustomizationLoad;

struct OnlineLook {
	std::string Nickname;
	std::map<rules::Customization, std::string> EquipedCustomization;
	HatProperties HatProperty;
	CustomizationProprty CustomizationProperty;
	static OnlineLook OfPlayer();
	// Without what no wardrobe holds, and with a name that everybody may read.
	OnlineLook Checked() const;
};
BOOST_DESCRIBE_STRUCT(OnlineLook, (), (Nickname, EquipedCustomization, HatProperty, CustomizationProperty))

// Dresses a player's figure for everybody the way the player is dressed. Nobody changes clothes while they play with
// others, so what is told first stays.
class OnlineCustomization : public engine::NetworkBehaviour {
public:
	OnlineLook Look;
	engine::Json WriteState() const override { return engine::ToJson(Look); }
	void ReadState(const engine::Json& state) override;
	void RPC_SetLook(const OnlineLook& look);

protected:
	void Spawned() override;
	bool Accepts(std::string_view method, int player) const override;

private:
	bool IsTold() const { return !Look.Nickname.empty(); }
	void ApplyCustomization();

	engine::Ref<AvatarCustomizationController> controller;
	engine::Ref<AvatarCustomizationLoad> customizationLoad;
	BOOST_DESCRIBE_CLASS(OnlineCustomization, (engine::NetworkBehaviour), (RPC_SetLook), (),
						 (controller, customizationLoad))
};

}  // namespace game
