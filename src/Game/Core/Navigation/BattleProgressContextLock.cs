namespace Quarnel;

/// <summary>Keeps a second battle from being asked for while the first one's answer is on its way. Lapses by itself.</summary>
public static class BattleProgressContextLock
{
    const float SECONDS = 3;

    sealed class Shared { public bool m_lock; public float m_lastTime = -1; }

    static Shared S => World.State<Shared>();

    public static bool IsLocked
    {
        get
        {
            var s = S;
            if (s.m_lastTime < 0 || MathF.Abs(s.m_lastTime - Clock.Now) >= SECONDS) s.m_lock = false;
            return s.m_lock;
        }
    }

    /// <summary>Answers whether nobody else holds it.</summary>
    public static bool Take()
    {
        if (IsLocked)
        {
            Log.Warn("ERROR/IN_BATTLE_REPEAT_REQUIRE");
            return false;
        }
        SetLock(true);
        return true;
    }

    public static void SetLock(bool lockVar)
    {
        if (lockVar) S.m_lastTime = Clock.Now;
        S.m_lock = lockVar;
    }
}
