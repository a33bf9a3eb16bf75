namespace Quarnel;

/// <summary>What is left of each phase, in whole seconds, and the reminders before the list is closed.</summary>
public sealed partial class TournamentMgr
{
    const int ClientReduceTime = 3, MINUTE = 60, TOO_LATE = 30;

    GameTimer? m_5Mtimer, m_1Mtimer;

    public int GetApplyRemainingTime()
    {
        if (m_applyTime <= 0 || m_tournamentStartTime <= 0) return 0;
        var passed = QUtility.NowSecond - m_tournamentStartTime / 1000;
        return passed <= 0 || passed >= m_applyTime ? 0 : (int)(m_applyTime - passed);
    }

    public int GetBanRemainingTime() => LeftOf(m_banTime);
    public int GetBattleRemainingTime() => LeftOf(m_battleTime);

    /// <param name="inDeployScene">There it ends a little earlier, so that the line-up still arrives in time; the last seconds are then below 0.</param>
    public int GetDeployRemainingTime(bool inDeployScene) => LeftOf(m_depolyTime) is > 0 and var left ? left - (inDeployScene ? ClientReduceTime : 0) : 0;

    /// <summary>Of whatever the entrance shows.</summary>
    public float GetRemainingTime()
    {
        if (m_phase == TournamentGlobalPhase.TGP_APPLY) return GetApplyRemainingTime();
        return GetLastSquad()?.squadPhase switch
        {
            TournamentSquadPhase.TSP_BAN => GetBanRemainingTime(),
            TournamentSquadPhase.TSP_DEPLOY => GetDeployRemainingTime(inDeployScene: false),
            TournamentSquadPhase.TSP_BATTLE => GetBattleRemainingTime(),
            _ => 0,
        };
    }

    int LeftOf(int time)
    {
        var now = QUtility.NowSecond;
        return m_updateTime < 1 || now < m_updateTime ? 0 : Math.Max(0, time - (now - m_updateTime));
    }

    /// <summary>One that is not due again goes on as it was.</summary>
    void SetReminders()
    {
        var left = GetApplyRemainingTime();
        if (left - 5 * MINUTE >= 1) m_5Mtimer = new(left - 5 * MINUTE, 1);
        if (left - MINUTE >= 1) m_1Mtimer = new(left - MINUTE, 1);
    }

    void StepReminders()
    {
        if (m_5Mtimer is not null && Remind(m_5Mtimer, 5)) m_5Mtimer = null;
        if (m_1Mtimer is not null && Remind(m_1Mtimer, 1)) m_1Mtimer = null;
    }

    /// <summary>Answers whether it was due. One that came due while the game lay in the background is not caught up.</summary>
    static bool Remind(GameTimer timer, int minutes)
    {
        if (!timer.Update() || timer.Remaining > 0) return false;
        if (timer.Passing < TOO_LATE) GameUI.Message(UIUtility.Format(UIUtility.GetLocal("TOURNAMENT/MESSAGE_1MIN_TEXT"), minutes), GameUI.MessageType.Warning);
        return true;
    }
}
