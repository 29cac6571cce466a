// What the checked builds tell the address sanitizer before they start.

#ifdef __SANITIZE_ADDRESS__

// It watches where loaded drivers keep their threads' own variables, and by bad luck reads nonsense there: then the
// leak check crashes at the end of a sound program. Unwatched, it finds them all the same.
extern "C" const char* __asan_default_options() {
	return "intercept_tls_get_addr=0";
}

#endif
