/*
 * Boils a list of things down to the sorts that differ in surface, picture or bones, then draws a
 * quad of each with a painter of its own. The constructor keeps no pointer to the items, their
 * meshes or materials, so Run can come after they are gone, but Run needs a current graphics
 * context. It rehearses twice with the same painter: before a RenderTarget is begun, and within
 * one.
 */
#include "engine/render/SceneRehearsal.h"

#include "engine/base/Maths.h"
#include "engine/model/Mesh.h"
#include "engine/render/Daylight.h"
#include "engine/render/Material.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/SpeckList.h"

namespace engine {
namespace {

// Goes through the described public members and assigns each in turn; an inherited or undescribed
// one would keep its default.
std::shared_ptr<const Daylight> CopyOf(const Daylight& daylight) {
	auto copy = std::make_shared<Daylight>();
	boost::mp11::mp_for_each<boost::describe::describe_members<Daylight, boost::describe::mod_public>>(
		[&](auto member) { (*copy).*member.pointer = daylight.*member.pointer; });
	return copy;
}

}  // namespace

SceneRehearsal::SceneRehearsal(const std::vector<DrawItem>& items, const Daylight& daylight, const DrawView& view,
							   int shadowPixels, bool softShadows)
	: daylight_(CopyOf(daylight)), view_(view), shadowPixels_(shadowPixels), softShadows_(softShadows) {
	// A thousand things of one surface, without picture or bones, leave a single entry. Mesh and
	// material must not be null.
	for (const DrawItem& item : items)
		sorts_.insert({item.material->surface, item.material->texture != nullptr, item.mesh->HasBones()});
}

void SceneRehearsal::Run() const {
	ScenePainter painter;
	painter.SetShadows(shadowPixels_, softShadows_);
	painter.BeginFrame(*daylight_, 0);

	std::array<Mesh, 2> meshes;  // without and with bones
	for (std::size_t bones = 0; bones < 2; ++bones) {
		meshes[bones].AddQuad({{{0, 0, 0}, {1, 0, 0}, {1, 1, 0}, {0, 1, 0}}}, {0, 0, 1}, Colour::White());
		meshes[bones].SetHasBones(bones);
	}
	const auto picture = std::make_shared<Texture>(Image(4, 4));
	const glm::mat4 place(1);
	const Appearance look;
	std::vector<Material> materials;
	// The items below point into this list, so it must not move its elements while it grows.
	materials.reserve(sorts_.size());
	std::vector<DrawItem> items;
	for (const Sort& sort : sorts_) {
		materials.emplace_back("", sort.surface).texture = sort.hasPicture ? picture : nullptr;
		items.push_back({&meshes[sort.hasBones], {}, &materials.back(), &place, &look, nullptr, 0});
	}
	SpeckList specks(view_.view, view_.eye);
	specks.AddPicture({}, picture, {0, 0}, {1, 1}, Colour::White());

	while (painter.Rehearse(view_, items, specks)) {
	}
	RenderTarget photo(glm::ivec2(1));
	photo.Begin();
	while (painter.Rehearse(view_, items, specks)) {
	}
	photo.Finish();
}

}  // namespace engine
