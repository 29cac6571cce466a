/*
 * Reduces the bindings of an action to one 2D value and derives from it what is pressed and what
 * has changed. Update picks the value and hands it to Set, where value_ and pressed_ change and
 * the events fire. The flags of a frame gather over any number of updates until BeginFrame clears
 * them.
 */
#include "engine/input/Action.h"

#include "engine/base/Maths.h"
#include "engine/input/Input.h"

namespace engine {

namespace {
constexpr float PressPoint = 0.5f;

struct Description {
	Action::Kind type = Action::Kind::Button;
	std::string processors;
	std::vector<Json> bindings;
};
BOOST_DESCRIBE_STRUCT(Description, (), (type, processors, bindings))
}  // namespace

Action::Action(std::string name, const Json& json) : name_(std::move(name)) {
	Description description;
	ReadJson(json, description, {.strict = true});
	type_ = description.type;
	normalised_ = description.processors == "NormalizeVector2";
	if (!normalised_ && !description.processors.empty()) {
		throw JsonError(fmt::format("{}: there is no processor \"{}\"", name_, description.processors));
	}
	for (const Json& binding : description.bindings) bindings_.push_back(ReadBinding(binding));
}

Action::Binding Action::ReadBinding(const Json& json) {
	Binding binding;
	const auto add = [&](const Json& path) {
		try {
			binding.controls.emplace_back(path.get<std::string>());
		} catch (const std::exception& error) {
			// ReadAll in ActionMap.cpp catches JsonError to add the action's name, so a Control's
			// own exception is changed into one.
			throw JsonError(error.what());
		}
	};
	if (json.is_object()) {
		// The order fixes the indices that Read uses: 0 up, 1 down, 2 left, 3 right. A side left
		// out becomes null, which is no string and throws.
		for (const char* side : {"up", "down", "left", "right"}) add(json.value(side, Json()));
	} else {
		add(json);
	}
	return binding;
}

std::optional<Control> Action::ControlOn(Device device) const {
	for (const Binding& binding : bindings_) {
		if (binding.controls.size() == 1 && binding.controls[0].On() == device) return binding.controls[0];
	}
	return {};
}

glm::vec2 Action::Read(const Binding& binding, const Input& input) {
	if (binding.controls.size() == 1) return input.Value(binding.controls[0]);
	const auto side = [&](std::size_t i) { return input.Value(binding.controls[i]).x >= PressPoint ? 1.f : 0.f; };
	// Up and right together give (1, 1), normalised to about (0.71, 0.71); opposite sides cancel
	// out.
	return glm::vec2(Normalised({side(3) - side(2), side(0) - side(1), 0}));
}

void Action::Enable(const Input& input) {
	if (type_ == Kind::Value) return Update(input);
	for (Binding& binding : bindings_) binding.ignored = glm::length(Read(binding, input)) >= PressPoint;
}

void Action::Disable() {
	// Going through Set fires Cancelled if the action was active; the release it notes is then
	// dropped, so that disabling doesn't look like letting go.
	Set({0, 0});
	releasedNow_ = false;
}

void Action::Update(const Input& input) {
	glm::vec2 furthest{0};
	for (Binding& binding : bindings_) {
		const glm::vec2 value = Read(binding, input);
		// The binding counts again in the very update that finds it below PressPoint. On equal
		// lengths the earlier binding wins.
		if (binding.ignored) binding.ignored = glm::length(value) >= PressPoint;
		if (!binding.ignored && glm::length(value) > glm::length(furthest)) furthest = value;
	}
	Set(normalised_ ? glm::vec2(Normalised({furthest, 0})) : furthest);
}

void Action::Set(const glm::vec2& value) {
	if (value == value_) return;
	const bool wasPressed = pressed_;
	// A Button is active from PressPoint on, a Value as soon as it isn't zero: 0.3 starts a Value
	// but not a Button.
	const bool wasActive = type_ == Kind::Button ? wasPressed : value_ != glm::vec2(0);
	value_ = value;
	pressed_ = glm::length(value) >= PressPoint;
	const bool isActive = type_ == Kind::Button ? pressed_ : value != glm::vec2(0);

	// Gathered with |=, so a press and a release within one frame both show.
	pressedNow_ |= pressed_ && !wasPressed;
	releasedNow_ |= !pressed_ && wasPressed;
	if (isActive && !wasActive) Started(*this);
	performedNow_ |= isActive && (type_ == Kind::Value || !wasActive);
	if (!isActive && wasActive) Cancelled(*this);
}

}  // namespace engine
