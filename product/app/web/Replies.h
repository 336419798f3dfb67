#pragma once

// What the web service answers. All of it is outside input.

#include "foundation/json/Node.h"
#include "framework/plugin/web/RSAKey.h"

#include <optional>
#include <string>

namespace kel::dv {

struct WebSettings;

/// A free update.
struct Update {
    /// The version is three numbers with dots between them.
    std::string version;
    /// This is the path of the update's archive on the update host.
    std::string path;
    /// The signature is Base64; see UpdateInstaller.h.
    std::string signature;
};

/// A new major version, to be bought.
struct Upgrade {
    std::string version, major;
};

struct UpdateReply {
    std::optional<Update> update;
    std::optional<Upgrade> upgrade;
};

/// Returns the service's key, provided that the reply's check holds and the key is the one that the settings name, if
/// they name one.
plugin::PublicRSAKey readKeyReply(const std::string& body, const WebSettings&);
/// The session that the statistics have opened, or an empty text.
std::string readStartReply(const json::Node*);
/// Returns nothing when the reply is null or any of it is malformed. An update that is not newer than the
/// installed version is left out.
std::optional<UpdateReply> readUpdateReply(const json::Node*, const std::string& installedVersion);

/// Returns false also for anything but three numbers with dots between them.
bool isNewer(const std::string& version, const std::string& other);

}  // namespace kel::dv
