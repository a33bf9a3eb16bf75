/*
 * Takes a battle from the placing of the armies to its start, as states of the state machine.
 * GoDeploy enters the deploy state, whose update starts a camera flight; the flight's callbacks
 * show the screen and open the deploy. FinishDeploy, or GoCombat without a deploy, leads to the
 * start state, which asks the server. HandleCombatStartRsp only stores the answer, and
 * OnUpdateStartBattle acts on it: on to the battle, or out through AbortDeploy. The tutorial has a
 * state of its own that goes to the battle without asking.
 */
namespace Quarnel;

/// <summary>From the flight over the field to the server's word that the fight may begin.</summary>
public sealed partial class CombatMgr
{
    const string k_normalFlyOver = "CombatFlyover", k_defendFlyOver = "DefendFlyover";
    const string DEPLOY_SCREEN = "CombatDeploy", DEFENDER_DEPLOY_SCREEN = "DefenderDeploy", EMPTY_SCREEN = "Empty";
    const float DEPLOY_TARGETING_DELAY = 0.5f;

    /// <summary>The deploy is finished only to be opened again with another team: the next start asks the server nothing.</summary>
    public bool setNewAbility;

    InvokerEntry? m_runDeployTargeting;
    bool m_flyoverBegun;
    /// <summary>
    /// Reply and error wait here between HandleCombatStartRsp and the next OnUpdateStartBattle; a
    /// null reply together with NONE means that nothing has come yet.
    /// </summary>
    MsgCombatStartRsp? m_combatStartFromServer;
    ErrorCode m_combatStartErrorCode;

    /// <summary>When the player finished deploying, by the game's clock.</summary>
    public float CombatStartTime { get; private set; }

    static CombatCameraControl? BattleCamera => CombatCameraControl.Instance;

    public void FinishDeploy()
    {
        // Once the deploy state is left, a further call does nothing, so the start is not
        // requested or reported again.
        if (!IsInDeploy) return;
        GoTo(k_startBattleState);
        CombatStartTime = Clock.Now;
        BattleAnalytics.Initiated(this);
    }

    public void GoDeploy()
    {
        DeployMgr.Instance.Init(Field.IsDeployDefender);
        DeployMgr.Instance.Begin();
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            army.AutoDeploy();
            CreateDeployIndicators(army);
        }
        GoTo(k_deployState);
    }

    public void GoCombat()
    {
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            army.AutoDeploy();
            army.CreateMarchingArrow();
        }
        GoTo(k_startBattleState);
    }

    public void AbortDeploy()
    {
        // OnUpdateStartBattle also ends here when the start is refused, so the loans go back in
        // that case too.
        Loans.Return();
        GoTo(k_idleState);
        if (DeployMgr.Instance is { isDefendDeploy: true } deploy)
        {
            deploy.Clear();
            BattleExits.FromDefence(Defence);
        }
        else BattleExits.FromDeploy(this);
    }

    public void FinishPvpDefenderDeploy() => GoTo(k_idleState);

    public void HandleCombatStartRsp(MsgCombatStartRsp? rsp, ErrorCode errorCode)
    {
        m_combatStartFromServer = rsp;
        m_combatStartErrorCode = ErrorOf(rsp, errorCode);
    }

    public void RunDeployTargeting() => TargetMgr.Instance.RunDeployTargeting();

    public void UpdateMarchingArrows(Army inArmy)
    {
        TargetMgr.Instance.RemoveDeployArmy(inArmy);
        RunDeployTargeting();
    }

    public void PulseDeployIndicators()
    {
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs()) ai.PulseIndicator = true;
    }

    internal void CreateDeployIndicators(Army army)
    {
        army.CreateMarchingArrow();
        // The enemy's armies get the marching arrow alone.
        if (army.Team == Team.TEAM_FRIEND) army.CreateDeployAbilityIndicator(Field.IsDeployDefender);
    }

    internal static void RemoveDeployIndicators()
    {
        foreach (var army in CombatObjMgr.Instance.GetAllArmies()) army.OrNone()?.RemoveDeployIndicators();
    }

    internal static void NotifyDeployFinished() => DeployMgr.Instance.TriggerDeployFinished();

    /// <summary>A reply that says nothing is an error too, or the battle would wait for ever.</summary>
    static ErrorCode ErrorOf(object? reply, ErrorCode code) => reply is null && code == ErrorCode.NONE ? ErrorCode.UNKNOWN_EXCEPTION : code;

    static void SetInDeploy(bool inDeploy)
    {
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs()) ai.OrNone()?.InDeploy = inDeploy;
    }

    static void PreventRetryPrompt(bool prevent) => ResourceMgr.Instance?.IsPreventRetryPrompt = prevent;

    static bool FlyOver(string walk, Vector3 end, Action? onEnd = null, Action? onAlmostDone = null) =>
        BattleCamera?.BeginDeploy(walk, end, false, onEnd, onAlmostDone, false) ?? false;

    void RunDeployTargetingSoon() => Invoker.Instance.Invoke(m_runDeployTargeting ??= new(RunDeployTargeting, DEPLOY_TARGETING_DELAY));

    void OnEntryDeploy(string previous)
    {
        PreventRetryPrompt(true);
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.FlyoverEnter);
        m_flyoverBegun = false;
        m_sm.WaitTime = 0.8f;
        RunDeployTargetingSoon();
    }

    void OnUpdateDeploy()
    {
        if (!m_flyoverBegun) BeginDeployFlyover();
        if (Kind.HasObjective) RealmMgr.Instance.InitUpdate();
    }

    void BeginDeployFlyover()
    {
        // Set before the flight is tried, or each update would begin another one.
        m_flyoverBegun = true;
        var ends = CameraSettings.GetDeployInfo();
        // A defender tries his own flight and falls back on the normal one if it does not begin;
        // an attacker goes straight to the normal one. If neither begins, no callback will come,
        // so the deploy is opened and its screen shown right here.
        var flies = Field.IsDeployDefender && FlyOver(k_defendFlyOver, ends.DefendFlyOverEnd, OnFlyoverEnd, OnFlyoverAlmostDone)
            || FlyOver(k_normalFlyOver, ends.FlyOverEnd, OnFlyoverEnd, OnFlyoverAlmostDone);
        if (flies) ShowScreen(EMPTY_SCREEN);
        else
        {
            DeployMgr.Instance.Begin();
            ShowDeployScreen("screen_empty_pass");
        }
    }

    void OnFlyoverAlmostDone()
    {
        // The flight can outlast the deploy state; a late callback must not bring the deploy
        // screen back over whatever came next.
        if (!IsInDeploy) return;
        ShowDeployScreen("");
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.DeployEnter);
    }

    void OnFlyoverEnd()
    {
        if (!IsInDeploy) return;
        SetInDeploy(true);
        DeployMgr.Instance.Begin();
    }

    void ShowDeployScreen(string context) => ShowScreen(m_deployScreen, DeployMgr.Instance, context);

    void OnExitDeploy(string next)
    {
        // Stands before the early return, so that what OnEntryDeploy switched on is switched off
        // whichever state follows.
        PreventRetryPrompt(false);
        // For an installation only the loading screen is shown: camera, indicators and the
        // InDeploy marks stay as they are.
        if (next == k_installBattleState)
        {
            ShowScreen("Loading", new UIScreenLoadingPassby(this, UIScreenLoadingPassby.DEFAULT_LAYOUT, null, null, null));
            return;
        }
        if (next != k_idleState) ShowScreen(EMPTY_SCREEN, this);
        BattleCamera?.EndDeploy();
        SetInDeploy(false);
        RemoveDeployIndicators();
    }

    void OnEntryTutorialBattleInit(string previous)
    {
        m_flyoverBegun = false;
        RunDeployTargetingSoon();
        m_sm.WaitTime = 1;
    }

    void OnUpdateTutorialBattleInit()
    {
        if (m_flyoverBegun) return;
        m_flyoverBegun = true;
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.FlyoverEnter);
        var end = CameraSettings.GetDeployInfo().TutorialFlyOverEnd;
        // The fight begins when the flight is almost done, while EndDeploy waits for its very end.
        // Without a flight the fight begins at once.
        if (FlyOver(k_normalFlyOver, end, () => BattleCamera?.EndDeploy(), BeginTutorialFight)) ShowScreen(EMPTY_SCREEN);
        else BeginTutorialFight();
    }

    void BeginTutorialFight()
    {
        // Drops a callback that comes after the state was left, which would otherwise pull the
        // machine back into the battle.
        if (m_sm.IsState(k_tutorialBattleInitState)) GoTo(k_battleState);
    }

    static void OnExitTutorialBattleInit(string next)
    {
        NotifyDeployFinished();
        SetInDeploy(false);
        RemoveDeployIndicators();
    }

    void OnEntryStartBattle(string previous)
    {
        if (m_debugLoad)
        {
            GoTo(k_battleState);
            return;
        }
        // Must come before the request: a reply left over from an earlier start would count as the
        // answer to this one.
        ForgetStartReply();
        if (setNewAbility)
        {
            // Works for one start. Nothing is noted or sent, so OnUpdateStartBattle keeps waiting
            // until a reply comes or another call changes the state.
            setNewAbility = false;
            return;
        }
        // The server takes the price before its answer is here, and gives it back only for a battle that is noted.
        IncompleteCombat.Store(BattleId, toDisk: true);
        CombatMessage.SendCombatStartReq(BattleId, false);
    }

    void OnUpdateStartBattle()
    {
        // Copied before ForgetStartReply wipes it. With neither error nor reply the wait goes on;
        // a reply with NONE starts the battle; an error, even beside a reply, is shown and ends
        // the deploy. ErrorOf has turned an empty answer into UNKNOWN_EXCEPTION, so that one takes
        // the last way.
        var error = m_combatStartErrorCode;
        if (error == ErrorCode.NONE && m_combatStartFromServer is null) return;
        ForgetStartReply();
        if (error == ErrorCode.NONE)
        {
            GoTo(k_battleState);
            return;
        }
        QNetworkClient.ScreenDisplayError(error);
        AbortDeploy();
    }

    void ForgetStartReply()
    {
        m_combatStartFromServer = null;
        m_combatStartErrorCode = ErrorCode.NONE;
    }
}
