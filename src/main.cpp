#include "engine/app/application.h"
#include "engine/device/device.h"

int main(int argc, char** argv) { Device::End(Application::Main(argc, argv)); }
