/*
 * Turns the split parts of an alliance war notice into a typed record, and the record into the
 * line a player reads. Read is the way in and gives null unless all the values parse. Sentence
 * then chooses the text by state, and for a running war leans on Round, whose key also serves as
 * the stem of the sentence's own key.
 */
namespace Quarnel;

/// <summary>A war between two houses has begun, gone into its next round, or ended.</summary>
sealed record WarNews(AllianceWarState State, string Caller, string CallerName, string Called, string CalledName, long WarId, long StartTime, AllianceWarPhase Phase)
{
    /// <summary>None for what is no such news.</summary>
    public static WarNews? Read(string[] parms)
    {
        // The last index used is 8, hence nine parts; parms[0] is not looked at. Enum.TryParse
        // also takes numbers, so a state outside the enum passes and later yields no sentence.
        if (parms.Length < 9 || !Enum.TryParse<AllianceWarState>(parms[1], out var state) || !long.TryParse(parms[6], out var warId)
            || !long.TryParse(parms[7], out var startTime) || !Enum.TryParse<AllianceWarPhase>(parms[8], out var phase)) return null;
        return new(state, parms[2], parms[3], parms[4], parms[5], warId, startTime, phase);
    }

    public bool IsOwn => ChatLink.IsOwnHouse(Caller) || ChatLink.IsOwnHouse(Called);

    public bool IsRunning => State == AllianceWarState.AllianceWarInProcess;
    public bool IsOver => State == AllianceWarState.AllianceWarFinished;

    /// <summary>The beginning of its texts' keys; none while the war is only declared.</summary>
    public string? Round => !IsRunning ? null : Phase switch
    {
        AllianceWarPhase.AllianceWarPhaseFirstRound => "ALLIANCEWAR/MESSAGE_WAR_START",
        AllianceWarPhase.AllianceWarPhaseSecondRound => "ALLIANCEWAR/MESSAGE_WAR_2ND_HALF_START",
        AllianceWarPhase.AllianceWarPhaseThirdRound => "ALLIANCEWAR/MESSAGE_WAR_3RD_ROUND_START",
        _ => null,
    };

    public string? Sentence
    {
        get
        {
            if (IsOver) return UIUtility.Format(UIUtility.GetLocal("ALLIANCE/WAR_END_MSG"), CallerName, CalledName);
            if (!IsRunning) return null;
            // Running, but in a phase without a round of its own.
            if (Round is not { } round) return UIUtility.Format(UIUtility.GetLocal("ALLIANCE/WAR_DECLARE_MSG"), CallerName, CalledName);
            // Names the opponent: the called house if the player's own is the caller, otherwise
            // the caller.
            return UIUtility.Format(UIUtility.GetLocal($"{round}_TEXT"), ChatLink.IsOwnHouse(Caller) ? CalledName : CallerName);
        }
    }
}
