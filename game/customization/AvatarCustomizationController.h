#pragma once

#include <map>
#include <memory>
#include <optional>

#include "engine/base/Colour.h"
#include "engine/model/Model.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/CustomizationProprty.h"
#include "rules/Customization.h"

namespace engine {
class Material;
class MeshRenderer;
}  // namespace engine

namespace game {

class Wardrobe;
struct CustomizationMask;

// What one figure of a player has on, and how the pieces get along on the body: hats press the hair down, suits and
// hats may hide glasses, and no skin shows through the clothes.
// It is given loaded clothes. The properties of a hat or suit must come before it, and a mask before its piece.
class AvatarCustomizationController : public engine::Component {
public:
	using Clothes = engine::Asset<engine::Model>;
	using Slot = rules::Customization;

	bool IsWearingSuit() const { return _isWearingSuit; }
	// What is worn there; empty when there is nothing.
	engine::Object* Worn(Slot slot) const;

	void ChangeSkinColor(const std::shared_ptr<engine::Material>& skin);

	void ChangeHair(const Clothes& hair);
	void ChangeHairColor(const engine::Colour& colour);
	void SetIslongHair(bool isLong) { _isLongHair = isLong; }
	void RemoveHair();

	void ChangeHat(const Clothes& hat);
	void RemoveHat();
	void SetHatHideFace(const std::optional<HatProperties>& properties) { _hatProperties = properties; }

	void ChangeEyeWear(const Clothes& glasses);
	void RemoveEyeWear() { TakeOff(Slot::EyeWear); }
	// Shows the glasses unless something else covers them.
	void CheckGlasses();

	void ChangeSuit(const Clothes& suit);
	void RemoveSuit();
	void SetSuitProprties(const std::optional<CustomizationProprty>& properties) { suitCustomizatinProp = properties; }

	void ChangeShirt(const Clothes& shirt) { PutOn(Slot::Top, shirt); }
	void ChangePants(const Clothes& pants) { PutOn(Slot::Bottom, pants); }
	void ChangeShoes(const Clothes& shoes) { PutOn(Slot::Shoes, shoes); }
	void RemoveShirt() { TakeOff(Slot::Top); }
	void RemovePants() { TakeOff(Slot::Bottom); }
	void RemoveShoes() { TakeOff(Slot::Shoes); }

	// The masks of the pieces that are put on from now on.
	using Masks = std::map<Slot, const CustomizationMask*>;
	void SetMask(Slot slot, const CustomizationMask* mask) { customzaitionMask[slot] = mask; }
	void SetMask(Masks masks) { customzaitionMask = std::move(masks); }

protected:
	void Created() override;

private:
	struct Piece {
		engine::Ref<engine::Object> object;
		const CustomizationMask* mask = nullptr;
	};

	engine::Object* PutOn(Slot slot, const Clothes& clothes);
	void TakeOff(Slot slot);
	void ShowHair();
	void ApplyMasks();
	void Stand();

	engine::Ref<engine::MeshRenderer> _skinnedRenderer;  // the body
	engine::Ref<engine::Object> untilDressed_;           // what it has on at first
	engine::Ref<Wardrobe> _wardrobe;
	Clothes shortHairWHat;  // what a hat leaves to be seen of the hair
	Clothes longHairWHat;
	bool hatsShade_ = true;  // seen from near, a brim's shadow looks like dirt on the face

	std::map<Slot, Piece> worn_;
	Masks customzaitionMask;
	std::optional<CustomizationProprty> suitCustomizatinProp;
	std::optional<HatProperties> _hatProperties;
	Clothes _currentHair;  // kept while a hat is on it
	engine::Colour currentHairColor;
	bool _isWearingSuit = false;
	bool _isWearingHat = false;
	bool _isLongHair = false;

	BOOST_DESCRIBE_CLASS(AvatarCustomizationController, (engine::Component), (), (),
						 (_skinnedRenderer, untilDressed_, _wardrobe, shortHairWHat, longHairWHat, hatsShade_,
						  currentHairColor))
};

}  // namespace game
