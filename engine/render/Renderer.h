#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/model/Bounds.h"
#include "engine/scene/World.h"

namespace engine {

class Backstage;
class Camera;
class Daylight;
class Image;
class MeshRenderer;
class RenderTarget;
class ScenePainter;
class SpeckSource;
struct DrawItem;
struct ShadowArea;

// Shows the world through its cameras, once a frame. What is in sight is found out without a window too.
class Renderer : public System {
public:
	Renderer();
	~Renderer() override;
	// For the first picture.
	static void Prepare(Backstage& backstage);

	// Raised when all cameras have drawn and the screen is ready for what lies over them. Only with a window.
	Event<> DrawOverlay;
	// Before that, for whoever knows that nothing of the world will be seen.
	Event<> PrepareOverlay;
	void HideWorld() { worldIsHidden_ = true; }  // for this frame
	// Or that a part of the screen won't be: what lies deeper needn't be drawn there. For this frame.
	struct Covered {
		glm::ivec2 from, to;  // pixels from the lower left
		float depth;          // 0..1, as in the depth buffer
	};
	void Cover(const Covered& part) { covered_.push_back(part); }

	// Of the window; without one, what it is said to be.
	glm::ivec2 ScreenSize() const;
	void SetScreenSize(glm::ivec2 size) { screenSize_ = size; }

	// Until one is chosen, the machine's own speed decides.
	enum class Quality { Low, Medium, High };
	void SetQuality(Quality quality);

	// What the camera sees at this moment.
	Image Picture(Camera& camera);

	// While it doesn't paint, it only finds out what is in sight and leaves the screen as it is.
	void SetPaints(bool paints) { paints_ = paints; }
	bool Paints() const { return paints_; }
	void Draw() override;

private:
	friend class Camera;
	friend class Daylight;
	friend class MeshRenderer;
	friend class SpeckSource;

	void Add(Camera& camera);
	void Remove(Camera& camera);
	void Add(MeshRenderer& renderer);
	void Remove(MeshRenderer& renderer);
	void Add(Daylight& daylight);
	void Remove(Daylight& daylight);
	void Add(SpeckSource& source);
	void Remove(SpeckSource& source);

	std::vector<Camera*> CamerasInOrder() const;
	void FindPlaces();
	void Look(const Camera& camera);
	void TellVisibility();

	Quality ChosenQuality() const;
	static int ShadowPixels(Quality quality);  // along a side of their map
	void PassQuality();
	const Daylight& Light() const;
	void BeginPictures();
	void DrawCamera(const Camera& camera);
	void Rehearse(const Camera& camera);
	void BeginScreen();
	static void CoverDepth(const std::vector<Covered>& parts);
	void FinishScreen();
	void DrawShadows(const Camera& camera);
	ShadowArea ShadowedPart(const Camera& camera, const Daylight& daylight);
	// Parts of the mesh smaller than the smallest are left out.
	void Append(const MeshRenderer& mesh, float distance, float smallest, std::vector<DrawItem>& items,
				bool forShadows) const;

	std::vector<Camera*> cameras_;
	std::vector<MeshRenderer*> meshes_;
	struct Place {
		Bounds box;
		int layer = 0;
	};
	std::vector<Place> places_;  // of each mesh, in this frame: thousands are looked through several times
	std::vector<SpeckSource*> specks_;
	std::vector<Daylight*> daylights_;       // the last one shines
	std::unique_ptr<ScenePainter> painter_;  // while there is a window
	std::unique_ptr<RenderTarget> smooth_;   // what the screen's cameras draw into for smooth edges
	std::unique_ptr<RenderTarget> photo_;    // as small as can be, to rehearse with
	bool hasRehearsedBehind_ = false;
	int untilRehearsal_ = 3;  // frames; the first ones have enough to do
	bool paints_ = true;
	bool worldIsHidden_ = false;
	std::vector<Covered> covered_;
	float shadowRadius_ = 0;
	int painterGeneration_ = 0;
	glm::ivec2 screenSize_{1280, 720};
	std::optional<Quality> quality_;
};

}  // namespace engine
