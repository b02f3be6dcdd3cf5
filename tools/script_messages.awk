# Of all that a build says, prints what is wrong with the script: no commands, and none of the
# library's functions that the compiler tried. What to write in the place of a deleted function
# comes last. `project` is this project's folder. Fails if there is nothing to print, or if the
# project itself didn't compile.

# Whether a line is about a file of this project, or of a library below it.
function isForeign(line) {
  return line ~ /^(\/usr\/(bin|include|lib)|<command|<built-in)/ ||
         (index(line, project "/") == 1 &&
          substr(line, length(project) + 2) ~ /^(build|metamodel|platform|script)\//)
}
# The "tool.cpp:23" that a message begins with.
function placeIn(message) {
  sub(/:[0-9]+: .*/, "", message)
  return message
}

/^FAILED: / && !/ (CMakeFiles\/script\.dir\/.*\.o|script) *$/ { isOther = 1 }

# What stands between messages. `way` is the line of the script that leads to a header, and is
# printed before an error there.
/^(FAILED: |ninja: |In file included from |cc1plus: |\[[0-9]+\/)/ || /^ +from / ||
    /: (In|At) .*:$/ || /:   required / || / generated\.$/ {
  isTold = isDeleted = 0
  isWay = (sub(/^(In file included| +) from /, "") || /required from here/) && !isForeign($0)
  if (isWay) way = $0 "\n"
  next
}
# Some compilers quote that line.
isWay && /^ +([0-9]+ )?\| / {
  way = way $0 "\n"
  next
}
{ isWay = 0 }

/: (fatal )?error: / {
  isTold = !isForeign($0)
  # Of the errors in headers, only the first one counts to which a line of the script leads. The
  # notes on an error go with it.
  isRepeated = !isTold && way && placeIn(way) in isWrong
  isWrong[placeIn(isTold ? $0 : way)] = 1
  if (!isTold && !isRepeated) told = told way $0 "\n"
}
/: warning: / { isTold = !isForeign($0) }
# A note that begins with blanks belongs to the one before.
/: note: [^ ]/ {
  isTold = !isForeign($0) && !isRepeated && !/fdiagnostics-all-candidates/
  isDeleted = / (declared here|deleted|deleted here)$/
}
# Of the "suggested alternatives", all are in headers.
/: note:   [^a-z ]*std::[a-z_:]+[^a-z]*$/ {
  sub(/.*: note:/, "")
  told = told $0 "\n"
}
/undefined reference to|multiple definition of/ { isTold = 1 }
isTold { told = told $0 "\n" }
isDeleted && match($0, /= delete;  \/\/ /) {
  advice = substr($0, RSTART + RLENGTH) "\n"
  if (!index(allAdvice, advice)) allAdvice = allAdvice advice
}

END {
  if (isOther || !told) exit 1
  printf "%s", told allAdvice
}
