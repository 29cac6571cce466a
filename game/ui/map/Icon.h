#pragma once

#include <glm/glm.hpp>

#include <string>

#include "engine/base/Colour.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

// A place or a thing on the map. One icon at a time is highlighted: the one that the player wants to go to.
class Icon : public engine::Component {
public:
	engine::Event<> PointerDown;
	engine::Event<> OnIconHighlighted;
	engine::Event<> OnIconUnHighlighted;

	void HighlightIcon();
	void UnHighlight();
	bool IsHighlighted() const { return _isHighlighted; }
	// An entry of the texts.
	void SetTitle(const std::string& title);
	// Places and missions have their names among the missions' texts, things among the game's.
	static const std::string& TableOf(const std::string& title);
	// From now on this is the map's highlighted icon.
	void RegisterToWorldMap();

	engine::Ref<engine::LocalizedText> titleText;
	engine::Ref<engine::Picture> iconColor;
	int id = 0;                  // of a mission: its own
	std::string _iconName;       // an entry of the texts
	glm::vec3 offsetInWorld{0};  // from the place to where the player is led

protected:
	void Created() override;

private:
	engine::Colour _highlightColor;
	engine::Ref<engine::Object> ring;  // around a highlighted one
	bool _isHighlighted = false;

	BOOST_DESCRIBE_CLASS(Icon, (engine::Component), (titleText, iconColor, id, _iconName, offsetInWorld), (),
						 (_highlightColor, ring, _isHighlighted))
};

}  // namespace game
