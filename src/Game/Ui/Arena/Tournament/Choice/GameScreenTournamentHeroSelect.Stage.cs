/*
 * Keeps the hero viewer on stage behind the choice screen and drives the ability panel with its
 * preview window. ShowStage and LeaveStage belong together: the first saves the ambient light and
 * hides the town, the second puts both back. ShowModel only notes the wanted model in
 * m_loadHeroName, and LoadWaitingModel, which OnFrame calls too, hands it over once the viewer is
 * free.
 */
namespace Quarnel;

/// <summary>The hero as a figure on the stage, and what he can do.</summary>
public sealed partial class GameScreenTournamentHeroSelect
{
    const float HIDE_ABILITY_WINDOW_DELAY = 0.5f;
    const int VIEWER_DEPTH = 1;

    public UIHeroAbilityPanel? abilityPanel;
    public ModelViewerHostHelper viewerHost = null!;

    Vector3 m_ambientLightColor;
    string m_modelName = "", m_awakeningType = "";
    string? m_loadHeroName;         // waits for the viewer
    List<UIHeroAbilityInfo> m_abilities = [];

    static HeroViewer? Viewer => HeroViewer.InstanceValid ? HeroViewer.Instance : null;

    UIAbilityWindow? Window => abilityPanel.OrNone()?.abilityWindow.OrNone();

    public void SetupViewport(Viewport viewport, out bool fullscreen) => viewerHost.SetupViewport(viewport, out fullscreen);

    public void OnAbilityPress(UIHeroAbilityInfo? info)
    {
        if (info is { slot: (int)AbilitySlot.AS_Active }) OnButtonAbilityPreviewClicked(info.id);
        else if (info is not null) SwitchToAbility(info.id);
    }

    /// <summary>
    /// Selects the ability even while another preview runs, but does not interrupt that preview. A
    /// hide still pending from the last one is cancelled before the window appears, or it would
    /// close the new preview within half a second.
    /// </summary>
    public void OnButtonAbilityPreviewClicked(string id)
    {
        if (Window is not { } window) return;
        var ability = SwitchToAbility(id);
        if (window.IsPlaying || ability is null) return;
        CancelCalls(nameof(HideAbilityWindow));
        window.Appear();
        window.Setup(m_modelName, m_awakeningType, ability.name);
        window.FireAbility();
    }

    public void RefreshHeroViewForAwaken()
    {
        if (Current is not { } hero) return;
        NameHero(hero);
        ShowModel(hero, loadView: true);
    }

    void ShowStage()
    {
        HeroViewer.Instance?.Show(this, VIEWER_DEPTH);
        m_ambientLightColor = Lighting.Current.AmbientColour;
        Lighting.Current.AmbientColour = Vector3.Zero;
        SetTown(isShown: false);
    }

    /// <summary>
    /// Needs an earlier ShowStage, since the light it restores is the colour saved there.
    /// </summary>
    void LeaveStage()
    {
        Viewer?.Hide();
        Lighting.Current.AmbientColour = m_ambientLightColor;
        SetTown(isShown: true);
    }

    /// <summary>
    /// Hiding the town also closes an open chat panel; showing it again brings back only the toggle
    /// and the permission.
    /// </summary>
    static void SetTown(bool isShown)
    {
        GameCore.CityCamera?.IsCameraEnabled = isShown;
        CombatHudRoot.go.Show(isShown);
        if (GameUI.Common.OrNone() is not { } common) return;
        if (!isShown) common.SetChatPanel(false);
        common.SetChatToggle(isShown);
        common.ForbidShowChatPanel(!isShown);
    }

    /// <summary>
    /// Runs before another hero is taken, so that one who cannot be found leaves no earlier model
    /// waiting and no earlier abilities to select.
    /// </summary>
    void ForgetModel()
    {
        m_loadHeroName = null;
        m_modelName = "";
        m_awakeningType = "";
        m_abilities = [];
    }

    void TakeModel(Hero hero)
    {
        // Without a definition the name stays as it was: empty after ForgetModel, and then nothing
        // is loaded.
        if (hero.Def is { } def) m_modelName = def.GetModel(hero.info.star, hero.info.skinSlot, 0);
        m_awakeningType = hero.AwakeningDisplay ?? "";
    }

    void ShowModel(Hero hero, bool loadView)
    {
        TakeModel(hero);
        m_loadHeroName = m_modelName;
        if (loadView) LoadWaitingModel();
    }

    void LoadWaitingModel()
    {
        // While the viewer is still loading, the name keeps waiting. A later hero overwrites it,
        // so quick switching loads the latest one and skips those between.
        if (string.IsNullOrEmpty(m_loadHeroName) || Viewer is not { } viewer || viewer.IsInLoadingHero()) return;
        viewer.SetHero(m_loadHeroName, CharacterDef.LoadType.Viewer, m_awakeningType, false, out var alreadyLoaded);
        m_loadHeroName = null;
        // A model that was already there gets its configuration and emote here; for any other the
        // method ends.
        if (!alreadyLoaded) return;
        viewer.ReapplyViewerConfiguration();
        viewer.ScheduleEmote();
    }

    void ShowAbilities(Hero hero)
    {
        if (abilityPanel.OrNone() is not { } panel) return;
        // OfType drops the abilities for which no info could be made, so the list holds no nulls.
        m_abilities = [.. hero.info.abilities.Select(ability => SnapshotUtility.CreatAbilityInfo(hero, ability.slot)).OfType<UIHeroAbilityInfo>()];
        panel.curUnit = new() { id = hero.info.id, unitClass = UnitClass.HERO, unitType = hero.Def?.type ?? default };
        panel.SetSkillInfo(m_abilities, isActive: true);
    }

    UIHeroAbilityInfo? SwitchToAbility(string id)
    {
        var ability = m_abilities.Find(ability => ability.id == id);
        abilityPanel.OrNone()?.SetSkillItemSelected(ability);
        return ability;
    }

    /// <summary>
    /// Cancelling first leaves one pending hide, timed from the latest finish.
    /// </summary>
    void HideAbilityWindowSoon()
    {
        CancelCalls(nameof(HideAbilityWindow));
        Call(nameof(HideAbilityWindow), HIDE_ABILITY_WINDOW_DELAY);
    }

    void HideAbilityWindow()
    {
        if (Window is { Node.ActiveInScene: true } window) window.Vanish();
    }
}
