#pragma once

#include <boost/describe.hpp>

namespace game {

// The moods that a bubble over a head can show. Authored data stores the numbers.
enum class Emotion { Angry, Sad, Happy, Cool, Swear, Scared, Laughing, Disgust, ThumbsUP, ThumbsDown };
BOOST_DESCRIBE_ENUM(Emotion, Angry, Sad, Happy, Cool, Swear, Scared, Laughing, Disgust, ThumbsUP, ThumbsDown)

}  // namespace game
