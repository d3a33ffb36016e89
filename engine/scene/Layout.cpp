/*
 * Turns XML layouts into object trees. Create takes the parsed file from Open, which keeps it for
 * later, and a LayoutReader builds each node: the object, its components, their members, its
 * place, then its children. A tag that is neither a component nor plain is a part, another layout,
 * read with a Scope that holds its parameters and its user's content. References by name are only
 * collected on the way and are resolved once the whole tree stands. Unknown attributes and unfit
 * member values are logged, while unknown tags and components throw.
 */
#include "engine/scene/Layout.h"

#include "engine/data/TextForm.h"
#include "engine/storage/Files.h"
#include "engine/ui/Image.h"
#include "engine/ui/Theme.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"

#include <pugixml.hpp>

namespace Engine {

namespace {

// The tag Button is thus looked up as the layout "parts/Button", a name as NameOf makes it.
constexpr std::string_view PartsFolder = "parts/";
// Stops a part that contains itself before the stack runs out.
constexpr int MostNested = 100;
// Tags of objects that are nothing but what their components make them.
constexpr std::array PlainTags{"Object", "Window", "Scene"};

// Scopes and references point to a File and its nodes while a layout is read, so it has to stay
// where it is. Source is kept for counting lines in errors.
struct File {
    std::string Name;
    std::string Source;
    pugi::xml_document Document;

    // Counts all lines before the place, so only errors ask.
    std::string Where(std::ptrdiff_t offset) const {
        const auto end = Source.begin() + std::clamp<std::ptrdiff_t>(offset, 0, std::ssize(Source));
        return Name + ".xml, line " + std::to_string(std::count(Source.begin(), end, '\n') + 1);
    }
    std::string Where(const pugi::xml_node& node) const { return Where(node.offset_debug()) + ": "; }
};

// Found and Opened hold what was found here, so SetFolder clears both whenever this changes.
std::filesystem::path Folder;
// Where each layout lies.
std::map<std::string, std::filesystem::path, std::less<>> Found;
// Layouts stay here once read, so a file that is edited later isn't read again until SetFolder.
// The pointers keep each File in place while the map grows.
std::map<std::string, std::unique_ptr<File>, std::less<>> Opened;

// Which feature's folder a file lies in doesn't belong to its name: only the last folder does.
std::string NameOf(const std::filesystem::path& file) {
    // "shop/parts/Button.xml" in the folder becomes "parts/Button", and "Main.xml" becomes "Main".
    const auto own = file.lexically_relative(Folder).replace_extension();
    return (own.parent_path().filename() / own.filename()).string();
}

void FindAll() {
    // Begins from nothing, so files that have gone drop out. The folder has to exist, or the
    // iterator throws.
    Found.clear();
    const auto links = std::filesystem::directory_options::follow_directory_symlink;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Folder, links)) {
        const std::filesystem::path& file = entry.path();
        if (file.extension() != ".xml") continue;
        const auto [known, isNew] = Found.emplace(NameOf(file), file);
        if (!isNew) throw Exception("Two layouts have one name: " + known->second.string() + " and " + file.string());
    }
}

// Null when there is none. Files may come while the program runs.
const std::filesystem::path* PathOf(std::string_view name) {
    // Only a miss searches the folder. The pointer returned holds until the next FindAll, which
    // empties the map.
    auto file = Found.find(name);
    if (file == Found.end()) {
        FindAll();
        file = Found.find(name);
    }
    return file == Found.end() ? nullptr : &file->second;
}

const File& Open(std::string_view name) {
    if (const auto known = Opened.find(name); known != Opened.end()) return *known->second;
    auto file = std::make_unique<File>();
    file->Name = name;
    const std::filesystem::path* path = PathOf(name);
    if (!path) throw Exception("There is no layout " + file->Name);
    file->Source = Files::Read(*path);
    const pugi::xml_parse_result result = file->Document.load_buffer(file->Source.data(), file->Source.size());
    if (!result) throw Exception("The layout " + file->Where(result.offset) + ", can't be read: " + result.description());
    // Only a layout that could be read gets here, so a broken one is tried afresh at the next
    // call.
    return *Opened.emplace(name, std::move(file)).first->second;
}

using Attributes = std::vector<std::pair<std::string, std::string>>;

auto FindAttribute(auto& attributes, std::string_view name) {
    return std::ranges::find(attributes, name, [](const auto& attribute) { return std::string_view(attribute.first); });
}

// Where a node is read: the values of its part's parameters, and what the part's user put into it.
struct Scope {
    const File* Source = nullptr;
    std::map<std::string, std::string, std::less<>> Parameters;
    // The node that uses the part; its children are the content.
    pugi::xml_node Content;
    // The content belongs to the user's file, so it is filled with the user's parameters and not
    // with the part's. Null outside of parts.
    const Scope* ContentScope = nullptr;
    // Points to a flag in the running BuildPart, which learns from it whether the part had a place
    // for the content.
    bool* HasPlacedContent = nullptr;

    // Puts parameter values in place of their names in braces. Inserted values aren't searched
    // again, so braces in them stay as they are.
    std::string Fill(std::string_view text) const {
        std::string filled;
        while (!text.empty()) {
            const std::size_t start = text.find('{'), end = text.find('}', start);
            const auto value = end == std::string_view::npos ? Parameters.end() : Parameters.find(text.substr(start + 1, end - start - 1));
            if (value == Parameters.end()) {
                // An unknown name isn't an error: the text up to and including the brace is kept,
                // and the search goes on behind it. With b as 5, "{a {b}" becomes "{a 5".
                const std::size_t rest = start == std::string_view::npos ? text.size() : start + 1;
                filled += text.substr(0, rest);
                text.remove_prefix(rest);
                continue;
            }
            filled += text.substr(0, start);
            filled += value->second;
            text.remove_prefix(end + 1);
        }
        return filled;
    }
};

// The place on the parent along one axis, from what the layout says of its two sides, its size and its middle.
struct Axis {
    // Start and End are distances inwards from the parent's two sides, Middle is the distance
    // between the two middles. What is absent decides the anchors.
    std::optional<float> Start, End, Size, Middle;

    void Put(float& anchorMin, float& anchorMax, float& position, float& sizeDelta, float pivot) const {
        const float size = Size.value_or(0);
        sizeDelta = size;
        if (Start && End) {
            anchorMin = 0, anchorMax = 1;
            // With 10 and 20 at the sides and a pivot of 0.5, the delta is -30 and the position 10
            // - 15 = -5. On a parent 100 wide that gives a size of 70 that begins at 10. A size
            // given as well is ignored.
            sizeDelta = -*Start - *End;
            position = *Start + sizeDelta * pivot;
        } else if (Start) {
            anchorMin = anchorMax = 0;
            position = *Start + size * pivot;
        } else if (End) {
            anchorMin = anchorMax = 1;
            // Counted back from the far side: with End 20, size 50 and pivot 0.5 the position is
            // -20 - 25 = -45, so the far edge ends 20 before the parent's.
            position = -*End - size * (1 - pivot);
        } else if (Size || Middle) {
            anchorMin = anchorMax = 0.5f;
            // The position is that of the pivot, not of the middle: size 50 with pivot 0 gives
            // -25, which centres the object.
            position = Middle.value_or(0) + size * (pivot - 0.5f);
        } else {
            // Nothing was said about this axis, so the object fills the parent.
            anchorMin = 0, anchorMax = 1;
            position = 0;
        }
    }
};

}

// Reads one layout into objects.
class LayoutReader {
public:
    GameObject* Read(const File& file, GameObject* parent, bool isCopy) {
        Scope scope;
        scope.Source = &file;
        pugi::xml_node node = file.Document.document_element();
        if (std::string_view(node.name()) == "Part") {
            // A part may also be created by itself; its parameters then have the values that the
            // file gives them.
            for (const pugi::xml_attribute& attribute : node.attributes()) scope.Parameters[attribute.name()] = attribute.value();
            // Only the first node inside is built, here as in BuildPart.
            node = node.first_child();
        }
        GameObject* root = nullptr;
        try {
            root = Build(node, parent, scope, {});
            // "parts/Button" leaves "Button" before the suffix. Without a slash, rfind gives npos,
            // and adding 1 wraps it to 0, so the whole name is taken.
            if (isCopy) root->Name = file.Name.substr(file.Name.rfind('/') + 1).append(GameObject::CopySuffix);
            // Only now do all objects exist, so a reference may name one that comes later in the
            // file.
            for (const Reference& reference : _references) Resolve(reference, *root);
        } catch (...) {
            // Still null if Build itself threw, as it frees its own objects then.
            delete root;
            throw;
        }
        // The parent learns of the tree only when it is complete, so a failure leaves the parent
        // as it was. The parent must not be null.
        parent->Insert(root);
        root->Refresh();
        return root;
    }

private:
    struct Part {
        Component* Component;
        // Points into the map of kinds, whose entries stay in place when others are registered.
        const Layout::Kind* Kind;
    };
    // What is needed to set a reference later: whose member it is, the names as written, and the
    // node for error messages.
    struct Reference {
        GameObject* From;
        Part Owner;
        const Member* Into;
        std::string Names;
        const File* Source;
        pugi::xml_node Node;
    };

    // Makes the object and all below it. It knows its parent, but the parent doesn't know it yet.
    GameObject* Build(const pugi::xml_node& node, GameObject* parent, const Scope& scope, Attributes given) {
        const std::string_view tag = node.name();
        for (const pugi::xml_attribute& attribute : node.attributes()) {
            const auto same = FindAttribute(given, attribute.name());
            // What the part's user gave wins over the part's own attribute: with width 100 in the
            // part and 200 from the user, 200 stays. Given values were already filled in the
            // user's scope, so only the node's own are filled here.
            if (same == given.end()) given.emplace_back(attribute.name(), scope.Fill(attribute.value()));
            // A part keeps its own components beside those that its user adds.
            else if (same->first == "component")
                same->second = scope.Fill(attribute.value()) + " " + same->second;
        }
        // Whether there is a part of that name is asked last: for one that is missing, the whole folder is searched anew.
        if (!Kinds().contains(tag) && std::ranges::find(PlainTags, tag) == PlainTags.end()) {
            if (Layout::Exists(std::string(PartsFolder).append(tag))) return BuildPart(node, parent, scope, std::move(given));
            throw Exception("In the layout " + scope.Source->Where(node) + "nobody knows what <" + std::string(tag) + "> is");
        }

        // Frees the half-built object if a later step throws.
        std::unique_ptr<GameObject, void (*)(GameObject*)> held(new GameObject(std::string(tag), parent),
                                                                [](GameObject* made) { delete made; });
        GameObject& object = *held;
        // Without a name the object keeps that of its tag.
        if (const std::string name = Take(given, "name"); !name.empty()) object.Name = name;
        // Only the exact text "false" switches it off.
        object._selfActive = Take(given, "active") != "false";
        // BuildChildren has already judged the condition; it is removed so that it isn't reported
        // as unknown below.
        Take(given, "if");
        // Taken out before the components see the attributes, so a member with the name of a place
        // attribute can't be set from a layout.
        const Attributes place = TakePlace(given);
        // Each attribute is removed when a member takes it: the first component that has it gets
        // it, and what remains in the end belongs to nobody and is logged.
        for (const Part& component : AddComponents(object, node, scope, given)) SetMembers(object, component, given, *scope.Source, node);
        for (const auto& [attribute, value] : given) {
            Log::Error("In the layout " + scope.Source->Where(node) + "\"" + object.Name + "\" has no \"" + attribute + "\"");
        }
        // Comes after the members, because with "at" the image is asked for its size.
        Place(object, place, *scope.Source, node);
        BuildChildren(node, object, scope);
        return held.release();
    }

    // Adds the tag's own component, those that the layout lists, and those that an attribute brings along.
    static std::vector<Part> AddComponents(GameObject& object, const pugi::xml_node& node, const Scope& scope, Attributes& given) {
        std::vector<Part> components;
        const auto add = [&](const std::string& name) {
            const auto found = Kinds().find(name);
            if (found == Kinds().end())
                throw Exception("In the layout " + scope.Source->Where(node) + "there is no component \"" + name + "\"");
            components.push_back({found->second.Add(object), &found->second});
        };
        if (Kinds().contains(node.name())) add(node.name());
        // A part and its user may both name a component; a kind that is already there isn't added
        // twice.
        if (const std::string more = Take(given, "component"); !more.empty()) {
            for (const std::string& name : Text::Split(more, " ")) {
                if (std::ranges::none_of(components, [&](const Part& part) { return part.Kind == &Kinds().find(name)->second; })) add(name);
            }
        }
        // The components grow during this loop, so of two shorthand attributes that belong to one
        // component, only the first brings it along.
        for (const auto& [attribute, value] : given) {
            const bool isListed =
                std::ranges::any_of(components, [&](const Part& part) { return part.Kind->Type->FindKey(attribute) != nullptr; });
            if (const auto brought = Shorthands().find(attribute); !isListed && brought != Shorthands().end()) add(brought->second);
        }
        return components;
    }

    void BuildChildren(const pugi::xml_node& node, GameObject& object, const Scope& scope) {
        for (const pugi::xml_node& child : node.children()) {
            if (child.type() != pugi::node_element) continue;
            // Left out only when the filled text is empty: if="{icon}" drops the child when icon
            // is empty, while any other text, even "false", keeps it.
            if (const pugi::xml_attribute condition = child.attribute("if"); condition && scope.Fill(condition.value()).empty()) continue;
            if (std::string_view(child.name()) == "Content") {
                // Set even when the user put nothing in, since it is the place that counts.
                if (scope.HasPlacedContent) *scope.HasPlacedContent = true;
                // Reading in the user's scope also means that a Content tag within the content
                // stands for what the user itself was given. At the top of a layout there is no
                // such scope and the tag adds nothing.
                if (scope.ContentScope) BuildChildren(scope.Content, object, *scope.ContentScope);
            } else {
                object._children.push_back(Build(child, &object, scope, {}));
            }
        }
    }

    GameObject* BuildPart(const pugi::xml_node& node, GameObject* parent, const Scope& user, Attributes given) {
        // An exception skips the lowering of _depth further down, which does no harm, as Create
        // makes a new reader for each layout.
        if (_depth == MostNested)
            throw Exception("In the layout " + user.Source->Where(node) + "<" + node.name() + "> uses itself without end");
        ++_depth;
        const File& file = Open(std::string(PartsFolder) + node.name());
        const pugi::xml_node part = file.Document.document_element();
        bool hasPlacedContent = false;
        Scope scope;
        scope.Source = &file;
        scope.Content = node;
        scope.ContentScope = &user;
        scope.HasPlacedContent = &hasPlacedContent;
        for (const pugi::xml_attribute& parameter : part.attributes()) {
            const auto value = FindAttribute(given, parameter.name());
            // The part's own value is only the default. One from the user replaces it and leaves
            // the list, so it reaches the object only where the part writes the name in braces.
            scope.Parameters[parameter.name()] = value == given.end() ? parameter.value() : value->second;
            if (value != given.end()) given.erase(value);
        }
        // Given attributes win, so without a name from the user the object is called after the
        // part's tag, whatever name the part's file has.
        if (FindAttribute(given, "name") == given.end()) given.emplace_back("name", node.name());
        GameObject* object = Build(part.first_child(), parent, scope, std::move(given));
        // A part that has no place for content gets the user's children behind its own.
        if (!hasPlacedContent) BuildChildren(node, *object, user);
        --_depth;
        return object;
    }

    // In the order in which the component lists them, since some members reset others.
    void SetMembers(GameObject& object, const Part& component, Attributes& given, const File& file, const pugi::xml_node& node) {
        for (const Member& member : component.Kind->Type->Members()) {
            const auto attribute = FindAttribute(given, member.Key);
            if (attribute == given.end()) continue;
            // Moved out before the erase, which ends the entry that the value came from.
            const std::string value = std::move(attribute->second);
            given.erase(attribute);
            const Type& type = *member.Type;
            // A list is judged by its elements, so that lists of references are put off as well as
            // single ones.
            const Type* element = type.Kind == TypeKind::List ? type.Element : &type;
            if (element->Custom && dynamic_cast<const RefType*>(&element->Custom())) {
                // A part may leave it open what it refers to.
                if (!value.empty()) _references.push_back({&object, component, &member, value, &file, node});
                continue;
            }
            try {
                member.Change(component.Kind->Self(component.Component), [&](void* into) {
                    if (*type.Info == typeid(Color))
                        *static_cast<Color*>(into) = Theme::FindColor(value);
                    else
                        SetFromText(into, type, value);
                });
            } catch (const ArgumentException& error) {
                Log::Error("In the layout " + file.Where(node) + "\"" + member.Key + "\": " + error.Message());
            }
        }
    }

    // The nearest object of that name: below the one that refers to it, else below those that it hangs on.
    static GameObject* FindNear(GameObject* from, const GameObject& root, std::string_view name) {
        // In a list of equal lines, a button that refers to "Amount" thus finds the one in its own
        // line first. The search ends at the layout's root, so objects outside of it aren't found.
        for (GameObject* object = from; object; object = object->Parent()) {
            if (GameObject* found = object->Find(name)) return found;
            if (object == &root) break;
        }
        return nullptr;
    }

    void Resolve(const Reference& reference, const GameObject& root) {
        const Type& type = *reference.Into->Type;
        const auto set = [&](void* ref, const Type& of, const std::string& name) {
            GameObject* target = FindNear(reference.From, root, name);
            // The cast holds because SetMembers notes only members whose type it has checked to be
            // a RefType.
            if (!target || !static_cast<const RefType&>(of.Custom()).Set(ref, target)) {
                Log::Error("In the layout " + reference.Source->Where(reference.Node) + "\"" + reference.Into->Key + "\" refers to \"" +
                           name + "\", which " + (target ? "is nothing of the kind" : "is not there"));
            }
        };
        reference.Into->Change(reference.Owner.Kind->Self(reference.Owner.Component), [&](void* into) {
            if (type.Kind != TypeKind::List) {
                set(into, type, reference.Names);
                return;
            }
            std::size_t index = 0;
            // Spaces round the commas don't count: "First, Second" looks for "First" and then
            // "Second".
            for (const std::string& name : Text::Split(reference.Names, ",")) {
                type.Add(into, index++, [&](void*, void* element) { set(element, *type.Element, Text::Trim(name)); });
            }
        });
    }

    // Removes the attribute, which marks it as used. One that is missing and one that is empty
    // look the same to the caller.
    static std::string Take(Attributes& given, std::string_view name) {
        const auto found = FindAttribute(given, name);
        if (found == given.end()) return {};
        std::string value = std::move(found->second);
        given.erase(found);
        return value;
    }

    static Attributes TakePlace(Attributes& given) {
        constexpr std::array names{"left", "top", "right", "bottom", "width", "height", "x", "y", "at", "pivot", "scale", "rotation"};
        Attributes place;
        for (const char* name : names) {
            // An empty value counts as not given, so a part can write width="{width}" and leave
            // the parameter empty by default.
            if (std::string value = Take(given, name); !value.empty()) place.emplace_back(name, std::move(value));
        }
        return place;
    }

    static void Place(GameObject& object, const Attributes& place, const File& file, const pugi::xml_node& node) {
        const auto read = [&](std::string_view name) -> std::vector<float> {
            const auto found = FindAttribute(place, name);
            std::vector<float> numbers;
            if (found == place.end()) return numbers;
            for (const std::string& text : Text::Split(found->second, " ")) {
                const auto number = Number::Parse<float>(text);
                // Unlike an unfit member value, this ends the reading of the whole layout.
                if (!number) throw Exception("In the layout " + file.Where(node) + "\"" + found->second + "\" is no number");
                numbers.push_back(*number);
            }
            return numbers;
        };
        const auto one = [&](std::string_view name) {
            const std::vector<float> numbers = read(name);
            return numbers.empty() ? std::nullopt : std::optional(numbers[0]);
        };
        const auto two = [&](std::string_view name, Vec2 usual) {
            const std::vector<float> numbers = read(name);
            // A single number serves both axes: "2" gives 2 and 2, "1 3" gives 1 and 3.
            return numbers.empty() ? usual : Vec2{numbers[0], numbers.back()};
        };
        Transform& transform = object.Transform;
        // The pivot is set first, as the positions computed below depend on it.
        transform.SetPivot(two("pivot", transform.Pivot()));
        transform.SetScale(two("scale", {1, 1}));
        transform.SetRotation(one("rotation").value_or(0));
        // Exactly two numbers are needed. Sides, width and height aren't read then, and the
        // anchors are left alone.
        if (const std::vector<float> at = read("at"); at.size() == 2) {
            if (auto* image = object.GetComponent<Image>()) image->UseNativeSize();
            transform.SetPosition({at[0], at[1]});
            return;
        }
        Vec2 min, max, position, size;
        const Vec2 pivot = transform.Pivot();
        Axis{one("left"), one("right"), one("width"), one("x")}.Put(min.X, max.X, position.X, size.X, pivot.X);
        Axis{one("top"), one("bottom"), one("height"), one("y")}.Put(min.Y, max.Y, position.Y, size.Y, pivot.Y);
        transform.SetAnchors(min, max);
        transform.SetSizeDelta(size);
        transform.SetPosition(position);
    }

public:
    using KindMap = std::map<std::string, Layout::Kind, std::less<>>;
    // Made at first use, so kinds can be registered while other statics are still being set up.
    static KindMap& Kinds() {
        static KindMap kinds;
        return kinds;
    }
    // From an attribute to the name of the component that it brings along.
    static std::map<std::string, std::string, std::less<>>& Shorthands() {
        static std::map<std::string, std::string, std::less<>> shorthands;
        return shorthands;
    }

private:
    // Gathered over the whole tree, parts included, and resolved against the outermost root, so a
    // reference within a part may also find objects of its user.
    std::vector<Reference> _references;
    // How many parts are being built, one within the other.
    int _depth = 0;
};

void Layout::SetFolder(std::filesystem::path folder) {
    Folder = std::move(folder);
    Found.clear();
    // Frees the parsed files, so no layout may be in the middle of being read.
    Opened.clear();
}

// An opened layout is known without a search; a name that was never found has the whole folder
// searched at each call.
bool Layout::Exists(std::string_view name) { return Opened.contains(name) || PathOf(name); }

std::vector<std::string> Layout::All() {
    // Searches anew, so files added since are included. The map keeps the names sorted.
    FindAll();
    std::vector<std::string> names;
    for (const auto& [name, file] : Found) names.push_back(name);
    return names;
}

GameObject* Layout::Create(std::string_view name, GameObject* parent, bool isCopy) {
    // Each call has its own reader, so references and depth begin empty.
    return LayoutReader().Read(Open(name), parent, isCopy);
}

bool Layout::Knows(std::string_view component) { return LayoutReader::Kinds().contains(component); }
// Registering a name again replaces the earlier kind.
void Layout::Register(std::string name, Kind kind) { LayoutReader::Kinds()[std::move(name)] = kind; }

void Layout::RegisterShorthand(std::string attribute, std::string component) {
    LayoutReader::Shorthands()[std::move(attribute)] = std::move(component);
}

}
