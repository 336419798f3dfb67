/*
 * Rewrites SVG text by exchanging each colour of the light look for the one with the same role in
 * another look.
 */
#include "product/resources/program/Look.h"

#include <stdexcept>

namespace kel::pictures {

namespace {

std::string_view counterpart(std::string_view colour, const Look& look) {
    for (const auto role : {&Look::ink, &Look::accent, &Look::paper})
        if (colour == light.*role) return look.*role;
    throw std::runtime_error(std::string(colour) + " is none of the family's colours");
}

}  // namespace

std::string recoloured(std::string_view svg, const Look& look) {
    std::string result;
    for (std::size_t start; (start = svg.find('#')) != svg.npos;) {
        // A colour ends before a quote, semicolon or space, and must match exactly: #222 is found,
        // #222222 throws.
        const std::string_view colour = svg.substr(start, svg.find_first_of("\"'; ", start) - start);
        result.append(svg.substr(0, start)).append(counterpart(colour, look));
        svg.remove_prefix(start + colour.size());
    }
    return result.append(svg);
}

}  // namespace kel::pictures
