#pragma once

#include "engine/content/Template.h"
#include "engine/model/Model.h"
#include "engine/scene/Component.h"

namespace game {

// Puts clothes on people, the player among them, and takes them off. Clothes follow the bones of whoever wears them.
class Wardrobe : public engine::Component {
public:
	// What is worn now, to be given back for taking it off.
	engine::Object& ChangeClothesV2(const engine::Template& clothing, engine::Object& avatar);
	// A piece that is no more than a model.
	engine::Object& ChangeClothesV2(const engine::Asset<engine::Model>& clothing, engine::Object& avatar);
	void RemoveClothes(engine::Object* worn);

	// For developers: whoever was dressed last tries a piece on, and takes it off.
	void ChangeTest();
	void RemoveClothes();

private:
	engine::Asset<engine::Model> testClothes;

	engine::Ref<engine::Object> characterRoot;  // dressed last
	engine::Ref<engine::Object> currentTestCloth;

	BOOST_DESCRIBE_CLASS(Wardrobe, (engine::Component), (ChangeTest, (void())RemoveClothes), (), (testClothes))
};

}  // namespace game
