/*
 * Fills the hero list and shows the chosen hero's texts, stats, runes and abilities.
 * SetHeroFlowList keeps the records and turns them into sorted entries; SwitchToHero finds a
 * record by id and hands it to ShowHero, or clears the panels through ShowNobody. The model is not
 * loaded there: its name waits in m_loadHeroName until LoadWaitingModel, called each frame, finds
 * the viewer free. Ability previews run in their own window, which hides itself shortly after the
 * ability ends.
 */
namespace Quarnel;

public sealed partial class GameDialogPlayerPeek
{
    const float HIDE_ABILITY_WINDOW_DELAY = 0.5f;

    public StarRating? starRating;
    public Label? labelHeroName, labelHeroNameTitle, labelPower, labelHeroLvl, storyTitle, storyDesc, storyBody;
    public UIPeekRunesPanel? runePanel;
    public UIHeroAbilityPanel abilityPanel = null!;
    public Sprite? iconUnitType;
    public UIHeroStatMore? statsMore;
    public UIAwakeningAbility? awakeningAbility;

    List<MemHero> m_memHeroes = [];
    List<UIHeroAbilityInfo> m_abilities = [];
    /// <summary>
    /// m_modelName stays for the ability previews as long as the hero is shown; m_loadHeroName is
    /// an order to the viewer and is emptied once given.
    /// </summary>
    string m_modelName = "", m_loadHeroName = "";
    string? m_awakeningType;

    /// <summary>
    /// An unknown or missing ability gives null, which is passed on as the selection.
    /// </summary>
    public void OnAbilityPress(UIHeroAbilityInfo? info) => abilityPanel.SetSkillItemSelected(m_abilities.Find(shown => shown.id == info?.id));

    public void OnButtonAbilityPreviewClicked(string id)
    {
        if (abilityPanel.abilityWindow is not { } window) return;
        var ability = m_abilities.Find(shown => shown.id == id);
        abilityPanel.SetSkillItemSelected(ability);
        // The selection moves even while another preview is playing; only the preview itself is
        // refused.
        if (window.IsPlaying || ability is null) return;
        // The end of the last ability may still have a hide waiting, which would close the window
        // in the middle of this one.
        CancelCalls(nameof(HideAbilityWindow));
        window.Appear();
        window.Setup(m_modelName, m_awakeningType, ability.name);
        window.FireAbility();
    }

    public void SetHeroFlowList(List<MemHero> heroes)
    {
        // A copy of the list, so that the owner may add or remove heroes without disturbing the
        // look-up by id. The records themselves are shared.
        m_memHeroes = [.. heroes];
        var entries = heroes.ConvertAll(Describe);
        entries.Sort(new UIHeroSelectInfoCompare(false));
        selectItemListView?.SetHeroFlowList(entries, isPeek: true, useClickCallBack: false);
        selectItemListView?.UpdateHeroFlowMaskAlpha();
        // The first after sorting, which need not be heroes[0]. An empty list switches to nobody,
        // so the caller has to clear the panels itself.
        if (entries.Count > 0) SwitchToHero(entries[0].id);
    }

    static UIHeroSelectInfo Describe(MemHero hero)
    {
        var entry = new UIHeroSelectInfo
        {
            id = hero.id, level = hero.level, totalExp = hero.exp, starRating = hero.star, heroState = hero.state, power = hero.power,
            awakeningType = hero.awakening?.selected ?? "", isPeek = true,
        };
        // A hero without a definition is still listed with level, stars and power, only without
        // portrait, class, rarity and element.
        if (HeroMgr.GetDef(hero.id) is not { } def) return entry;
        entry.icon = def.GetPortrait(hero.skinSlot);
        entry.unitClass = def.unitClass;
        entry.rarity = def.rarity;
        entry.element = def.element;
        return entry;
    }

    void HandleHeroItemSelected(string heroId, bool setViewer)
    {
        SwitchToHero(heroId);
        selectItemListView?.UpdateCurrentIndex(heroId, false);
    }

    void SwitchToHero(string heroId)
    {
        // Cleared before the look-up, so that neither an order for a model nor abilities of the
        // former hero outlive the switch, whether or not the id is found.
        m_loadHeroName = "";
        m_modelName = "";
        m_awakeningType = null;
        m_abilities = [];
        if (m_memHeroes.Find(hero => hero.id == heroId) is { } record) ShowHero(record);
        else ShowNobody();
    }

    void ShowHero(MemHero record)
    {
        m_awakeningType = record.awakening?.selected;
        var isAwakened = !string.IsNullOrEmpty(m_awakeningType);
        if (HeroMgr.GetDef(record.id) is { } def) Introduce(def, record);
        // Reckoned from the record for the label and the stats, while the list entry shows the
        // power that came with the hero.
        var power = UnitPower.EvaluateHeroPower(record);
        starRating?.SetStars(record.star);
        labelPower.Write(UIUtility.NumFormat(power));
        labelHeroLvl.Write($"[ffbb00]{record.level}");

        var hero = new Hero(record);
        // Abilities for which no info can be made come back as null and are dropped by OfType.
        m_abilities = [.. record.abilities.Select(ability => SnapshotUtility.CreatAbilityInfo(hero, ability.slot)).OfType<UIHeroAbilityInfo>()];
        abilityPanel.SetSkillInfo(m_abilities, isActive: true);
        runePanel?.Init(record.runes);
        statsMore?.SetInfo(power, SnapshotUtility.GetStatsList(hero), showRate: false, isAwakened);
        awakeningAbility.Show(isAwakened);
        awakeningAbility?.SetInfo(record);
    }

    void Introduce(HeroDef def, MemHero record)
    {
        labelHeroName.Write(UIUtility.GetLocal(def.DisplayName));
        labelHeroNameTitle.Write(def.Profession);
        UIUtility.SetLocal(storyTitle, def.Preamble);
        UIUtility.SetLocal(storyDesc, def.Description);
        UIUtility.SetLocal(storyBody, def.Story);
        abilityPanel.curUnit = new() { id = def.id, unitClass = def.unitClass, unitType = def.type };
        // The model depends on stars, skin and artifact; no artifact, or one without a definition,
        // counts as number 0.
        m_modelName = def.GetModel(record.star, record.skinSlot, ArtifactMgr.GetArtifactDef(record.artifact?.name)?.number ?? 0);
        m_loadHeroName = m_modelName;
    }

    /// <summary>
    /// Relies on SwitchToHero having emptied m_abilities, which is what clears the ability panel
    /// here.
    /// </summary>
    void ShowNobody()
    {
        foreach (var label in new[] { labelHeroName, labelHeroNameTitle, labelHeroLvl, storyTitle, storyDesc, storyBody }) label.Write("");
        iconUnitType?.SpriteName = "";
        labelPower.Write("0");
        starRating?.SetStars(0);
        runePanel?.Init([]);
        abilityPanel.SetSkillInfo(m_abilities, isActive: true);
        statsMore?.SetInfo(0, [], showRate: false, awakened: false);
        awakeningAbility.Show(false);
    }

    void LoadWaitingModel()
    {
        // While the viewer is missing or busy the order stays and is tried again next frame.
        // Whoever switches from A to B to C while A is loading gets C next; B was overwritten.
        if (m_loadHeroName == "" || HeroViewer.Instance is not { } viewer || viewer.IsInLoadingHero()) return;
        viewer.SetHero(m_loadHeroName, CharacterDef.LoadType.Viewer, m_awakeningType, canExplode: false, out var isThere);
        // Emptied even when the model turns out not to be there, or it would be asked for again
        // each frame.
        m_loadHeroName = "";
        if (!isThere) return;
        viewer.ReapplyViewerConfiguration();
        viewer.ScheduleEmote();
    }

    void HandleOnAbilityWindowAbilityFinished()
    {
        // Drops a hide that is already waiting, so the half second counts from the latest ability.
        CancelCalls(nameof(HideAbilityWindow));
        Call(nameof(HideAbilityWindow), HIDE_ABILITY_WINDOW_DELAY);
    }

    void HideAbilityWindow() => abilityPanel.abilityWindow?.Vanish();
}
