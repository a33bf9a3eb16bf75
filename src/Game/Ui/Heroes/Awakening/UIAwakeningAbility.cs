/*
 * Shows the ability and look of a hero's selected awakening and remembers, per hero, whether that
 * look is hidden. SetInfo stores the hero and fills the widgets through RefreshAbility and
 * ToggleSelect. The checkbox flips the stored setting and has the hero screens redraw. The option
 * button describes the hero's awakenings and passes them to the UIHeroAwakening above, which opens
 * the choice.
 */
namespace Quarnel;

/// <summary>The awakening that a hero uses: its ability, its look, and the way to his others.</summary>
public sealed class UIAwakeningAbility : Component, IUIMutiSelectItem, IUISelectItem
{
    const string AWAKENING_PREFIX = "AWAKENING/", AWAKENING_SUFFIX = "_SKIN";

    public Label? trialAbilityTitle, trialAbilityDesc, skin;
    public Picture? trialIcon;
    public Node? mutiSelectMark;
    public Button? btnCheckBox, btnOption;
    public UIFrameFx? colorRankFxTran;

    string m_heroId = "";
    MemHero? m_heroInfo;

    public bool IsMutiSelected => mutiSelectMark is { Active: true };
    /// <summary>
    /// Assigning acts like a click on the checkbox: it flips the stored setting, whichever value is
    /// given.
    /// </summary>
    public bool Selected { set => HandleAwakeningShardStats(); }
    public string? Id => null;

    /// <summary>
    /// Only the presence of this key counts. Stored means hidden and absent means shown, so a hero
    /// starts with his look shown.
    /// </summary>
    string HiddenKey => AwakeningMgr.AWAKEN_DESPLAY_HIDE_PREFIX + m_heroId;

    public void SetInfo(MemHero? memHero)
    {
        if (memHero?.awakening is not { } awakening) return;
        // Hero and id have to be in place before RefreshAbility, because Describe reads both.
        m_heroInfo = memHero;
        m_heroId = memHero.id;
        btnCheckBox.Show(GameCore.Configuration.GetBool("EnableAwakeningCheckbox", false));
        RefreshAbility(awakening.selected);
        ToggleSelect();
    }

    public void RefreshAbility(string? type)
    {
        if (type is null || Describe(type, level: 1) is not { } ability) return;
        trialAbilityTitle.Write(ability.abilityTitle);
        trialAbilityDesc.Write(ability.abilityDesc);
        UIUtility.SetImage(trialIcon, ability.abilityIcon, "missing_texture");
        // The text key is built from the type, so a type X gives AWAKENING/X_SKIN. Types
        // containing ICE share the key AWAKENING/FROST_SKIN.
        skin.Write(UIUtility.GetLocal(AWAKENING_PREFIX + (type.Contains("ICE") ? "FROST" : type) + AWAKENING_SUFFIX));
        // With a single awakening there is nothing to choose, so the button stays hidden.
        btnOption.Show(m_heroInfo?.awakening?.awakenings.Count > 1);
        colorRankFxTran?.SetColorRank(MgrResAwakeningInfo.GetRank(type));
        Node.GetUp<GameScreenHero>(inactiveToo: true)?.RefreshHeroViewForAwaken();
    }

    public void ToggleSelect() => mutiSelectMark.Show(!Settings.Has(HiddenKey));

    public void OpenMutiSelect() { }

    public void CloseMutiSelect() { }

    /// <summary>
    /// Brings back the effect that HandleOpenTrialAbility hides.
    /// </summary>
    public void HandleAwakeningAbilityClose() => colorRankFxTran.Show(true);

    protected override void OnEnabled()
    {
        btnOption?.OnClick.Add(HandleOpenTrialAbility);
        btnCheckBox?.OnClick.Add(HandleAwakeningShardStats);
    }

    /// <summary>
    /// Null when no hero is set or the ability has no data. RefreshAbility asks for level 1, while
    /// the choice uses the hero's own level.
    /// </summary>
    AwakeningTrialAbility? Describe(string type, int level) =>
        m_heroInfo is not null && AbilityData.GetAbilityData(AwakeningMgr.GetAwakeningAbilityName(m_heroId, type)) is { } ability
            ? AwakeningTrialAbility.Of(type, ability, level, new ArmyStats(new Hero(m_heroInfo), 0))
            : null;

    public void HandleOpenTrialAbility()
    {
        // The pattern requires at least one awakening, so a hero without awakenings opens nothing.
        if (m_heroInfo?.awakening is not { awakenings: [_, ..] types }) return;
        var choices = new List<AwakeningTrialAbility>();
        // Highest priority comes first.
        foreach (var type in types.OrderByDescending(MgrResAwakeningInfo.GetPriority))
        {
            // One awakening that cannot be described cancels the whole choice, so the dialog does
            // not open with a partial list.
            if (Describe(type, m_heroInfo.level) is not { } choice) return;
            choices.Add(choice);
        }
        Node.GetUp<UIHeroAwakening>()?.OpenDialogAwakeningAbiliySelect(choices);
        colorRankFxTran.Show(false);        // it would shine through the choice
    }

    void HandleAwakeningShardStats()
    {
        if (Settings.Has(HiddenKey)) Settings.Delete(HiddenKey);
        else Settings.Set(HiddenKey, 1);
        Settings.Save();
        Node.GetUp<GameScreenHero>(inactiveToo: true)?.RefreshHeroViewForAwaken();
        Node.GetUp<GameScreenTournamentHeroSelect>()?.RefreshHeroViewForAwaken();
        // Reads the setting back, so it has to come after the flip above.
        ToggleSelect();
    }
}
