#pragma once

#include "platform/host/file/RecordJson.h"
#include "platform/host/file/SvgLook.h"

namespace platform::host {

/// Names in the file that writer and reader share.
inline constexpr const char* hostNamespace = "urn:stand-in-host:1";
inline constexpr std::pair<AIArtType, const char*> artTypeNames[] = {
    {kCompoundPathArt, "compound"}, {kPlacedArt, "placed"}, {kRasterArt, "raster"},
    {kPluginArt, "plug-in group"},  {kMeshArt, "mesh"},     {kTextFrameArt, "text"},
    {kSymbolArt, "symbol"}};

/// Writes a document as an SVG drawing that any viewer opens, with everything else in attributes of its own.
class SvgWriter {
public:
    explicit SvgWriter(Document&);
    std::string write();

private:
    void writeState(pugi::xml_node);
    void writeDefinitions(pugi::xml_node);
    void writeGradient(pugi::xml_node, const Gradient&, std::size_t index);
    void writeMembers(pugi::xml_node, const Art& container);
    void writeArt(pugi::xml_node, Art&);
    void writeLayer(pugi::xml_node, const Layer&);
    void writePath(pugi::xml_node, const Art&);
    void writeCompound(pugi::xml_node, const Art&);
    void writeText(pugi::xml_node, const Art&);
    void writePicture(pugi::xml_node, const Art&);
    void writeCommon(pugi::xml_node, const Art&);
    void writeStyle(pugi::xml_node, const AIPathStyle&, bool shown = true);

    Document& document_;
    FileValues values_;
    /// Where gradients and patterns stand in the file.
    std::function<std::string(const AIColor&)> address_;
};

}  // namespace platform::host
