namespace Quarnel;

public sealed partial class GameCore
{
    /// <summary>The speed at which the game should run.</summary>
    public static float BaseTimescale => 1;

    public static bool IsPaused() => S.s_paused;

    public static void Pause()
    {
        if (S.s_paused)
        {
            Log.Warn("Game already paused");
            return;
        }
        S.s_originalTimeScale = Clock.Scale;
        Clock.Scale = 0;
        S.s_paused = true;
    }

    public static void Resume()
    {
        if (!S.s_paused)
        {
            Log.Warn("Game not paused");
            return;
        }
        Clock.Scale = S.s_originalTimeScale;
        S.s_paused = false;
    }

    /// <summary>A game that is paused stays so, and goes on at this speed.</summary>
    public static void SetRunningTimescale(float scale)
    {
        if (S.s_paused) S.s_originalTimeScale = scale;
        else Clock.Scale = scale;
    }

    /// <summary>Mends a speed that a battle has left behind.</summary>
    public static void CheckTimescale()
    {
        if (Clock.Scale == BaseTimescale) return;
        Log.Error($"GameCore.CheckTimescale - time scale was ({Clock.Scale}) return to normal");
        Clock.Scale = BaseTimescale;
    }
}
