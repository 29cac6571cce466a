#pragma once

#include "engine/base/Colour.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/NpcOutFitColors.h"

namespace engine {
class MeshRenderer;
}

namespace game {

class Wardrobe;

// What one person in the street wears, and which parts of the skin that leaves to be seen.
class NPC_Customization : public engine::Component {
public:
	engine::Colour HairColor;
	NpcOutfitColorData npcOutfitColorData;
	// The skin takes its colour at once, clothes when they are put on.
	void SetOutfit(const NpcOutfitColorData& colours);
	engine::MeshRenderer* BodyRenderer() const { return bodyRenderer; }

	// --- clothes, in the given colour or that of the outfit
	void SetTop(const engine::Template& piece, Wardrobe& wardrobe, const engine::Colour* colour = nullptr);
	void SetBottom(const engine::Template& piece, Wardrobe& wardrobe, const engine::Colour* colour = nullptr);
	void SetShoes(const engine::Template& piece, Wardrobe& wardrobe, const engine::Colour* colour = nullptr);
	void SetHat(const engine::Template& piece, Wardrobe& wardrobe, const engine::Colour* colour = nullptr);
	void SetHair(const engine::Template& piece, Wardrobe& wardrobe, const engine::Colour* colour = nullptr);
	void RemoveAll();

	// --- the skin's parts: forearms, upper arms, chest, vest, shins, thighs, feet, face; 0 hides
	void Set_T1(uint8_t show);
	void Set_T2(uint8_t show);
	void Set_T3(uint8_t show);
	void Set_T4(uint8_t show);
	void Set_B1(uint8_t show);
	void Set_B2(uint8_t show);
	void Set_B3(uint8_t show);
	void Set_H(uint8_t show);

private:
	engine::Object& Change(engine::Ref<engine::Object>& worn, const engine::Template& piece, Wardrobe& wardrobe);
	void HideUnderDress();
	void Show(std::initializer_list<const char*> parts, uint8_t show);

	engine::Ref<engine::MeshRenderer> bodyRenderer;
	engine::Ref<engine::Object> c_Suit;
	engine::Ref<engine::Object> c_Top;
	engine::Ref<engine::Object> c_Bottom;
	engine::Ref<engine::Object> c_Shoes;
	engine::Ref<engine::Object> c_Hat;
	engine::Ref<engine::Object> c_Hair;

	BOOST_DESCRIBE_CLASS(NPC_Customization, (engine::Component), (), (), (bodyRenderer))
};

}  // namespace game
