namespace Quarnel.Desktop;

/// <summary>What can be drawn on: the window, or a picture.</summary>
readonly record struct Surface(uint Framebuffer, int Width, int Height, bool RowsFromTop = false);
