#include "platform/host/picture/PageImage.h"

namespace platform::host {

Error drawPicture(Document&, const std::string&, const PictureOptions&) { return error::notOffered; }

}  // namespace platform::host
