/*
 * Ties two places in the city, the tools store and the editing computer, to the screens they open.
 * Each setup step finds its screen in the world and its place through KeysArea, then listens for
 * the place's interaction. If the screen or the place is missing, nothing is subscribed, so no
 * interaction reaches an open method without its screen.
 */
#include "engine/scene/World.h"
#include "game/career/video/VideoEditorUI.h"
#include "game/economy/ToolsShop.h"
#include "game/economy/ToolsShopUI.h"
#include "game/player/GenericInteractable.h"
#include "game/start/WorldManager.h"
#include "game/world/KeysArea.h"

// The tools store and the editing computer.
namespace game {

void WorldManager::LoadToolsShopUI() {
	const KeysArea* places = KeysArea::Instance;
	_toolsShopUI = engine::World::Current().Find<ToolsShopUI>(true);
	if (!_toolsShopUI || !places || !places->toolsShop) return;
	ToolsShop& shop = *places->toolsShop;
	_toolsShopUI->SetToolShop(shop);
	// The listener keeps a reference to the shop, so the shop has to live as long as the
	// subscription.
	shop.Get<GenericInteractable>()->OnInteract.Add(this, [this, &shop] { OpenToolsShopUI(*shop.spawnLocation); });
}

void WorldManager::OpenToolsShopUI(engine::Object& spawnLocation) {
	_toolsShopUI->OpenMenu(spawnLocation);
}

void WorldManager::SetupVideoEditor() {
	const KeysArea* places = KeysArea::Instance;
	_videoEditorUI = engine::World::Current().Find<VideoEditorUI>(true);
	if (_videoEditorUI && places && places->videoEditorInteractable)
		places->videoEditorInteractable->OnInteract.Add(this, [this] { OpenVideoEditor(); });
}

void WorldManager::OpenVideoEditor() {
	_videoEditorUI->OpenVideoEditorMenu();
}

}  // namespace game
