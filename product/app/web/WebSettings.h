#pragma once

#include <string>

namespace kel::dv {

/// Where the product's services and pages are, and how they are recognised. The build writes them into the bundle's
/// file Web.json (cmake/WebSettings.cmake). What the file does not name is empty.
struct WebSettings {
    /// Reads the settings of the running plug-in from its bundle.
    static WebSettings read();

    // These addresses are opened in the browser.
    std::string productPage, tutorialsPage, supportPage;
    // The about dialog shows these and links to them.
    std::string makerSite, japaneseSite, supportEmail, japaneseEmail, supportPhone, internationalPhone;

    // These host names are always reached by HTTPS.
    std::string keyHost, updateHost, statisticsHost;
    /// The service signs this text, together with its time, when it hands out its key.
    std::string checkText;
    /// This is the SHA-256 of the service's key in DER form, in hexadecimal digits. If it is empty, any key from the
    /// key host is accepted.
    std::string keyFingerprint;
    /// This is the public Ed25519 key that updates are signed with, as Base64 of its 32 bytes. If it is empty, no
    /// update is installed.
    std::string updateKey;
};

}  // namespace kel::dv
