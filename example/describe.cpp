// Prints what a package or a class offers to scripts.
#include <iostream>

#include "platform/host/describe.h"
#include "platform/host/host.h"

int main(int, char** arguments) {
  try {
    hobs::Host host(ORVANTA_MODULE);
    std::cout << hobs::describe(hobs::Name(arguments[1]));
  } catch (const hobs::Error& error) {
    std::cerr << error.what() << '\n';
    return 1;
  }
}
