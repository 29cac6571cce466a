/*
 * Asks SDL for the preferred locales, a list in order of preference that ends with an entry
 * without a language; both functions copy what they need before freeing it.
 */
#include "engine/window/Country.h"

#include <SDL.h>

namespace engine {

std::string DeviceCountry() {
	SDL_Locale* locales = SDL_GetPreferredLocales();
	std::string country;
	for (const SDL_Locale* locale = locales; locale && locale->language && country.empty(); ++locale)
		if (locale->country) country = locale->country;
	SDL_free(locales);
	return country;
}

std::string DeviceLanguage() {
	SDL_Locale* locales = SDL_GetPreferredLocales();
	const std::string language = locales && locales->language ? locales->language : "";
	SDL_free(locales);
	return language;
}

}  // namespace engine
