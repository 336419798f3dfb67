#pragma once

#include "platform/host/file/SvgLook.h"
#include "platform/host/file/SvgPath.h"
#include "platform/host/file/SvgWriter.h"

#include <memory>
#include <string_view>
#include <unordered_map>

namespace platform::host {

/// Builds a document from an SVG drawing: what SvgWriter wrote comes back as it was, drawings made elsewhere become one
/// layer of ordinary art. Throws FileRefused.
class SvgReader {
public:
    std::unique_ptr<Document> read(std::string_view text);

private:
    /// The state that an element inherits from those around it.
    struct Around {
        /// The matrix maps the element's coordinates to the document's.
        AIRealMatrix toDocument;
        SvgLook look;
        int depth = 0;
    };

    void checkDepth(const pugi::xml_node& root);
    void openOwn(const pugi::xml_node& root, const Json& state);
    Around openForeign(const pugi::xml_node& root);
    void readState(const Json&);
    void readDefinitions(const pugi::xml_node& root);
    void finish(const Json&);

    void readMembers(const pugi::xml_node&, Art& container, const Around&);
    void readElement(const pugi::xml_node&, Art& container, const Around&);
    void readGroup(const pugi::xml_node&, Art& container, const Around&);
    void readLayer(const pugi::xml_node&, Art& container, const Around&);
    void readCompound(const pugi::xml_node&, Art& container, const Around&);
    void readUse(const pugi::xml_node&, Art& container, const Around&);
    void readPicture(const pugi::xml_node&, Art& container, AIArtType, const Around&);
    void readShape(std::vector<Path>, const pugi::xml_node&, Art& container, const Around&);
    void readOwnText(const pugi::xml_node&, Art& container, const Around&);
    void readText(const pugi::xml_node&, Art& container, const Around&);
    void addSpans(const pugi::xml_node&, Art& container, const Around&, struct TextPen&);

    /// Reads what the host adds to any element: identifier, name, flags, dictionary and selection.
    void readCommon(const pugi::xml_node&, Art&);
    TextStyle* textStyle(TextStyle::Kind, const Json& name) const;
    AIPathStyle styleOf(const pugi::xml_node&, const Around&) const;
    Art& make(AIArtType, Art& container);
    void countUsed();
    void skip(std::string what);
    Ref<Reference> reference(std::uint32_t identifier);

    double length(const pugi::xml_node&, const char* name, const Around&, double whole = 0) const;

    std::unique_ptr<Document> document_;
    std::unique_ptr<FileValues> values_;
    /// This is set for a file that the host wrote, in which paths without points are art as well.
    bool own_ = false;
    SvgUnits units_;
    double pageWidth_ = 0, pageHeight_ = 0;
    std::unordered_map<std::string_view, pugi::xml_node> byName_;
    /// How many `use` elements are being followed, and what came of them.
    std::size_t inUse_ = 0, used_ = 0;
    // These are resolved at the end, when all art exists.
    std::vector<std::pair<Art*, Json>> dictionaries_;
    std::vector<std::pair<Art*, std::string>> selections_;
    std::unordered_map<std::uint32_t, Ref<Reference>> references_;
};

}  // namespace platform::host
