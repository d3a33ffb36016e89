# The build's own contents: pictures, fonts, sounds and texts, packed into the folder that the game reads.
