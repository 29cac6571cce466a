#pragma once

#include <memory>

#include "engine/content/Content.h"
#include "engine/scene/Object.h"

namespace engine {

// An authored object with all below it, to make copies of. A file tells a tree of objects:
//   { "name": "Lamp", "tag": "Prop", "layer": "Props", "active": true,
//     "position": [0, 0, 2], "rotation": [0, 90, 0], "scale": 1,
//     "MeshRenderer": {"model": "lamp"},                       capital letter: a component and its fields
//     "Light": {"enabled": false, "target": "Bulb"},           references are paths (see TreeScope)
//     "children": [ {"name": "Bulb"}, {"use": "ui/Button", "name": "ok", "set": {"Label": {"Text": {"text": "OK"}}}} ]
//     }
// "use" takes another template, which the node's own fields then change; "set" changes objects within it, by path.
// A second component of one class is written "Light#2".
class Template {
public:
	Template();
	~Template();

	// A copy in the world, its hooks run.
	Object& Spawn(Object* parent = nullptr) const;
	Object& Spawn(const glm::vec3& position, const glm::quat& rotation, Object* parent = nullptr) const;
	// Spawns and gives a component of it, which must be there.
	template <class T>
	T& Spawn(Object* parent = nullptr) const {
		T* found = Spawn(parent).template GetInChildren<T>(true);
		if (!found) throw ContentError(fmt::format("template \"{}\" has no {}", Name(), TypeName<T>()));
		return *found;
	}

	const std::string& Name() const { return root_->Name(); }
	// Never in any scene; for looking at what copies will have.
	const Object& Prototype() const { return *root_; }

	// The tree that a node of a file tells, outside of any scene.
	static std::unique_ptr<Object> Read(const Json& node);

private:
	friend struct AssetKind<Template>;
	std::unique_ptr<Object> Copy() const;
	friend class TreeReader;
	std::unique_ptr<Object> root_;
};

template <>
struct AssetKind<Template> {
	static constexpr const char* Name = "template";
	static void Read(const Json& json, Template& asset);
};

}  // namespace engine
