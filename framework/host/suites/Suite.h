#pragma once

#include "platform/interface/Suite.h"

#include <memory>
#include <string>
#include <vector>

/// Every host message brings this suite. It is null before the first message and after the last.
inline const SPBasicSuite* sSPBasic = nullptr;

namespace kel::plugin {

/// The plug-in as the host knows it, for the calls that ask who is calling.
inline SPPluginRef runningPlugin = nullptr;

/// Holds one suite of the host. The host is asked for a suite when its first holder acquires it and gets it back when
/// the last one releases it.
class Suite {
public:
    Suite(std::string name, int version) : name_(std::move(name)), version_(version) {}
    virtual ~Suite() = default;
    Suite(const Suite&) = delete;
    Suite& operator=(const Suite&) = delete;

    const std::string& name() const { return name_; }
    int version() const { return version_; }
    bool sameAs(const Suite* other) const;
    /// How many holders have this suite acquired.
    int refCount() const;

    bool acquire();
    bool release();
    virtual const void* suite() const = 0;

    /// Takes ownership of a holder and keeps it until `releaseAll()`.
    static void keep(std::unique_ptr<Suite> holder) { kept_.push_back(std::move(holder)); }
    /// Gives every suite back, the last acquired first.
    static void releaseAll();

protected:
    virtual void setSuite(const void* table) = 0;

private:
    bool isBasic() const { return sSPBasic && suite() == sSPBasic; }

    std::string name_;
    int version_;

    /// Every holder that has its suite acquired, in the order of acquiring.
    inline static std::vector<Suite*> _acquiredSuites;
    inline static std::vector<std::unique_ptr<Suite>> kept_;
};

/// Holds the suite of type `T` through the global pointer that the callers use.
template <class T>
class __Suite : public Suite {
public:
    __Suite(std::string name, int version, const T** pointer) : Suite(std::move(name), version), pointer_(pointer) {}
    ~__Suite() override { release(); }

    const void* suite() const override { return *pointer_; }

private:
    void setSuite(const void* table) override { *pointer_ = static_cast<const T*>(table); }

    const T** pointer_;
};

}  // namespace kel::plugin
