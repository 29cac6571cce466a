/*
 * Plays sounds on an OpenAL device through a fixed set of sources, and music through one more
 * source fed from a queue of small buffers. Start takes a free voice and Change adjusts it; it
 * comes back through Stop or, once let go, when a later Start finds that it has ended. A silent
 * device renders into memory, and there Listen refills the music queue; otherwise a thread does
 * so. Stream joins that thread before it touches the queue.
 */
#include "engine/sound/Loudspeakers.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <AL/efx.h>

#include <chrono>

#include "engine/sound/StemPlayer.h"

namespace engine {

namespace {

constexpr std::size_t StreamFrames = 1024;
constexpr std::size_t StreamBuffers = 6;  // about an eighth of a second ahead

// The card's filter is a shelf with its bend at 5 kHz: how much a low-pass would leave there.
float LeftAtTheBend(float lowPass) {
	const float ratio = 5000 / lowPass;
	// From 20000 Hz up nothing is taken away. At 5000 the ratio is 1, which leaves 1/sqrt(2),
	// about 0.71; at 2500 it is 2, which leaves 1/sqrt(17), about 0.24.
	return lowPass >= 20000 ? 1 : 1 / std::sqrt(1 + ratio * ratio * ratio * ratio);
}

}  // namespace

std::unique_ptr<Loudspeakers> Loudspeakers::Open() {
	ALCdevice* device = alcOpenDevice(nullptr);
	return device ? std::unique_ptr<Loudspeakers>(new Loudspeakers(device, false)) : nullptr;
}

std::unique_ptr<Loudspeakers> Loudspeakers::OpenSilently() {
	ALCdevice* device = alcLoopbackOpenDeviceSOFT(nullptr);
	return device ? std::unique_ptr<Loudspeakers>(new Loudspeakers(device, true)) : nullptr;
}

Loudspeakers::Loudspeakers(ALCdevice* device, bool silent) : device_(device), silent_(silent) {
	const ALCint memory[] = {ALC_FORMAT_CHANNELS_SOFT,
							 ALC_STEREO_SOFT,
							 ALC_FORMAT_TYPE_SOFT,
							 ALC_FLOAT_SOFT,
							 ALC_FREQUENCY,
							 Samples::Rate,
							 0};
	const ALCint card[] = {ALC_FREQUENCY, Samples::Rate, 0};
	context_ = alcCreateContext(device_, silent ? memory : card);
	// OpenAL calls act on the current context, so this has to come before the first of them.
	alcMakeContextCurrent(context_);
	// The library takes nothing off for distance: a voice is as loud as its Setting says.
	alDistanceModel(AL_NONE);
	hasFilters_ = alcIsExtensionPresent(device_, "ALC_EXT_EFX");
	if (hasFilters_) {
		alGenFilters(1, &filter_);
		alFilteri(filter_, AL_FILTER_TYPE, AL_FILTER_LOWPASS);
	}
	sources_.resize(Voices);
	alGenSources(Voices, sources_.data());
	// Filled downwards, so that voice 0 is taken first.
	for (int i = Voices; i-- > 0;) free_.push_back(i);
	alGenSources(1, &stream_);
	alSourcei(stream_, AL_SOURCE_RELATIVE, AL_TRUE);
	alSourcei(stream_, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
	streamBuffers_.resize(StreamBuffers);
	alGenBuffers(StreamBuffers, streamBuffers_.data());
	streamFree_ = streamBuffers_;
}

Loudspeakers::~Loudspeakers() {
	ALCcontext* current = alcGetCurrentContext();  // already of those that take their place
	alcMakeContextCurrent(context_);
	// Ends the thread and empties the queue. OpenAL won't delete a buffer that a source still
	// holds, which is also why the sources go before the buffers.
	Stream(nullptr);
	alDeleteSources(Voices, sources_.data());
	alDeleteSources(1, &stream_);
	alDeleteBuffers(StreamBuffers, streamBuffers_.data());
	for (const auto& [samples, buffer] : buffers_) alDeleteBuffers(1, &buffer.name);
	if (hasFilters_) alDeleteFilters(1, &filter_);
	alcMakeContextCurrent(current == context_ ? nullptr : current);
	alcDestroyContext(context_);
	alcCloseDevice(device_);
}

bool Loudspeakers::AreConnected() const {
	ALCint connected = ALC_TRUE;
	// Without the extension the device can't tell, and counts as connected.
	if (alcIsExtensionPresent(device_, "ALC_EXT_disconnect")) alcGetIntegerv(device_, ALC_CONNECTED, 1, &connected);
	return connected;
}

// --- voices

int Loudspeakers::Start(const std::shared_ptr<const Samples>& samples, const Setting& setting, double fromSecond) {
	// Voices that were let go are taken back only here, so this precedes the look at free_.
	FindEnded();
	if (free_.empty()) return -1;
	const int voice = free_.back();
	free_.pop_back();
	const uint32_t source = sources_[static_cast<std::size_t>(voice)];
	alSourcei(source, AL_BUFFER, static_cast<ALint>(BufferOf(samples)));
	alSourcei(source, AL_LOOPING, setting.loop);
	alSourcei(source, AL_DIRECT_CHANNELS_SOFT, !setting.inSpace && samples->channels == 2);
	Apply(source, setting);
	const auto frame = static_cast<std::size_t>(fromSecond * Samples::Rate);
	// A start beyond the end is moved to the last frame.
	alSourcei(source, AL_SAMPLE_OFFSET, static_cast<ALint>(std::min(frame, samples->Frames() - 1)));
	alSourcePlay(source);
	return voice;
}

void Loudspeakers::Change(int voice, const Setting& setting) {
	Apply(sources_[static_cast<std::size_t>(voice)], setting);
}

void Loudspeakers::Stop(int voice) {
	const uint32_t source = sources_[static_cast<std::size_t>(voice)];
	alSourceStop(source);
	// Lets go of the buffer, since BufferOf couldn't delete one that is still attached.
	alSourcei(source, AL_BUFFER, 0);
	free_.push_back(voice);
}

void Loudspeakers::FindEnded() {
	// Backwards, so that erasing one doesn't shift those still to be looked at.
	for (std::size_t i = ending_.size(); i-- > 0;) {
		ALint state = 0;
		alGetSourcei(sources_[static_cast<std::size_t>(ending_[i])], AL_SOURCE_STATE, &state);
		if (state == AL_PLAYING) continue;
		Stop(ending_[i]);
		ending_.erase(ending_.begin() + static_cast<std::ptrdiff_t>(i));
	}
}

void Loudspeakers::Apply(uint32_t source, const Setting& setting) {
	alSourcef(source, AL_GAIN, setting.loudness);
	// OpenAL refuses a pitch of 0 or less.
	alSourcef(source, AL_PITCH, std::max(setting.pitch, 0.01f));
	alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
	// The library looks along -z.
	const glm::vec3 place = setting.inSpace ? setting.position : glm::vec3(0);
	alSource3f(source, AL_POSITION, place.x, place.y, -place.z);
	alSourcef(source, AL_SOURCE_RADIUS, setting.inSpace ? setting.size : 0);
	if (!hasFilters_) return;
	alFilterf(filter_, AL_LOWPASS_GAINHF, LeftAtTheBend(setting.lowPass));
	alSourcei(source, AL_DIRECT_FILTER, static_cast<ALint>(filter_));  // takes a copy
}

uint32_t Loudspeakers::BufferOf(const std::shared_ptr<const Samples>& samples) {
	// Samples are uploaded once and found again by their address, so voices share the buffer. The
	// weak pointer tells whether the address still means the same samples.
	if (const auto found = buffers_.find(samples.get()); found != buffers_.end()) {
		if (!found->second.samples.expired()) return found->second.name;
		alDeleteBuffers(1, &found->second.name);  // other samples now lie where the old ones were
		buffers_.erase(found);
	}
	uint32_t buffer = 0;
	alGenBuffers(1, &buffer);
	alBufferData(buffer, samples->channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples->values.data(),
				 static_cast<ALsizei>(samples->values.size() * sizeof(int16_t)), Samples::Rate);
	buffers_[samples.get()] = {buffer, samples};
	return buffer;
}

// --- music

void Loudspeakers::Stream(std::shared_ptr<StemPlayer> music) {
	// The thread must be gone before music_ and the queue change. Taking the buffer off the
	// stopped source releases the whole queue, which is why all buffers count as free afterwards.
	streaming_ = false;
	if (streamer_.joinable()) streamer_.join();
	alSourceStop(stream_);
	alSourcei(stream_, AL_BUFFER, 0);
	streamFree_ = streamBuffers_;
	music_ = std::move(music);
	if (!music_ || silent_) return;
	streaming_ = true;
	streamer_ = std::thread([this] {
		while (streaming_) {
			if (AreConnected()) FillStream();  // lost ones would swallow minutes of it in a moment
			std::this_thread::sleep_for(std::chrono::milliseconds(10));
		}
	});
}

void Loudspeakers::FillStream() {
	ALint played = 0;
	alGetSourcei(stream_, AL_BUFFERS_PROCESSED, &played);
	// A buffer can be filled again only after it has been unqueued.
	for (; played > 0; --played) {
		uint32_t buffer = 0;
		alSourceUnqueueBuffers(stream_, 1, &buffer);
		streamFree_.push_back(buffer);
	}
	for (; !streamFree_.empty(); streamFree_.pop_back()) {
		int16_t frames[2 * StreamFrames];
		music_->Fill(frames);
		alBufferData(streamFree_.back(), AL_FORMAT_STEREO16, frames, sizeof(frames), Samples::Rate);
		alSourceQueueBuffers(stream_, 1, &streamFree_.back());
	}
	ALint state = 0;
	alGetSourcei(stream_, AL_SOURCE_STATE, &state);
	if (state != AL_PLAYING) alSourcePlay(stream_);  // at the beginning, and when the machine was too busy
}

std::vector<float> Loudspeakers::Listen(double seconds) {
	std::vector<float> heard(static_cast<std::size_t>(seconds * Samples::Rate) * 2);
	// Renders at most one buffer's length at a time and tops up the queue before each, so the
	// music doesn't run dry. For 2500 frames there are 5000 values, rendered as 1024, 1024 and 452
	// frames.
	for (std::size_t at = 0; at < heard.size(); at += 2 * StreamFrames) {
		if (music_) FillStream();
		const std::size_t size = std::min(heard.size() - at, 2 * StreamFrames);
		alcRenderSamplesSOFT(device_, heard.data() + at, static_cast<ALCsizei>(size / 2));
	}
	return heard;
}

}  // namespace engine
