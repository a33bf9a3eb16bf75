/*
 * Shows the bracket and, below it, the ban, deploy or battle panel that the squad phase calls for,
 * with a countdown in the title. SetContent does all the drawing; between two calls OnFrame only
 * counts down and asks for new details. It asks at intervals while the player is ready and
 * waiting, and once more a second after the countdown ends. The answer is expected to come back
 * through SetContent.
 */
using static net.quarnel.proto.TournamentFieldPhase;
using static net.quarnel.proto.TournamentSquadPhase;

namespace Quarnel;

/// <summary>The bracket, with the panel of whatever the player has to do now.</summary>
public sealed class UITournamentFieldView : Component
{
    public Label? titleLabel, phaseLabel;
    public UITournamentGlobalItem? globalRoot;
    public UITournamentBanItem? banRoot;
    public UITournamentDepolyItem? depolyRoot;
    public UITournamentBattleView? battleRoot;

    GameTimer? m_timer;
    string m_phaseStr = "", m_fieldPhaseStr = "";
    ITournamentInfoProvider? m_infoProvider;
    /// <summary>
    /// Seconds since the last poll, and the seconds between two polls.
    /// </summary>
    float m_deltTime, m_fixedUpdate;
    bool m_canUpdate;       // the player is ready and waits for the other

    public void SetContent(UITournamentFieldInfo? info, ITournamentInfoProvider? infoProvider)
    {
        if (info is null || infoProvider is null) return;
        m_fixedUpdate = GameCore.Configuration.GetFloat("TournamentUpdateInterval", 5);
        m_infoProvider = infoProvider;
        globalRoot.Show(true);
        globalRoot.OrNone()?.SetContent(info.globalItemInfo);
        infoProvider.SendRewards();
        // Panels are switched before ShowStep fills one, because a panel's OnDisabled clears what
        // it remembers as drawn.
        HideAllRoot(info.squadPhase);
        var isReady = info.banInfo is { banReady: true } || info.depolyInfo is { deployReady: true };
        // Has to come before NameRound, which takes the permission back for a round it does not
        // know.
        m_canUpdate = isReady && info.winnerName == "" && !info.isFailure;
        // Sets m_phaseStr as well, so it must run before ShowTitle puts that into the title.
        var seconds = ShowStep(info, infoProvider);
        NameRound(info.fieldPhase);
        ShowTitle(info, seconds);
        phaseLabel.Write(m_fieldPhaseStr);
        phaseLabel.Show(m_fieldPhaseStr != "");
        // Replaces a running timer on every call. Less than one second or a knocked-out player
        // leaves none, so no request follows from it.
        m_timer = seconds < 1 || info.isFailure ? null : new(seconds, 1);
    }

    public void SendFieldDetail() => m_infoProvider?.SendFieldDetail();

    public void HideAllRoot(TournamentSquadPhase squad)
    {
        banRoot.Show(squad == TSP_BAN);
        depolyRoot.Show(squad == TSP_DEPLOY);
        battleRoot.Show(squad is TSP_BATTLE or TSP_END);
    }

    /// <summary>
    /// Polling does not depend on the timer and goes on when there is no countdown.
    /// </summary>
    protected override void OnFrame()
    {
        if (m_canUpdate) Poll();
        if (m_timer is not { } timer || !timer.Update()) return;
        titleLabel.Write(Titled(timer.Remaining));
        if (timer.Remaining > 0) return;
        m_timer = null;
        Call(nameof(SendFieldDetail), 1);
    }

    protected override void OnDisabled()
    {
        m_canUpdate = false;
        // NameRound keeps the old name for an unknown round, so it is cleared here lest it show up
        // again later.
        m_fieldPhaseStr = "";
    }

    void Poll()
    {
        m_deltTime += Clock.Delta;
        // An interval of zero or less turns polling off. With 5, the request goes out on the first
        // frame on which the sum exceeds 5 seconds, and counting restarts from zero.
        if (m_fixedUpdate <= 0 || m_deltTime <= m_fixedUpdate) return;
        SendFieldDetail();
        m_deltTime = 0;
    }

    string Titled(float seconds) => UIUtility.Format("{0} : {1}", m_phaseStr, QUtility.GetFriendlyTimeString(seconds));

    /// <summary>Answers how long the step still takes.</summary>
    int ShowStep(UITournamentFieldInfo info, ITournamentInfoProvider provider)
    {
        // An unknown phase keeps the old phase name but answers 0, which hides the title and
        // leaves no timer, unless the player is out.
        switch (info.squadPhase)
        {
            case TSP_BATTLE or TSP_END:
                m_phaseStr = UIUtility.GetLocal("TOURNAMENT/BATTLE_PHASE");
                // Battle and end share this panel; the flag tells its items to withhold the attack
                // button at the end.
                battleRoot.OrNone()?.SetContent(info.battleViewInfo, info.squadPhase == TSP_END);
                return info.battleTime;
            case TSP_DEPLOY:
                m_phaseStr = UIUtility.GetLocal("TOURNAMENT/DEPLOY_PHASE");
                depolyRoot.OrNone()?.SetContent(info.depolyInfo, provider);
                return info.depolyTime;
            case TSP_BAN:
                m_phaseStr = UIUtility.GetLocal("TOURNAMENT/SETUP_PHASE");
                banRoot.OrNone()?.SetContent(info.banInfo, provider);
                return info.banTime;
            default: return 0;
        }
    }

    void NameRound(TournamentFieldPhase round)
    {
        switch (round)
        {
            case TFP_QUARTER: m_fieldPhaseStr = UIUtility.GetLocal("TOURNAMENT/ROUND_1"); break;
            case TFP_SEMI: m_fieldPhaseStr = UIUtility.GetLocal("TOURNAMENT/ROUND_3"); break;
            case TFP_FINAL: m_fieldPhaseStr = UIUtility.GetLocal("TOURNAMENT/ROUND_4"); break;
            // Without a known round there is nothing to wait for, so polling stops.
            default: m_canUpdate = false; break;
        }
    }

    /// <summary>
    /// A knocked-out player sees the farewell whatever the time or phase. Otherwise the title needs
    /// at least one second, a named phase and a battle that has not ended.
    /// </summary>
    void ShowTitle(UITournamentFieldInfo info, int seconds)
    {
        titleLabel.Write(info.isFailure ? info.farewell : Titled(seconds));
        titleLabel.Show(info.isFailure || seconds >= 1 && info.squadPhase != TSP_END && m_phaseStr != "");
    }
}
