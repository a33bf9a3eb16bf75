/*
 * Answers changes to the unit or artifact on show by refreshing its page, laying old and new
 * values side by side in a result panel and playing sound and effects. Subscribe and Unsubscribe
 * tie the handlers to a provider and to HeroMgr, and have to be called in pairs with the same
 * provider. The handlers for stars and levels refresh first and celebrate only a real rise.
 * ShowGrowth keeps the last card in m_grownSoFar, which the methods that use items clear when a
 * use or a hold ends.
 */
namespace Quarnel;

/// <summary>What happens to the unit that is shown, and how it is celebrated.</summary>
public sealed partial class GameScreenHero
{
    /// <summary>
    /// The first is where ShowResult writes unless told otherwise; the second gets only changes of
    /// runes.
    /// </summary>
    public UIHeroLevelupPanel? panelEvolveup, panelHeroEquipRune;
    public string m_evolveEffectName = "fx_ui_hero_evolve", m_levelUpEffectName = "fx_ui_hero_levelup";
    public float m_celebrationDuration = 5;

    UIHeroLevelUpInfo? m_grownSoFar;        // since the finger went down

    /// <summary>Puts away what the last change has brought.</summary>
    public void HideResults()
    {
        panelEvolveup.Show(false);
        panelHeroEquipRune.Show(false);
        Viewer?.StopEffect();
        HideEquipCraftDialog();
    }

    /// <summary>
    /// The two HeroMgr events are static and outlive the screen, so without Unsubscribe they would
    /// go on calling it after it has closed.
    /// </summary>
    void Subscribe(IHeroInfoProvider provider)
    {
        provider.onHeroEvolved += HandleOnHeroEvolved;
        provider.onHeroChangeArtifact += HandleOnChangeArtifact;
        HeroMgr.heroChangeRune += HandleOnChangeRune;
        HeroMgr.heroChangeTactics += HandleOnChangeTactics;
        provider.onHeroLevelUp += HandleOnHeroLevelUp;
        provider.onArtifactLevelUp += HandleOnArtifactLevelUp;
        provider.onArtifactStarUp += HandleOnArtifactStarUp;
        provider.onHeroListRefresh += HandleOnListRefresh;
        provider.onHeroFocus += HandleOnHeroFocus;
        provider.OnScreenTypeChange += ChooseKind;
    }

    /// <summary>
    /// Has to mirror Subscribe line by line. A handler added there but not removed here would run
    /// twice after the next subscription.
    /// </summary>
    void Unsubscribe(IHeroInfoProvider provider)
    {
        provider.onHeroEvolved -= HandleOnHeroEvolved;
        provider.onHeroChangeArtifact -= HandleOnChangeArtifact;
        HeroMgr.heroChangeRune -= HandleOnChangeRune;
        HeroMgr.heroChangeTactics -= HandleOnChangeTactics;
        provider.onHeroLevelUp -= HandleOnHeroLevelUp;
        provider.onArtifactLevelUp -= HandleOnArtifactLevelUp;
        provider.onArtifactStarUp -= HandleOnArtifactStarUp;
        provider.onHeroListRefresh -= HandleOnListRefresh;
        provider.onHeroFocus -= HandleOnHeroFocus;
        provider.OnScreenTypeChange -= ChooseKind;
    }

    /// <summary>The page of runes goes on to fill the same panel, so the player sees only one.</summary>
    void HandleOnChangeRune(UIHeroChangeRuneInfo info) => ShowResult(info, "HERO/CHANGE_RUNE", panelHeroEquipRune);

    void HandleOnChangeTactics(UIHeroChangeTacticsInfo info) => ShowResult(info, "HERO/CHANGE_TACTIC");

    /// <summary>
    /// The id is not looked at: awakening pages and rune news are refreshed whichever item changed.
    /// </summary>
    void HandleOnInventoryItemChanged(string id)
    {
        awakeningDoor?.RefreshPages();
        ShowRuneNews();
    }

    void HandleOnChangeArtifact(UIHeroChangeArtifactInfo info)
    {
        ShowResult(info, "HERO/CHANGE_ARTIFACT");
        RefreshNotif();
    }

    /// <summary>
    /// The inventory closes and the header is refreshed in any case. Card, effect and animation
    /// follow only a rise, so 2 to 3 stars is celebrated and 3 to 3 is not.
    /// </summary>
    void HandleOnHeroEvolved(UIHeroEvolvedInfo info)
    {
        HideHeroInventory();
        if (Unit is { } unit) ShowHeader(unit, mayHideIcons: false);
        if (info.starNew <= info.starOld) return;

        ShowResult(info, "HERO/STAR_INCREASED");
        Celebrate(m_evolveEffectName);
        panelAbility.PlayStarUpAnim(info.starNew, info.starOld);
    }

    /// <summary>
    /// The ability page is updated even if the level stays or the screen is hidden, since the
    /// experience may have changed. Only a real rise on a visible screen is celebrated.
    /// </summary>
    void HandleOnHeroLevelUp(UIHeroLevelUpInfo info)
    {
        OpenAbilityPage(isUpdate: true);
        if (!Node.ActiveInScene || info.levelNew <= info.levelOld) return;

        panelAbility.PlayLevelUpAnim(info.levelNew, info.levelOld);
        ShowGrowth(info);
        Celebrate(m_levelUpEffectName);
    }

    void HandleOnArtifactLevelUp(UIHeroLevelUpInfo info)
    {
        // The artifact on the page is looked up again by its id, so that the page is filled with
        // its present values.
        if (artifactPanel.curArtifact is not { } shown || ArtifactMgr.GetArtifact(shown.id) is not { } artifact) return;
        artifactPanel.SetBaseInfo(artifact, isUpdate: true);
        artifactPanel.inventoryPanel?.UpdateSingleItem(artifact);
        if (info.levelNew <= info.levelOld) return;

        artifactPanel.PlayLevelUpAnim(info.levelNew, info.levelOld);
        ShowGrowth(info);
    }

    void HandleOnArtifactStarUp(UIHeroEvolvedInfo info)
    {
        HideHeroInventory();
        if (info.starNew <= info.starOld) return;

        ShowResult(info, "HERO/STAR_INCREASED");
        artifactPanel.PlayStarUpAnim(info.starNew, info.starOld);
    }

    /// <summary>While the oil flows, the card tells from where it began.</summary>
    void ShowGrowth(UIHeroLevelUpInfo info)
    {
        // If one hold brings level 10 to 11 and then 11 to 12, the second card takes in the first
        // and can tell of 10 to 12. It is then kept itself, so the next one continues from there.
        if (m_grownSoFar is not null) info.TakeIn(m_grownSoFar);
        m_grownSoFar = info;
        ShowResult(info, "HERO/LEVEL_UP");
    }

    /// <summary>
    /// Falls back on panelEvolveup when no panel is named. If that is missing too, there is neither
    /// card nor sound.
    /// </summary>
    void ShowResult(UIHeroStatsChangedInfo info, string message, UIHeroLevelupPanel? panel = null)
    {
        panel ??= panelEvolveup;
        if (panel == null) return;
        panel.Show(true);
        panel.SetInfo(info, message);
        SoundMgr.PlayUISound("hero_level_up");
    }

    void Celebrate(string effect)
    {
        Viewer?.PlayEffect(effect, m_celebrationDuration);
        Viewer?.TriggerVictory();
    }
}
