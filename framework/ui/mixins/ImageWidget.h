#pragma once

#include <cstdint>
#include <memory>

namespace platform {
struct SystemImage;
}

namespace kel::plugin {

/// A widget that can show a picture in place of a text. The identifiers are those of picture resources; 0 is none.
class ImageWidget {
public:
    ImageWidget() = default;
    ImageWidget(std::int16_t light, std::int16_t rollover, std::int16_t dark)
        : light_(light), rollover_(rollover), dark_(dark) {}
    virtual ~ImageWidget() = default;

    std::int16_t lightImageID() const { return light_; }
    std::int16_t rolloverImageID() const { return rollover_; }
    std::int16_t darkImageID() const { return dark_; }
    bool hasLightImage() const { return light_ != 0; }
    bool hasRolloverImage() const { return rollover_ != 0; }
    bool hasDarkImage() const { return dark_ != 0; }
    bool hasAnyImage() const { return hasLightImage() || hasRolloverImage() || hasDarkImage(); }

    /// Loads the pictures, unless the widget has them already.
    virtual void setImageIDs(std::int16_t light, std::int16_t rollover, std::int16_t dark);
    void setLightImageID(std::int16_t id) { setImageIDs(id, rollover_, dark_); }
    void setRolloverImageID(std::int16_t id) { setImageIDs(light_, id, dark_); }
    void setDarkImageID(std::int16_t id) { setImageIDs(light_, rollover_, id); }
    void setLightAndDarkImageIDs(std::int16_t light, std::int16_t dark) { setImageIDs(light, rollover_, dark); }

    // Returns null where there is no such picture.
    std::shared_ptr<const platform::SystemImage> _getLightNSImage() const;
    std::shared_ptr<const platform::SystemImage> _getRolloverNSImage() const;
    std::shared_ptr<const platform::SystemImage> _getDarkNSImage() const;

protected:
    virtual void imagesChanged() {}

private:
    std::int16_t light_ = 0, rollover_ = 0, dark_ = 0;
};

}  // namespace kel::plugin
