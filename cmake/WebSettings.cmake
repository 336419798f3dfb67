# The web service and the pages that the product leads to. By default they lie under a reserved domain, and no update
# can be installed.
set(DRAFTOVO_PRODUCT_PAGE "https://www.tallowick.example/draftovo" CACHE STRING "Where upgrades are bought")
set(DRAFTOVO_TUTORIALS_PAGE "https://www.tallowick.example/draftovo/tutorials" CACHE STRING "The online tutorials")
set(DRAFTOVO_SUPPORT_PAGE "https://www.tallowick.example/support" CACHE STRING "Technical support")
set(DRAFTOVO_MAKER_SITE "https://www.tallowick.example" CACHE STRING "The maker's site")
set(DRAFTOVO_JAPANESE_SITE "https://jp.tallowick.example" CACHE STRING "The Japanese distributor's site")
set(DRAFTOVO_SUPPORT_EMAIL "support@tallowick.example" CACHE STRING "Where users write to")
set(DRAFTOVO_JAPANESE_EMAIL "support@jp.tallowick.example" CACHE STRING "Where Japanese users write to")
set(DRAFTOVO_SUPPORT_PHONE "800-555-0100" CACHE STRING "The number for calls from home")
set(DRAFTOVO_INTERNATIONAL_PHONE "+1 202-555-0100" CACHE STRING "The number for calls from abroad")
set(DRAFTOVO_KEY_HOST "key.tallowick.example" CACHE STRING "The host that hands out the service's key")
set(DRAFTOVO_UPDATE_HOST "update.tallowick.example" CACHE STRING "The host of update checks and archives")
set(DRAFTOVO_STATISTICS_HOST "statistics.tallowick.example" CACHE STRING "The host that counts starts and quits")
set(DRAFTOVO_CHECK_TEXT "Draftovo key service" CACHE STRING "What the service signs when it hands out its key")
set(DRAFTOVO_KEY_FINGERPRINT "" CACHE STRING "SHA-256 of the service's key (PKCS #1, DER) in hexadecimal digits")
set(DRAFTOVO_UPDATE_KEY "" CACHE STRING "The public Ed25519 key of updates, as Base64 of its 32 bytes")

# Writes them into a bundle. Host names are kept as Base64.
function(draftovo_web_settings bundle)
    foreach(service KEY UPDATE STATISTICS)
        execute_process(COMMAND printf %s "${DRAFTOVO_${service}_HOST}" COMMAND base64
            OUTPUT_VARIABLE encoded COMMAND_ERROR_IS_FATAL ANY)
        string(REPLACE "\n" "" ${service}_HOST "${encoded}")
    endforeach()
    file(CONFIGURE OUTPUT ${bundle}/Web.json @ONLY ESCAPE_QUOTES CONTENT [[{
    "productPage": "@DRAFTOVO_PRODUCT_PAGE@",
    "tutorialsPage": "@DRAFTOVO_TUTORIALS_PAGE@",
    "supportPage": "@DRAFTOVO_SUPPORT_PAGE@",
    "makerSite": "@DRAFTOVO_MAKER_SITE@",
    "japaneseSite": "@DRAFTOVO_JAPANESE_SITE@",
    "supportEmail": "@DRAFTOVO_SUPPORT_EMAIL@",
    "japaneseEmail": "@DRAFTOVO_JAPANESE_EMAIL@",
    "supportPhone": "@DRAFTOVO_SUPPORT_PHONE@",
    "internationalPhone": "@DRAFTOVO_INTERNATIONAL_PHONE@",
    "keyHost": "@KEY_HOST@",
    "updateHost": "@UPDATE_HOST@",
    "statisticsHost": "@STATISTICS_HOST@",
    "checkText": "@DRAFTOVO_CHECK_TEXT@",
    "keyFingerprint": "@DRAFTOVO_KEY_FINGERPRINT@",
    "updateKey": "@DRAFTOVO_UPDATE_KEY@"
}
]])
endfunction()
