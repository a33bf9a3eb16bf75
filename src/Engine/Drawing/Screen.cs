namespace Quarnel.Engine;

/// <summary>The picture's size in pixels, with or without a window.</summary>
public static class Screen
{
    sealed class Shared { public int Width = 1280, Height = 720; public float Density = 1; public Action? Resized; }
    static Shared S => World.State<Shared>();

    public static int Width => S.Width;
    public static int Height => S.Height;
    public static float Density => S.Density;       // pixels for each point of the desktop

    public static event Action? Resized { add => S.Resized += value; remove => S.Resized -= value; }

    /// <summary>Called by the window, or by a test that plays one.</summary>
    public static void Resize(int width, int height, float density = 1)
    {
        var s = S;
        if (width == s.Width && height == s.Height && density == s.Density) return;
        s.Width = Math.Max(1, width);
        s.Height = Math.Max(1, height);
        s.Density = density;
        s.Resized?.Invoke();
    }
}
