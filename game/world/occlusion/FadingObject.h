#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Material;
class MeshRenderer;
}  // namespace engine

namespace game {

// Lets a building disappear altogether, its advertisements with it, and come back. Two that stand at the same place are
// the same one.
class FadingObject : public engine::Component {
public:
	std::shared_ptr<engine::Material> buildingMaterial;  // what it wears while it is faded

	void FadeObjectOut();
	void FadeObjectIn();

	friend bool operator==(const FadingObject& a, const FadingObject& b) { return a.position == b.position; }
	std::size_t Hash() const;

protected:
	void Created() override;

private:
	engine::Routine FadeOut();
	engine::Routine FadeIn();
	void SetTransition(float value);
	void WearAll(std::shared_ptr<engine::Material> material);

	std::vector<engine::Ref<engine::MeshRenderer>> renderers;
	std::vector<engine::Ref<engine::MeshRenderer>> ads;
	std::shared_ptr<engine::Material> currentMaterial;
	std::shared_ptr<engine::Material> originalMaterial;
	std::shared_ptr<engine::Material> _adMaterial;
	glm::vec3 position{0};
	float initialAlpha = 0;  // these two: how far gone it is
	float fadedAlpha = 1;
	float fadeSpeed = 2;
	float fadeFPS = 30;
	bool isFaded = false;

	BOOST_DESCRIBE_CLASS(FadingObject, (engine::Component), (buildingMaterial), (),
						 (initialAlpha, fadedAlpha, fadeSpeed, fadeFPS))
};

}  // namespace game

template <>
struct std::hash<game::FadingObject> {
	std::size_t operator()(const game::FadingObject& object) const { return object.Hash(); }
};
