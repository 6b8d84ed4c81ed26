// The scenes of content/scenes/, in the order of its list `scenes.json`.
#pragma once
#include <string>

class SceneLoad;

class Scenes {
public:
    static const std::string& Active();
    static int Count();
    static std::string NameAt(int index);

    // Replaces the scene at the end of this frame. The last request wins. Tweens end, persistent objects stay.
    static void Load(const std::string& name);
    static void Load(int index);

    // Prepares the scene while the present one plays. The progress halts at 0.9 until the load is released; then the
    // scenes change as with Load. A newer request ends this one.
    static void LoadInBackground(const std::string& name);
    static float Progress();
    static void Release();
    static bool IsLoading();

    // For the frame: carries out what was asked.
    static void Step();
    static void Reset();

private:
    static void Change(const std::string& name);
};
