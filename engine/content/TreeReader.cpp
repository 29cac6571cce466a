/*
 * Turns JSON nodes into trees of objects in two passes. Build and Apply make the objects and
 * components recursively and queue each component's JSON in fields_; ReadFields then fills the
 * components, calling back into Find for references. fields_ and roots_ hold plain pointers into
 * the trees and are not emptied, so a reader serves for one call of Read or ReadAll.
 */
#include "engine/content/TreeReader.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Layers.h"

namespace engine {

std::unique_ptr<Object> TreeReader::Read(const Json& node) {
	return std::move(ReadAll(Json::array({node})).front());
}

std::vector<std::unique_ptr<Object>> TreeReader::ReadAll(const Json& nodes) {
	std::vector<std::unique_ptr<Object>> trees;
	for (const Json& node : nodes) {
		trees.push_back(Build(node, ""));
		roots_.push_back(trees.back().get());
	}
	for (const Fields& fields : fields_) ReadFields(fields);
	return trees;
}

std::unique_ptr<Object> TreeReader::Build(const Json& node, const std::string& place) {
	if (!node.is_object()) json_detail::Mismatch("an object", node);
	std::unique_ptr<Object> object;
	if (const auto use = node.find("use"); use != node.end()) {
		// The copy brings components that the template's own reader has filled already, so just
		// what this node says of them is queued here.
		object = Content::Load<Template>(use->get<std::string>()).Copy();
	} else {
		object.reset(new Object("Object"));
	}
	Apply(node, *object, place);
	return object;
}

void TreeReader::Apply(const Json& node, Object& object, const std::string& above) {
	// Taken ahead of the loop, since place is made from it: "Bulb" below "Lamp" gives "Lamp/Bulb",
	// which children and error messages carry on.
	if (const auto name = node.find("name"); name != node.end()) object.name_ = name->get<std::string>();
	const std::string place = above.empty() ? object.name_ : above + "/" + object.name_;
	for (const auto& [key, value] : node.items()) {
		try {
			if (key == "name" || key == "use") continue;
			if (key == "tag")
				ReadJson(value, object.tag_);
			else if (key == "active")
				ReadJson(value, object.switchedOn_);
			else if (key == "position")
				ReadJson(value, object.position_);
			else if (key == "rotation")
				ReadJson(value, object.rotation_);
			else if (key == "scale")
				ReadJson(value, object.scale_);
			else if (key == "layer") {
				object.layer_ = Layers::Number(value.get<std::string>());
				if (object.layer_ < 0) json_detail::Mismatch("the name of a layer", value);
			} else if (key == "children") {
				for (const Json& child : value) {
					object.children_.push_back(Build(child, place));
					object.children_.back()->parent_ = &object;
				}
			} else if (key == "set") {
				for (const auto& [path, change] : value.items()) {
					// Finds what exists by now: objects of the used template, and children that
					// this loop has built before.
					Object* target = object.Find(path);
					if (!target) target = object.FindDeep(path);
					if (!target) throw JsonError(fmt::format("there is no \"{}\" to set", path));
					Apply(change, *target, place);
				}
			} else if (!key.empty() && key[0] >= 'A' && key[0] <= 'Z') {
				ApplyComponent(key, value, object, place);
			} else {
				throw JsonError("unknown member");
			}
		} catch (const ContentError&) {
			// Comes from a deeper node or another template and names its place already; wrapping
			// it again would pile up the outer places.
			throw;
		} catch (const std::exception& error) {
			throw ContentError(fmt::format("{}, {}: {}", place, key, error.what()));
		}
	}
	// The fields above were written without setters, so the pose has to be marked by hand.
	object.poseStale_ = true;
}

void TreeReader::ApplyComponent(const std::string& key, const Json& json, Object& object, const std::string& place) {
	const std::size_t hash = key.find('#');
	const std::string name = key.substr(0, hash);
	int count = hash == std::string::npos ? 1 : std::stoi(key.substr(hash + 1));
	Component* component = nullptr;
	for (const auto& existing : object.components_) {
		// count reaches 0 at the wanted component and goes below it afterwards, so later ones
		// don't replace it. "Light#2" on an object with one Light leaves count at 1, and a second
		// Light is made below.
		if (existing->ClassName() == name && --count == 0) component = existing.get();
	}
	if (!component) {
		ClassInfo* info = ClassInfo::Find(name);
		if (!info) throw JsonError("there is no such component");
		object.components_.push_back(info->make());
		component = object.components_.back().get();
		component->owner_ = &object;
		component->class_ = info;
	}
	// A component given as null is added with no fields to read.
	fields_.push_back({component, json.is_null() ? Json::object() : json, place});
}

void TreeReader::ReadFields(const Fields& fields) {
	holder_ = fields.component->owner_;
	// A copy, because "enabled" is taken out before the strict reader sees the rest.
	Json json = fields.json;
	try {
		if (!json.is_object()) json_detail::Mismatch("the component's fields", json);
		if (const auto enabled = json.find("enabled"); enabled != json.end()) {
			ReadJson(*enabled, fields.component->enabled_);
			json.erase(enabled);
		}
		const ClassInfo& info = *fields.component->class_;
		info.json->read(json, info.self(*fields.component), {.strict = true, .scope = this});
	} catch (const std::exception& error) {
		throw ContentError(fmt::format("{}, {}: {}", fields.place, fields.component->ClassName(), error.what()));
	}
}

// Resolves a reference in one of three ways: "#Bulb" looks for the name in all trees, "/Bulb"
// follows a path from each root, and anything else is a path from the object whose component is
// being read. With several trees the first that has a match wins.
Object& TreeReader::Find(const std::string& path) {
	Object* found = nullptr;
	if (path.starts_with('#')) {
		const std::string name = path.substr(1);
		for (std::size_t i = 0; i < roots_.size() && !found; ++i)
			found = roots_[i]->Name() == name ? roots_[i] : roots_[i]->FindDeep(name);
	} else if (path.starts_with('/')) {
		for (std::size_t i = 0; i < roots_.size() && !found; ++i) found = roots_[i]->Find(path.substr(1));
	} else {
		found = holder_->Find(path);
	}
	if (!found) throw JsonError(fmt::format("wants an object, but there is no \"{}\"", path));
	return *found;
}

}  // namespace engine
