/*
 * These tests place a few objects in a world, step it, and check what a camera reports or what
 * colours end up in the picture. Scenery supplies the world and its camera; its Look moves the
 * world on by one frame and reads the result from the current window, so a test that calls it
 * creates an offscreen window first. Projection and visibility are tested without a window. A
 * replacement for SDL's swap function also copies the pictures on their way to the screen, into a
 * list that one test lends it through a pointer shared by the whole program.
 */
#include "engine/render/Camera.h"

#include <SDL.h>
#include <dlfcn.h>
#include <epoxy/gl.h>
#include <gtest/gtest.h>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/model/Shapes.h"
#include "engine/render/Image.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/RenderTarget.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/window/Window.h"

namespace {

// Null means that swaps are passed on without being recorded. The list belongs to the test that
// sets this, which must reset it before the list goes away.
std::vector<engine::Image>* shownPictures = nullptr;

}  // namespace

// Stands between the game and the screen: what is to be seen is only settled when pictures change places.
extern "C" void SDL_GL_SwapWindow(SDL_Window* window) {
	// The picture is read before the real swap, since the contents of the back buffer are
	// undefined afterwards.
	if (shownPictures) shownPictures->push_back(engine::Window::Current()->Picture());
	// RTLD_NEXT finds the definition that follows this one in the search order, which is SDL's
	// own. Calling the function by its name would end up here again without end.
	static const auto swap = reinterpret_cast<void (*)(SDL_Window*)>(dlsym(RTLD_NEXT, "SDL_GL_SwapWindow"));
	swap(window);
}

namespace engine {
namespace {

std::shared_ptr<Mesh> Cube() {
	return std::make_shared<Mesh>(shapes::Box({1, 1, 1}, 0));
}

// A world with one eye at the origin that looks forward.
struct Scenery {
	World world;
	// Members are initialised in the order of their declaration, so the world has to stand above
	// this line.
	Camera& camera = world.Create("Eye").Add<Camera>();

	// The colour goes into the values of the renderer rather than into a material, so cubes with
	// the same material can still differ. The renderer is returned for further changes, and its
	// Owner leads to the object.
	MeshRenderer& PutCube(const glm::vec3& place, const Colour& colour = Colour::White()) {
		Object& cube = world.Create("Cube");
		cube.SetPosition(place);
		auto& renderer = cube.Add<MeshRenderer>();
		renderer.SetMesh(Cube());
		renderer.values.Set("_BaseColor", colour);
		return renderer;
	}
	// Each call lets 0.02 seconds pass, so looking twice also moves the world on twice.
	Image Look() {
		world.Step(0.02);
		return Window::Current()->Picture();
	}
};

TEST(Camera, FindsPointsOnTheScreenAndBack) {
	Scenery scenery;
	// There is no window to take a size from, so it is given by hand.
	scenery.world.Use<Renderer>().SetScreenSize({200, 100});
	scenery.camera.fieldOfView = 90;
	scenery.camera.Owner().SetPose({1, 2, 3}, FromEuler({0, 90, 0}));  // looks along x

	const glm::vec3 middle = scenery.camera.WorldToScreen({11, 2, 3});
	EXPECT_NEAR(glm::distance(middle, {100, 50, 10}), 0, 1e-3f);
	// At a depth of 10, an angle of 90 degrees shows 10 units above the middle, which fill 50
	// pixels: 5 pixels for each unit. Five units up and five to the left of (100, 50) give (75,
	// 75), counted from the lower edge.
	const glm::vec3 upperLeft = scenery.camera.WorldToScreen({11, 7, 8});  // z lies to the left now
	EXPECT_NEAR(glm::distance(upperLeft, {75, 75, 10}), 0, 1e-3f);
	EXPECT_LT(scenery.camera.WorldToScreen({-5, 2, 3}).z, 0) << "behind the camera";

	// The third component carries the depth, without which a pixel would stand for a whole line of
	// points.
	const glm::vec3 back = scenery.camera.ScreenToWorld(upperLeft);
	EXPECT_NEAR(glm::distance(back, {11, 7, 8}), 0, 1e-3f);
	// The eye is at (1, 2, 3), so the way to (11, 7, 8) is (10, 5, 5).
	const Ray ray = scenery.camera.ScreenToRay({75, 75});
	EXPECT_NEAR(Angle(ray.direction, glm::vec3(10, 5, 5)), 0, 0.1f);
}

// Counts how often visibility changes, not for how many frames it lasts.
class Watcher : public Component {
public:
	int seen = 0;
	int lost = 0;

private:
	void BecameVisible() override { ++seen; }
	void BecameInvisible() override { ++lost; }
};

TEST(Camera, TellsThingsThatTheyAreSeenWithoutAWindow) {
	Scenery scenery;
	auto& cube = scenery.PutCube({0, 0, 10});
	auto& watcher = cube.Owner().Add<Watcher>();
	scenery.world.Step(0.02);
	// A second frame in sight must not report the cube again.
	scenery.world.Step(0.02);
	EXPECT_TRUE(cube.IsVisible());
	EXPECT_EQ(watcher.seen, 1);

	cube.Owner().SetPosition({0, 0, -10});
	scenery.world.Step(0.02);
	EXPECT_EQ(watcher.lost, 1);

	// The second camera stands at the origin too but looks backwards, where the cube now is. The
	// first one still looks away from it, so what follows depends on this camera alone.
	Object& second = scenery.world.Create("Mirror");
	second.SetRotation(FromEuler({0, 180, 0}));
	second.Add<Camera>();
	scenery.world.Step(0.02);
	EXPECT_EQ(watcher.seen, 2) << "any camera counts";
	second.Get<Camera>()->layers.bits = 0;
	scenery.world.Step(0.02);
	EXPECT_EQ(watcher.lost, 2) << "but not one that leaves its layer out";
}

// Red and Blue lie about 1.28 apart, so with a limit of 0.3 no colour can be like both.
bool IsLike(const Colour& a, const Colour& b) {
	return glm::distance(a.Vector(), b.Vector()) < 0.3f;
}
constexpr Colour Red{1, 0.1f, 0.1f, 1};
constexpr Colour Blue{0.1f, 0.2f, 1, 1};

TEST(Pictures, ShowNearThingsBeforeFarOnesAndOverlaysBeforeAll) {
	// Declared before the scenery and so destroyed after it: the world goes while its window still
	// exists.
	Window window({.size = {160, 90}, .offscreen = true});
	Scenery scenery;
	const auto paint = [](MeshRenderer& cube) {
		cube.SetSharedMaterials({std::make_shared<Material>("", Surface::Plain)});
	};
	paint(scenery.PutCube({0, 0, 4}, Red));
	auto& far = scenery.PutCube({0, 0, 6}, Blue);
	paint(far);
	// Wider and higher than the near cube, so that it sticks out behind it: column 80 meets both,
	// column 105 only this one.
	far.Owner().SetLocalScale({4, 2, 1});
	Image picture = scenery.Look();
	EXPECT_TRUE(IsLike(picture.At(80, 40), Red));
	EXPECT_TRUE(IsLike(picture.At(105, 40), Blue));
	// Rows of a picture count from the top, while the heights WorldToScreen gives count from the
	// bottom.
	EXPECT_GT(picture.At(80, 3).b, picture.At(80, 3).r) << "the sky is above";

	Object& over = scenery.world.Create("Over");
	auto& overlay = over.Add<Camera>();
	// Without this the overlay would wipe out what the first camera has drawn.
	overlay.background = Camera::Background::Keep;
	// The low priority must not put the overlay first: it is drawn over the camera that lists it.
	overlay.priority = -1;
	overlay.layers.bits = 1u << 5;
	scenery.camera.overlays.emplace_back(&overlay);
	// The first camera leaves out just layer 5, so the blue cube can come from the overlay alone.
	// It then covers the red one although it is farther away, at 6 against 4.
	scenery.camera.layers.bits = ~(1u << 5);
	far.Owner().SetLayer(5);
	picture = scenery.Look();
	EXPECT_TRUE(IsLike(picture.At(80, 40), Blue));
}

TEST(Pictures, ShadowsFallAwayFromTheSun) {
	Window window({.size = {160, 90}, .offscreen = true});
	Scenery scenery;
	Object& ground = scenery.world.Create("Ground");
	auto mesh = std::make_shared<Mesh>();
	mesh->AddQuad({{{-50, 0, -50}, {50, 0, -50}, {50, 0, 50}, {-50, 0, 50}}}, Up, Colour::White());
	ground.Add<MeshRenderer>().SetMesh(mesh);
	scenery.camera.Owner().SetPosition({0, 12, 0});
	scenery.camera.Owner().SetRotation(FromEuler({90, 0, 0}));
	auto& cube = scenery.PutCube({0, 3, 0});
	// The cube hangs between the camera and the ground but is left out of the picture, so the
	// middle pixel shows bright ground.
	cube.SetShadows(Shadows::Only);

	const Image picture = scenery.Look();
	// The whole picture is searched, so the test need not know where the sun puts the shadow.
	float darkest = 1;
	for (int y = 0; y < 90; ++y) {
		for (int x = 0; x < 160; ++x) darkest = std::min(darkest, picture.At(x, y).r);
	}
	EXPECT_GT(picture.At(80, 45).r, 0.8f) << "the cube itself isn't shown";
	EXPECT_LT(darkest, 0.75f);

	float size = 0;  // in pixels
	// Draws a frame and returns the mean column of its dark pixels, leaving their number in size.
	// The third component of the sum counts them: dark pixels in columns 60 and 62 add up to 122
	// with a count of 2, which gives 61. Without any the result is 0, as the divisor is at least
	// 1.
	const auto shadowsMiddle = [&] {
		const Image seen = scenery.Look();
		glm::vec3 sum(0);
		for (int y = 0; y < 90; ++y) {
			for (int x = 0; x < 160; ++x) sum += seen.At(x, y).r < 0.75f ? glm::vec3(x, y, 1) : glm::vec3(0);
		}
		size = sum.z;
		return sum.x / std::max(sum.z, 1.f);
	};
	// The cube rests for 0.8 seconds first, so the move that follows is that of a thing long at
	// rest.
	for (int i = 0; i < 40; ++i) scenery.world.Step(0.02);
	const float before = shadowsMiddle();
	cube.Owner().SetPosition({2, 3, 0});
	EXPECT_GT(shadowsMiddle(), before + 5) << "the shadow of a thing that stood still follows when it moves";
	const float one = size;
	for (const float x : {1.f, 0.f, -1.f, -2.f}) {
		cube.Owner().SetPosition({x, 3, 0});
		// Called for the size it leaves behind. A shadow that stayed at an earlier place would add
		// dark pixels and push the number past the quarter allowed.
		shadowsMiddle();
		EXPECT_NEAR(size, one, one / 4) << "it leaves nothing behind where it was";
	}
}

TEST(Pictures, DontShowWhatClothesHide) {
	Window window({.size = {160, 90}, .offscreen = true});
	Scenery scenery;
	auto body = std::make_shared<Mesh>();
	// Three boxes from left to right with regions 1, 2 and 0, joined into one mesh, so that a
	// single renderer has to hide parts of itself.
	for (const auto& [region, x] : {std::pair{1, -1.5f}, {2, 0.f}, {0, 1.5f}}) {
		Mesh part = shapes::Box({1, 1, 1}, 0);
		for (Vertex& vertex : part.Paintable()) vertex.region = static_cast<uint8_t>(region);
		body->Add(part, glm::translate(glm::mat4(1), glm::vec3(x, -0.5f, 5)));
	}
	auto& renderer = scenery.world.Create("Body").Add<MeshRenderer>();
	renderer.SetMesh(body);
	renderer.SetSharedMaterials({std::make_shared<Material>("", Surface::Plain)});
	renderer.values.Set("_BaseColor", Red);
	// Gives one letter for each box from left to right, x where its red is seen and - where it is
	// missing.
	const auto shown = [&] {
		const Image picture = scenery.Look();
		std::string parts;
		for (const float x : {-1.5f, 0.f, 1.5f}) {
			// The boxes are centred at a depth of 5 and one unit deep, so their front lies at 4.5.
			const glm::vec3 at = scenery.camera.WorldToScreen({x, 0, 4.5f});
			parts += IsLike(picture.At(static_cast<int>(at.x), 45), Red) ? 'x' : '-';
		}
		return parts;
	};
	EXPECT_EQ(shown(), "xxx");
	renderer.values.Set("_T1", 0.f);
	EXPECT_EQ(shown(), "-xx");
	renderer.values.Set("_T2", 0.f);
	// Region 1 comes back as region 2 goes, so hiding can be undone. Region 0 is shown throughout.
	renderer.values.Set("_T1", 1.f);
	EXPECT_EQ(shown(), "x-x");
}

TEST(Pictures, AreTakenByADisabledCameraAndReadBack) {
	Window window({.size = {64, 64}, .offscreen = true});
	Scenery scenery;
	scenery.PutCube({0, 0.3f, 3}, Red).SetSharedMaterials({std::make_shared<Material>("", Surface::Plain)});
	// A disabled camera is drawn only on request, so RenderNow is called here without a step of
	// the world. The picture has the size of the target, 120 by 80, not that of the window.
	scenery.camera.SetEnabled(false);
	scenery.camera.background = Camera::Background::Colour;
	scenery.camera.target = std::make_shared<RenderTarget>(glm::ivec2(120, 80));
	const Image picture = scenery.camera.RenderNow();
	ASSERT_EQ(picture.Width(), 120);
	EXPECT_TRUE(IsLike(picture.At(60, 20), Red)) << "above the middle, as the cube is";
	EXPECT_EQ(picture.At(60, 78).a, 0) << "where nothing is, it is clear";
}

TEST(Pictures, OutlinesSurroundAThingAndCanBeTakenOff) {
	Window window({.size = {160, 90}, .offscreen = true});
	Scenery scenery;
	auto& cube = scenery.PutCube({0, -0.5f, 5}, Blue);
	const auto mask = std::make_shared<Material>("mask", Surface::OutlineMask);
	const auto fill = std::make_shared<Material>("fill", Surface::OutlineFill);
	fill->values.Set("_BaseColor", Red);
	fill->values.Set("_Width", 0.1f);
	// Counts the red pixels along the middle row of a new frame. On each call it also checks that
	// the middle of the cube has kept its own colour, so a fill that covers the whole cube fails.
	const auto edge = [&] {
		const Image picture = scenery.Look();
		EXPECT_FALSE(IsLike(picture.At(80, 45), Red));
		int found = 0;
		for (int x = 0; x < 160; ++x) found += IsLike(picture.At(x, 45), Red);
		return found;
	};
	EXPECT_EQ(edge(), 0);
	cube.AppendMaterial(mask);
	cube.AppendMaterial(fill);
	EXPECT_GT(edge(), 4);
	// Materials are found again by the same pointers that were appended.
	cube.RemoveMaterial(fill);
	cube.RemoveMaterial(mask);
	EXPECT_EQ(edge(), 0);
}

TEST(Pictures, ASilhouetteShowsWhatIsHiddenAndNothingElse) {
	Window window({.size = {160, 90}, .offscreen = true});
	Scenery scenery;
	// All the cubes in this test are blue, so red can come only from the silhouette.
	auto& hidden = scenery.PutCube({0, -0.5f, 8}, Blue);
	const auto silhouette = std::make_shared<Material>("silhouette", Surface::Silhouette);
	silhouette->values.Set("_BaseColor", Red);
	hidden.AppendMaterial(silhouette);
	EXPECT_FALSE(IsLike(scenery.Look().At(80, 45), Red)) << "it is in sight";
	Object& person = scenery.PutCube({0, -0.5f, 5}, Blue).Owner();
	EXPECT_FALSE(IsLike(scenery.Look().At(80, 45), Red)) << "somebody stands before it, and has no patch on their back";
	// Scaled to four by four and placed at 6.5, between the person at 5 and the hidden cube at 8.
	// The person is still the nearest thing at the middle pixel.
	scenery.PutCube({0, -2, 6.5f}, Blue).Owner().SetLocalScale({4, 4, 1});
	EXPECT_FALSE(IsLike(scenery.Look().At(80, 45), Red)) << "nor have they before a house";
	person.SetActive(false);
	EXPECT_TRUE(IsLike(scenery.Look().At(80, 45), Red)) << "it is behind a house";
}

TEST(Pictures, ReachTheScreenWithAllThatLiesOverTheWorld) {
	std::vector<Image> shown;
	for (const auto quality : {Renderer::Quality::Low, Renderer::Quality::Medium, Renderer::Quality::High}) {
		Window window({.size = {160, 90}, .offscreen = true});
		Scenery scenery;
		scenery.world.Use<Renderer>().SetQuality(quality);
		scenery.world.Use<Renderer>().DrawOverlay.Add(&scenery.camera, [] {
			// The scissor limits the clearing to the left 80 of 160 columns. It has to be switched
			// off again, or later drawing would be cut to that half as well.
			glEnable(GL_SCISSOR_TEST);
			glScissor(0, 0, 80, 90);
			glClearColor(1, 0, 0, 1);
			glClear(GL_COLOR_BUFFER_BIT);
			glDisable(GL_SCISSOR_TEST);
		});
		// The list outlives each round, so the pictures of the previous quality are dropped.
		shown.clear();
		shownPictures = &shown;
		for (int i = 0; i < 4; ++i) {
			scenery.world.Step(0.02);
			window.Present();  // the next frame is due already: without a graphics card this one is shown late
		}
		// Reset before the assertion below, which leaves the test when it fails and would
		// otherwise leave a pointer to a list that is gone.
		shownPictures = nullptr;
		// Four frames are presented but three are enough, since the last one may still be waiting.
		ASSERT_GE(shown.size(), 3u);
		for (const Image& picture : shown) {
			EXPECT_EQ(picture.At(40, 45), (Colour{1, 0, 0, 1})) << "quality " << static_cast<int>(quality);
			EXPECT_NE(picture.At(120, 45), (Colour{1, 0, 0, 1}));
		}
	}
}

TEST(Materials, LeaveTheRestToValuesOfSingleRenderers) {
	NamedValues tile, block;
	tile.Set("_Color0", Red);
	tile.Set("_Color1", Blue);
	tile.Set("_T1", 0.f);
	block.Set("_ColorIndex", 1.f);
	// Merging adds the index and keeps the names that block lacks. Index 1 then picks _Color1,
	// which is blue.
	tile.Set(block);
	EXPECT_TRUE(IsLike(tile.Look().colour, Blue));
	// _T1 belongs to the lowest bit, so of eight set bits 0xff only that one is cleared.
	EXPECT_EQ(tile.Look().regions, 0xfeu) << "a region of zero is hidden, one that isn't named is shown";
}

TEST(Materials, AreSharedUntilARendererWantsItsOwn) {
	Scenery scenery;
	const auto paint = std::make_shared<Material>("paint");
	auto& one = scenery.PutCube({0, 0, 5});
	auto& other = scenery.PutCube({2, 0, 5});
	one.SetSharedMaterials({paint});
	other.SetSharedMaterials({paint});
	one.OwnMaterial().values.Set("_Splash", 1.f);
	// The second call must return the material made by the first or at least keep its values, as
	// _Splash is looked for afterwards.
	one.OwnMaterial().values.Set("_Glow", 1.f);
	EXPECT_TRUE(one.SharedMaterials()[0]->values.Has("_Splash"));
	EXPECT_FALSE(other.SharedMaterials()[0]->values.Has("_Splash"));
	EXPECT_EQ(other.SharedMaterials()[0], paint);

	auto& copy = *other.Owner().Copy().Get<MeshRenderer>();
	EXPECT_EQ(copy.Shape(), other.Shape()) << "a copy of an object has its mesh, also one made by code";
}

}  // namespace
}  // namespace engine
