/*
 * Moves the objects below a whole as a clip's tracks say, measured from where each part stood when
 * it was first touched. At notes that place by path, Move builds on it, and PutBack returns to it
 * and forgets it. Fields set through SetFieldOf are not noted, so PutBack leaves them as they are.
 */
#include "engine/animation/MovedParts.h"

#include "engine/base/Maths.h"
#include "engine/ui/RectTransform.h"

namespace engine {

void MovedParts::Move(Object& whole, const AnimationClip& clip, float seconds) {
	for (const auto& track : clip.tracks) {
		const Part& part = At(whole, track.path);
		if (!part.object) continue;
		// Called only for move, turn and scale, whose tracks need three curves; a field's track
		// may have another number.
		const auto vector = [&] {
			return glm::vec3(track.values[0].At(seconds), track.values[1].At(seconds), track.values[2].At(seconds));
		};
		if (track.property == "move") {
			Place(part, vector());
		} else if (track.property == "turn") {
			part.object->SetLocalRotation(part.rotation * FromEuler(vector()));
		} else if (track.property == "scale") {
			part.object->SetLocalScale(part.scale * vector());
		} else {
			Json value = Json::array();
			for (const auto& curve : track.values) value.push_back(curve.At(seconds));
			// One curve gives a bare number, several give an array.
			SetFieldOf(*part.object, track.property, value.size() == 1 ? value[0] : value);
		}
	}
}

void MovedParts::Place(const Part& part, const glm::vec3& offset) {
	// An element of the interface moves by its anchored place, and the z of the offset is dropped.
	auto* element = part.anchored ? part.object->Get<RectTransform>() : nullptr;
	if (element)
		element->SetAnchoredPosition(*part.anchored + glm::vec2(offset));
	else
		part.object->SetLocalPosition(part.position + offset);
}

// A path that finds nothing is kept as a part without an object, so it is not searched for again
// until PutBack clears the list.
MovedParts::Part& MovedParts::At(Object& whole, const std::string& path) {
	const auto [found, isNew] = parts_.try_emplace(path);
	if (isNew) {
		Object* object = path.empty() ? &whole : whole.Find(path);
		if (!object) return found->second;
		found->second = {object, object->LocalPosition(), object->LocalRotation(), object->LocalScale(), {}};
		if (auto* element = object->Get<RectTransform>()) found->second.anchored = element->AnchoredPosition();
	}
	return found->second;
}

void MovedParts::PutBack() {
	for (auto& [path, part] : parts_) {
		if (!part.object) continue;
		Place(part, glm::vec3(0));
		part.object->SetLocalRotation(part.rotation);
		part.object->SetLocalScale(part.scale);
	}
	parts_.clear();
}

bool SetFieldOf(Object& object, std::string_view field, const Json& value) {
	const auto dot = field.find('.');
	if (dot == std::string_view::npos) return false;
	for (const auto& component : object.Components()) {
		if (component->ClassName() != field.substr(0, dot)) continue;
		component->SetField(field.substr(dot + 1), value);
		return true;
	}
	return false;
}

}  // namespace engine
