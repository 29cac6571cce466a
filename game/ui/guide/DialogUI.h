#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
class Picture;
struct Sprite;
}  // namespace engine

namespace game {

class TypewriterEffect;

// The box in which somebody speaks: a portrait and one line.
class DialogUI : public engine::Component {
public:
	// Whether the line has been said; otherwise the rest comes faster.
	bool SkipDialog();
	// None hides the portrait for good.
	void ChanegSpeakerImage(const engine::Sprite* sprite);
	// The entry may speak of the player's {Name}.
	void ChangeText(const std::string& dialog);
	// At once, as it stands.
	void ShowText(const std::string& dialog);
	bool IsSaid() const;

protected:
	void Created() override;

private:
	engine::Ref<engine::LocalizedText> text;
	engine::Ref<engine::Picture> speaker;
	engine::Ref<TypewriterEffect> typewriter_;
	BOOST_DESCRIBE_CLASS(DialogUI, (engine::Component), (), (), (text, speaker))
};

}  // namespace game
