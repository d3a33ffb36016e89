#pragma once

#include <utility>

namespace Engine {

// Holds one value, always, whose type needn't be known where the box is only a member: who looks into it includes the type's
// header, and nobody else is compiled anew when that changes. The class that has boxes as members therefore declares its
// constructors, its destructor and its assignment in the header, and has them in its source.
//
// A copy holds a copy. An assignment assigns to the value that is there, so that its subscribers stay.
template <class T> class Box {
public:
    template <class... Arguments> explicit Box(Arguments&&... arguments) : _value(new T(std::forward<Arguments>(arguments)...)) {}
    Box(const Box& other) : _value(new T(*other)) {}
    // Lets the plain copy above win over the constructor for any arguments.
    Box(Box& other) : Box(std::as_const(other)) {}
    Box& operator=(const Box& other) {
        *_value = *other;
        return *this;
    }
    Box& operator=(const T& value) {
        *_value = value;
        return *this;
    }
    ~Box() { delete _value; }

    T* operator->() { return _value; }
    const T* operator->() const { return _value; }
    T& operator*() { return *_value; }
    const T& operator*() const { return *_value; }

private:
    T* const _value;
};

}
