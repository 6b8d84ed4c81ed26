#include "engine/base/type_name.h"

#include <cxxabi.h>

#include <cstdlib>

std::string TypeName(const std::type_info& type) {
    int status = 0;
    char* name = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
    std::string result = name ? name : type.name();
    std::free(name);
    return result;
}
