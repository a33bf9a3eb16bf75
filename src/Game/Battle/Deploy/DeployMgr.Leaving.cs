/*
 * Ends a deploy in one of two ways, and serves the extra needs of a defence. FinishDeploy saves a
 * defence and leaves, or stores the placements and starts the battle; TurnBack leaves without
 * saving, after a prompt for most defences. isDefendDeploy decides between these paths, and the
 * kind of defence is read from Defence. The editor is made on first use and dropped on each way
 * out, so that the next deploy makes its own.
 */
namespace Quarnel;

/// <summary>How a deploy ends, and what a defence's deploy has more: its editor, its countdown, its trial.</summary>
public sealed partial class DeployMgr
{
    IBattleEditTeamBasicInfoProvider? m_deployEditTeamInfoProvider;

    static CombatMgr Combat => CombatMgr.Instance;
    static DefenderPlacement Defence => Combat.Defence;

    /// <summary>The player arranges a defence, and does not fight.</summary>
    public bool isDefendDeploy { get; set; }

    public bool enableShowEditTeam => isDefendDeploy;
    public bool showTest => isDefendDeploy && Defence.IsPvpDefend;

    /// <summary>
    /// Made once and then kept, so edits survive between calls. It is chosen by the defence that is
    /// current at the first call, so that must be set up before anyone asks.
    /// </summary>
    public IBattleEditTeamBasicInfoProvider editTeamInfoProvider => m_deployEditTeamInfoProvider ??= MakeDefenceEditor();

    public string DeployRemainTimeLocTag
    {
        get
        {
            if (!isDefendDeploy) return "";
            if (Defence.IsTournamentDefend) return "TOURNAMENT/DEPLOY_PHASE";
            if (!Defence.IsAllianceWarDefend) return "";
            // A phase other than 1, 2 or 3 has no name to show, so the answer is empty.
            return (int)AllianceWarMgr.Instance.GetPhase() switch
            {
                1 => "ALLIANCE/FIRST_ROUND_NAME",
                2 => "ALLIANCE/SECOND_ROUND_NAME",
                3 => "ALLIANCE/THIRD_ROUND_NAME",
                _ => "",
            };
        }
    }

    /// <summary>0 means no countdown, so one that has run out answers 1.</summary>
    public int DeployRemainTime
    {
        get
        {
            if (!isDefendDeploy) return 0;
            // With 30 left the answer is 30; with 0 or -5 it is 1, because 0 would hide the
            // countdown.
            if (Defence.IsTournamentDefend) return Math.Max(1, TournamentMgr.Instance.GetDeployRemainingTime(inDeployScene: true));
            return Defence.IsAllianceWarDefend ? Math.Max(1, (int)AllianceWarMgr.Instance.GetRoundLeftTime(Defence.WarPhase)) : 0;
        }
    }

    /// <summary>What the defended ground's element gives.</summary>
    public string BuffDesc()
    {
        // && binds before ||, so the last part means neither a PvP nor an alliance war defence. A
        // tournament defence thus gets no text, even on ground with an element.
        if (!isDefendDeploy || Defence.curElement == 0 || !Defence.IsPvpDefend && !Defence.IsAllianceWarDefend) return "";
        var format = Defence.IsPvpDefend ? "COMBAT/PVP_DEFENSE_BUFF_DESC" : "COMBAT/ALLIANCE_WAR_DEFENSE_BUFF_DESC";
        var element = UIUtility.GetLocal(MgrResHeroElement.GetNameFromHeroElement(Defence.curElement));
        return UIUtility.Format(UIUtility.GetLocal(format), element);
    }

    public void FinishDeploy()
    {
        if (!Combat.IsInDeploy) return;     // a second click: the start is being answered, or the defence is saved
        if (isDefendDeploy) SaveDefence();
        else StartBattle();
    }

    void SaveDefence()
    {
        // A defence that may not be saved keeps the player in the deploy, with a message.
        if (!Defence.CanSaveCfg)
        {
            RefuseEmptyTeam();
            return;
        }
        Defence.SaveDefenderCfg(isTest: false);
        ExitDeploy();
    }

    void StartBattle()
    {
        // An army in the middle of a drag has no settled cell yet, so the placements are not
        // stored and the battle does not start.
        if (m_sm.State == State.MovingArmy) return;
        // Both areas store their placements before the battle is told to go on.
        SpellDeployArea?.SaveDeploySettings();
        armyDeployArea.OrNone()?.SaveDeploySettings();
        m_deployEditTeamInfoProvider = null;
        Combat.FinishDeploy();
    }

    public void ExitDeploy()
    {
        m_deployEditTeamInfoProvider = null;
        Combat.AbortDeploy();
    }

    public void TurnBack()
    {
        // An attack leaves at once, and so does a tournament defence; other defences ask first,
        // and the answer comes to DefendeTurnBackCallback.
        if (!isDefendDeploy) ExitDeploy();
        else if (Defence.IsTournamentDefend) DefendeTurnBackCallback(true);
        else
        {
            GameUI.Prompt(UIUtility.GetLocal("EXIT_DEFENDER_DEPLOY_PROMPT_MSG"), UIUtility.GetLocal("EXIT_DEFENDER_DEPLOY_PROMPT_TITLE"),
                (Action<bool>)DefendeTurnBackCallback, UIUtility.GetLocal("EXIT"), UIUtility.GetLocal("CANCEL"));
        }
    }

    public void DefendeTurnBackCallback(bool back)
    {
        if (!back) return;
        // Leaving by this way also drops the trial's data from the player; SaveDefence leaves by
        // ExitDeploy and does not touch it.
        if (PlayerMgr.GetLocalPlayer() is { } player) player.testDefInfo = null;
        ExitDeploy();
    }

    /// <summary>
    /// Passes the answer "yes" itself, since nobody is there to wait for.
    /// </summary>
    public void TimeOutExit() => DefendeTurnBackCallback(true);

    /// <summary>The player chooses a company to attack his own defence.</summary>
    public void TestDefenderBattle()
    {
        if (!Defence.HasDefender())
        {
            RefuseEmptyTeam();
            return;
        }
        // The defence is stored as a trial before the attackers' team is made and the editing
        // screen opens.
        Defence.SaveDefenderCfg(isTest: true);
        var attackers = new TestDefenderPvpBattleEditTeamSnapshot(Defence.CurrentPvpChapter);
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new() { Snapshot = attackers });
    }

    /// <summary>The place itself opens his defence again.</summary>
    public static void ExitTestDefendBattle() => ClientContext.Instance.SwitchOut(ContextNodeType.DefendDeploy);

    internal static void RefuseEmptyTeam() => GameUI.MessageBox(UIUtility.GetLocal("ERROR/EMPTY_PVP_HERO_TEAM"));

    static FortressEditTeamSnapshot MakeDefenceEditor()
    {
        // The alliance war is asked about first, then the tournament; whatever remains gets the
        // plain fortress editor for the current PvP chapter.
        if (Defence.IsAllianceWarDefend) return new AllianceWarDefendEditTeamSnapshot();
        if (Defence.IsTournamentDefend) return new TournamentEditTeamSnapshot(Defence.CurrentTournamentDefendSlot);
        return new(Defence.CurrentPvpChapter);
    }
}
