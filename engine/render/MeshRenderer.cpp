/*
 * Links an object's shape, materials and values with the Renderer, which holds this component in
 * its list only while it is enabled. Pose() decides for Place, WorldBox, ShadowBox and StandsStill
 * whether a body above is followed instead of the own object. What is costly to work out, such as
 * the box and the looks, is kept in mutable fields beside a version number and made again when
 * that number differs.
 */
#include "engine/render/MeshRenderer.h"

#include "engine/animation/Skeleton.h"
#include "engine/base/Clock.h"
#include "engine/render/Renderer.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"

namespace engine {

REGISTER_COMPONENT(MeshRenderer);

void MeshRenderer::Enabled() {
	posedBelow_ = nullptr;
	World::Current().Use<Renderer>().Add(*this);
}

void MeshRenderer::Disabled() {
	World::Current().Use<Renderer>().Remove(*this);
}

void MeshRenderer::SetModel(const Asset<Model>& model) {
	model_ = model;
	// Shape() prefers mesh_ to the model, so a mesh set earlier would hide the new model if it
	// stayed.
	SetMesh(nullptr);
}

void MeshRenderer::SetMesh(std::shared_ptr<const Mesh> mesh) {
	mesh_ = std::move(mesh);
	// Forgets which version the box was made for: a new shape needs a new box although the object
	// hasn't moved.
	boxVersion_ = 0;
}

// With three sections and one material, two usual ones are filled in and the new one lands at
// index 3, beyond the sections, so it covers the whole mesh.
void MeshRenderer::AppendMaterial(std::shared_ptr<Material> material) {
	// What has no material of its own is drawn with the usual one; one appended must not take its place.
	const std::size_t sections = Shape() ? Shape()->Sections().size() : 1;
	while (materials_.size() < sections) materials_.push_back(Material::Default());
	materials_.push_back(std::move(material));
}

void MeshRenderer::RemoveMaterial(const std::shared_ptr<Material>& material) {
	const auto found = std::ranges::find(materials_, material);
	if (found == materials_.end()) return;
	const auto index = found - materials_.begin();
	// own_ may be shorter than materials_, as only OwnMaterial makes it longer. Where it has a
	// flag for this index, the flag goes too, so that later flags stay beside their materials.
	if (index < static_cast<std::ptrdiff_t>(own_.size())) own_.erase(own_.begin() + index);
	materials_.erase(found);
}

Material& MeshRenderer::OwnMaterial(std::size_t index) {
	while (materials_.size() <= index) materials_.push_back(Material::Default());
	own_.resize(std::max(own_.size(), materials_.size()));
	// The flag keeps a second call from copying the copy. An empty place gets a copy of the usual
	// material.
	if (!own_[index]) {
		materials_[index] = (materials_[index] ? materials_[index] : Material::Default())->Copy();
		own_[index] = true;
	}
	return *materials_[index];
}

const BodyPose* MeshRenderer::Pose() const {
	if (!Shape() || !Shape()->HasBones()) return nullptr;
	// Searches upwards again only when the parent is another one, when there is none, or when
	// posed_ is empty.
	if (posedBelow_ != Owner().Parent() || !posedBelow_ || !posed_) {
		posedBelow_ = Owner().Parent();
		pose_ = Owner().GetInParents<BodyPose>();
		posed_ = dynamic_cast<Component*>(const_cast<BodyPose*>(pose_));
	}
	return posed_ ? pose_ : nullptr;
}

const glm::mat4& MeshRenderer::Place() const {
	// Clothes hang on the body, wherever their own object is.
	return Pose() ? posed_->Owner().Matrix() : Owner().Matrix();
}

const Bounds& MeshRenderer::WorldBox() const {
	const Object& object = Pose() ? posed_->Owner() : Owner();
	if (const uint32_t version = object.PoseVersion(); version != boxVersion_) {
		boxVersion_ = version;
		// StandsStill counts from here, so it knows of a movement only after WorldBox has been
		// asked. A new mesh counts as movement too.
		movedAt_ = Clock::FrameNumber();
		Bounds own = Shape() ? Shape()->Box() : Bounds();
		if (Shape() && Shape()->HasBones()) {
			own.Add(own.low - 0.7f);  // arms reach out
			own.Add(own.high + 0.7f);
		}
		box_ = own.Moved(object.Matrix());
	}
	return box_;
}

// Joins the boxes of the single bones, each moved as its bone is now, which fits closer than
// WorldBox with its room for arms.
Bounds MeshRenderer::ShadowBox() const {
	const BodyPose* pose = Pose();
	if (!pose) return WorldBox();
	const std::vector<Bounds>& boxes = Shape()->At(Mesh::Fineness::Shadow).BoneBoxes();
	Bounds all;
	for (std::size_t bone = 0; bone < std::min(boxes.size(), BoneCount); ++bone)
		all.Add(boxes[bone].Moved(Place() * pose->BoneMatrices()[bone]));
	return all;
}

bool MeshRenderer::StandsStill() const {
	constexpr int64_t Settled = 20;  // frames
	// Moved in frame 100, it stands still from frame 121 on. Whatever follows a body never does.
	return !Pose() && Clock::FrameNumber() - movedAt_ > Settled;
}

const Appearance& MeshRenderer::Look(std::size_t index) const {
	const Material& material =
		index < materials_.size() && materials_[index] ? *materials_[index] : *Material::Default();
	// Growing may move the entries, so a reference returned earlier lasts only until a higher
	// index is asked for.
	if (looks_.size() <= index) looks_.resize(index + 1);
	KnownLook& known = looks_[index];
	if (known.material != material.values.Version() || known.values != values.Version()) {
		NamedValues all = material.values;
		// What a renderer says of itself is about the thing, not about its outline.
		if (material.surface < Surface::OutlineMask) all.Set(values);
		known = {material.values.Version(), values.Version(), all.Look()};
	}
	return known.look;
}

}  // namespace engine
