#pragma once

// What is taken for a document. Texts come from files and from the network, and must not cost the program its life.
namespace Engine::JsonLimits {

// Objects and lists inside each other. What would be deeper is not written either, since nobody could read it.
constexpr int MaxDepth = 128;
constexpr std::size_t MaxLength = 32 << 20;

}
