# Fails when a file that fits PATTERNS includes a header from a folder of src/ that is not among ALLOWED.

list(JOIN ALLOWED "|" allowed)
file(GLOB_RECURSE files ${PATTERNS})
foreach(file IN LISTS files)
    file(STRINGS ${file} includes ENCODING UTF-8 REGEX "^#include \"")
    list(FILTER includes EXCLUDE REGEX "\"(${allowed})/")
    foreach(include IN LISTS includes)
        message(SEND_ERROR "${file} reaches above its layer: ${include}")
    endforeach()
endforeach()
