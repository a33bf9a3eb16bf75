/*
 * Fills the page of one artifact and answers its buttons. OnOpen resets what the page shares with
 * the other parts of the class and then runs SetBaseInfo, which UpdateContent runs as well.
 * SetBaseInfo resolves the artifact's definition and rarity first, then passes them on to the
 * steps for design, stats, growth and ability. The button handlers run later and read curArtifact,
 * so it has to name the artifact on show.
 */
namespace Quarnel;

/// <summary>The page of a hero's artifact: what it gives and how it grows.</summary>
public sealed partial class UIArtifactPanel : UIGrowthPage, IArtifactChoice
{
    public Picture? icon, rarityIcon, iconOwner;
    public Node? frameOwner;
    public Label? labelName, labelPower, labelExp, labelStory;
    public ScrollView? statScrollView;
    public Grid statGrid = null!;
    public Template statTemplate = null!;
    public UI3DPreviewer? previewer;
    public UIHeroAbilityPanelItem abilityItem = null!;
    public UICheckBoxItem? checkBox;
    public Artifact? curArtifact;

    /// <summary>
    /// SetBaseInfo draws nothing while this is null, so it works as the sign that the page has been
    /// opened for a hero.
    /// </summary>
    Hero? curHero;

    /// <summary>
    /// Null while no artifact is chosen. The element is that of the artifact's owner, with
    /// Element.NULL when the definition or its owner is missing.
    /// </summary>
    protected override (int Star, int Level, Element Element)? Growth =>
        curArtifact is null ? null : (curArtifact.star, curArtifact.level, Def?.ownerDef?.element ?? Element.NULL);

    protected override Node UnderXpList => abilityItem.Node;

    /// <summary>
    /// Looked up again on each read, so it follows curArtifact without being refreshed. It can be
    /// null, which callers have to check.
    /// </summary>
    ArtifactDef? Def => ArtifactMgr.GetArtifactDef(curArtifact?.name);

    public void OnOpen(Artifact info, Hero? hero)
    {
        inventoryPanel.Show(false);
        Node.Active = true;
        curArtifact = info;
        // Has to be set before SetBaseInfo below, which returns at its first check without a hero.
        curHero = hero;
        OfferSwitch(false);
        HideExpItemList();
        ShowOwnersView(true);
        HideAnim();
        SetBaseInfo(info, isUpdate: false);
    }

    public void UpdateContent(Artifact info) => SetBaseInfo(info, isUpdate: true);

    /// <param name="isUpdate">The list of others keeps its order.</param>
    public void SetBaseInfo(Artifact? info, bool isUpdate)
    {
        // Both lookups come before the first write, so an unknown artifact or rarity ends the
        // method with curArtifact and the widgets untouched.
        if (info is null || curHero is null || ArtifactMgr.GetArtifactDef(info.name) is not { } def) return;
        if (HeroMgr.GetRarityDef(def.rarity) is not { } rarity) return;
        curArtifact = info;
        if (isUpdate) UpdateArtifactList();
        else SetArtifactList();

        ShowDesign(def, rarity);
        SetStatList(info);
        ShowGrowth(info);
        ShowAbility(info, def);
        checkBox?.SetInfo(info.like, HandleCheckBoxClick);
    }

    public void HandleOnPopInfoClose() => abilityItem.SetSelected(false);

    protected override void OnCreated()
    {
        btnStarUp?.OnClick.Add(HandleOnBtnStarUp);
        btnAddXp?.OnClick.Add(HandleOnButtonAddXp);
        // Holding the rarity icon shows its tip and letting go hides it.
        rarityIcon?.Node.GetOrAdd<Trigger>().WhileHeld(OnRarityPress, static () => GameUI.Common?.HideToolTips(null));
        WireChoice();
    }

    void ShowDesign(ArtifactDef def, HeroRarityDef rarity)
    {
        // The frame, portrait and level background describe the owner. The artifact's own rarity
        // only picks the rarity icon.
        if (def.ownerDef is { } bearer)
        {
            UIUtility.SetRarityFrame(frameOwner, bearer.rarity, bearer.unitClass);
            UIUtility.SetImage(iconOwner, bearer.portrait);
            UIUtility.SetLevelBg(sprLevelBg, bearer.element);
        }
        UIUtility.SetImage(rarityIcon, rarity.icon);
        if (icon != null) UIUtility.SetImage(icon, def.icon);
        UIUtility.SetLocal(labelName, def.title);
        labelStory.Write(def.describe);
        previewer?.SetModel(def.model, "", true, false, false, UnitClass.UC_NONE, UnitType.UNIT_NONE, false, Element.NULL);
    }

    void SetStatList(Artifact info)
    {
        statScrollView.Show(true);
        UIUtility.UpdateGrid(statGrid, statTemplate, SnapshotUtility.GetArtifactStatsEntry(info),
            static (row, stat) => row.Get<UIHeroStatEvolvedItem>()?.SetInfo(stat, isShowRank: true, "{0}"));
        // Comes after the grid is filled, so that the view goes back to its start with the new
        // rows in place.
        statScrollView?.ResetPosition();
    }

    void ShowGrowth(Artifact info)
    {
        // The level cap depends on the stars, so the same level can be the last one at one star
        // count and not at a higher one.
        var lastLevel = HeroMgr.GetStarInfo(info.star).maxLevel;
        labelLevel.Write(info.level.ToString());
        stars?.SetStars(info.star);
        // Experience is kept as a running total, so the part earned within this level is the total
        // less what the level starts at. If the level starts at 400 and the next one takes 150, a
        // total of 460 shows 60 of 150.
        ShowProgress(labelExp, info.exp - HeroMgr.GetTotalXpFromLevel(info.level), HeroMgr.GetXpToNextLevel(info.level));
        btnStarUp.Show(AwaitsStar(info.level, lastLevel));
        // Food is offered below the cap only; at the cap the level cannot rise until the cap does.
        OfferFeeding(info.level < lastLevel);
        RefreshXPItems();
        labelPower.Write(UIUtility.NumFormat(ArtifactMgr.EvaluateArtifactPower(info)));
    }

    void ShowAbility(Artifact info, ArtifactDef def)
    {
        // The owner recorded on the artifact comes first. Without one the hero named by the
        // definition is used, so an artifact that nobody wears can still show its ability.
        if (HeroMgr.GetUnit(info.ownerId != "" ? info.ownerId : def.heroId, true) is { } bearer)
            abilityItem.SetInfo(SnapshotUtility.CreatArtifactAbilityInfo(info, bearer));
        abilityItem.SetSelected(false);
    }

    void HandleOnButtonAddXp()
    {
        if (IsXpListOpen) HideExpItemList();
        else OpenXpList(ItemDef.xpTagArtifact);
    }

    void HandleOnBtnStarUp()
    {
        // Fetched again by id, so the star-up inventory gets the manager's record and not the one
        // held by this page. Nothing opens when the manager no longer has it.
        if (curArtifact is not null && ArtifactMgr.GetArtifact(curArtifact.id) is { } artifact) Node.GetUp<GameScreenHero>()?.ShowArtifactStarUpInventory(artifact);
    }

    void HandleCheckBoxClick()
    {
        // The request below is sent only if the manager accepts the change.
        if (curArtifact is null || checkBox == null || !ArtifactMgr.UpdateArtifactLike(curArtifact.id, checkBox.CurrentValue)) return;
        HeroMessage.SendUnitLikeReq(curArtifact.id.ToString(), checkBox.CurrentValue);
    }

    void OnRarityPress()
    {
        if (Def is not { } def || HeroMgr.GetRarityDef(def.rarity) is not { } rarity) return;
        // The icon cannot be missing here, because OnCreated attaches this handler through the
        // icon itself.
        GameUI.Common?.ShowResTips(UIUtility.PlaceOnCanvas(rarityIcon!.Node), new() { desc = rarity.locUnitDesc, needLoc = true });
    }
}
