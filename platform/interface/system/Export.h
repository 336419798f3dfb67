#pragma once

/// System services are found in the running program when the module is loaded.
#define PLATFORM_API __attribute__((visibility("default")))
