#include "core/global_object.h"

#include "engine/draw/pictures/picture_book.h"
#include "engine/objects/object.h"
#include "engine/sound/mixer.h"

void GlobalObjectManager::Retain(std::unique_ptr<IGlobalObject> go) { globalObjects_.push_back(std::move(go)); }

void GlobalObjectManager::Retain(Object& go) {
    go.Persist();
    gameObjects_.push_back(&go);
}

void GlobalObjectManager::Release() {
    for (size_t i = 0; i < globalObjects_.size(); ++i) globalObjects_[i]->Release();  // may retain others
    for (auto& object : gameObjects_)
        if (object) object->Destroy();
    globalObjects_.clear();
    gameObjects_.clear();
    ResourcesCleanUp();
}

void GlobalObjectManager::ResourcesCleanUp() {
    PictureBook::FreeTextures();
    Mixer::FreeClips();
}
