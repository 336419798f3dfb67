#pragma once

#include <string>

namespace kel::dv {

/// Where the product's services and pages are, and how they are recognised. The build writes them into the bundle's
/// file Web.json (cmake/WebSettings.cmake). What the file does not name is empty.
struct WebSettings {
    /// Those of the running plug-in, read from its bundle.
    static WebSettings read();

    // Addresses for the browser.
    std::string productPage, tutorialsPage, supportPage;
    // What the about dialog shows and leads to.
    std::string makerSite, japaneseSite, supportEmail, japaneseEmail, supportPhone, internationalPhone;

    // Host names, always reached by HTTPS.
    std::string keyHost, updateHost, statisticsHost;
    /// What the service signs, together with its time, when it hands out its key.
    std::string checkText;
    /// SHA-256 of the service's key in DER form, in hexadecimal digits. Empty: any key of the key host is taken.
    std::string keyFingerprint;
    /// The public Ed25519 key that updates are signed with, as Base64 of its 32 bytes. Empty: none is installed.
    std::string updateKey;
};

}  // namespace kel::dv
