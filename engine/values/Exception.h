#pragma once

namespace Engine {

// The base of all errors that the game throws: a message, where it was thrown, and the error that led to it.
class Exception : public std::exception {
public:
    explicit Exception(std::string message, std::exception_ptr inner = nullptr,
                       std::source_location where = std::source_location::current());

    const char* what() const noexcept override { return _message.c_str(); }
    const std::string& Message() const { return _message; }
    std::exception_ptr Inner() const { return _inner; }
    // The function, file and line that threw it.
    const std::string& StackTrace() const { return _trace; }

private:
    std::string _message;
    std::exception_ptr _inner;
    std::string _trace;
};

// An argument that the called function can't work with.
class ArgumentException : public Exception {
public:
    using Exception::Exception;
};

// A result that its type can't hold.
class OverflowException : public Exception {
public:
    using Exception::Exception;
};

// The message of any error, also of one that is no Exception.
std::string MessageOf(const std::exception_ptr& error);

}
