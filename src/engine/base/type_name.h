#pragma once
#include <string>
#include <typeinfo>

// The name of a type as it is written in the code.
std::string TypeName(const std::type_info& type);
