/*
 * Fills the card of one army and passes touches on its abilities to the deploy screen above it.
 * SetContent stores the hero and provider, then writes identity, ability rows and the icon strip,
 * and lays the card out last. The rows call OnHeroAbilitySelected and OnHeroAbilityRelease, which
 * open and close the screen's pop-up. The awakening handler is subscribed while the card is
 * enabled, and disabling the card also closes what it opened.
 */
namespace Quarnel;

/// <summary>The card of the army that the player touches.</summary>
public sealed partial class UIDeployHeroInfoPanel : Component
{
    public UIBattlePlayerHeroItem? heroItem;
    public Button? btnHeroIcon;
    public Label? heroName, heroLevel, preamble, profession, labelPower;
    public Node? iconHeroRole;

    public ScrollView? scrollView;
    public Arrangement? gridRoot;
    public UIDeploySkillInfoItem[] abilityList = [];
    public UIDeploySkillInfoItem? awakenAbility, synerryAbility, unitAbility;

    public Template? skillItem;
    public Grid? skillItemGrid;
    public ScrollView? skillItemScroll;

    ICombatDeployInfoProvider? m_infoProvider;
    UIArmyAbilityInfo? m_armyAbilityInfo;
    string m_heroId = "";

    /// <summary>
    /// Inactive nodes are searched too, because OnDisabled needs the screen when nodes may already
    /// be off.
    /// </summary>
    GameScreenDeployNew? ScreenAbove => Node.GetUp<GameScreenDeployNew>(inactiveToo: true);

    protected override void OnCreated()
    {
        // The provider ignores interaction while the list is dragged, until the drag ends. These
        // handlers are attached once and read m_infoProvider when they run, so they follow the
        // latest SetContent.
        scrollView?.OnDragStarted = () => m_infoProvider?.SetInteractionEanbled(false);
        scrollView?.OnDragFinished = () => m_infoProvider?.SetInteractionEanbled(true);
        btnOption?.OnClick.Add(HandleSelectedAwakeningAbility);
        btnHeroIcon?.OnClick.Add(HandleBtnHeroIconOnClick);
    }

    protected override void OnEnabled() => AwakeningMgr.OnTrialAbilityChange += OnAwakeningAbilitySelect;

    protected override void OnDisabled()
    {
        AwakeningMgr.OnTrialAbilityChange -= OnAwakeningAbilitySelect;
        awakeningAbility.Show(false);
        ScreenAbove?.HandleOnPopInfoClose();
    }

    public void SetContent(UIArmyAbilityInfo hero, ICombatDeployInfoProvider? infoProvider)
    {
        // These three fields come first: MayChooseAwakening reads the provider and the hero id,
        // and the icon strip copies the id into its abilities.
        m_infoProvider = infoProvider;
        m_armyAbilityInfo = hero;
        m_heroId = hero.heroId;
        btnOption.Show(hero.isPlayer && MayChooseAwakening());
        ShowIdentity(hero);
        // Rows go before the icon strip: a row picks its text by ability.slot, and
        // CreateAbilityItems overwrites the slot on the same objects.
        ShowRows(hero);
        CreateAbilityItems(hero);
        gridRoot?.Reposition();
        scrollView?.ResetPosition();
    }

    void ShowIdentity(UIArmyAbilityInfo hero)
    {
        heroItem?.SetInfo(hero);
        UIUtility.SetImage(iconHeroRole, hero.roleIcon, "missing_texture");
        iconHeroRole.Show(hero.roleIcon != "");
        heroName.Write(UIUtility.GetLocal(hero.name));
        heroLevel.Write(UIUtility.GetLocal("LEVEL_WITH_PERIOD") + hero.level);
        // A boss's power is hidden whatever it is, and so is any power below 1: 0 reads "???",
        // 2640 is formatted as a number.
        labelPower.Write(hero.isBoss || hero.power < 1 ? "???" : UIUtility.NumFormat(hero.power));
        // The preamble is a key to be localised; the description, used when there is none, is
        // written as it stands.
        preamble.Write(hero.preamble != "" ? UIUtility.GetLocal(hero.preamble) : hero.description);
        if (!hero.isBoss) profession.Write(hero.heroProfession);
        else if (HeroMgr.GetDef(hero.defId) is { } def)
            profession.Write($"{UIUtility.GetLocal(HeroMgr.GetElementLoc(def.element))} {UIUtility.GetLocal("HERO/BOSS_PROF").TrimStart()}");
    }

    /// <summary>A boss gives away only its first ability, but in some kinds of battle.</summary>
    void ShowRows(UIArmyAbilityInfo hero)
    {
        var tellsAll = CombatMgr.Instance.Kind.TellsAllOfBosses;
        for (var i = 0; i < abilityList.Length; i++)
        {
            // With three abilities and tellsAll false, a boss fills row 0 while rows 1 and 2 get
            // null and are hidden. For other armies, a row past the end of the list gets null from
            // ElementAtOrDefault.
            var isSecret = hero.isBoss && i > 0 && !tellsAll;
            ShowRow(abilityList[i], isSecret ? null : hero.abilitys.ElementAtOrDefault(i), hero.isBoss, tellsAll);
        }
        ShowRow(synerryAbility, hero.synergyAbility, isBoss: false, hide: true);
        ShowRow(unitAbility, hero.unitAbility, isBoss: false, hide: true);
        ShowRow(awakenAbility, hero.awakenAbility, isBoss: false, hide: true);
    }

    /// <summary>
    /// Null hides the row. The hide flag does the reverse of its name: true makes the row show
    /// name, level and icon even for a boss.
    /// </summary>
    static void ShowRow(UIDeploySkillInfoItem? row, UIHeroAbilityInfo? ability, bool isBoss, bool hide)
    {
        row.Show(ability is not null);
        row?.SetContent(ability, isBoss, hide);
    }

    /// <summary>
    /// Puts the hero's own abilities first, then artifact and troop tactic, each tagged with the
    /// slot its pop-up needs. The Where below drops a missing artifact or tactic, so no empty icon
    /// is made.
    /// </summary>
    void CreateAbilityItems(UIArmyAbilityInfo hero)
    {
        (UIHeroAbilityInfo? Ability, AbilitySlot Slot)[] strip =
        [
            .. hero.abilitys.Select(static ability => (ability, AbilitySlot.AS_Active)),
            (hero.artifactAbility, AbilitySlot.AS_Artifact), (hero.troopTacticAbility, AbilitySlot.AS_Tactic),
        ];
        RowList.Fill(skillItemGrid, skillItem, strip.Where(static entry => entry.Ability is not null),
            (UICombatDeployAbilityItem icon, (UIHeroAbilityInfo? Ability, AbilitySlot Slot) entry) =>
            {
                var ability = entry.Ability!;
                icon.SetContent(ability);       // before the slot changes to the one by which the pop-up shall show it
                ability.slot = (int)entry.Slot;
                if (hero.isPlayer && entry.Slot != AbilitySlot.AS_Tactic) ability.heroId = m_heroId;      // whose artifact may be changed there
            }, skillItemScroll);
    }

    void HandleBtnHeroIconOnClick()
    {
        if (m_armyAbilityInfo is { } hero) GameUI.OpenHeroPreviewDialog(hero.heroId, hero.starRating);
    }

    public void OnHeroAbilitySelected(UIHeroAbilityInfo? info)
    {
        // Null arrives from a boss's row that holds back its details; then no pop-up opens.
        if (info is not null) ScreenAbove?.ShowPopPanel(info);
    }

    public void OnHeroAbilityRelease() => ScreenAbove?.HandleOnPopInfoClose();
}
