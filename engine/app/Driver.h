#pragma once

#include <glm/glm.hpp>

#include <filesystem>
#include <functional>
#include <iosfwd>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

namespace engine {

class Object;
class Program;
class Recording;

// What the driver was told to do can't be done: nothing of that name, or it never happened.
class DriverError : public std::runtime_error {
public:
	using std::runtime_error::runtime_error;
};

// Plays the program as a person would, in stepped time: for tests, demonstrations and pictures.
// Things on the screen are found by name ("play") or by the end of their path ("Settings/close"); only what is active.
// A script has one step a line:
//   wait 2                      seconds of game
//   until play                  that it is to be seen, for 60 s at the most
//   press play                  taps it
//   type Mia                    into the field that has the focus
//   hold w 2                    a key, for seconds
//   hold <Gamepad>/leftStick 2 0 1    a stick, for seconds: right and up in parts
//   down <Mouse>/rightButton    until "up"; a stick, too
//   point 0.5 0.3               the mouse, in parts of the screen from the lower left
//   drag 0.5 0.5 0.2 0 1        a finger, in parts of the screen: from, by; held for seconds, if they follow
//   finger 2 0.8 0.3            this finger touches there, or moves there, until "finger 2 up"
//   measure 3                   what a frame costs, for seconds
//   longest store               frame since it was last asked
//   picture street              into pictures/street.png
//   record street               what is heard from here on; with "record" alone it is in pictures/street.wav
//   text title                  prints it
//   language ar
//   console Money1
//   screen                      tells what can be read, and what pressed; ">" is where the keys are
//   live on                     frames take as long as for a person, and go on between the steps of --script -
// The game teaches it more, such as "walk" (game/start/CitySteps.h).
class Driver {
public:
	explicit Driver(Program& program);
	~Driver();

	// What a step does with the words behind it. Throws when it can't be done.
	using StepDoer = std::function<void(Driver& driver, std::istream& words)>;
	static void Teach(const std::string& step, StepDoer doer);

	void Wait(double seconds);
	// Steps until it holds; throws DriverError with the words when it takes more game time than the limit.
	void Until(const std::function<bool()>& holds, std::string_view words, double limit = 60);
	void UntilShown(std::string_view name, double limit = 60);

	// Throws when it isn't there, is locked, or something lies over it.
	void Press(std::string_view name);
	void Type(std::string_view text);
	// A key by its name ("w", "leftShift") or any control by its path; several at once with "+" between them.
	void Hold(std::string_view control, double seconds, const glm::vec2& way = {1, 0});

	Object* Find(std::string_view name) const;
	bool Shows(std::string_view name) const { return Find(name); }
	// Of the label at or below it.
	std::string Text(std::string_view name) const;

	// Needs a window, on or off the screen.
	void Picture(const std::filesystem::path& file);

	// Prints what a frame costs, painted and not.
	void Measure(double seconds);
	// Prints the longest frame since it was last asked; from the first time on all frames are painted
	// and take as long as for a person.
	void Longest(std::string_view name);

	void RunScript(std::string_view text);
	// One step after the other from the standard input, as they come, while the game waits: for whoever looks, acts and
	// looks again. Answers each with "ok" or with what went wrong.
	void RunLive();

private:
	void RunLine(const std::string& line);
	void MoveFinger(std::istream& words);
	void DescribeScreen() const;
	Object& Need(std::string_view name) const;
	void Step();
	Program& program_;
	std::map<int, glm::vec2> fingers_;  // on the screen, by their numbers
	struct FrameCost {
		double passed = 0;  // seconds
		double worked = 0;  // by the thread that the game runs on: a busy machine doesn't lengthen it
	};
	FrameCost longest_;
	std::unique_ptr<Recording> recording_;
	bool takesTime_ = false;  // as long as for a person
};

}  // namespace engine
