/*
 * Ties one battle at a time to the screen's widgets. OnOpen lets go of the former battle, takes
 * the new one and resets the widgets for it. Events then drive energy, progress, pause and finish,
 * while OnFrame polls the camera, automatic battle, countdown and recording light. The partial
 * class shares m_armyInfoProvoider, the current battle or null, and m_battleBegun and
 * m_battleFinish, which tell how far it has come. Init must have read the configuration before a
 * battle is taken, or the optional timers and double speed stay off.
 */
namespace Quarnel;

/// <summary>What lies over a running battle or its replay. One object serves battle after battle.</summary>
public sealed partial class GameScreenCombatNew : Component, IGameScreen<ICombatInfoProvider>, IGameScreenPreloadable
{
    sealed class Shared { public bool s_pvpTimerEnable, s_2XBattleEnabled, s_allianceWarTimerEnabled, s_tournamentTimeEnabled; }
    static Shared S => World.State<Shared>();

    public UICombatCommanderBar commanderBarPlayer = null!;
    public Label? battleId;

    /// <summary>Those on whom the battle hangs, where it shows no bar.</summary>
    public Grid? bossGrid;
    public Template? bossItem;

    ICombatInfoProvider? m_armyInfoProvoider;
    bool m_battleBegun, m_battleFinish;

    public string Context { get; set; } = "";

    public void OnOpen(ICombatInfoProvider battle)
    {
        // Unsubscribe works on the field, so it has to run before the field changes; otherwise the
        // former battle would go on calling this screen.
        Unsubscribe();
        m_armyInfoProvoider = battle;
        // CreateSpells reads the field inside Take, so the battle must be set by now.
        Take(battle);
        // A screen that is not live yet subscribes in OnEnabled.
        if (IsLive) Subscribe();
    }

    public static void Init()
    {
        var s = S;
        var config = GameCore.Configuration;
        s.s_pvpTimerEnable = config.GetBool("PvpTimerEnabled", false);
        s.s_2XBattleEnabled = config.GetBool("2XBattleEnabled", false);
        s.s_allianceWarTimerEnabled = config.GetBool("AllianceWarTimerEnable", false);
        s.s_tournamentTimeEnabled = config.GetBool("TournamentTimerEnable", false);
    }

    public void IGSP_Preload(object? passbyObj) => commanderBarPlayer.Preload(passbyObj as ICombatInfoProvider);

    public void MarketingTurnOffNumbers() => commanderBarPlayer.MarketingTurnOffNumbers();

    protected override void OnCreated()
    {
        BindControls();
        BindReplayButtons();
    }

    protected override void OnEnabled()
    {
        m_autoCameraButtonState = ButtonState.Unknown;
        m_abilityFileCount = 0;
        buttonAutoCamera?.Enabled = true;
        buttonAutoCamera.Show(false);
        Subscribe();
        RestartRecording();
    }

    protected override void OnDisabled()
    {
        // With the whole interface hidden the battle goes on, and so does this screen's part in it.
        if (!GameUI.IsVisible) return;
        if (CombatTimebase.InstanceValid) CombatTimebase.Instance.Reset(resetTime: false);
        Unsubscribe();
        // Cleared only after Unsubscribe, which needs the battle to find the handlers.
        m_armyInfoProvoider = null;
        HideRecordingNotice();
    }

    protected override void OnDestroyed() => Unsubscribe();

    protected override void OnFrame()
    {
        if (m_armyInfoProvoider is not { } battle) return;
        // Only CombatMgr is asked whether it is already fighting; any other battle has to raise
        // onCombatReady. HandleOnBattleReady sets m_battleBegun, so the joining is not repeated in
        // the next frame.
        if (!m_battleBegun && battle is CombatMgr { IsInCombat: true }) JoinRunningBattle();
        UpdateAutoCameraButton(battle);
        UpdateAutoBattleIndicator(battle);
        UpdateCountdown(battle);
        UpdateRecordingNotice();
    }

    void Take(ICombatInfoProvider battle)
    {
        var isReplay = battle.isReplay;
        // HandleBtnLeaveClick leaves the screen deaf, and here it starts to listen again.
        UiInput.SetDeaf(Node, false);
        replayPauseRoot.Show(false);
        m_battleBegun = false;
        m_battleFinish = false;
        replayRoot.Show(isReplay);
        buttonPause.Show(true);
        // Runs after the pause button is shown, since it hides the button again when isTv is set.
        if (replayRoot is not null) InitReplayInfo(battle);

        commanderBarPlayer.IsReplay = isReplay;
        commanderBarPlayer.Show(!isReplay);
        buttonAutoBattle.Show(battle.CanAutoBattleMode && !isReplay);
        energyRoot.Show(!isReplay);
        InitProgress(battle);
        RowList.Fill(bossGrid, bossItem, isReplay ? null : battle.needShowHeroes, static (UICombatBoss portrait, Army boss) => portrait.SetContent(boss));
        buttonPause?.Enabled = true;
        battleId.Write(UIUtility.Format(UIUtility.GetLocal("HISTORY/BATTLE_ID"), battle.ICIP_BattleId));
        // Null bots make no cards, so tournaments and replays have none.
        CreateSpells(battle.IsTournament || isReplay ? null : CombatMgr.Instance.spellBots);
        InitCountdown(battle);
        InitTimeScaleControl();
        RepositionTopRight();
    }

    void Subscribe()
    {
        if (m_armyInfoProvoider is not { } battle) return;
        // Subscribe can run twice for one battle: when the interface is hidden, OnDisabled keeps
        // the handlers, and a later OnEnabled comes here again. Dropping them first keeps each
        // bound once; otherwise one finish would play its sound twice.
        DropEvents(battle);
        battle.onCombatReady += HandleOnBattleReady;
        battle.onCombatFinish += HandleOnBattleFinish;
        battle.onEnergyChanged += HandleOnEnergyChanged;
        battle.onProgressUpdate += HandleOnProgressUpdate;
        battle.onCombatPause += HandleOnButtonPauseClick;
        battle.replayInfoProvider?.onCheatReported += HideCheatReport;
        if (!battle.isReplay) commanderBarPlayer.infoProvider = battle;
    }

    void Unsubscribe()
    {
        if (m_armyInfoProvoider is not { } battle) return;
        commanderBarPlayer.infoProvider = null;
        DropEvents(battle);
    }

    void DropEvents(ICombatInfoProvider battle)
    {
        battle.onCombatReady -= HandleOnBattleReady;
        battle.onCombatFinish -= HandleOnBattleFinish;
        battle.onEnergyChanged -= HandleOnEnergyChanged;
        battle.onProgressUpdate -= HandleOnProgressUpdate;
        battle.onCombatPause -= HandleOnButtonPauseClick;
        battle.replayInfoProvider?.onCheatReported -= HideCheatReport;
    }

    /// <summary>The battle waits for no screen: one that had to wait for another switch has missed its beginning.</summary>
    void JoinRunningBattle()
    {
        HandleOnBattleReady();
        // The bar has missed the beginning as well and is told by hand.
        commanderBarPlayer.HandleOnBattleReady();
    }

    void HandleOnBattleReady()
    {
        if (m_armyInfoProvoider is not { } battle) return;
        m_battleBegun = true;
        battle.GetEnergy(isPlayer: true, out var current, out var total);
        // Sets the bar directly, so the starting energy does not sound like a gain.
        ShowEnergy(current, total);
        UpdateAutoBattleIndicator(battle);
        SoundMgr.PlayUISound("combat_begin");
        ApplyTimeScale(battle);
    }

    void HandleOnBattleFinish()
    {
        if (m_armyInfoProvoider is not { } battle) return;
        SoundMgr.PlayUISound("combat_end");
        // Must be set before ShowReplayEnd, whose pause step would otherwise pause the game.
        m_battleFinish = true;
        buttonPause?.Enabled = false;
        // With isTv set the screen leaves by itself, other replays show their end panel, and a
        // live battle needs nothing more here.
        if (battle.isTv) HandleBtnLeaveClick();
        else if (battle.isReplay) ShowReplayEnd(battle);
    }
}
