/*
 * Exchanges fields of the object's other components whenever the screen's orientation changes. The
 * values replaced are kept in other_, so the same exchange serves both directions.
 */
#include "engine/ui/Upright.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/Interface.h"
#include "engine/ui/RectTransform.h"

namespace engine {

REGISTER_COMPONENT(Upright);

void Upright::Follow() {
	// isUpright_ starts as false, so the authored fields first apply when the screen is upright.
	if (isUpright_ == Interface::Current().IsUpright()) return;
	isUpright_ = !isUpright_;
	for (auto& [name, fields] : other_.items()) {
		const auto& components = Owner().Components();
		const auto it = std::ranges::find_if(components, [&](const auto& c) { return c->ClassName() == name; });
		if (it == components.end()) throw JsonError(fmt::format("{} has no {}", Owner().Name(), name));
		const ClassInfo& info = ClassInfo::Of(**it);
		void* component = info.self(**it);
		Json before = info.json->write(component, {.enumNames = true});
		// Places have many spellings, so they change as a whole.
		if (dynamic_cast<RectTransform*>(it->get())) {
			// Added only if no position was given, so one from the other orientation doesn't
			// linger.
			fields.emplace("position", Json{0, 0});
		} else {
			// Keeps just the old values of fields about to be overwritten, so the next exchange
			// leaves the rest alone.
			for (auto field = before.begin(); field != before.end();)
				field = fields.contains(field.key()) ? std::next(field) : before.erase(field);
		}
		info.json->read(fields, component, {.strict = true});
		fields = std::move(before);
	}
}

}  // namespace engine
