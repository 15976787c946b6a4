// The phone app's native shell puts its own script in this file's place.
