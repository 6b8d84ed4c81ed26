// Plain objects that live outside all scenes, made when first asked for: `class EventManager : public
// GlobalObject<EventManager>`.
#pragma once
#include <memory>
#include <vector>

#include "engine/base/ref.h"

class Object;

class IGlobalObject {
public:
    virtual ~IGlobalObject() = default;
    virtual void Active() = 0;
    virtual void Release() = 0;
};

// Keeps what lives outside the scenes until it is released, all at once.
class GlobalObjectManager {
public:
    static void Retain(std::unique_ptr<IGlobalObject> go);
    static void Retain(Object& go);
    static void Release();
    // Frees the memory of pictures and sounds; whatever is still seen or heard is read again.
    static void ResourcesCleanUp();

private:
    static inline std::vector<std::unique_ptr<IGlobalObject>> globalObjects_;
    static inline std::vector<Ref<Object>> gameObjects_;
};

template <class T>
class GlobalObject : public IGlobalObject {
public:
    static T& Instance() {
        if (!instance_) {
            auto made = std::make_unique<T>();
            instance_ = made.get();
            GlobalObjectManager::Retain(std::move(made));
            static_cast<GlobalObject*>(instance_)->Init();
        }
        return *instance_;
    }
    void Active() override {}
    // The next call of `Instance` makes a new one.
    void Release() override { instance_ = nullptr; }

protected:
    virtual void Init() {}

private:
    static inline T* instance_ = nullptr;
};
