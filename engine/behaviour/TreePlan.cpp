/*
 * Turns a tree's JSON into a flat list of nodes that know their parent and children by index. Read
 * takes the file's variables first, then AddNode works down from the root and calls itself for
 * each child, while AddTree splices in another tree. An error below a task gets that task's name
 * put in front at each level on its way up.
 */
#include "engine/behaviour/TreePlan.h"

namespace engine {

REGISTER_ASSET(TreePlan);

namespace {

// Appends the other plan's nodes with their indices moved by `first`. Added at 5 below node 2, its
// root gets parent 2, and a child of that root gets parent 0 + 5 = 5. The other tree's `restarts`
// isn't taken over.
int AddTree(TreePlan& plan, const TreePlan& other, int parent) {
	const int first = static_cast<int>(plan.nodes.size());
	for (const TreePlan::Node& node : other.nodes) {
		TreePlan::Node& added = plan.nodes.emplace_back();
		added.kind = node.kind;
		added.task = node.kind->copy(*node.task);
		added.name = node.name;
		added.parent = node.parent < 0 ? parent : node.parent + first;
		for (const int child : node.children) added.children.push_back(child + first);
	}
	// insert keeps names that are already there, so the including file's values win.
	plan.variables.insert(other.variables.begin(), other.variables.end());
	return first;
}

int AddNode(TreePlan& plan, const Json& json, int parent) {
	if (json.is_object() && json.size() == 1 && json.contains("Tree"))
		return AddTree(plan, Content::Load<TreePlan>(json["Tree"].get<std::string>()), parent);
	const bool isName = json.is_string();
	if (!isName && (!json.is_object() || json.size() != 1)) json_detail::Mismatch("a task", json);
	const std::string type = isName ? json.get<std::string>() : json.begin().key();
	const TaskKind* kind = TaskKind::Find(type);
	if (!kind) throw JsonError(fmt::format("there is no task \"{}\"", type));

	Json fields = isName ? Json::object() : json.begin().value();
	// A single key that is a task's name makes the object a child, as in {"Repeater": {"Chase":
	// {}}}; in {"Wait": {"seconds": 2}} it is a field.
	const bool isChild = fields.is_string() || (fields.is_object() && fields.size() == 1 &&
												(fields.contains("Tree") || TaskKind::Find(fields.begin().key())));
	if (fields.is_array() || isChild) fields = Json{{"do", fields}};
	Json children = Json::array();
	if (const auto found = fields.find("do"); found != fields.end()) {
		children = found->is_array() ? *found : Json::array({*found});
		// Taken out, as is the name below, so that the task reads only its own fields.
		fields.erase("do");
	}
	const int index = static_cast<int>(plan.nodes.size());
	TreePlan::Node& node = plan.nodes.emplace_back();
	node.kind = kind;
	node.parent = parent;
	if (const auto name = fields.find("name"); name != fields.end()) {
		node.name = name->get<std::string>();
		fields.erase("name");
	}
	try {
		node.task = kind->make();
		kind->read(*node.task, fields);
		auto* composite = dynamic_cast<TreeComposite*>(node.task.get());
		if (!composite && !children.empty()) throw JsonError("can't have children");
		if (composite && children.empty()) throw JsonError("has no children");
		if (composite && composite->IsDecorator() && children.size() != 1) throw JsonError("takes one child");
		for (const Json& child : children) {
			const int added = AddNode(plan, child, index);
			// Found again by index, because adding the child may have moved the nodes and left
			// `node` dangling.
			plan.nodes[static_cast<std::size_t>(index)].children.push_back(added);
		}
	} catch (const std::exception& error) {
		throw JsonError(fmt::format("{}: {}", type, error.what()));
	}
	return index;
}

struct WrittenPlan {
	std::map<std::string, Json> variables;
	bool restarts = true;
	Json root;
};
BOOST_DESCRIBE_STRUCT(WrittenPlan, (), (variables, restarts, root))

}  // namespace

void AssetKind<TreePlan>::Read(const Json& json, TreePlan& plan) {
	WrittenPlan written;
	ReadJson(json, written, {.strict = true});
	plan.variables = written.variables;
	plan.restarts = written.restarts;
	AddNode(plan, written.root, -1);
}

}  // namespace engine
