/*
 * Stages the figure in the shared HeroViewer and ties it to the opening and closing of the temple.
 * Requests for a model come together in Load, which passes them to the viewer or keeps the latest
 * in m_waitingModel while another is loading, for LoadWaitingModel to send later. On the way in,
 * the figure is shown by the temple's callback or, failing that, when the flying pages have
 * landed. m_staged records the unit's look as last staged, so that a refresh of the list can tell
 * whether to load again.
 */
namespace Quarnel;

/// <summary>The figure on its stage, and the way in and out through the temple's door.</summary>
public sealed partial class GameScreenHero
{
    public void OnArtifactChangeRsp()
    {
        wardrobe.SetContent(isOffered: true);
        DoLoadHero(changeArtifact: true);
        Viewer?.PlayEffect(equipArtifactFx, m_celebrationDuration);
    }

    public void RefreshHeroViewForAwaken()
    {
        wardrobe.Close();
        if (Unit is not { } unit) return;
        // Another player's unit keeps the awakening it came with; one's own takes the display now
        // recorded in HeroMgr. This has to precede LookOf, or the next list refresh would see a
        // difference and load the figure again.
        if (!IsPeek) unit.awakeningType = HeroMgr.GetUnit(unit.id, false)?.AwakeningDisplay ?? "";
        m_staged = LookOf(unit);
        Load(LoadOf(unit));
    }

    /// <summary>Shows the unit in clothes that it need not have.</summary>
    public void Dress(UIHeroSkinInfo skin)
    {
        // Neither m_staged nor m_curSkinInfo is touched, so the rest of the screen still goes by
        // the unit's own clothes.
        if (Unit is not { } unit) return;
        var weapon = ArtifactMgr.GetArtifactDef(unit.artifact?.name)?.number ?? 0;
        var hidesAwakening = Settings.Has(AwakeningMgr.AWAKEN_DESPLAY_HIDE_PREFIX + unit.id);
        var model = HeroDef.WithWeapon(skin.model, weapon);
        Load(new(model, CharacterDef.LoadType.Viewer, hidesAwakening ? null : unit.awakeningType) { TroopModel = unit.bindTroopModel });
    }

    sealed record ModelLoad(string Model, CharacterDef.LoadType Type, string? Awakening)
    {
        public bool CanExplode { get; init; }
        public string? TroopModel { get; init; }
        public bool ChangeArtifact { get; init; }
        public bool Dye { get; init; }
        public Element Element { get; init; }
    }

    public ModelViewerHostHelper viewerHost = null!;
    public TweenPosition stepAside = null!;
    public UIFlyItemHelper flyItemHelper = null!;
    public UIFlyItemBase? flyingPages;
    public string equipArtifactFx = "fx_ui_hero_artifact_equip";

    (string Model, string Awakening) m_staged;
    ModelLoad? m_waitingModel;      // for the viewer, which is still loading another
    bool m_keepDoorOpen;            // he will be back soon

    static HeroViewer? Viewer => HeroViewer.InstanceValid ? HeroViewer.Instance : null;
    /// <summary>
    /// One below the root camera, so that the figure is drawn behind the interface.
    /// </summary>
    static int ViewerDepth => (int)Root.Camera.Depth - 1;

    static BuildingCtrl? Temple => BuildingBehavior.Instance.GetCtrl(BuildingType.BUILDING_HEROTEMPLE);

    public void SetupViewport(Viewport viewport, out bool fullscreen) => viewerHost.SetupViewport(viewport, out fullscreen);

    /// <summary>The figure stands beside the panel that a page of gear shows at the left, not behind it.</summary>
    public void MakeRoom(bool isNeeded) => stepAside.Play(isNeeded);

    public bool BeginTransitionIn()
    {
        // The door is already open, so there is no callback to wait for; HandleOnFlightEnd shows
        // the figure and clears the flag.
        if (m_keepDoorOpen) return false;
        GameCore.CityCamera?.FocusTo(BuildingType.BUILDING_HEROTEMPLE);
        Temple?.SetVisualActive(ShowHeroViewer);
        return false;
    }

    public bool BeginTransitionOut()
    {
        // With m_keepDoorOpen set the temple stays active for the return.
        if (!m_keepDoorOpen && Temple is { } temple && temple.IsVisualActive()) temple.SetVisualIdle();
        return false;
    }

    static (string Model, string Awakening) LookOf(UIHeroInfo unit) => (unit.model, unit.awakeningType);

    static ModelLoad LoadOf(UIHeroInfo unit)
    {
        // A unit that is not READY is shown as a statue.
        var type = unit.heroState == HeroState.HERO_STATE_READY ? CharacterDef.LoadType.Viewer : CharacterDef.LoadType.Statue;
        return new(unit.model, type, unit.awakeningType) { CanExplode = unit.canSummon, TroopModel = unit.bindTroopModel };
    }

    void WireDoor()
    {
        flyItemHelper.flyItemList = [flyingPages];
        flyItemHelper.OnExitScreen += Leave;
        flyItemHelper.OnTweenComplete += HandleOnFlightEnd;
    }

    /// <summary>Also where no door has opened, the stage must not stay empty.</summary>
    void HandleOnFlightEnd(bool isInside)
    {
        if (!isInside || !Node.ActiveInScene) return;
        if (m_keepDoorOpen || Viewer?.IsOnShow() != true) ShowHeroViewer();
        m_keepDoorOpen = false;
    }

    void HandleOnButtonReturn()
    {
        // The viewer and the temple are put to rest at once, but TurnBack waits for Leave, which
        // runs when the flying pages have left the screen.
        if (!ButtonMgr.CheckGameButton(buttonReturn.Node)) return;
        flyItemHelper.CancelCalls("NotifyOpenTweenComplete");
        HideHeroViewer();
        Temple?.SetVisualIdle();
    }

    void Leave()
    {
        if (ButtonMgr.Instance.NotifyButtonActivate("ExitHeroView")) m_infoProvider?.TurnBack();
    }

    void ShowHeroViewer()
    {
        if (!Node.ActiveInScene || HeroViewer.Instance is not { } viewer) return;
        Log.Info("GameScreenHero.ShowHeroViewer()!");
        // A hide still pending from an earlier exit would otherwise take away the figure just
        // shown.
        CancelCalls(nameof(HideHeroViewer));
        viewer.InitEmotPresentation();
        viewer.Show(this, ViewerDepth);
        // A model that is present or on its way is kept, so coming back does not load it twice.
        if (viewer.Model == null && !viewer.IsInLoadingHero()) DoLoadHero(changeArtifact: false);
        viewer.ScheduleEmote();
        if (m_infoProvider is { IsLockRune: false } && !IsPeek) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.HeroRuneUnlock);
    }

    void HideHeroViewer() => Viewer?.Hide();

    void DoLoadHero(bool changeArtifact)
    {
        if (Unit is not { } unit || HeroViewer.Instance is not { } viewer) return;
        if (!viewer.IsOnShow()) viewer.Show(this, ViewerDepth);

        m_staged = LookOf(unit);
        var dye = unit.unitType is UnitType.UNIT_TRAP or UnitType.UNIT_TOWER;
        // Traps and towers are dyed, but get their element's colour only when READY: a READY tower
        // passes its own element, an unready one passes Element.NULL with Dye still true.
        var element = dye && unit.heroState == HeroState.HERO_STATE_READY ? unit.element : Element.NULL;
        Load(LoadOf(unit) with { ChangeArtifact = changeArtifact, Dye = dye, Element = element });
    }

    void Load(ModelLoad load)
    {
        if (Viewer is not { } viewer) return;
        // One place to wait, and the newest request wins: if B and then C arrive while A loads, B
        // is dropped. A request that can go straight through also clears whatever was waiting.
        m_waitingModel = viewer.IsInLoadingHero() ? load : null;
        if (m_waitingModel is not null) return;

        viewer.SetHero(load.Model, load.Type, load.Awakening, load.CanExplode, out var alreadyLoaded,
            load.TroopModel, load.ChangeArtifact, load.Dye, load.Element);
        // A model that was already there is configured and set to emote again here; a changed
        // artifact skips this.
        if (!alreadyLoaded || load.ChangeArtifact) return;
        viewer.ReapplyViewerConfiguration();
        viewer.ScheduleEmote();
    }

    void LoadWaitingModel()
    {
        // Load decides afresh, so the request goes back to waiting if the viewer is still busy,
        // and is cleared otherwise.
        if (m_waitingModel is { } load) Load(load);
    }
}
