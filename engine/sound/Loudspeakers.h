#pragma once

#include <glm/glm.hpp>

#include <atomic>
#include <map>
#include <memory>
#include <span>
#include <thread>
#include <vector>

#include "engine/sound/Samples.h"

struct ALCdevice_struct;
struct ALCcontext_struct;

namespace engine {

class StemPlayer;

// What carries sound out of the machine: a limited number of voices, and one stream for the music.
class Loudspeakers {
public:
	static constexpr int Voices = 32;

	struct Setting {
		float loudness = 1;
		float pitch = 1;
		float lowPass = 20000;  // Hz
		bool loop = false;
		bool inSpace = false;
		glm::vec3 position{0};  // as seen by the listener: right, up, forward
		float size = 1;         // within so many metres it comes from all around
	};

	// Empty when the machine has no sound.
	static std::unique_ptr<Loudspeakers> Open();
	// Plays into memory, whenever it is asked to: for tests.
	static std::unique_ptr<Loudspeakers> OpenSilently();
	~Loudspeakers();
	// No longer once the machine's sound service has ended, even if it is there again.
	bool AreConnected() const;

	// The number of the voice, or -1 when all are busy.
	int Start(const std::shared_ptr<const Samples>& samples, const Setting& setting, double fromSecond);
	void Change(int voice, const Setting& setting);
	void Stop(int voice);
	// It plays to its end by itself.
	void LetGo(int voice) { ending_.push_back(voice); }

	// Until the next call. Nothing ends it.
	void Stream(std::shared_ptr<StemPlayer> music);

	// Of those opened silently: what would have been heard meanwhile, left and right in turn.
	std::vector<float> Listen(double seconds);

private:
	Loudspeakers(ALCdevice_struct* device, bool silent);
	uint32_t BufferOf(const std::shared_ptr<const Samples>& samples);
	void FindEnded();
	void Apply(uint32_t source, const Setting& setting);
	void FillStream();

	struct Buffer {
		uint32_t name;
		std::weak_ptr<const Samples> samples;
	};
	ALCdevice_struct* device_;
	ALCcontext_struct* context_;
	bool silent_;
	bool hasFilters_ = false;
	uint32_t filter_ = 0;
	std::vector<uint32_t> sources_;
	std::vector<int> free_;
	std::vector<int> ending_;
	std::map<const Samples*, Buffer> buffers_;

	std::shared_ptr<StemPlayer> music_;
	uint32_t stream_ = 0;
	std::vector<uint32_t> streamFree_;
	std::vector<uint32_t> streamBuffers_;
	std::atomic<bool> streaming_ = false;
	std::thread streamer_;
};

}  // namespace engine
