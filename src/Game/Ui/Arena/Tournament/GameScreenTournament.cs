/*
 * Shows a player's tournament either as his list of heroes or as his field. OnOpen subscribes to
 * the events of TournamentMgr and asks for an update; the handlers of those events end the wait
 * and call SetContent, which picks the view by phase and by isField. OnFrame runs the countdown
 * and, when it is over, asks again after a delay. Unbind undoes OnOpen, and m_infoProvider marks
 * whether the screen is bound: without it the handlers, the timer and the delayed request do
 * nothing.
 */
namespace Quarnel;

/// <summary>The tournament of a player who takes part: his heroes until the list is closed, and then his field.</summary>
public sealed class GameScreenTournament : Component, IGameScreen<TournamentInfoSnapshot>, IGameResourceUpdate, IUnitTipHost
{
    public Label? labelTiltle, labelParticipants, labelTime;
    public Button? exitBtn, enterBtn;
    public Node? labWarning;
    public Grid? applyHeroesGrid;
    public Template? heroItemTemplate;
    public Node? updateRoot, normalRoot, offcourtRoot;
    public UITournamentFieldView? fieldRoot;
    public UIGameResourcePanel? resPanel;
    public Node? tokenRoot, gemRoot;
    public Button? btnHistory;

    TournamentInfoSnapshot? m_infoProvider;
    GameTimer? m_timer;
    /// <summary>
    /// isField is raised by the field, ban and deploy events and lowered by SetContent while heroes
    /// can still be applied.
    /// </summary>
    bool isField, m_enabelTournamentReplayButton;

    public string Context { get; set; } = "";

    public void OnOpen(TournamentInfoSnapshot provider)
    {
        // Opening twice without this would subscribe each handler twice.
        Unbind();
        m_infoProvider = provider;
        var tournament = TournamentMgr.Instance;
        tournament.OnUpdate += HandleTournamentUpdate;
        tournament.OnApply += SetContent;
        tournament.OnFieldDetail += HandleTournamentFeildDetail;
        tournament.OnBan += HandleTournamentBan;
        tournament.OnDeploy += HandleTournamentFeildDetail;
        provider.SendUpdate();
        // Hidden until OnFrame finds that the provider has a replay to offer.
        btnHistory.Show(false);
    }

    /// <summary>While it is shown, the screen asks by itself.</summary>
    public bool BeginTransitionIn()
    {
        TournamentMgr.Instance.SetUpdateSwitch(false);
        return false;
    }

    public bool BeginTransitionOut()
    {
        // Gives the asking back to TournamentMgr, which BeginTransitionIn had stopped.
        TournamentMgr.Instance.SetUpdateSwitch(true);
        return false;
    }

    public void HandleResourceUpdate() => resPanel.OrNone()?.SetResource(false);

    protected override void OnCreated()
    {
        UIScreenBlur.Init(Node);
        m_enabelTournamentReplayButton = GameCore.Configuration.GetBool("EnabelTournamentReplayButton", false);
        exitBtn?.OnClick.Add(static () => ClientContext.Instance.SwitchOut(ContextNodeType.None));
        enterBtn?.OnClick.Add(() => m_infoProvider?.SendFieldDetail());
        btnHistory?.OnClick.Add(OnButtonHistoryClicked);
    }

    protected override void OnDisabled()
    {
        // If the whole UI is hidden, the screen keeps its provider and its subscriptions, so that
        // it can go on when the UI returns.
        if (!GameUI.IsVisible) return;
        Unbind();
        GameUI.Common.OrNone()?.HideToolTips(null);
    }

    protected override void OnFrame()
    {
        if (m_infoProvider is not { } provider) return;
        // Testing for an inactive button means Show is called once and not on every frame.
        if (m_enabelTournamentReplayButton && btnHistory is { Node.Active: false } && provider.ShowReplayButton) btnHistory.Show(true);
        if (m_timer is not { } timer || !timer.Update()) return;
        ShowTime((int)timer.Remaining);
        if (timer.Remaining > 0) return;
        // Dropping the timer keeps the end of the countdown from being handled again on the next
        // frame.
        m_timer = null;
        updateRoot.Show(TournamentMgr.Instance.CheckEnable());      // or nothing would be asked
        // The extra 1 leaves some time after the matching delay; with no configured delay, the
        // request goes out after 1.
        Call(nameof(AskAfterMatching), GameCore.Configuration.GetFloat("TournamentMatchingDelay", 0) + 1);
        labelTime.Show(false);
    }

    void Unbind()
    {
        // The provider is set together with the subscriptions, so without one there is nothing to
        // take back.
        if (m_infoProvider is null) return;
        var tournament = TournamentMgr.Instance;
        tournament.OnUpdate -= HandleTournamentUpdate;
        tournament.OnApply -= SetContent;
        tournament.OnFieldDetail -= HandleTournamentFeildDetail;
        tournament.OnBan -= HandleTournamentBan;
        tournament.OnDeploy -= HandleTournamentFeildDetail;
        m_infoProvider = null;
        m_timer = null;
        EndWait();
    }

    void EndWait() => updateRoot.Show(false);

    /// <summary>
    /// The screen may have been unbound during the delay, in which case nothing is sent.
    /// </summary>
    void AskAfterMatching() => m_infoProvider?.SendUpdate(_ => EndWait());

    void HandleTournamentUpdate()
    {
        EndWait();
        SetContent();
    }

    void HandleTournamentFeildDetail()
    {
        EndWait();
        HandleTournamentBan();
    }

    void HandleTournamentBan()
    {
        // This is only a wish: SetContent lowers the flag again if the phase is still TGP_APPLY or
        // the player has not applied.
        isField = true;
        SetContent();
    }

    public void SetContent()
    {
        if (m_infoProvider is not { } provider) return;
        SetBaseInfo(provider);
        // A player who has not applied has no place on this screen and is sent out of it.
        if (!provider.HasApply())
        {
            isField = false;
            ClientContext.Instance.SwitchOut(ContextNodeType.None);
            return;
        }
        var isApplying = provider.Phase == TournamentGlobalPhase.TGP_APPLY;
        tokenRoot.Show(isApplying);
        gemRoot.Show(!isApplying);
        if (isApplying)
        {
            isField = false;
            CreateApply(provider.GetApplyHeroes());
        }
        else isField |= fieldRoot != null;
        offcourtRoot.Show(!isField);
        fieldRoot.Show(isField);
        if (isField) fieldRoot.OrNone()?.SetContent(provider.GetTournamentFieldInfo(), provider);
    }

    void SetBaseInfo(TournamentInfoSnapshot provider)
    {
        labelTiltle.Write(UIUtility.GetLocal("TOURNAMENT/TITLE"));
        labelParticipants.Write(UIUtility.Format("{0} : {1}", UIUtility.GetLocal("TOURNAMENT/PARTICI_NUM_DESC"), provider.GetParticipantsCount()));
        var left = provider.GetApplyRemainingTime();
        // While time is left there are a timer, a time label and a warning; at 0 these go and
        // enterBtn appears.
        m_timer = left > 0 ? new(left, 1) : null;
        ShowTime(left);
        labelTime.Show(left > 0);
        enterBtn.Show(left == 0);
        labWarning.Show(left > 0);
        normalRoot.Show(provider.HasApply());
        resPanel.OrNone()?.SetResource(true);
    }

    void ShowTime(int seconds) =>
        labelTime.Write(UIUtility.Format("{0} : {1}", UIUtility.GetLocal("TOURNAMENT/APPLY_TIME_DESC"), QUtility.GetFriendlyTimeString(seconds)));

    /// <summary>
    /// SetContent is the only caller and has already found m_infoProvider set, which the
    /// null-forgiving access relies on.
    /// </summary>
    void CreateApply(List<UIBattlePlayerHeroInfo>? heroes) =>
        TournamentHeroSlots.Fill(applyHeroesGrid, heroItemTemplate, heroes ?? [], m_infoProvider!.MaxApplyCount);

    void OnButtonHistoryClicked()
    {
        if (m_infoProvider?.GetReplayBattle() is { Count: > 0 } battles) GameUI.OpenDialog("TournamentReplay", battles);
    }

    public void OnHeroSelected(UIBattlePlayerHeroItem item)
    {
        // A missing item, or one without tips, hides the tips that an earlier hero may have left
        // open.
        if (item.OrNone() is not { } held || TipsOf(held) is not { } tips) GameUI.Common.OrNone()?.HideToolTips(null);
        else GameUI.Common.OrNone()?.ShowHeroTips(UIUtility.GetLocaltionPosition(Node, held.Node), tips);
    }

    public void OnHeroPressRelease() => GameUI.Common.OrNone()?.HideToolTips(null);

    static UIBattlePveHeroInfo? TipsOf(UIBattlePlayerHeroItem item)
    {
        // Items without a player's hero record get their tips by heroID from TournamentMgr.
        if (item.heroInfo is not UIBattlePlayerHeroInfo hero) return TournamentMgr.Instance.GetMirrorHeroTips(item.heroID);
        var tips = SnapshotUtility.GetHeroTips(hero);
        // The rarity comes from the hero's definition; if there is none, the tips keep the one
        // they have.
        if (HeroMgr.GetDef(hero.id) is { } def) tips.rarity = def.rarity;
        return tips;
    }
}
