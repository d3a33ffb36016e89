/*
 * Keeps two tables for the whole program, colours and ways of writing, which Load fills from the
 * XML document and the lookups read by name. A name that isn't there stops nothing: the lookup
 * writes to the log and answers with a default. OpenFonts goes through the loaded styles, so it
 * has nothing to do until Load has run.
 */
#include "engine/ui/Theme.h"

#include "engine/draw/Canvas.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <pugixml.hpp>

namespace Engine {

namespace {

std::map<std::string, Color, std::less<>> Colors;
std::map<std::string, TextStyle, std::less<>> Styles;

// Layouts often give a style one of these weights instead of its own.
constexpr int Bold = 700, ExtraBold = 800;

}

void Theme::Load(const std::filesystem::path& file) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_file(file.c_str());
    if (!result) throw Exception("The theme " + file.string() + " can't be read: " + result.description());
    // Comes after the check of the document, so a file that can't be read leaves the former theme
    // in use.
    Colors.clear();
    Styles.clear();
    for (const pugi::xml_node& node : document.child("Theme")) {
        const std::string name = node.attribute("name").value();
        if (std::string_view(node.name()) == "Color") {
            const auto color = Color::Parse(node.attribute("value").value());
            if (!color) throw Exception("The theme's colour \"" + name + "\" is none");
            Colors[name] = *color;
        } else if (std::string_view(node.name()) == "Text") {
            TextStyle style;
            style.Font = node.attribute("font").as_string(style.Font.c_str());
            style.Weight = node.attribute("weight").as_int(style.Weight);
            style.Size = node.attribute("size").as_float(style.Size);
            style.Tracking = node.attribute("tracking").as_float(0);
            style.LineHeight = node.attribute("lineHeight").as_float(style.LineHeight);
            // The colour is looked up now and stored by value, so its entry must stand above the
            // styles that name it. A style without a colour takes the one called "text".
            style.Tint = FindColor(node.attribute("color").as_string("text"));
            Styles[name] = style;
        }
    }
}

Color Theme::FindColor(std::string_view name) {
    if (const auto found = Colors.find(name); found != Colors.end()) return found->second;
    // Without the '#' a text counts as a name, even if Parse could read it as a colour.
    if (const auto color = Color::Parse(name); color && name.starts_with('#')) return *color;
    Log::Once(LogKind::Error, "The theme has no colour \"" + std::string(name) + "\"");
    return {};
}

// The reference points into the table, which Load empties: don't keep it beyond the next Load.
const TextStyle& Theme::FindStyle(std::string_view name) {
    if (const auto found = Styles.find(name); found != Styles.end()) return found->second;
    Log::Once(LogKind::Error, "The theme has no way of writing \"" + std::string(name) + "\"");
    static const TextStyle plain;
    return plain;
}

void Theme::OpenFonts() {
    // It is also the name of an icon, which is all that the icons' font can write.
    constexpr std::string_view word = "close";
    TextBlock block;
    for (const auto& [name, style] : Styles) {
        for (const int weight : {style.Weight, Bold, ExtraBold}) {
            TextRequest request{.Text = word, .Style = style};
            request.Style.Weight = weight;
            Canvas::Instance->Set(request, block);
        }
    }
}

}
