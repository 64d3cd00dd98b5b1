# Writes one CTest entry for each suite of the test program: they run side by side, and a failure is told by name.
execute_process(COMMAND ${PROGRAM} --gtest_list_tests OUTPUT_VARIABLE LISTING RESULT_VARIABLE FAILED)
string(REGEX MATCHALL "(^|\n)[A-Za-z0-9_/]+\\." SUITES "${LISTING}")
# When soaking, a suite of trials is run once for each core, with a seed of its own and a share of the rounds. Short
# call stacks end before they reach the Java machine, so that the leak checker sees what is lost during a frame.
set(ENTRIES [=[
function(add_suite PROGRAM SUITE)
    if(NOT DEFINED ENV{SOAK} OR DEFINED ENV{SEED} OR NOT SUITE MATCHES "Trial")
        add_test(${SUITE} ${PROGRAM} --gtest_filter=${SUITE}.*)
        return()
    endif()
    execute_process(COMMAND nproc OUTPUT_VARIABLE CORES OUTPUT_STRIP_TRAILING_WHITESPACE)
    foreach(SHARE RANGE 1 ${CORES})
        add_test(${SUITE}.${SHARE} ${PROGRAM} --gtest_filter=${SUITE}.*)
        set_tests_properties(${SUITE}.${SHARE} PROPERTIES COST 1000
            ENVIRONMENT "SOAK=${CORES};ASAN_OPTIONS=malloc_context_size=4")
    endforeach()
endfunction()
]=])
# A program that cannot even start fails as a test, where its own words are shown.
if(FAILED)
    set(ENTRIES "add_test(Tests [[${PROGRAM}]])\n")
endif()
foreach(SUITE IN LISTS SUITES)
    string(REGEX REPLACE "[\n.]" "" SUITE "${SUITE}")
    string(APPEND ENTRIES "add_suite([[${PROGRAM}]] [[${SUITE}]])\n")
endforeach()
file(WRITE ${LIST} "${ENTRIES}")
