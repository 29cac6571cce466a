#pragma once

namespace engine {
class LocalizedText;
}

namespace game {

// A step of the way into the game that can tell how far it has come.
class IPrepare {
public:
	virtual ~IPrepare() = default;
	virtual void PrepareMessege(engine::LocalizedText& text) = 0;
	virtual float PrepareProgress() = 0;  // 0..1
};

}  // namespace game
