# Of all that a build says, prints what is wrong with the script: no commands, and none of the
# library's functions that the compiler tried. What to write in the place of a deleted function comes
# last. `project` is this project's folder. Fails if there is nothing to print, or if the project
# itself didn't compile.

# Whether the message is about a file of this library, or of a library below it.
function isForeign() {
  return /^\/usr\// || (index($0, project "/") == 1 &&
                        substr($0, length(project) + 2) ~ /^(metamodel|platform|script)\//)
}
# The "tool.cpp:23" that a message begins with.
function lineIn(message) {
  sub(/:[0-9]+: .*/, "", message)
  return message
}

/^FAILED: / && !/ (CMakeFiles\/script\.dir\/.*\.o|script) *$/ { isOther = 1 }
# What stands between messages.
/^(FAILED: |ninja: |In file included from |cc1plus: |\[[0-9]+\/)/ || /^ +from / ||
    /: (In|At) .*:$/ || /:   required / || / generated\.$/ {
  isTold = isDeleted = 0
  if (/required from here/ && !isForeign()) place = $0 "\n"
  next
}
/: (fatal )?error: / {
  isTold = !isForeign()
  if (isTold) isKnown[lineIn($0)] = 1
  # In a header: it counts if the line of the script that led there has no error of its own.
  else if (!place || !(lineIn(place) in isKnown)) told = told place $0 "\n"
  place = ""
}
/: warning: / { isTold = !isForeign() }
# A note that begins with blanks belongs to the one before.
/: note: [^ ]/ {
  isTold = !isForeign()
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
