# Each layer of src/ is a library that may use only the layers below it. The target `layers` refuses anything else.

add_custom_target(layers)
file(CONFIGURE OUTPUT layers/empty.cpp CONTENT "int main() {}\n")

# trifold_layer(<name> [ABOVE <layer>] FOLDERS <folders of src/>...)
function(trifold_layer name)
    cmake_parse_arguments(ARG "" ABOVE FOLDERS ${ARGN})
    add_library(${name} STATIC)
    foreach(folder IN LISTS ARG_FOLDERS)
        trifold_sources(${name} src/${folder} EXCLUDE "/main\\.cpp$")
    endforeach()

    set(allowed ${ARG_FOLDERS})
    if(ARG_ABOVE)
        target_link_libraries(${name} PUBLIC ${ARG_ABOVE})
        get_target_property(below ${ARG_ABOVE} ALLOWED_FOLDERS)
        list(APPEND allowed ${below})
    endif()
    set_target_properties(${name} PROPERTIES ALLOWED_FOLDERS "${allowed}")

    trifold_precompile(${name})
    trifold_refuse_calls_upward(${name})
    trifold_refuse_includes_upward(${name} "${ARG_FOLDERS}" "${allowed}")
endfunction()

# A static library may leave any symbol open. Linked whole into an empty program, it must find them all below itself.
function(trifold_refuse_calls_upward layer)
    add_executable(${layer}_alone ${CMAKE_BINARY_DIR}/layers/empty.cpp)
    target_link_libraries(${layer}_alone PRIVATE "$<LINK_LIBRARY:WHOLE_ARCHIVE,${layer}>")
    set_target_properties(${layer}_alone PROPERTIES RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/layers)
    add_dependencies(layers ${layer}_alone)
endfunction()

# The linker never sees a template or an inline function, so the includes are checked as well.
function(trifold_refuse_includes_upward layer folders allowed)
    list(TRANSFORM folders REPLACE ".+" "${CMAKE_SOURCE_DIR}/src/\\0/*" OUTPUT_VARIABLE patterns)
    file(GLOB_RECURSE files CONFIGURE_DEPENDS ${patterns})
    set(script ${CMAKE_SOURCE_DIR}/cmake/CheckIncludes.cmake)
    add_custom_command(OUTPUT layers/${layer}.checked
        COMMAND ${CMAKE_COMMAND} "-DPATTERNS=${patterns}" "-DALLOWED=${allowed}" -P ${script}
        COMMAND ${CMAKE_COMMAND} -E touch layers/${layer}.checked
        DEPENDS ${files} ${script}
        COMMENT "Checking the includes of the layer ${layer}"
        VERBATIM)
    add_custom_target(${layer}_includes DEPENDS layers/${layer}.checked)
    add_dependencies(layers ${layer}_includes)
endfunction()
