#pragma once

#include "engine/animation/MovedParts.h"
#include "engine/scene/Component.h"

namespace engine {

// A figure of flat parts, such as an emoji bubble or a reward box: the objects below it are its parts, clips with
// tracks move them. Several tracks play side by side, a later one over an earlier one.
//   "Puppet": {"animations": {"BoxDrop": "puppets/BoxDrop", "BoxLoop": "puppets/BoxLoop"},
//              "skins": {"RareBox": {"Lid:Picture.colour": "violet"}}, "start": "BoxLoop"}
class Puppet : public Component {
public:
	// In place of what plays on the track and waits there. A name that it doesn't have is an error in the log.
	void SetAnimation(int track, std::string_view name, bool loop);
	// After what plays: a loop gives way at the end of its round.
	void AddAnimation(int track, std::string_view name, bool loop);
	void ClearTracks();

	// Seconds; 0 when there is none of that name.
	float Length(std::string_view name) const;
	// Of what plays on the track.
	float Time(int track = 0) const;
	std::string_view Current(int track = 0) const;
	// What plays has come to its end, for a loop to its first.
	bool IsComplete(int track = 0) const;
	Event<int> Completed;  // with the track, each time that an animation ends or begins anew

	void SetSkin(const std::string& name);
	// All parts where they stood at first.
	void ResetPose() { parts_.PutBack(); }
	void SetSpeed(float speed) { speed_ = speed; }

	// Goes on by so many seconds now.
	void Update(float seconds);

protected:
	void Enabled() override;
	void Frame() override;

private:
	struct Playing {
		std::string name;
		const AnimationClip* clip = nullptr;
		bool loop = false;
		float time = 0;
		int rounds = 0;
	};
	struct Track {
		Playing now;
		std::vector<Playing> next;
	};

	Playing Find(std::string_view name, bool loop) const;
	void SetFields(const std::map<std::string, Json>& fields);
	Track& At(int track);
	const Playing* Now(int track) const;

	std::map<std::string, Asset<AnimationClip>, std::less<>> animations_;
	std::map<std::string, std::map<std::string, Json>> skins_;  // fields of the parts by "path:Component.field"
	std::string start_;                                         // loops whenever the puppet appears
	float speed_ = 1;
	bool realTime_ = false;  // goes on while the game is paused

	std::vector<Track> tracks_;
	MovedParts parts_;

	BOOST_DESCRIBE_CLASS(Puppet, (Component), (), (), (animations_, skins_, start_, speed_, realTime_))
};

}  // namespace engine
