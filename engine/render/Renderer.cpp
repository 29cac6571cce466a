/*
 * Once a frame works out what the cameras see, paints it if there is a window, and tells meshes
 * when they come into sight or leave it. The box and layer of each mesh are gathered first, and
 * sight, drawing and shadows are all judged by these. One painter then draws for each camera in
 * turn. Cameras without a target share the window, or a smooth target that is brought to it after
 * the last of them. While the world is hidden, the time goes into rehearsing for the painter.
 */
#include "engine/render/Renderer.h"

#include <epoxy/gl.h>

#include "engine/animation/Skeleton.h"
#include "engine/base/Clock.h"
#include "engine/render/Camera.h"
#include "engine/render/Daylight.h"
#include "engine/render/Frustum.h"
#include "engine/render/Image.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/ScenePainter.h"
#include "engine/render/SceneRehearsal.h"
#include "engine/render/SpeckList.h"
#include "engine/render/SpeckSource.h"
#include "engine/scene/Messages.h"
#include "engine/window/Backstage.h"
#include "engine/window/Window.h"

namespace engine {
namespace {

constexpr float DeepestGround = 1;  // metres

// Up to here the last picture's pixels may still be filled.
void BindScreen() {
	Window::Current()->PresentLate();
	glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

// Lists whose order doesn't matter: the last one takes the place of the one that leaves.
template <class T>
void Drop(std::vector<T*>& list, T& item) {
	const auto found = std::ranges::find(list, &item);
	if (found == list.end()) return;
	*found = list.back();
	list.pop_back();
}

}  // namespace

Renderer::Renderer() = default;
Renderer::~Renderer() = default;

void Renderer::Prepare(Backstage& backstage) {
	backstage.Run([] { CoverDepth({{{0, 0}, {1, 1}, 0.5f}}); });
}

void Renderer::Add(Camera& camera) {
	cameras_.push_back(&camera);
}
// Keeps the order of the others, as cameras of equal priority are drawn in the order in which they
// were added.
void Renderer::Remove(Camera& camera) {
	std::erase(cameras_, &camera);
}

void Renderer::Add(MeshRenderer& renderer) {
	renderer.slot_ = static_cast<int>(meshes_.size());
	meshes_.push_back(&renderer);
	places_.emplace_back();  // nowhere, until the next frame
}

// The slot is the index in both meshes_ and places_, and the last mesh takes it over: when slot 1
// of 5 leaves, mesh 4 moves there. Setting the slot to -1 comes last, so it also holds when the
// mesh was the last itself, and a second call does nothing.
void Renderer::Remove(MeshRenderer& renderer) {
	if (renderer.slot_ < 0) return;
	meshes_.back()->slot_ = renderer.slot_;
	meshes_[static_cast<std::size_t>(renderer.slot_)] = meshes_.back();
	meshes_.pop_back();
	places_[static_cast<std::size_t>(renderer.slot_)] = places_.back();
	places_.pop_back();
	renderer.slot_ = -1;
	renderer.visible_ = renderer.seen_ = false;
}

void Renderer::Add(Daylight& daylight) {
	daylights_.push_back(&daylight);
}
void Renderer::Remove(Daylight& daylight) {
	std::erase(daylights_, &daylight);
}

void Renderer::Add(SpeckSource& source) {
	specks_.push_back(&source);
}
void Renderer::Remove(SpeckSource& source) {
	Drop(specks_, source);
}

glm::ivec2 Renderer::ScreenSize() const {
	return Window::Current() ? Window::Current()->Size() : screenSize_;
}

void Renderer::SetQuality(Quality quality) {
	quality_ = quality;
	if (painter_) PassQuality();
}

Renderer::Quality Renderer::ChosenQuality() const {
	if (quality_) return *quality_;
	return Window::Current()->HasCard() ? Quality::Medium : Quality::Low;
}

int Renderer::ShadowPixels(Quality quality) {
	return quality == Quality::Low ? 1536 : quality == Quality::Medium ? 2048 : 4096;
}

// Needs a painter. At low quality the smooth target goes at once; after a change to a higher one
// BeginScreen makes it again.
void Renderer::PassQuality() {
	const Quality quality = ChosenQuality();
	painter_->SetShadows(ShadowPixels(quality), quality != Quality::Low);
	if (quality == Quality::Low) smooth_.reset();  // the dearest thing there is without a card
}

void Renderer::Draw() {
	const std::vector<Camera*> cameras = CamerasInOrder();
	FindPlaces();
	for (MeshRenderer* mesh : meshes_) mesh->seen_ = false;
	for (const Camera* camera : cameras) Look(*camera);

	if (Window::Current() && paints_) {
		// Both are emptied right before PrepareOverlay, whose listeners call HideWorld and Cover.
		// What was called earlier in the frame is lost here.
		worldIsHidden_ = false;
		covered_.clear();
		PrepareOverlay();
		const auto isSeen = [&](const Camera* camera) { return !worldIsHidden_ || camera->target; };
		// The first picture of all needn't wait for what only the world is painted with.
		if (std::ranges::any_of(cameras, isSeen)) {
			BeginPictures();
			BeginScreen();
		}
		if (worldIsHidden_ && !cameras.empty()) Rehearse(*cameras.front());
		bool screenIsEmpty = true;
		for (Camera* camera : cameras) {
			if (!isSeen(camera)) continue;
			DrawCamera(*camera);
			screenIsEmpty &= camera->target != nullptr;
		}
		if (!screenIsEmpty) FinishScreen();
		BindScreen();
		glViewport(0, 0, ScreenSize().x, ScreenSize().y);
		if (screenIsEmpty) {
			glClearColor(0, 0, 0, 1);
			glClear(GL_COLOR_BUFFER_BIT);
		}
		// In both cases the cameras haven't drawn into the window's own depth buffer, so the
		// overlay gets a fresh one with the covered parts set again.
		if (screenIsEmpty || smooth_) {
			glClear(GL_DEPTH_BUFFER_BIT);
			CoverDepth(covered_);
		}
		DrawOverlay();
	}
	TellVisibility();
}

// Overlays follow right after their camera, whatever their own priority. If A has priority 1 and
// the overlay U, and B has priority 0, the order is B, A, U. Overlays that are gone or inactive
// are left out.
std::vector<Camera*> Renderer::CamerasInOrder() const {
	std::vector<Camera*> order = cameras_;
	for (const Camera* camera : cameras_) {
		for (const auto& overlay : camera->overlays) std::erase(order, overlay.Get());
	}
	std::ranges::stable_sort(order, {}, &Camera::priority);
	std::vector<Camera*> all;
	for (Camera* camera : order) {
		all.push_back(camera);
		for (const auto& overlay : camera->overlays) {
			if (overlay && overlay->IsActive()) all.push_back(overlay.Get());
		}
	}
	return all;
}

// Has to run before Look, DrawCamera and DrawShadows, which read places_ by the same index as
// meshes_.
void Renderer::FindPlaces() {
	for (std::size_t i = 0; i < meshes_.size(); ++i) places_[i] = {meshes_[i]->WorldBox(), meshes_[i]->Owner().Layer()};
}

void Renderer::Look(const Camera& camera) {
	const Frustum frustum(camera.Projection() * camera.View());
	for (std::size_t i = 0; i < meshes_.size(); ++i) {
		if (camera.layers.Has(places_[i].layer) && frustum.Meets(places_[i].box)) meshes_[i]->seen_ = true;
	}
}

void Renderer::TellVisibility() {
	// All flags are brought up to date before the first message, and the meshes are kept as Refs,
	// since a listener can remove meshes and so shuffle meshes_ during the loop.
	std::vector<Ref<MeshRenderer>> changed;
	for (MeshRenderer* mesh : meshes_) {
		if (mesh->visible_ == mesh->seen_) continue;
		mesh->visible_ = mesh->seen_;
		changed.emplace_back(mesh);
	}
	// What a component does about it may well be to switch off or destroy things.
	for (const auto& mesh : changed) {
		if (!mesh || !mesh->IsActive()) continue;
		mesh->visible_ ? Messages::BecameVisible(mesh->Owner()) : Messages::BecameInvisible(mesh->Owner());
	}
}

// --- pictures

const Daylight& Renderer::Light() const {
	static const Daylight afternoon;
	return daylights_.empty() ? afternoon : *daylights_.back();
}

void Renderer::BeginPictures() {
	// What the painter has made belongs to one window, so a new generation of window needs a new
	// painter.
	if (!painter_ || painterGeneration_ != Window::Generation()) {
		painter_ = std::make_unique<ScenePainter>();
		PassQuality();
		painterGeneration_ = Window::Generation();
	}
	// Wrapped before it becomes a float: below 3600 the steps between floats are at most about
	// 0.00024, but they would grow coarser the longer the program runs.
	painter_->BeginFrame(Light(), static_cast<float>(std::fmod(Clock::Now(), 3600)));
}

void Renderer::BeginScreen() {
	if (ChosenQuality() == Quality::Low) return;
	if (!smooth_ || smooth_->Size() != ScreenSize()) smooth_ = std::make_unique<RenderTarget>(ScreenSize());
}

// While nobody sees the world, everything gets ready for it, a little in each frame.
void Renderer::Rehearse(const Camera& camera) {
	constexpr int Pause = 16;  // frames, when there was nothing left to do
	Backstage& backstage = Window::Current()->Behind();
	// The count starts at 3, so two calls pass and the third goes on. After that it is at or below
	// 0 and each call may do a piece, until Pause makes fifteen calls pass again.
	if (--untilRehearsal_ > 0 || backstage.IsBusy()) return;
	std::vector<DrawItem> items;
	for (const MeshRenderer* mesh : meshes_) Append(*mesh, 0, 0, items, false);
	const DrawView view{camera.View(), camera.Projection(), camera.Owner().Position()};
	if (!painter_ && !hasRehearsedBehind_) {
		hasRehearsedBehind_ = true;
		const Quality quality = ChosenQuality();
		const SceneRehearsal rehearsal(items, Light(), view, ShadowPixels(quality), quality != Quality::Low);
		return backstage.Run([rehearsal] { rehearsal.Run(); });
	}
	const bool isFirst = !painter_;
	BeginPictures();
	if (isFirst) return;
	SpeckList specks(view.view, view.eye);
	for (const SpeckSource* source : specks_) source->Show(specks);

	BindScreen();
	if (painter_->Rehearse(view, items, specks)) return;
	// Nothing was left to do for the window, so the same sorts are gone through for a target,
	// whose number of samples may differ. Making it takes a frame of its own. The pause begins
	// when neither has anything left.
	const bool isFirstPhoto = !photo_;
	if (isFirstPhoto) photo_ = std::make_unique<RenderTarget>(glm::ivec2(1));
	photo_->Begin();
	if (isFirstPhoto) return photo_->Finish();
	if (!painter_->Rehearse(view, items, specks)) untilRehearsal_ = Pause;
}

void Renderer::FinishScreen() {
	if (!smooth_) return;
	smooth_->Finish();
	smooth_->Show();
}

// Later parts lie over earlier ones, and are nearer.
void Renderer::CoverDepth(const std::vector<Covered>& parts) {
	glEnable(GL_SCISSOR_TEST);
	for (const auto& [from, to, depth] : parts) {
		glScissor(from.x, from.y, to.x - from.x, to.y - from.y);
		glClearDepthf(depth);
		glClear(GL_DEPTH_BUFFER_BIT);
	}
	glClearDepthf(1);
	glDisable(GL_SCISSOR_TEST);
}

void Renderer::DrawCamera(const Camera& camera) {
	DrawView view{camera.View(), camera.Projection(), camera.Owner().Position(), camera.PictureSize(),
				  camera.target != nullptr};
	// Such a camera draws over what is there: it uses the shadows as they were left before it, and
	// below only depth and stencil are cleared for it.
	const bool keeps = camera.background == Camera::Background::Keep;
	const Frustum frustum(view.projection * view.view);
	if (!keeps) DrawShadows(camera);

	std::vector<DrawItem> items;
	// What a pixel shows of something one metre away.
	const float pixel = 2 * std::tan(glm::radians(camera.fieldOfView) / 2) / static_cast<float>(view.size.y);
	for (std::size_t i = 0; i < meshes_.size(); ++i) {
		const auto& [box, layer] = places_[i];
		if (!camera.layers.Has(layer) || !frustum.Meets(box) || meshes_[i]->shadows_ == Shadows::Only) continue;
		const float distance = glm::length(glm::max(glm::max(box.low - view.eye, view.eye - box.high), glm::vec3(0)));
		// Three pixels. With a field of view of 60 degrees and 1080 rows a pixel shows 0.00107 m
		// at one metre, so at 50 m whatever is smaller than 0.16 m is left out.
		const float smallest = camera.flatHeight > 0 ? 0 : pixel * distance * 3;
		const float size = glm::length(box.Size());
		// Large things, such as the ground, mostly lie behind what seems to be farther away.
		if (size > smallest) Append(*meshes_[i], distance + size * 0.25f, smallest, items, false);
	}
	// Sorted and sent before BindScreen, as until then the last picture may still be in the
	// making.
	painter_->Arrange(items);

	if (camera.target) {
		camera.target->Begin();
	} else {
		BindScreen();
		if (smooth_) smooth_->Begin();
	}
	painter_->BeginView(view);
	const Colour& empty = camera.colour;
	glClearColor(empty.r, empty.g, empty.b, empty.a);
	glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT |
			(camera.background == Camera::Background::Colour ? GL_COLOR_BUFFER_BIT : 0u));
	if (!camera.target) CoverDepth(covered_);

	painter_->Draw(camera.background == Camera::Background::Sky);

	SpeckList specks(view.view, view.eye);
	// Negated distances, so that plain sorting puts the farthest source first: 10 and 2 become -10
	// and -2.
	std::vector<std::pair<float, const SpeckSource*>> sources;
	for (const SpeckSource* source : specks_) {
		if (!camera.layers.Has(source->Owner().Layer())) continue;
		sources.emplace_back(-glm::distance(source->Owner().Position(), view.eye), source);
	}
	std::ranges::sort(sources);
	for (const auto& [distance, source] : sources) source->Show(specks);
	painter_->DrawSpecks(specks);
	if (camera.target) camera.target->Finish();
}

// Adds one item for each section or material. Items hold bare pointers to shape, material, place,
// look and pose, so they are good just as long as the mesh and its looks stay as they are.
void Renderer::Append(const MeshRenderer& mesh, float distance, float smallest, std::vector<DrawItem>& items,
					  bool forShadows) const {
	const Mesh* shape = mesh.Shape();
	if (!shape || shape->IsEmpty()) return;
	constexpr float Afar = 0.045f;  // metres that no longer count
	shape = &shape->At(forShadows        ? Mesh::Fineness::Shadow
					   : smallest > Afar ? Mesh::Fineness::Distant
										 : Mesh::Fineness::Full);
	// With 2 sections and 3 materials there are up to three items, the last with section -1. A
	// section without a material gets the default one.
	const std::size_t sections = shape->Sections().size();
	const std::size_t count = std::max(sections, mesh.materials_.size());
	if (mesh.looks_.size() < count) mesh.looks_.resize(count);
	const auto seen = std::ranges::count_if(Mesh::DetailSizes, [&](float size) { return size > smallest; });
	for (std::size_t i = 0; i < count; ++i) {
		const Material* material = i < mesh.materials_.size() ? mesh.materials_[i].get() : nullptr;
		if (forShadows && material && material->surface != Surface::Lit) continue;
		const Appearance& look = mesh.Look(i);
		if (!forShadows && look.colour.a <= 0.001f) continue;
		const MeshPart part{i < sections ? static_cast<int>(i) : -1, static_cast<int>(seen) + 1,
							shape->HasRegions() ? look.regions : 0xff};
		items.push_back({shape, part, material ? material : Material::Default().get(), &mesh.Place(), &look,
						 mesh.Pose(), distance});
	}
}

// What is in sight up to the distance at which shadows end, or to the ground. Seen from the sun it is often far smaller
// than the whole view, and its shadows the sharper.
ShadowArea Renderer::ShadowedPart(const Camera& camera, const Daylight& daylight) {
	float top = 0;  // above it is only air
	for (std::size_t i = 0; i < meshes_.size(); ++i) {
		const auto& [box, layer] = places_[i];
		if (box.high.y > top && camera.layers.Has(layer) && meshes_[i]->seen_) top = box.high.y;
	}
	Bounds fromSun;
	const glm::mat3 turn = ScenePainter::FromSun(daylight);
	const glm::vec2 size(camera.PictureSize());
	for (const glm::vec2 corner : {glm::vec2(0, 0), {1, 0}, {0, 1}, {1, 1}}) {
		const auto [origin, way] = camera.ScreenToRay(corner * size);
		float begin = 0, end = daylight.shadowDistance / glm::dot(way, camera.Owner().Forward());
		if (way.y < 0) {
			// From 10 m up, with way.y = -0.5 and things up to 4 m high, the ray counts from 12 m,
			// where it comes below their tops, to 22 m, where it is at a height of -1.
			end = std::min(end, std::max(origin.y + DeepestGround, 1.f) / -way.y);
			begin = std::clamp((origin.y - top) / -way.y, 0.f, end);
		}
		fromSun.Add(turn * (origin + way * begin));
		fromSun.Add(turn * (origin + way * end));
	}
	// A need of 20 gives a radius of 23, which then stays while the need is between about 16.4 and
	// 23.
	const float needed = std::max(fromSun.Size().x, fromSun.Size().y) / 2;
	// Its size changes seldom, as all shadows are drawn anew then.
	if (shadowRadius_ < needed || shadowRadius_ > needed * 1.4f) shadowRadius_ = needed * 1.15f;
	return {glm::transpose(turn) * fromSun.Centre(), shadowRadius_};
}

void Renderer::DrawShadows(const Camera& camera) {
	const Daylight& daylight = painter_->Light();
	const ShadowArea area = ShadowedPart(camera, daylight);
	const float smallest = painter_->ShadowPixel(area) * 3;  // less than that is a crumb at the edge of a shadow
	const Frustum lit(painter_->ShadowView(area));
	const Frustum seen(camera.Projection(daylight.shadowDistance) * camera.View());
	// As far as the light takes a shadow before it is in the ground.
	const glm::vec3 light = daylight.SunDirection();
	// The box is swept along the light until its top is at a height of -1: from 4 m with light.y =
	// -0.5 that takes 10 m. The limit of 0.1 keeps a low sun from making the way endless.
	const auto fallsIntoView = [&](const Bounds& box) {
		return seen.Meets(box, light * ((std::max(box.high.y, 0.f) + DeepestGround) / std::max(-light.y, 0.1f)));
	};
	std::vector<DrawItem> still, moving;
	std::vector<Bounds> movingBoxes;
	uint64_t key = 0;
	for (std::size_t i = 0; i < meshes_.size(); ++i) {
		const auto& [box, layer] = places_[i];
		const MeshRenderer* mesh = meshes_[i];
		if (!camera.layers.Has(layer) || !lit.Meets(box) || mesh->shadows_ == Shadows::None) continue;
		const bool stands = mesh->StandsStill();
		// Only moving things are tested against the view. If still ones were too, turning the
		// camera would change the key, and they would all be drawn anew.
		if (!stands && !fallsIntoView(box)) continue;
		if (!stands) movingBoxes.push_back(mesh->ShadowBox());
		Append(*mesh, 0, smallest, stands ? still : moving, true);
		if (stands) {
			const auto shape = static_cast<uint64_t>(reinterpret_cast<uintptr_t>(mesh->Shape()));
			key = ((key ^ shape) * 1099511628211u ^ static_cast<uint64_t>(mesh->Owner().Id())) * 1099511628211u ^
				  mesh->Owner().PoseVersion();
		}
	}
	painter_->DrawShadows(area, still, key, moving, movingBoxes);
}

Image Renderer::Picture(Camera& camera) {
	if (!Window::Current()) return {};
	FindPlaces();
	BeginPictures();
	// The target is only lent: a camera without one gets one of the screen's size, and afterwards
	// its own, or none, is put back. Look isn't called, so no mesh changes its visibility.
	const auto own = camera.target;
	if (!camera.target) camera.target = std::make_shared<RenderTarget>(ScreenSize());
	DrawCamera(camera);
	Image picture = camera.target->Read();
	camera.target = own;
	return picture;
}

}  // namespace engine
