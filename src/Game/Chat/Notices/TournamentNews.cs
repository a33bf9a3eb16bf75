namespace Quarnel;

/// <summary>What the realm tells everybody of the tournament.</summary>
/// <param name="Start">In milliseconds, as is the end.</param>
/// <param name="Period">For how many seconds one can apply.</param>
sealed record TournamentNews(string What, long Start, long End, int Period, TournamentGlobalPhase Phase, int Count, bool HasApplied)
{
    /// <summary>None for what is no such news.</summary>
    public static TournamentNews? Read(string[] parms)
    {
        if (parms.Length < 8 || !long.TryParse(parms[2], out var start) || !long.TryParse(parms[3], out var end) || !int.TryParse(parms[4], out var period)
            || !Enum.TryParse<TournamentGlobalPhase>(parms[5], out var phase) || !int.TryParse(parms[6], out var count) || !bool.TryParse(parms[7], out var hasApplied)) return null;
        return new(parms[1], start, end, period, phase, count, hasApplied);
    }

    /// <summary>Whoever fights in a running one has no ear for others.</summary>
    public static bool IsForPlayer => TournamentMgr.Instance.CheckEnable() && !TournamentMgr.Instance.NeedIntervalUpdate();

    /// <summary>One can put one's name down now.</summary>
    public bool IsInvitation => What == ChatLink.TRIGGER && Start > 0 && QUtility.NowSecond - Start / 1000 is >= 0 and var passed && passed < Period;
}
