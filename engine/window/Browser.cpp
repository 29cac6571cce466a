/*
 * Passes an address to SDL once a check of its beginning has let it through; a refusal or failure
 * goes to the log, and the caller isn't told.
 */
#include "engine/window/Browser.h"

#include <SDL2/SDL.h>

#include "engine/base/Log.h"
#include "engine/window/Window.h"

namespace engine {

void Browser::Open(const std::string& address) {
	if (!address.starts_with("https://")) return Log::Error("\"{}\" is no page to open", address);
	const Window* window = Window::Current();
	if (!window || window->IsOffscreen()) return Log::Info("The page {} would open now", address);
	if (SDL_OpenURL(address.c_str()) != 0) Log::Warning("The page {} can't be opened: {}", address, SDL_GetError());
}

}  // namespace engine
