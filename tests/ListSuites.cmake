# Writes one CTest entry for each suite of the test program: they run side by side, and a failure is told by name.
execute_process(COMMAND ${PROGRAM} --gtest_list_tests OUTPUT_VARIABLE LISTING RESULT_VARIABLE FAILED)
string(REGEX MATCHALL "(^|\n)[A-Za-z0-9_/]+\\." SUITES "${LISTING}")
set(ENTRIES "")
# A program that cannot even start fails as a test, where its own words are shown.
if(FAILED)
    set(ENTRIES "add_test(Tests [[${PROGRAM}]])\n")
endif()
foreach(SUITE IN LISTS SUITES)
    string(REGEX REPLACE "[\n.]" "" SUITE "${SUITE}")
    string(APPEND ENTRIES "add_test([[${SUITE}]] [[${PROGRAM}]] [[--gtest_filter=${SUITE}.*]])\n")
endforeach()
file(WRITE ${LIST} "${ENTRIES}")
