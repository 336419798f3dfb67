// While a host runs, the time of day is the host's, which moves only when told to. The fuzzer measures its runs by the
// time of day, so the linker leads it here instead.

#include <chrono>

std::chrono::steady_clock::time_point realTime() asm("__wrap__ZNSt6chrono3_V212system_clock3nowEv");

std::chrono::steady_clock::time_point realTime() { return std::chrono::steady_clock::now(); }
