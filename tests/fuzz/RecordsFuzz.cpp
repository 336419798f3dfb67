#include "foundation/json/JsonReader.h"
#include "foundation/json/JsonWriter.h"
#include "product/markup/styles/MarkupData.h"
#include "product/panels/settings/DovcontrolSettings.h"
#include "product/panels/settings/DovguidesSettings.h"
#include "product/panels/settings/DovlabelsSettings.h"
#include "product/panels/settings/DovrepeatSettings.h"
#include "product/panels/settings/DovscaleSettings.h"
#include "product/panels/settings/DovtrackerSettings.h"
#include "product/panels/settings/DovunitsSettings.h"
#include "product/panels/settings/DovwallsSettings.h"
#include "product/panels/settings/RadodedavuruzSettings.h"
#include "product/panels/settings/ZorirorevoraSettings.h"

#include <cstdint>
#include <cstdlib>

using namespace kel;
using namespace kel::dv;

namespace {

void require(bool held) {
    if (!held) std::abort();
}

/// A record over any object can be read, copied and stored, and reads back as it was.
template <class Record, class... Names>
void tryRecord(std::string_view input, Names... names) {
    const Record record(json::parse(input), names...);
    const Record copy(record);
    require(plugin::sameMembers(copy, Record(copy)));
    const Record again(json::parse(record.serialize()), names...);
    require(plugin::sameMembers(record, again));
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const std::string_view input(reinterpret_cast<const char*>(data), size);
    tryRecord<MarkupData>(input);
    for (const bool rot13Names : {false, true}) {
        tryRecord<DimensionStyle>(input, rot13Names);
        tryRecord<LabelStyle>(input, rot13Names);
    }
    tryRecord<DovcontrolSettings>(input);
    tryRecord<DovguidesSettings>(input);
    tryRecord<DovlabelsSettings>(input);
    tryRecord<DovrepeatSettings>(input);
    tryRecord<DovscaleSettings>(input);
    tryRecord<DovtrackerSettings>(input);
    tryRecord<DovunitsSettings>(input);
    tryRecord<DovwallsSettings>(input);
    tryRecord<RadodedavuruzSettings>(input);
    tryRecord<ZorirorevoraSettings>(input);
    return 0;
}
