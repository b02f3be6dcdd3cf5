// What people are told: about a name, and in the README.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstring>
#include <fstream>
#include <sstream>

#include "tests/command.h"
#include "tools/standard_names.h"

namespace {

// Reads the whole file at once. A file that cannot be opened gives an empty text and no error, so
// a caller has to check for that where it matters.
std::string contentOf(const char* file) {
  std::ostringstream content;
  content << std::ifstream(file).rdbuf();
  return content.str();
}

// Guards the table of the standard's names against entries that lead nowhere: each must point to a
// name that occurs in the list of published names. If that list cannot be read, the search fails
// for the entries and the test reports them.
TEST(Describe, TheStandardsNamesLeadToWhatIsThere) {
  const std::string published = contentOf(PROJECT_FOLDER "/tests/published.txt");
  for (const auto& [name, here] : standardNames) {
    // Only the first word is a name, the rest explains it. From "component.AtomicComponent, whose
    // Kind is Service" the part before the comma is looked up, and a text without space, comma or
    // semicolon is taken whole.
    const std::string_view first(here, std::strcspn(here, " ,;"));
    EXPECT_TRUE(published.find(first) != std::string::npos) << name << " is called " << here;
  }
}

// Each case runs the tool once and looks for the expected text anywhere in what it prints. A name
// may therefore have several cases, as 'component' has for its classes and its enumerations.
TEST(Describe, TellsWhatANameOffers) {
  // The line breaks in the expected texts count. One at the front makes the match begin at the
  // start of a line, and one at the end makes sure that nothing follows on the last line, such as
  // a "(held)" that doesn't belong there.
  const std::pair<const char*, const char*> cases[] = {
      {"component", R"(
classes
  AdaptiveApplication
  AtomicComponent
  AtomicComponentPorts (abstract)
)"},
      {"component", "\nenumerations\n  AtomicComponentKind\n"},
      {"port.ClientPort", R"(
constructors
  ClientPort(K2T.Model)
  ClientPort(K2T.Model, aInterface: interface.ClientServerInterface, aName: char vector)

properties
  Interface: interface.ClientServerInterface
  Name: char vector
  Owner: Kestrix.metamodel.foundation.Element (read-only)

more properties, for scripts only
  info: port.SequenceOfClientPortInfo (held)
  variationPoint: variant.VariationPoint (held)
  PortAPIOption: behavior.PortAPIOption
  Type: interface.ClientServerInterface
)"},
      {"DataReceiverQueuedPortComSpec", R"(
  QueueLength: int32 scalar or empty
  UsesEndToEndProtection: logical scalar = false
  Owner: Kestrix.metamodel.foundation.Element (read-only)

more properties, for scripts only
  HandleOutOfRangeKind: port.HandleOutOfRangeKind or empty
)"},
      {"FlowDataAccess", "\n  Kind: behavior.DataAccessKind = ImplicitWrite\n"},
      {"TimingEvent", R"(
where it goes
  behavior.ApplicationComponentBehavior.Events: behavior.SequenceOfEvent (held)
  instance.InstanceEventInCompositionInstanceRef.TimingEvent: behavior.TimingEvent

methods
)"},
      // Abstract classes.
      {"InstantiationTimingEventProps", "Props\nNothing can create an element of it\n"},
      {"AtomicComponentPorts", R"(
  Port: port.ImmutableSequenceOfPort (read-only)
  portGroup: port.SequenceOfPortGroup (held)
)"},
      {"DataAccess", R"(
derived classes to create
  behavior.ComponentParameterAccess
  behavior.FlowDataAccess
  behavior.IrvAccess
  behavior.PortParameterAccess
  behavior.VariableDataAccess

properties
)"},
      {"ImmutableClientPort", R"(
  Interface: interface.ImmutableClientServerInterface (read-only)
)"},
      {"SequenceOfClientPort", R"(
  append(port.ClientPort)
  clear()
)"},
      {"Kestrix.metamodel.orvanta.port.DataLimitKind", R"(
An enumeration

literals
  None
  Min
  Max

where it goes
  port.SenderReceiverPortAnnotation.limitKind: port.DataLimitKind or empty

methods
  isvalid(): logical scalar
  static MetaDataType(): K2T.ImmutableDataType
  getMetaDataType(): K2T.ImmutableDataType
  static fromString(char vector): port.DataLimitKind
)"},
      {"Factory", R"(
  createFromString(char vector, char vector): K2T.Object
  createmetamodelorvanta<package><Class>(...): as a constructor, but without the model
  toK2TObject(): K2T.Object
  toK2TFactoryObject(): K2T.FactoryObject
  those of K2T.Object
)"},
      {"K2T.Object", "\n  destroy() (elements only)\n"},
      // Methods.
      {"implicitRead", "behavior.Runnable.implicitRead(): behavior.SequenceOfFlowDataAccess\n"},
      {"insert", "list.insert(iterator, element): iterator\nlist.insert(int32 scalar, element)\n"},
      {"destory", ". Did you mean 'destroy'?\n"},
      // Names that this tool prints itself, and a property that is spelt like a class.
      {"behavior.DataAccessKind.ImplicitRead", "behavior.DataAccessKind.ImplicitRead\n"},
      {"TimingEvent.Period", "behavior.TimingEvent.Period: double scalar = 0\n"},
      {"dataAccess", "\nmembers called dataAccess\n  behavior.Runnable.dataAccess: behavior.Sequ"},
      {"Language", "common.AdminData.language: char vector\n"},
      // There are two of this name.
      {"Package", "class Kestrix.metamodel.orvanta.common.Package\n"},
      {"package", "class Kestrix.metamodel.orvanta.common.Package\n"},
      {"foundation.Package", "class Kestrix.metamodel.foundation.Package\n"},
      {"FlowDataPortInstanceRef",
       "(K2T.Model, aDataElements: interface.FlowData, aPort: port.Port)"},
      {"prot.clientPrt", ". Did you mean 'port.ClientPort'?\n"},
      {"RunableEntity", ". Did you mean 'RunnableEntity'?\n"},
      {"QueueLenght", ". Did you mean 'QueueLength'?\n"},
      {"RunnableEntity", "The standard's RunnableEntity is called behavior.Runnable\n"},
      // Names as ARXML files spell them.
      {"SERVICE-SW-COMPONENT-TYPE", "component.AtomicComponent, whose Kind is Service\n"},
      {"TARGET-DATA-PROTOTYPE-REF", "TargetDataPrototype is called DataElements\n"},
      {"CLIENT-SERVER-INTERFACE", "class Kestrix.metamodel.orvanta.interface.ClientServer"},
      {"LONG-NAME", "common.Referrable.longName: documentation.MultiLanguageLongName (held)\n"},
      {"ON-ENTRY", "behavior.ModeActivationKind.OnEntry\n"},
      {"L-4", "documentation.MultiLanguageLongName.L4: documentation.SequenceOfLLongName (held)\n"},
      {"DATA-READ-ACCESSS", "behavior.FlowDataAccess, whose Kind is ImplicitRead\n"},
      {"START-ON-EVENT-REF", "behavior.Event.StartOnEvent: behavior.Runnable\n"},
      {"INTERFACE-TREF", "port.ClientPort.Interface: interface.ClientServerInterface\n"},
      {"DISABLED-MODE-IREF", "behavior.Event.DisabledMode: instance.SequenceOfModeDeclaration"},
      {"POSSIBLE-ERROR-REFS", "interface.Operation.PossibleError: common.SequenceOfApplication"},
      {"PACKAGE-REF", "common.ReferenceBase.Package: common.Package\n"},
      // As the standard spells attributes.
      {"shortName", "The standard's ShortName is called Name\n"},
      {"dataElement", "interface.SenderReceiverInterface.DataElements: interface.SequenceOfFlow"},
      // The standard's name for one thing, and a name here for another.
      {"ModeAccessPoint", "SequenceOfModeAccess (held)\nThe standard's ModeAccessPoint is called"},
      {"SYSTEM", "class Kestrix.metamodel.orvanta.system.System\n"},
      {"Steering", "There is no package, class or member 'Steering', nor a file in example/\n"},
  };
  for (const auto& [name, expected] : cases) {
    // The path of the tool is quoted for the shell but the name is not, so a case can't use a name
    // with spaces or characters that the shell treats specially. Error messages are part of the
    // output that is searched.
    const std::string told = outputOf("\"" DESCRIBE "\" " + std::string(name));
    EXPECT_TRUE(told.find(expected) != std::string::npos) << name << " should tell:\n"
                                                          << expected << "\nbut tells:\n"
                                                          << told;
  }
  // What all elements have is said once.
  EXPECT_EQ(outputOf("\"" DESCRIBE "\" destroy"), "element.destroy()\n");
}

// Compiles a faulty script with the real compiler, passes the messages through the awk program and
// checks that each fault is still named, that advice is given and that the result stays short.
TEST(Run, TellsWhatIsWrongWithAScriptAndNoMore) {
  // The commands after it use paths relative to the project folder, and `$PWD` is only right once
  // the shell has changed to it.
  const std::string inProject = "cd '" PROJECT_FOLDER "' && ";
  const std::string read = "awk -v project=\"$PWD\" -f tools/script_messages.awk";
  const std::string script = R"(#include <algorithm>
#include "script/host.h"
void run(const hobs::Value& ports) {
  ports['Name'];
  std::string("Ports: ") + ports.size();
  std::sort(ports.begin(), ports.end());
  int ms = 'ms';
})";
  // The braces put the "FAILED" line and the compiler's messages into one stream for awk, and the
  // script reaches the compiler as a here-document. The quotes around END keep the shell from
  // expanding anything in it. The line break after the closing END is needed, because `outputOf`
  // appends a redirection, and END must stand alone on its line to close the text.
  const std::string told =
      outputOf(inProject +
               "{ echo 'FAILED: CMakeFiles/script.dir/ports.cpp.o '; "
               "${CXX:-c++} -std=c++20 -I\"$PWD\" -fsyntax-only -x c++ - 2>&1; } <<'END' | " +
               read + "\n" + script + "\nEND\n");
  // Each fault must keep its place in the script, and the wrong quotes in `ports['Name']` must
  // also bring the advice on how to write it.
  for (const char* part : {":4:", ":5:", ":6:", ":7:", "\nWrite `[\"Name\"]`, or"})
    EXPECT_NE(told.find(part), std::string::npos) << part << " is missing in:\n" << told;
  // The advice on sorting comes last, so nothing from the compiler may follow it.
  EXPECT_TRUE(told.ends_with("\nSort a `std::vector<Value>`.\n")) << told;
  // The compilers print 80 lines and more.
  EXPECT_LT(std::ranges::count(told, '\n'), 25) << told;
  // If this project doesn't compile, everything is printed.
  EXPECT_EQ(outputOf(inProject + "printf 'FAILED: a.o\na.cpp:1:1: error: b\n' | " + read +
                     " || echo all"),
            "all\n");
}

// Keeps three things in step: the example file, its copy in the README and what the example
// prints.
TEST(Readme, ItsFirstLinesRunAsTheyStand) {
  const std::string lines = contentOf(PROJECT_FOLDER "/example/first.cpp");
  // Without this a missing example would read as empty text, and the search below would look for
  // an empty code block instead of the example.
  ASSERT_FALSE(lines.empty());
  // The copy must match to the letter, including its line breaks, and must fill a code block of
  // its own from the opening fence to the closing one.
  EXPECT_NE(contentOf(PROJECT_FOLDER "/README.md").find("```cpp\n" + lines + "```"),
            std::string::npos);
  // The whole output is compared, including the final error with its place in first.cpp. Moving
  // the lines of the example therefore changes the expected text here, even if the program does
  // the same.
  EXPECT_EQ(outputOf("\"" FIRST "\""),
            "speedOfCar speaks Speed\nElements left: 1\nfirst.cpp:37: "
            "'Kestrix.metamodel.orvanta.interface.ClientServerInterface' has no property "
            "'Operation'. Did you mean 'Operations'?\n");
}

}  // namespace
