/*
 * Builds the lasting type name: dots replace "::", and the fixed ending follows, which stored
 * files contain too.
 */
#include "Core/Catalogue/StrongTypeConverter.h"

#include "engine/values/Text.h"

namespace Wirecat::Core::JsonConverters {

std::string StrongTypeConverter::TagOf(const std::string& className) {
    return Text::Replace(className, "::", ".") + ", Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
}

}
