/*
 * Gives arbitrary bytes to the readers of web replies, both raw and in the forms that reach deeper
 * code. Most calls have only to return; an update that is offered must also have a well-formed
 * path and version.
 */
#include "foundation/json/JsonReader.h"
#include "foundation/text/Base64.h"
#include "product/app/web/Envelope.h"
#include "product/app/web/Replies.h"
#include "product/app/web/WebSettings.h"
#include "product/app/web/ZipDirectory.h"
#include "product/settings/Version.h"

#include <cstddef>
#include <cstdint>
#include <cstdlib>
#include <string>

using namespace kel;
using namespace kel::dv;

namespace {

void readReplies(const json::Node* reply) {
    readStartReply(reply);
    const auto read = readUpdateReply(reply, productVersion);
    if (!read || !read->update) return;
    const Update& update = *read->update;
    if (!update.path.starts_with('/') || update.path.find_first_of(" \t\r\n") != std::string::npos) std::abort();
    // An empty version passes, as there is no character to object to.
    if (update.version.find_first_not_of("0123456789.") != std::string::npos) std::abort();
}

}  // namespace

// The input is read as a body, and as what a body decodes to: no fuzzer finds its way through a cipher.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const Envelope envelope;
    const std::string input(reinterpret_cast<const char*>(data), size);
    readKeyReply(input, {});
    // Encoded here, the input is valid Base64, so decoding succeeds and the bytes behind it are
    // tested.
    readKeyReply(utils::base64Encode(input), {});
    readReplies(envelope.open(input).get());
    readReplies(json::parseObject(input).get());
    staysInItsFolder(input);
    return 0;
}
