#pragma once

#include "engine/render/ParticleStyle.h"
#include "engine/render/SpeckSource.h"

namespace engine {

// Sparks, smoke, hearts: many small pictures that fly for a moment.
class ParticleEffect : public SpeckSource {
public:
	// From the beginning.
	void Play();
	// No new ones come; those in the air end their flight.
	void Stop() { playing_ = false; }
	void Emit(int count);
	void Clear() { particles_.clear(); }

	bool IsPlaying() const { return playing_; }
	// Playing, or with particles in the air.
	bool IsAlive() const { return playing_ || !particles_.empty(); }
	int Count() const { return static_cast<int>(particles_.size()); }

	void SetStyle(const Asset<ParticleStyle>& style) { style_ = style; }
	// Instead of the style's colours.
	void SetStartColour(const Colour& colour) { startColour_ = colour; }

	void Show(SpeckList& specks) const override;

protected:
	void Enabled() override;
	void Frame() override;

private:
	struct Particle {
		glm::vec3 place;
		glm::vec3 speed;
		Colour colour;
		float age;
		float life;
		float size;
		float turn;
		float spin;
	};

	Asset<ParticleStyle> style_;
	bool playOnEnable_ = true;
	bool switchesOff_ = false;  // its object, once the last particle has gone
	std::optional<Colour> startColour_;

	std::vector<Particle> particles_;
	bool playing_ = false;
	float time_ = 0;  // since the start, or the start of this round
	float due_ = 0;   // parts of a particle

	BOOST_DESCRIBE_CLASS(ParticleEffect, (SpeckSource), (), (Play, Stop, Emit),
						 (style_, playOnEnable_, switchesOff_, startColour_))
};

}  // namespace engine
