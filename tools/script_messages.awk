# Of all that a build says, prints what is wrong with the script: no commands, and none of the
# library's functions that the compiler tried. What to write in the place of a deleted function comes
# last. `project` is this project's folder. Fails if there is nothing to print, or if the project
# itself didn't compile.

# Whether a line is about a file of this project, or of a library below it.
function isForeign(line) {
  return line ~ /^(\/usr\/(bin|include|lib)|<command)/ ||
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
  if (isTold) {
    isWrong[placeIn($0)] = 1
  } else if (!way || !(placeIn(way) in isWrong)) {
    # A header's error: only the first one counts to which a line of the script leads.
    told = told way $0 "\n"
    isWrong[placeIn(way)] = 1
  }
}
/: warning: / { isTold = !isForeign($0) }
# A note that begins with blanks belongs to the one before.
/: note: [^ ]/ {
  isTold = !isForeign($0) && !/fdiagnostics-all-candidates/
  isDeleted = / (declared here|deleted|deleted here)$/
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
