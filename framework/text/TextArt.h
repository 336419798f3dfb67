#pragma once

#include <memory>

namespace kel::plugin {

class Art;

/// Views a piece of art as text.
class TextArt {
public:
    /// With `owns` the wrapper, never the art itself, goes with the view.
    TextArt(Art* art, bool owns);
    /// The copy has a wrapper of its own.
    TextArt(const TextArt& other);
    TextArt& operator=(const TextArt&) = delete;
    ~TextArt();

private:
    Art* art_;
    std::unique_ptr<Art> owned_;
};

}  // namespace kel::plugin
