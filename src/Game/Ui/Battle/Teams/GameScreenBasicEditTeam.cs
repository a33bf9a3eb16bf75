/*
 * Ties the team screen to its provider and governs opening, leaving and starting the battle.
 * OnOpen swaps the provider, reads the slot limits, lays out the tabs and only then draws the
 * rows, which depend on those limits. From there on the provider's events, subscribed in Bind,
 * redraw whatever has changed. The fight button runs its checks in a fixed order before it lets
 * the provider go forward. Unbind undoes Bind, and without a provider the handlers for tabs and
 * buttons do nothing.
 */
using System.Collections.Immutable;

namespace Quarnel;

/// <summary>Where the player makes up a team. It keeps none itself: every tap goes to the provider, whose events redraw it.</summary>
public partial class GameScreenBasicEditTeam : Component, IGameScreen<IBattleEditTeamBasicInfoProvider>, ITabListener, IUnitTipHost, IHeroPicker, IGemUnlockHost
{
    const string BACK_GATE = "EditTeamBack", CONFIRM_GATE = "EditTeamConfirm";

    /// <summary>
    /// The tabs that have a row of slots, each with the class drawn in it. Guardians and presets
    /// have no row, so they are missing here.
    /// </summary>
    static readonly ImmutableArray<(EditTeamFilter, UnitClass)> ROWS =
        [(EditTeamFilter.Heroes, UnitClass.HERO), (EditTeamFilter.Spells, UnitClass.SPELL), (EditTeamFilter.Structure, UnitClass.STRUCTURE), (EditTeamFilter.Troops, UnitClass.TROOP)];

    public Label? titleValue, labelPower, labelFight, buffdesc;
    public Button? btnBack, btnFight, btnGuardianLock;

    protected IBattleEditTeamBasicInfoProvider? m_infoProvider;
    EditTeamSlotInfo m_slotInfo = new();

    public string Context { get; set; } = "";

    public virtual void OnOpen(IBattleEditTeamBasicInfoProvider provider)
    {
        // The old subscriptions go first; opening twice with one provider would otherwise
        // subscribe twice, and each change would be drawn twice.
        Unbind();
        Bind(provider);
        // Both calls come after Bind, so that events they lead to are heard, and before the team
        // is drawn, so that units who have gone are not shown.
        provider.DropWhoHasGone();
        provider.SendAllianceGuardianHeroesReq();
        // Both records of the tab are reset together, so that the one left open last time does not
        // decide what is drawn below.
        m_filter = EditTeamFilter.Heroes;
        m_filterStr = FILTER_HEROES_TAG;
        m_slotInfo = provider.GetSlotInfo();
        // Only rows that this mode shows are noted as opened.
        foreach (var (filter, uc) in ROWS)
            if (m_slotInfo.isShow(filter)) m_slotInfo.NoteOpened(uc);
        LayOutSlots();
        tabMgr.InitTabs();
        SetContent();
        CreateTeamList(provider.GetPresetTeamList());
        UpdateTabView();
        // If the node is not active yet, OnEnabled makes this switch once it is.
        if (Node.ActiveInScene) tabMgr.SwitchToTab(FILTER_HEROES_TAG, sendMessage: true);
        OfferSpellLesson(provider);
    }

    protected override void OnCreated() => UIScreenBlur.Init(Node);

    protected override void OnFirstFrame()
    {
        btnBack?.OnClick.Add(OnButtonCloseClicked);
        btnFight?.OnClick.Add(OnButtonFightClicked);
        btnGuardianLock?.OnClick.Add(static () => GameUI.Warn("MINIBOSS/NEED_ALLIANCE"));
    }

    protected override void OnEnabled()
    {
        if (btnBack != null) GameButton.ScriptSetup(btnBack.Node, BACK_GATE);
        if (btnFight != null) GameButton.ScriptSetup(btnFight.Node, CONFIRM_GATE);
        NameTabs();
        // This may run before OnOpen; OnTabFilterChanged then returns at once for want of a
        // provider, and OnOpen switches again.
        tabMgr.SwitchToTab(FILTER_HEROES_TAG, sendMessage: true);
    }

    /// <summary>While the whole interface is hidden, the editing goes on.</summary>
    protected override void OnDisabled()
    {
        HideTips();
        // After unbinding, the screen needs a new OnOpen. If it stays bound, it keeps its provider
        // and goes on hearing events while disabled.
        if (GameUI.IsVisible) Unbind();
    }

    protected virtual void SetContent()
    {
        if (m_infoProvider is null) return;
        tabMgr.SetLock(FILTER_GUARDIANS_TAG, !AllianceMgr.isInAlliance);
        // A notice set earlier would otherwise stay on a tab that is now locked.
        if (!AllianceMgr.isInAlliance) tabMgr.SetNotice(FILTER_GUARDIANS_TAG, false);
        SetBaseInfo();
        foreach (var (filter, uc) in ROWS)
            if (m_slotInfo.isShow(filter)) RedrawRow(uc);
        UpdateTroopNotice();
    }

    protected virtual void SetBaseInfo()
    {
        if (m_infoProvider is not { } provider) return;
        labelPower.Write(UIUtility.GetLocal("EDITTEAM/POWER_COLON") + UIUtility.NumFormat(provider.Power));
        titleValue.Write(UIUtility.GetLocal(provider.titleValue));
        labelFight.Write(UIUtility.GetLocal(provider.IsDefense ? "EDITTEAM/DEPLOY" : "BATTLE"));
        buffdesc.Write(provider.GetBuffDesc());
    }

    /// <summary>While the realm opens the battle nobody leaves: its answer would fetch him back from wherever he has gone.</summary>
    protected virtual void OnButtonCloseClicked()
    {
        if (QNetworkClient.IsAwaited(MessageId.MSG_COMBAT_INIT_REQ)) return;
        // The provider is tested first, so ButtonMgr hears of the tap only when there is somewhere
        // to go back to.
        if (m_infoProvider is not { } provider || !ButtonMgr.Instance.NotifyButtonActivate(BACK_GATE)) return;
        provider.KeepDraft();
        provider.TurnBack();
    }

    protected virtual void OnButtonFightClicked()
    {
        if (m_infoProvider is not { } provider) return;
        // A battle that has closed turns the player back with the reason. Unlike the back button,
        // this way keeps no draft.
        if (provider.ClosedBecause is { } reason)
        {
            GameUI.Warn(reason);
            provider.TurnBack();
            return;
        }
        // Units who have gone are dropped before the counts, so a team made up only of them is
        // refused as empty.
        provider.DropWhoHasGone();
        // A hero is needed in every mode, a troop in all but the tournament. In the last condition
        // each step runs only if the one before it passed: a clash of same-kind units stops the
        // tap before ButtonMgr hears of it, and the provider becomes the Editor only if
        // TurnForward succeeds.
        if (provider.GetSelectedUnits(UnitClass.HERO).Count == 0) RefuseTeam("ERROR/CAMPAIGN_NO_COMMANDER");
        else if (provider.battleMode != BattleMode.BATTLE_MODE_TOURNAMENT && provider.GetSelectedUnits(UnitClass.TROOP).Count == 0) RefuseTeam("ERROR/CAMPAIGN_NO_TROOP");
        else if (!provider.CheckHasSameKindUnit() && ButtonMgr.Instance.NotifyButtonActivate(CONFIRM_GATE) && provider.TurnForward()) CombatMgr.Instance.Editor = provider;
    }

    /// <summary>
    /// Does nothing here, but Bind subscribes it, so a derived screen receives the event just by
    /// overriding it.
    /// </summary>
    protected virtual void HandleActiveAbilityState() { }

    static void RefuseTeam(string why) => GameUI.MessageBox(UIUtility.GetLocal(why), UIUtility.GetLocal("ERROR/CAMPAIGN_INCOMPLETE_TEAM"));

    static void OfferSpellLesson(IBattleEditTeamBasicInfoProvider provider)
    {
        var tutorial = TutorialMgr.Instance;
        // The lesson is offered only in the campaign, until it is completed, and only when there
        // is a spell in the reserve to teach it with.
        if (provider.battleMode != BattleMode.BATTLE_MODE_CAMPAIGN || tutorial.IsLessonCompleted("SpellLessonB")) return;
        if (PlayerMgr.GetSlotCap(PlayerMgr.LocalPlayerLevel, UnitClass.SPELL) == 0) return;      // a spell may come before its place
        if (provider.GetReserveUnits(UnitClass.SPELL).Count > 0) tutorial.OnEventTrigger(TutorialEventTrigger.SpellEnableInEditTeam);
    }

    /// <summary>
    /// Each subscription needs its counterpart in Unbind; one left out there would keep this screen
    /// answering a provider it has let go.
    /// </summary>
    void Bind(IBattleEditTeamBasicInfoProvider provider)
    {
        m_infoProvider = provider;
        provider.onHeroListUpdate += HandleGuardiansArrived;
        provider.onHeroSelectedChanged += HandleHeroSelectedChanged;
        provider.onTroopSelectedChanged += HandleUnitSelectedChanged;
        provider.onStructureSelectedChanged += HandleUnitSelectedChanged;
        provider.onSavePresetTeamUpdate += HandlePresetSaved;
        provider.OnHeroActiveAbilityUpdate += HandleActiveAbilityState;
        provider.onUnlockPresetTeamUpdate += HandlePresetUnlocked;
        provider.onSpellSelectedChanged += HandleUnitSelectedChanged;
    }

    void Unbind()
    {
        // Without a provider there is nothing to undo, so OnOpen and OnDisabled may both call this
        // in any order.
        if (m_infoProvider is not { } provider) return;
        m_infoProvider = null;
        provider.onHeroListUpdate -= HandleGuardiansArrived;
        provider.onHeroSelectedChanged -= HandleHeroSelectedChanged;
        provider.onTroopSelectedChanged -= HandleUnitSelectedChanged;
        provider.onStructureSelectedChanged -= HandleUnitSelectedChanged;
        provider.onSavePresetTeamUpdate -= HandlePresetSaved;
        provider.OnHeroActiveAbilityUpdate -= HandleActiveAbilityState;
        provider.onUnlockPresetTeamUpdate -= HandlePresetUnlocked;
        provider.onSpellSelectedChanged -= HandleUnitSelectedChanged;
    }
}
