#pragma once

namespace engine {
class LocalizedText;
}

namespace game {

class MissionTask;

// Lets a text say what a task wants, in the player's language.
void SetTaskText(engine::LocalizedText& text, const MissionTask& task);

}  // namespace game
