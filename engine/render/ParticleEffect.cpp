/*
 * Lets particles come, fly and fade after the rules of a ParticleStyle; without a style nothing
 * comes, moves or shows. Each Frame first moves the old ones and drops those whose life is over,
 * then adds new ones by rate and burst, and Show hands the rest to the SpeckList. Places and
 * speeds are in the object's own space if the style follows it, otherwise in the world's.
 */
#include "engine/render/ParticleEffect.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"

namespace engine {

REGISTER_COMPONENT(ParticleEffect);
REGISTER_ASSET(ParticleStyle);

namespace {

float Between(glm::vec2 limits) {
	return Random::Range(limits.x, limits.y);
}

// Tilts Forward by a chance angle, turns it by another, then carries it over to the direction. The
// tilt is even in degrees, so more particles fly near the middle than at the rim.
glm::vec3 Spread(const glm::vec3& direction, float degrees) {
	const float turn = Random::Range(0.f, 360.f), off = Random::Range(0.f, degrees);
	return LookRotation(direction) * (FromEuler({0, 0, turn}) * (FromEuler({off, 0, 0}) * Forward));
}

}  // namespace

// The burst goes into due_, which the next Frame empties: a burst of 10 with a rate of 8 gives 12
// particles after a quarter of a second.
void ParticleEffect::Enabled() {
	SpeckSource::Enabled();
	if (!playOnEnable_) return;
	playing_ = true;
	time_ = 0;
	// The burst comes with the next frame: who takes an effect out of a pool has put it in its place by then.
	due_ = style_ ? static_cast<float>(style_->burst) : 0;
}

void ParticleEffect::Play() {
	playing_ = true;
	time_ = due_ = 0;
	// Bursts at once, unlike Enabled. Particles already in the air fly on.
	if (style_) Emit(style_->burst);
}

void ParticleEffect::Emit(int count) {
	if (!style_) return;
	const ParticleStyle& style = *style_;
	// The limit counts all in the air; what exceeds it is dropped, not put off.
	for (int i = 0; i < count && Count() < style.most; ++i) {
		const glm::vec3 chance(Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f));
		// Chance runs from -0.5 to 0.5, so the area lies around the object's middle. Life is at
		// least 0.01, because Show divides by it.
		Particle particle{chance * style.area,
						  Spread(style.direction, style.spread) * Between(style.speed),
						  startColour_            ? *startColour_
						  : style.colours.empty() ? Colour::White()
												  : Random::Pick(style.colours),
						  0,
						  std::max(Between(style.life), 0.01f),
						  Between(style.size),
						  Random::Range(0.f, 360.f),
						  Between(style.spin)};
		if (style.spin == glm::vec2(0)) particle.turn = 0;
		// From here on these no longer depend on the object, which may move away from them.
		if (!style.follows) {
			particle.place = Owner().ToWorld(particle.place);
			particle.speed = Owner().Rotation() * particle.speed;
		}
		particles_.push_back(particle);
	}
}

void ParticleEffect::Frame() {
	if (!style_) return;
	const ParticleStyle& style = *style_;
	const float seconds = Clock::Delta();
	for (Particle& particle : particles_) {
		particle.age += seconds;
		particle.speed.y -= style.gravity * seconds;
		// Never below 0, or a long frame would turn the flight round: drag 5 over 0.25 seconds
		// would give -0.25.
		particle.speed *= std::max(1 - style.drag * seconds, 0.f);
		particle.place += particle.speed * seconds;
		particle.turn += particle.spin * seconds;
	}
	std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.life; });
	if (switchesOff_ && !IsAlive()) return Owner().SetActive(false);
	if (!playing_) return;

	time_ += seconds;
	due_ += style.rate * seconds;
	// The fraction waits for later frames: at 0.5 a frame, one particle comes every second frame.
	const int whole = static_cast<int>(due_);
	due_ -= static_cast<float>(whole);
	Emit(whole);
	if (time_ < style.duration) return;
	if (style.loops) {
		time_ = 0;
		Emit(style.burst);
	} else {
		playing_ = false;
	}
}

void ParticleEffect::Show(SpeckList& specks) const {
	if (!style_) return;
	const ParticleStyle& style = *style_;
	for (const Particle& particle : particles_) {
		const float part = particle.age / particle.life;
		// With fadeIn 0.1 and fadeOut 0.3, opacity is half at 0.05 and again at 0.85 of the life.
		// A fade of 0 is left out, as it would divide by zero.
		const float in = style.fadeIn > 0 ? std::min(part / style.fadeIn, 1.f) : 1;
		const float out = style.fadeOut > 0 ? std::min((1 - part) / style.fadeOut, 1.f) : 1;
		Colour colour = style.endColour ? Mix(particle.colour, *style.endColour, part) : particle.colour;
		colour.a *= in * out;
		const float size = particle.size * Lerp(1, style.endSize, part);
		const glm::vec3 place = style.follows ? Owner().ToWorld(particle.place) : particle.place;
		specks.AddSpot(place, size, particle.turn, colour, style.spot, style.shine);
	}
}

}  // namespace engine
