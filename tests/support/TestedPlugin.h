#pragma once

#include "framework/plugin/PluginEntry.h"

#include <exception>
#include <functional>
#include <memory>
#include <utility>

/// What a test wants done inside the next message ("Test", "Run"), and what came of it.
struct TestWork {
    void run() {
        const std::function<void()> now = std::exchange(work, nullptr);
        try {
            now();
        } catch (...) {
            // The entry would keep it from the test.
            failure = std::current_exception();
        }
    }

    std::function<void()> work;
    std::exception_ptr failure;
};

inline TestWork testWork;

/// A plug-in that also does what the test asks for.
template <class Base>
class TestedPlugin : public Base {
public:
    using Base::Base;

    static TestedPlugin* instance(SPPluginRef ref) {
        if (!kel::plugin::BasePlugin::instance()) Base::setInstance(std::make_unique<TestedPlugin>(ref));
        return static_cast<TestedPlugin*>(kel::plugin::BasePlugin::instance());
    }

    int startup() override {
        this->dispatcher()->registerMessageCallback("Test", "Run", kel::utils::callback(&testWork, &TestWork::run));
        return Base::startup();
    }
};
