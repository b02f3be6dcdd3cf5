// Commands as people type them.
#pragma once

#include <array>
#include <cstdio>
#include <memory>
#include <string>

/// What a command prints, errors included.
inline std::string outputOf(const std::string& command) {
  const std::unique_ptr<std::FILE, int (*)(std::FILE*)> output(
      popen((command + " 2>&1").c_str(), "r"), pclose);
  std::string all;
  for (std::array<char, 1024> some; std::fgets(some.data(), some.size(), output.get());)
    all += some.data();
  return all;
}
