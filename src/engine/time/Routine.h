#pragma once

#include "engine/core/Tracked.h"

#include <coroutine>
#include <exception>
#include <source_location>
#include <string>
#include <string_view>
#include <type_traits>

class Wait;

/// Timed behaviour that reads like a script. It does nothing until a component or a task runs it, or another
/// routine awaits it. One that is a member function ends with its object.
class [[nodiscard]] Routine {
public:
    struct Promise {
        Watch owner;
        Wait* wait = nullptr;
        Routine* inner = nullptr;
        std::source_location place; ///< Of the `co_await` that it has come to.
        double since = 0;           ///< In real time.
        std::exception_ptr failure;

        Promise() = default;
        template <class Self, class... A>
            requires std::is_base_of_v<Tracked, Self>
        explicit Promise(Self& self, A&...) : owner(&self) {}

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { failure = std::current_exception(); }

        void StandAt(std::source_location place);
    };
    using Handle = std::coroutine_handle<Promise>;

    /// One that is over before it began.
    Routine() = default;
    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, {})) {}
    Routine& operator=(Routine other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle)
            handle.destroy();
    }

    /// Runs on to the next wait if the present one is over, and answers whether there is more to do.
    /// Throws what the routine threw, and `CutOff` where its object has ended.
    bool Step();
    /// Lets this frame pass without it counting towards the present wait.
    void Hold();
    Watch Owner() const { return handle ? handle.promise().owner : Watch(); }
    /// "Gate.cpp:48 in WaitForKey, from Castle.cpp:12 in Open, for 41 s"; empty where it never waited.
    std::string Whereabouts() const;

    // Awaiting a routine runs it at once; its caller goes on in the step in which it ends.
    bool await_ready() const { return false; }
    bool await_suspend(Handle outer, std::source_location place = std::source_location::current());
    /// Throws `CutOff` where the routine's object ended before the routine did.
    void await_resume() const;

private:
    explicit Routine(Handle handle) : handle(handle) {}
    bool Advance();

    Handle handle;
};

/// Awaits a routine, and goes on also where its object ends first.
Routine Attempt(Routine routine);

/// What a routine waits for. It is asked once a frame, from the next frame on.
class Wait {
public:
    virtual bool Ready() = 0;
    /// The routine is paused in this frame.
    virtual void Hold() {}

    bool await_ready() { return !Begin(); }
    void await_suspend(Routine::Handle routine,
                       std::source_location place = std::source_location::current()) {
        routine.promise().wait = this;
        routine.promise().StandAt(place);
    }
    void await_resume() const {}

protected:
    ~Wait() = default;
    /// Called each time this is awaited; false goes on without waiting.
    virtual bool Begin() { return true; }
};

namespace detail {

template <class T>
constexpr bool outlivesItsCaller =
    !std::is_reference_v<T> && !std::is_pointer_v<T> && !std::is_same_v<T, std::string_view>;

template <class... A> constexpr bool fitForRoutine = true;
template <class First, class... Rest>
constexpr bool fitForRoutine<First, Rest...> = outlivesItsCaller<First> && (outlivesItsCaller<Rest> && ...);
template <class Self, class... Rest>
constexpr bool fitForRoutine<Self&, Rest...> =
    std::is_base_of_v<Tracked, Self> && (outlivesItsCaller<Rest> && ...);

} // namespace detail

template <class... A> struct std::coroutine_traits<Routine, A...> {
    static_assert(
        ::detail::fitForRoutine<A...>,
        "A routine is a member of a Tracked class or a free function, never a lambda, and takes its "
        "parameters by value (Ref for objects): anything else would dangle after the first wait.");
    using promise_type = Routine::Promise;
};
