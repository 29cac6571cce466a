#pragma once

#include <memory>

#include "engine/content/Content.h"
#include "engine/sound/Samples.h"

namespace engine {

struct Score;

// A sound to be played, made from the score in its file "Door.sound.json" when it is first needed. How long it is is
// known at once; its samples are worked out on another thread.
class SoundClip {
public:
	SoundClip();
	~SoundClip();

	double Seconds() const;
	// Begins the work, unless it has begun.
	void Prepare() const;
	// Empty while the work goes on. They stay as long as somebody holds them, even when the clip is gone.
	std::shared_ptr<const Samples> Ready() const;
	// Waits for them.
	std::shared_ptr<const Samples> Get() const;

private:
	friend struct AssetKind<SoundClip>;
	struct Work;
	std::shared_ptr<Work> work_;
};

template <>
struct AssetKind<SoundClip> {
	static constexpr const char* Name = "sound";
	static void Read(const Json& json, SoundClip& clip);
};

}  // namespace engine
