#pragma once

#include <memory>
#include <vector>

#include "engine/model/Model.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace engine {

class BodyPose;

// A mesh made by code isn't told in files, but copies of its object have it too.
template <>
struct JsonForm<std::shared_ptr<const Mesh>> {
	static Json Write(const std::shared_ptr<const Mesh>&, const JsonStyle&) { return nullptr; }
	static void Read(const Json& json, std::shared_ptr<const Mesh>& mesh, const JsonStyle&) {
		if (!json.is_null()) json_detail::Mismatch("nothing: name a model instead", json);
		mesh.reset();
	}
};

enum class Shadows {
	Cast,
	None,
	Only  // the thing itself isn't seen
};
BOOST_DESCRIBE_ENUM(Shadows, Cast, None, Only)

// Shows a model, or a mesh made by code, at its object's place. The first material is for the mesh's first section and
// so on; materials beyond its sections, such as outlines, are drawn over the whole.
// A mesh with bones follows the BodyPose on its object or above.
class MeshRenderer : public Component {
public:
	using Materials = std::vector<std::shared_ptr<Material>>;

	// Empty without a shape.
	const Mesh* Shape() const { return mesh_ ? mesh_.get() : model_ ? &model_->mesh : nullptr; }
	void SetModel(const Asset<Model>& model);
	void SetModel(std::string_view address) { SetModel(Asset<Model>(address)); }
	void SetMesh(std::shared_ptr<const Mesh> mesh);

	// --- materials
	const Materials& SharedMaterials() const { return materials_; }
	void SetSharedMaterials(Materials materials) { materials_ = std::move(materials); }
	void AppendMaterial(std::shared_ptr<Material> material);
	// Takes the first of its kind away; does nothing when there is none.
	void RemoveMaterial(const std::shared_ptr<Material>& material);
	// A copy that no other renderer has; made when it is first asked for.
	Material& OwnMaterial(std::size_t index = 0);
	// Values that differ from those of the materials, here only.
	NamedValues values;

	Shadows CastShadows() const { return shadows_; }
	void SetShadows(Shadows shadows) { shadows_ = shadows; }

	// In the sight of any camera in the last frame.
	bool IsVisible() const { return visible_; }
	const Bounds& WorldBox() const;

protected:
	void Enabled() override;
	void Disabled() override;

private:
	friend class Renderer;

	const glm::mat4& Place() const;
	const BodyPose* Pose() const;
	// Of its shadow, as the body stands just now. WorldBox has room for any way to stand.
	Bounds ShadowBox() const;
	// For some frames now.
	bool StandsStill() const;
	const Appearance& Look(std::size_t material) const;

	Asset<Model> model_;
	std::shared_ptr<const Mesh> mesh_;
	Materials materials_;
	Shadows shadows_ = Shadows::Cast;
	std::vector<bool> own_;

	int slot_ = -1;  // in the renderer's list
	bool visible_ = false;
	bool seen_ = false;  // by a camera of this frame

	mutable Ref<Component> posed_;
	mutable const BodyPose* pose_ = nullptr;
	mutable const Object* posedBelow_ = nullptr;
	mutable Bounds box_;
	mutable uint32_t boxVersion_ = 0;
	mutable int64_t movedAt_ = 0;  // frame
	struct KnownLook {
		uint32_t material = ~0u;
		uint32_t values = ~0u;
		Appearance look;
	};
	mutable std::vector<KnownLook> looks_;

	BOOST_DESCRIBE_CLASS(MeshRenderer, (Component), (values), (), (model_, mesh_, materials_, shadows_))
};

}  // namespace engine
