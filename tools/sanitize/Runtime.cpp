// Linked into every program of a sanitized build, so that it behaves the same however it is started.

// NOLINTBEGIN(bugprone-reserved-identifier, readability-identifier-naming): the sanitizers look for these names
extern "C" {

/// The runtime guesses the bounds of a loaded library's thread-local block from its address. Now and then it guesses
/// wrong, and the leak check crashes at exit; so it is told not to track those blocks.
const char* __asan_default_options() {
    return "handle_abort=1:quarantine_size_mb=64:intercept_tls_get_addr=0";
}

const char* __lsan_default_options() {
    return "print_suppressions=0:suppressions='" TRIFOLD_LEAK_SUPPRESSIONS "'";
}

const char* __ubsan_default_options() {
    return "print_stacktrace=1";
}

/// Graphics drivers keep caches for the life of the process. Unloading one would turn those into leaks with no name.
int dlclose(void* /*library*/) {
    return 0;
}
}
// NOLINTEND(bugprone-reserved-identifier, readability-identifier-naming)
