// The library is never empty.
