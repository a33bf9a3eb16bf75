namespace Quarnel;

/// <summary>A war's preparation and its three rounds follow from its start and two settings.</summary>
public sealed partial class AllianceWarMgr
{
    const int ROUNDS = 3;
    const long MINUTE = 60_000;

    public static long PrepareTime => GameCore.Configuration.GetInt("AllianceWarPrepareTime", 0) * MINUTE;
    public static long FightingTime => GameCore.Configuration.GetInt("AllianceWarLimitTime", 0) * MINUTE;

    static long RoundTime => FightingTime / ROUNDS;

    /// <summary>Since the fighting began; below 0 before that.</summary>
    long Fought => QUtility.NowMilliSec - war!.startTime - PrepareTime;

    public long prepareTimeLeft
    {
        get
        {
            var past = QUtility.NowMilliSec - (war?.startTime ?? long.MaxValue);
            return past < 0 || past > PrepareTime ? 0 : (PrepareTime - past) / 1000;
        }
    }

    public long finishTimeLeft => war is null || Fought < 0 || Fought > FightingTime ? 0 : (FightingTime - Fought) / 1000;

    /// <summary>A round that begins at this moment is whole.</summary>
    public long roundFinishTimeLeft =>
        war is null || RoundTime == 0 || Fought < 0 || Fought > FightingTime ? 0 : (RoundTime - Fought % RoundTime) / 1000;

    public long GetRoundLeftTime(AllianceWarPhase phase)
    {
        if (war is null || phase == AllianceWarPhase.AllianceWarPhaseNone || Fought < 0) return 0;
        return Math.Max(0, RoundTime * (int)phase - Fought) / 1000;
    }

    /// <summary>The third round stays when the fighting is over.</summary>
    public AllianceWarPhase GetPhase()
    {
        if (war is null || Fought < 0) return AllianceWarPhase.AllianceWarPhaseNone;
        if (Fought < RoundTime) return AllianceWarPhase.AllianceWarPhaseFirstRound;
        return Fought < 2 * RoundTime ? AllianceWarPhase.AllianceWarPhaseSecondRound : AllianceWarPhase.AllianceWarPhaseThirdRound;
    }

    public bool IsWarStart() => war is not null && IsWarStart(war.state, war.startTime);

    /// <summary>The end counts from the war's start, so the last minutes of the fighting lie beyond it.</summary>
    public static bool IsWarStart(AllianceWarState state, long startTime)
    {
        if (state != AllianceWarState.AllianceWarInProcess || startTime <= 0) return false;
        var past = QUtility.NowMilliSec - startTime;
        return past >= PrepareTime && past < FightingTime;
    }
}
