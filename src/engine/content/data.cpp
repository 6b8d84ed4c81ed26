#include "engine/content/data.h"

#include "engine/base/finally.h"
#include "engine/content/blueprint.h"

// A mistake in it is told under its own name, not that of the template which asks for it.
void ReadDataFile(const std::string& path, void* record, void (*read)(void*, const Value&, Object*)) {
    Value content = Value::ReadFile(path);
    std::string outer = Blueprint::Reading(path);
    Finally readOn([&] { Blueprint::Reading(outer); });
    try {
        read(record, content, nullptr);
    } catch (std::exception& mistake) {
        throw std::runtime_error(path + ": " + mistake.what());
    }
}
