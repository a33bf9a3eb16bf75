/*
 * Fills one dialog from a UIHeroPreviewInfo: icons, texts, abilities, ratings and the 3D model.
 * SetInfo does it all and can be called again for another subject, so each part is either shown or
 * hidden anew. Heroes and artifacts use the fixed ability rows, troops the scrolling table, and
 * artifacts also get their stats and their owner. The press handlers are added once and read the
 * current info when they are pressed.
 */
namespace Quarnel;

/// <summary>A unit or artifact to look at, whether the player has it or not.</summary>
public sealed class GameDialogHeroPreview : Component, IGameDialog<UIHeroPreviewInfo>
{
    /// <summary>An ability, told in full while it is held.</summary>
    public sealed class HeroAbilityItem
    {
        public Node? trans;
        public Label? name;
        public Picture? icon;

        /// <summary>
        /// Kept for the press handler, which reads it only when the row is touched.
        /// </summary>
        public UIHeroAbilityInfo? m_info;

        public void SetInfo(UIHeroAbilityInfo? ability)
        {
            m_info = ability;
            trans.Show(ability is not null);
            // The row is already hidden, so its old name and icon may stay.
            if (ability is null) return;
            name.Write(UIUtility.GetLocal(ability.displayName));
            UIUtility.SetImage(icon, ability.icon, "missing_texture");
        }
    }

    const string NAME = "HeroPreview";

    public Picture? iconRarity, iconRace;
    public Label? labelName, profession, description, title;
    public StarRating? starRating;
    public Button? buttonClose;
    public Node? heroTrans, troopTrans;
    public HeroAbilityItem[] abilities = [];
    public UITroopRandomAbilityItem[] troopAbilitys = [];
    public Node? troopAbilityTable;
    public ScrollView? treoopAbilityScroll;
    public UIHeroAbilityInfoPopup? abilityPopPanel;
    public UI3DPreviewer? previewer;
    public Template? statPrefab;
    public ScrollView? statScrollView;
    public Grid? statGrid;
    public UIBattlePlayerHeroItem? heroItem;        // whose artifact it is
    public Label? attackPower, attackSpeed, health, defense, command;
    public Picture? attackPowerRatingIcon, attackSpeedRatingIcon, healthRatingIcon, defenseRatingIcon, commandRatingIcon;

    UIHeroPreviewInfo? m_info;

    public void OnOpen(UIHeroPreviewInfo info) => SetInfo(info);

    public void SetInfo(UIHeroPreviewInfo info)
    {
        m_info = info;
        ShowIcon(iconRarity, info.iconRarity);
        ShowIcon(iconRace, info.iconRace);
        UIUtility.SetLocal(labelName, info.name);
        starRating?.SetStars(info.star);
        profession.Write(info.profession);
        if (MgrResHeroElement.GetElementInfo(info.element) is { } element) profession?.Color = element.labelColor;
        description.Write(info.description);
        // With an empty title the label is not touched and keeps the text it has.
        if (info.title != "") UIUtility.SetLocal(title, info.title);
        heroTrans.Show(!info.useTroop);
        troopTrans.Show(info.useTroop);
        if (info.useTroop) ShowTroopAbilities(info);
        else foreach (var (i, row) in abilities.Index()) row.SetInfo(info.abilities?.ElementAtOrDefault(i));
        ShowArtifact(info);
        SetHeroStat(info);
        // Traps and towers are coloured by their element; for the rest Element.NULL is passed.
        var isDyed = info.unitType is UnitType.UNIT_TRAP or UnitType.UNIT_TOWER;
        previewer?.SetModel(info.model, isTroop: info.useTroop, unitClass: info.unitClass, unitType: info.unitType, dye: isDyed, element: isDyed ? info.element : Element.NULL);
    }

    protected override void OnCreated()
    {
        buttonClose?.OnClick.Add(static () => GameUI.CloseDialog(NAME));
        iconRarity?.Node.GetOrAdd<Trigger>().WhileHeld(OnRarityPress, OnRelease);
        iconRace?.Node.GetOrAdd<Trigger>().WhileHeld(OnRacePress, OnRelease);
        // The row is captured and not its ability, so this one handler also serves whatever
        // SetInfo puts there later.
        foreach (var row in abilities) row.trans?.GetOrAdd<Trigger>().WhileHeld(() => ShowAbilityTipsPanel(row.m_info), HideAbilityTipsPanel);
    }

    protected override void OnDisabled()
    {
        // Closing the dialog while a finger rests on an ability may bring no release, so the panel
        // is hidden here as well.
        if (GameUI.IsVisible && !GameCore.IsQuiting) HideAbilityTipsPanel();
    }

    static void ShowIcon(Picture? picture, string icon)
    {
        // An empty name hides the picture, whereas a name is passed on with missing_texture as its
        // fallback.
        picture.Show(icon != "");
        if (icon != "") UIUtility.SetImage(picture, icon, "missing_texture");
    }

    static void OnRelease() => GameUI.Common?.HideToolTips(null);

    void OnRarityPress()
    {
        // Nothing is shown for an id without a hero definition. The text is a key, so needLoc asks
        // for its translation.
        if (HeroMgr.GetDef(m_info?.id) is { } def) GameUI.Common?.ShowResTips(UIUtility.PlaceOnCanvas(iconRarity!.Node), new() { desc = def.LocTagRarityDesc, needLoc = true });
    }

    void OnRacePress()
    {
        // Goes from the id to the definition and from there to the race; if either is missing, no
        // tip appears.
        if (HeroMgr.GetHeroRaceInfo(HeroMgr.GetDef(m_info?.id)?.Race) is { } race)
            GameUI.Common?.ShowResTips(UIUtility.PlaceOnCanvas(iconRace!.Node), new() { desc = race.LocalDesc, needLoc = true });
    }

    void ShowAbilityTipsPanel(UIHeroAbilityInfo? ability)
    {
        if (abilityPopPanel == null || ability is null) return;
        SoundMgr.PlayUISound("show_item_tips");
        abilityPopPanel.Show(true);
        abilityPopPanel.SetInfo(ability, showPreview: true, showUpgrade: true);
    }

    void HideAbilityTipsPanel() => abilityPopPanel.Show(false);

    void ShowTroopAbilities(UIHeroPreviewInfo info)
    {
        foreach (var (i, row) in troopAbilitys.Index())
        {
            // With 2 abilities and 4 rows, the first 2 are shown and the others hidden and given
            // null. The star goes along with each ability.
            row.Show(i < info.troopAbilities.Count);
            row.SetInfo(info.troopAbilities.ElementAtOrDefault(i), info.star);
        }
        // Comes after the loop because the layout reads the rows' heights, which depend on their
        // texts.
        Call(nameof(RepositionActiveWindow));
    }

    void RepositionActiveWindow()
    {
        // Each row starts where the one before it ends, with y falling downwards: heights of 100
        // and 60 put three rows at 0, -100 and -160.
        var y = 0f;
        foreach (var row in troopAbilityTable?.GetAllDown<UITroopRandomAbilityItem>() ?? [])
        {
            row.Node.LocalPosition = new(0, y, 0);
            y -= row.GetHeight;
        }
        treoopAbilityScroll?.ResetPosition();
    }

    void ShowArtifact(UIHeroPreviewInfo info)
    {
        // The stats come from a default artifact made for this id, so the player need not own one.
        var artifact = info.unitClass == UnitClass.ARTIFACT ? ArtifactMgr.GetDefaultArtifact(info.id) : null;
        statScrollView.Show(artifact is not null);
        heroItem.Show(artifact is not null);
        if (artifact is null) return;
        if (statGrid != null && statPrefab is not null)
            UIUtility.UpdateGrid(statGrid, statPrefab, SnapshotUtility.GetArtifactStatsEntry(artifact), static (row, stat) => row.Get<UIHeroStatEvolvedItem>()?.SetInfo(stat, true, "{0}"));
        // The scroll is put back to its start after the rows are filled, since another artifact
        // may have been scrolled before.
        statScrollView.OrNone()?.ResetPosition();
        // The owner may have no definition; the tile then has no portrait and counts as a HERO.
        var owner = HeroMgr.GetDef(ArtifactMgr.GetHeroId(artifact));
        heroItem?.SetInfo(new UIArtifactHeroInfo { Icon = owner?.portrait ?? "", unitClass = owner?.unitClass ?? UnitClass.HERO });
    }

    void SetHeroStat(UIHeroPreviewInfo info)
    {
        // Artifacts and the other classes have no fighting stats to rate, so these labels are
        // hidden for them.
        var isFighter = info.unitClass is UnitClass.HERO or UnitClass.TROOP;
        ShowStat(attackPower, attackPowerRatingIcon, isFighter, HeroStatsRating.GetHeroBasicAttackDamageIcon);
        ShowStat(attackSpeed, attackSpeedRatingIcon, isFighter, HeroStatsRating.GetHeroBasicAttackCycleTimeIcon);
        ShowStat(health, healthRatingIcon, isFighter, HeroStatsRating.GetHeroHealthIcon);
        ShowStat(defense, defenseRatingIcon, isFighter, HeroStatsRating.GetHeroDefenseIcon);
        // Command is shown for heroes alone, troops have none to show.
        ShowStat(command, commandRatingIcon, info.unitClass == UnitClass.HERO, HeroStatsRating.GetHeroCommandIcon);

        void ShowStat(Label? label, Picture? rating, bool isShown, Func<string, bool, string?> iconOf)
        {
            label.Show(isShown);
            // The rating is looked up only for a stat that is shown, so iconOf is not asked about
            // ids of other classes.
            if (isShown) UIUtility.SetImage(rating, iconOf(info.id, false), "missing_texture");
        }
    }
}
