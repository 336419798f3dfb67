# The web service and the pages that the product leads to. By default they lie under a reserved domain, and no update
# can be installed.
set(DRAFTOVO_PRODUCT_PAGE "https://www.tallowick.example/draftovo" CACHE STRING "Where upgrades are bought")
set(DRAFTOVO_TUTORIALS_PAGE "https://www.tallowick.example/draftovo/tutorials" CACHE STRING "The online tutorials")
set(DRAFTOVO_SUPPORT_PAGE "https://www.tallowick.example/support" CACHE STRING "Technical support")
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
    "keyHost": "@KEY_HOST@",
    "updateHost": "@UPDATE_HOST@",
    "statisticsHost": "@STATISTICS_HOST@",
    "checkText": "@DRAFTOVO_CHECK_TEXT@",
    "keyFingerprint": "@DRAFTOVO_KEY_FINGERPRINT@",
    "updateKey": "@DRAFTOVO_UPDATE_KEY@"
}
]])
endfunction()
