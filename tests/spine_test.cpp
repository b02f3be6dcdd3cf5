/*
 * Checks that a package's name can be set, read and changed through script values.
 */
#include "tests/script.h"

namespace {

TEST_F(Script, CreatesReadsAndChangesAPackage) {
  const Value package = call("common.Package", model, u"Parts");
  EXPECT_EQ(package["Name"], u"Parts");
  package["Name"] = u"Components";
  EXPECT_EQ(package["Name"], u"Components");
  // Assigning to an unknown name must raise an error.
  EXPECT_ERROR(package["Nam"] = u"x", "has no property 'Nam'");
}

}  // namespace
