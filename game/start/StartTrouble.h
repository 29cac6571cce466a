#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace engine {
class LocalizedText;
class Program;
}  // namespace engine

namespace game {

// Stands in the game's window when the game can't begin, and tells why and what the player can do.
class StartTrouble : public engine::Component {
public:
	// Until the player has read it. True when they want to begin anew, which may be offered.
	static bool Tell(engine::Program& program, const std::string& reason, bool offersNewBeginning);

	void BeginAnew();
	void Leave();

private:
	engine::Ref<engine::LocalizedText> reason_;
	engine::Ref<engine::Object> beginAnew_;
	BOOST_DESCRIBE_CLASS(StartTrouble, (engine::Component), (BeginAnew, Leave), (), (reason_, beginAnew_))
};

}  // namespace game
