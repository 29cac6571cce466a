/*
 * Plays the program by written steps. RunScript takes a whole text and stops at the first line
 * that fails; RunLive reads the standard input and answers line by line. Both pass their lines to
 * RunLine, which turns them into input, waiting or output. The game goes on only through Step, by
 * frames of fixed length, so seconds here are game time, not time on the clock. Painting is off
 * from the start and is turned on where pictures or measurements need it.
 */
#include "engine/app/Driver.h"

#include <poll.h>
#include <unistd.h>

#include <chrono>
#include <ctime>
#include <iostream>
#include <map>
#include <sstream>
#include <thread>

#include "engine/app/Program.h"
#include "engine/app/Recording.h"
#include "engine/base/Console.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/render/Image.h"
#include "engine/render/Renderer.h"
#include "engine/text/Localization.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Selectable.h"
#include "engine/window/Window.h"

namespace engine {
namespace {

// Begins with a slash and goes from the root down, as in "/Canvas/Menu/Play".
std::string PathOf(const Object& object) {
	return (object.Parent() ? PathOf(*object.Parent()) + "/" : "/") + object.Name();
}

// Seconds that the calling thread has really computed; sleeping and waiting don't count, which
// sets it apart from the steady clock.
double ThreadWork() {
	timespec time{};
	clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
	return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

// The one drawn last is the one a person sees.
Object* FindLast(Object& object, std::string_view ending) {
	if (!object.IsActive()) return nullptr;
	Object* found = nullptr;
	for (const auto& child : object.Children()) {
		// Later children replace earlier finds, and a match further down goes before the object
		// itself.
		if (Object* within = FindLast(*child, ending)) found = within;
	}
	if (found) return found;
	const std::size_t slash = ending.rfind('/');
	const std::string_view name = slash == std::string_view::npos ? ending : ending.substr(slash + 1);
	if (object.Name() != name) return nullptr;
	// With a slash the end of the whole path must fit as well: "Menu/Play" finds
	// "/Canvas/Menu/Play" but not "/Canvas/Shop/Play".
	return slash == std::string_view::npos || PathOf(object).ends_with(ending) ? &object : nullptr;
}

// Made on first use, so that Teach can be called while statics are still being set up.
std::map<std::string, Driver::StepDoer>& Taught() {
	static std::map<std::string, Driver::StepDoer> steps;
	return steps;
}

// Lines of the standard input, without waiting for one.
class Lines {
public:
	// Gives nothing while no whole line has come. Once the input has ended, a rest without a line
	// break counts as the last line.
	std::optional<std::string> Next() {
		while (!HasLine() && !ended_ && IsThereMore()) Read();
		if (!HasLine() && !(ended_ && !buffer_.empty())) return {};
		const std::size_t end = std::min(buffer_.find('\n'), buffer_.size());
		std::string line = buffer_.substr(0, end);
		buffer_.erase(0, end + 1);
		return line;
	}
	// Blocks until some bytes come, which need not make a whole line, so the caller has to ask
	// Next again.
	void WaitForMore() {
		if (!HasLine() && !ended_) Read();
	}
	// Lines that came before the end still wait in the buffer and are to be run first.
	bool HaveEnded() const { return ended_ && buffer_.empty(); }

private:
	bool HasLine() const { return buffer_.find('\n') != std::string::npos; }
	static bool IsThereMore() {
		pollfd input{.fd = STDIN_FILENO, .events = POLLIN, .revents = 0};
		// A closed input is reported as well, so that Read meets the end and sets ended_.
		return poll(&input, 1, 0) > 0;
	}
	void Read() {
		char bytes[4096];
		const ssize_t count = read(STDIN_FILENO, bytes, sizeof bytes);
		if (count > 0) buffer_.append(bytes, static_cast<std::size_t>(count));
		ended_ = count <= 0;
	}

	std::string buffer_;
	bool ended_ = false;
};

std::string WordsIn(const Object& object) {
	std::string words;
	for (const Label* label : object.GetAllInChildren<Label>()) {
		if (!label->Text().empty()) words += (words.empty() ? "" : " | ") + label->Text();
	}
	return words;
}

bool IsFaded(const Object& object) {
	constexpr float Seen = 0.1f;
	for (const Object* above = &object; above; above = above->Parent()) {
		if (const auto* group = above->Get<CanvasGroup>(); group && group->Alpha() < Seen) return true;
	}
	return false;
}

// Of a stick; a button has none.
glm::vec2 ReadWay(std::istream& words) {
	glm::vec2 way{0};
	return words >> way.x >> way.y ? way : glm::vec2(1, 0);
}

// What can be pressed goes by its name, everything else is only read.
void Describe(Object& object, std::string& told, bool reads = true) {
	if (!object.IsActive()) return;
	bool answers = false;
	for (const auto& component : object.Components())
		answers |= dynamic_cast<ClickHandler*>(component.get()) || dynamic_cast<PressHandler*>(component.get());
	if (answers) {
		const auto place = Pointers::Current().PlaceOf(object);
		if (place && !IsFaded(object)) {
			// A share of the screen instead of a place on it: 960 of a width of 1920 is told as
			// 0.50.
			const glm::vec2 part = *place / Interface::Current().Screen();
			const Focus& focus = Focus::Current();
			// Selected is followed only while the focus is shown.
			const bool isHere = focus.IsShown() && &focus.Selected()->Owner() == &object;
			told += fmt::format("{} [{}/{}] {}  at {:.2f} {:.2f}\n", isHere ? '>' : ' ',
								object.Parent() ? object.Parent()->Name() : "", object.Name(), WordsIn(object), part.x,
								part.y);
			// WordsIn has already told the labels below, so they are not read a second time;
			// things to press below are still listed.
			reads = false;
		}
	}
	const auto* label = object.Get<Label>();
	if (reads && label && !label->Text().empty() && label->Alpha() > 0 && !IsFaded(object)) {
		const glm::vec2 middle = label->Rect().ToScreen(label->Rect().Size() * 0.5f);
		// Text whose middle lies off the screen, such as a scrolled-away row, is left out.
		if (Box{{0, 0}, Interface::Current().Screen()}.Has(middle)) told += "  " + label->Text() + "\n";
	}
	for (const auto& child : object.Children()) Describe(*child, told, reads);
}

}  // namespace

// A step taught twice keeps the later doer. RunLine looks here last, so a built-in step can't be
// replaced.
void Driver::Teach(const std::string& step, StepDoer doer) {
	Taught()[step] = std::move(doer);
}

Driver::Driver(Program& program) : program_(program) {}
Driver::~Driver() = default;

void Driver::Step() {
	const auto begin = std::chrono::steady_clock::now();
	const double work = ThreadWork();
	program_.Step(Program::FrameSeconds);
	if (recording_) recording_->Listen(Program::FrameSeconds);
	// Taken before the sleep below, which therefore doesn't count as part of the frame.
	const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - begin;
	// Both maxima are kept apart and may come from different frames.
	longest_ = {std::max(longest_.passed, passed.count()), std::max(longest_.worked, ThreadWork() - work)};
	// What is worked out beside the game gets the time that it has when a person plays.
	if (takesTime_) std::this_thread::sleep_for(std::chrono::duration<double>(Program::FrameSeconds) - passed);
}

void Driver::Wait(double seconds) {
	// The small margin keeps a rounding error from adding a frame. Otherwise parts of a frame are
	// rounded up: two frames' worth gives two steps, two and a half give three.
	for (double passed = 0; passed < seconds - 1e-9; passed += Program::FrameSeconds) Step();
}

void Driver::Until(const std::function<bool()>& holds, std::string_view words, double limit) {
	// Asks before the first step, so what holds already costs no frame.
	for (double passed = 0; !holds(); passed += Program::FrameSeconds) {
		if (passed > limit) throw DriverError(fmt::format("waited {} s in vain for: {}", limit, words));
		Step();
	}
}

void Driver::UntilShown(std::string_view name, double limit) {
	Until([&] { return Shows(name); }, name, limit);
}

Object* Driver::Find(std::string_view name) const {
	Object* found = nullptr;
	for (const auto& scene : program_.GetWorld().AllScenes()) {
		for (const auto& root : scene->Roots()) {
			// As in FindLast, later roots and scenes replace earlier finds.
			if (Object* within = FindLast(*root, name)) found = within;
		}
	}
	return found;
}

Object& Driver::Need(std::string_view name) const {
	Object* found = Find(name);
	if (!found) throw DriverError(fmt::format("there is no \"{}\" to be seen", name));
	return *found;
}

void Driver::Press(std::string_view name) {
	// Need throws when nothing active has the name; Tap can still refuse an object that was found.
	if (!Pointers::Current().Tap(Need(name))) throw DriverError(fmt::format("\"{}\" can't be pressed", name));
	Wait(Program::FrameSeconds * 2);
}

void Driver::Type(std::string_view text) {
	Input::Current().Type({TextEntry::Kind::Text, std::string(text)});
	Wait(Program::FrameSeconds * 2);
}

// Presses several controls together, joined by plus signs; names without a device are keys, so
// "leftShift+w" holds "<Keyboard>/leftShift" and "<Keyboard>/w". All get the same way and are
// released together, and one more frame lets the game see the release.
void Driver::Hold(std::string_view control, double seconds, const glm::vec2& way) {
	std::vector<std::string> paths;
	std::istringstream names{std::string(control)};
	for (std::string name; std::getline(names, name, '+');)
		paths.push_back(name.starts_with('<') ? name : fmt::format("<Keyboard>/{}", name));
	for (const std::string& path : paths) Input::Current().Set(Control(path), way);
	Wait(seconds);
	for (const std::string& path : paths) Input::Current().Release(path);
	Wait(Program::FrameSeconds);
}

std::string Driver::Text(std::string_view name) const {
	const Label* label = Need(name).GetInChildren<Label>();
	if (!label) throw DriverError(fmt::format("\"{}\" shows no text", name));
	return label->Text();
}

void Driver::Picture(const std::filesystem::path& file) {
	if (!program_.GetWindow()) throw DriverError("pictures need --offscreen");
	auto& renderer = World::Current().Use<Renderer>();
	// With painting off the window has no current image, so it is turned on for a moment. If it is
	// on already, no frame is spent and the game doesn't move on.
	if (!renderer.Paints()) {
		renderer.SetPaints(true);
		// What one camera shows another, such as a mirror, is a frame behind.
		Wait(Program::FrameSeconds * 2);
		renderer.SetPaints(false);
	}
	if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
	program_.GetWindow()->Picture().Write(file);
}

// Runs the same length of game twice, first without painting and then with it, so the difference
// between the two lines is what painting costs. The game goes on meanwhile, and painting is off
// afterwards.
void Driver::Measure(double seconds) {
	auto& renderer = World::Current().Use<Renderer>();
	const auto finish = [&] {
		if (program_.GetWindow()) program_.GetWindow()->Picture();  // waits until all is painted
	};
	for (const bool paints : {false, true}) {
		renderer.SetPaints(paints);
		Wait(Program::FrameSeconds * 2);
		// Work left over from the frames before must be done before the clocks start, and the
		// measured frames' own painting before they are read.
		finish();
		const auto begin = std::chrono::steady_clock::now();
		// Counts the work of all threads of the process, so it can exceed the time passed.
		const std::clock_t work = std::clock();
		const double mainWork = ThreadWork();
		Wait(seconds);
		finish();
		const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - begin;
		const double worked = static_cast<double>(std::clock() - work) / CLOCKS_PER_SEC;
		const double mainWorked = ThreadWork() - mainWork;
		// Turns seconds for the whole run into milliseconds for one frame: over 100 frames the
		// factor is 10, so 0.5 s in all are 5 ms a frame.
		const double perFrame = 1000 * Program::FrameSeconds / seconds;
		std::cout << fmt::format(
						 "{}: {:.2f} ms a frame, {:.2f} ms of work on all cores, {:.2f} of it on the main thread",
						 paints ? "Painted" : "Unseen", passed.count() * perFrame, worked * perFrame,
						 mainWorked * perFrame)
				  << std::endl;
	}
	renderer.SetPaints(false);
}

// Tells the longest frame since the last call and begins anew; the name is only printed. From here
// on frames are painted and keep the pace of real time, so a first call serves to start the
// measuring.
void Driver::Longest(std::string_view name) {
	std::cout << fmt::format("Longest frame, {}: {:.0f} ms, {:.0f} ms of work on the main thread", name,
							 longest_.passed * 1000, longest_.worked * 1000)
			  << std::endl;
	longest_ = {};
	takesTime_ = true;
	World::Current().Use<Renderer>().SetPaints(true);
}

void Driver::RunScript(std::string_view text) {
	// Nobody watches: only what becomes a picture is worth painting.
	if (World::Exists()) World::Current().Use<Renderer>().SetPaints(false);
	std::istringstream lines{std::string(text)};
	int number = 0;
	for (std::string line; std::getline(lines, line);) {
		// Skipped lines count too, so the number in an error matches the script's text.
		++number;
		if (line.empty() || line[0] == '#') continue;
		try {
			RunLine(line);
		} catch (const std::exception& error) {
			throw DriverError(fmt::format("line {}, {}: {}", number, line, error.what()));
		}
	}
}

// Ends when the input is used up or the program has quit. A line that fails is answered with its
// error and the next one is read, unlike in RunScript.
void Driver::RunLive() {
	if (World::Exists()) World::Current().Use<Renderer>().SetPaints(false);
	for (Lines lines; !lines.HaveEnded() && !program_.HasQuit();) {
		const auto line = lines.Next();
		if (!line) {
			// In live mode the game runs on while no line is there; otherwise it stands still
			// until more input comes.
			takesTime_ ? Step() : lines.WaitForMore();
		} else if (!line->empty() && line->front() != '#') {
			try {
				RunLine(*line);
				// Flushed at once, so that whoever waits at the other end of a pipe gets the
				// answer.
				std::cout << "ok" << std::endl;
			} catch (const std::exception& error) {
				std::cout << "error: " << error.what() << std::endl;
			}
		}
	}
}

void Driver::DescribeScreen() const {
	std::string told;
	for (const auto& scene : program_.GetWorld().AllScenes()) {
		for (const auto& root : scene->Roots()) Describe(*root, told);
	}
	const Focus& focus = Focus::Current();
	// Searches for the mark that Describe puts before the focused object, so the two formats must
	// change together.
	if (focus.IsShown() && told.find("> [") == std::string::npos)
		told += fmt::format("> out of sight: {}\n", PathOf(focus.Selected()->Owner()));
	std::cout << told << std::flush;
}

// With a place, as shares of the screen, the finger touches or moves; without one it is lifted. "1
// 0.5 0.5" puts finger 1 in the middle and "1" alone takes it away.
void Driver::MoveFinger(std::istream& words) {
	int finger = 0;
	glm::vec2 place{0};
	words >> finger;
	Input& input = Input::Current();
	if (words >> place.x >> place.y) {
		place *= glm::vec2(program_.Options().size);
		// Must be asked before the place is stored, which makes the finger known.
		const bool isNew = !fingers_.contains(finger);
		fingers_[finger] = place;
		isNew ? input.TouchBegan(finger, place) : input.TouchMoved(finger, place);
	} else if (const auto lifted = fingers_.extract(finger)) {
		// A lifted finger ends where it was last put.
		input.TouchEnded(finger, lifted.mapped());
	}
	// Stays pressed until the last finger is gone.
	input.Set(Control("<Touchscreen>/press"), {fingers_.empty() ? 0 : 1, 0});
	Wait(Program::FrameSeconds * 2);
}

void Driver::RunLine(const std::string& line) {
	std::istringstream words(line);
	std::string step;
	// Blanks after the step's name are dropped but those within the rest stay, so names of objects
	// may contain spaces.
	words >> step >> std::ws;
	std::string rest;
	std::getline(words, rest);
	std::istringstream values(rest);
	if (step == "wait") {
		Wait(std::stod(rest));
	} else if (step == "until") {
		UntilShown(rest);
	} else if (step == "press") {
		Press(rest);
	} else if (step == "type") {
		Type(rest);
	} else if (step == "hold") {
		std::string control;
		double seconds = 0;
		values >> control >> seconds;
		Hold(control, seconds, ReadWay(values));
	} else if (step == "down" || step == "up") {
		std::string control;
		values >> control;
		// Stays down over the following steps until "up" sets it to zero, unlike "hold", which
		// releases by itself.
		Input::Current().Set(Control(control), step == "down" ? ReadWay(values) : glm::vec2(0));
		Wait(Program::FrameSeconds * 2);
	} else if (step == "point") {
		glm::vec2 place{0};
		values >> place.x >> place.y;
		Input::Current().MoveMouse(place * glm::vec2(program_.Options().size));
		Wait(Program::FrameSeconds * 2);
	} else if (step == "drag") {
		// The second pair is a distance, not a goal: from 0.5 by 0.2 passes 0.6 at the sixth of
		// the twelve moves and ends at 0.7.
		glm::vec2 from{0}, by{0};
		double held = 0;
		values >> from.x >> from.y >> by.x >> by.y >> held;
		const glm::vec2 screen(program_.Options().size);
		Input& input = Input::Current();
		input.Press("<Touchscreen>/press");
		input.TouchBegan(1, from * screen);
		constexpr int steps = 12;
		for (int i = 1; i <= steps; ++i) {
			// A frame before each move lets the game see the touch begin and every place on the
			// way.
			Wait(Program::FrameSeconds);
			input.TouchMoved(1, (from + by * (static_cast<float>(i) / steps)) * screen);
		}
		// The finger rests at the end for this long before it lifts.
		Wait(held);
		input.Release("<Touchscreen>/press");
		input.TouchEnded(1, (from + by) * screen);
		Wait(Program::FrameSeconds * 2);
	} else if (step == "finger") {
		MoveFinger(values);
	} else if (step == "picture") {
		Picture("pictures/" + rest + ".png");
	} else if (step == "record") {
		// The running recording is given up before the next begins; without a name none follows.
		recording_.reset();
		if (!rest.empty()) recording_ = std::make_unique<Recording>("pictures/" + rest + ".wav");
	} else if (step == "measure") {
		Measure(std::stod(rest));
	} else if (step == "longest") {
		Longest(rest);
	} else if (step == "language") {
		const auto& locales = Localization::Get().Locales();
		for (std::size_t i = 0; i < locales.size(); ++i) {
			if (locales[i].code == rest) Localization::Get().Select(static_cast<int>(i));
		}
		Wait(Program::FrameSeconds * 2);
	} else if (step == "console") {
		std::cout << Console::Run(rest) << std::endl;
	} else if (step == "text") {
		std::cout << fmt::format("{}: {}\n", rest, Text(rest)) << std::flush;
	} else if (step == "screen") {
		DescribeScreen();
	} else if (step == "live") {
		// Everything but "off" turns it on, also "live" alone.
		takesTime_ = rest != "off";
	} else if (const auto taught = Taught().find(step); taught != Taught().end()) {
		// The doer reads its own values from what follows the step's name.
		taught->second(*this, values);
	} else {
		throw DriverError("no such step");
	}
}

}  // namespace engine
