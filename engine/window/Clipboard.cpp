/*
 * Uses the system's clipboard through SDL while a window is on a screen, and a string of its own
 * otherwise. Set fills that string either way.
 */
#include "engine/window/Clipboard.h"

#include <SDL.h>

#include "engine/window/Window.h"

namespace engine {

namespace {

std::string own;

bool IsShared() {
	return Window::Current() && !Window::Current()->IsOffscreen();
}

}  // namespace

std::string Clipboard::Text() {
	if (!IsShared()) return own;
	char* found = SDL_GetClipboardText();
	const std::string text = found ? found : "";
	SDL_free(found);
	return text;
}

void Clipboard::Set(const std::string& text) {
	own = text;
	if (IsShared()) SDL_SetClipboardText(text.c_str());
}

}  // namespace engine
