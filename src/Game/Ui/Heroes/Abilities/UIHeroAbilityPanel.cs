/*
 * Fills a unit's page from a UIHeroInfo snapshot. OnOpen is the way in: it keeps the unit, screen
 * and provider, draws what owned and unowned units share, then branches into SetArmyReadyInfo or
 * SetArmyUnReadyInfo, and last takes away what a guest may not use. Both branches fill the ability
 * tiles before the stats, because the stats text reads the first tile. The star-up tutorial event
 * goes out by a Call; if the page is inactive at the time, a flag carries it over to OnEnabled.
 */
namespace Quarnel;

/// <summary>A unit's page: level or stones, power, stats and abilities. Its host does what the buttons ask for.</summary>
public sealed partial class UIHeroAbilityPanel : UIGrowthPage
{
    const string DESCRIPTION_COLOUR = "[CCCCCC]";

    public Node? panelCommon, panelArmy, panelStory, armyRoot, nonArmyRoot;
    public UIHeroStatMore? armyStatMore, nonArmyStatMore;
    public Label? nonArmyDesLabel, expProgressLabel, labelHeroPower, labelStoryReady, labelTale;
    public Node? elementAir, elementFire, elementEarth, elementWater, elementVoid;
    public Sprite? frame, stoneFrame;
    public Picture? iconRarity, iconRace, iconStone;
    public UICheckBoxItem? likeCheckBox;
    public UIHeroAbilityInfoPopup? infoPopup;
    public UIAbilityWindow? abilityWindow;
    public Vector4 powerValueLabelColor = new(0.87058824f, 0.6509804f, 0.2901961f, 1);
    public UIHeroInfo? curUnit;

    ScreenUnitType curScreenType;
    IHeroInfoProvider? m_infoProvider;
    /// <summary>
    /// True while a star-up event waits for the page to become active. SetCommonUI sets it,
    /// OnEnabled acts on it, and DelayNotifyTutorialHeroCanStarUp clears it.
    /// </summary>
    bool m_notifyTutorialHeroCanStarUp;

    /// <summary>
    /// Read from curUnit at each call, so it follows a newer snapshot; null while no unit is set.
    /// </summary>
    protected override (int Star, int Level, Element Element)? Growth =>
        curUnit is null ? null : (curUnit.star, curUnit.levelCurrent, curUnit.element);

    protected override Node? UnderXpList => abilitiesRoot;

    /// <param name="isUpdate">The same unit after a change: what is open on the page stays open.</param>
    public void OnOpen(UIHeroInfo? heroInfo, ScreenUnitType screenType, IHeroInfoProvider? infoProvider, bool isUpdate)
    {
        if (infoProvider is null || heroInfo is null) return;
        m_infoProvider = infoProvider;
        if (heroInfo.heroState == HeroState.HERO_STATE_NONE)
        {
            Log.Error("hero state is none");
            return;
        }

        curUnit = heroInfo;
        curScreenType = screenType;
        btnHeroStory.Show(screenType == ScreenUnitType.HERO);
        panelCommon.Show(true);
        // An update skips this, so guide effects and animations that are running go on
        // undisturbed.
        if (!isUpdate) CalmDown();

        var isOwned = heroInfo.heroState == HeroState.HERO_STATE_READY;
        SetCommonUI(isOwned, heroInfo, isUpdate);
        if (isOwned) SetArmyReadyInfo(heroInfo, infoProvider);
        else SetArmyUnReadyInfo(heroInfo);

        btnSummon.Show(heroInfo.canSummon);
        ShowElement(heroInfo.element);
        // Has to come after the calls above: SetCommonUI and the Show calls may just have revealed
        // the story, star-up and stone buttons, and ShowStats has filled the list whose extras are
        // hidden here.
        if (infoProvider.isPeek()) HideWhatIsNotForGuests();
        // This tests the provider's current unit, not heroInfo; with no current unit the box is
        // hidden.
        likeCheckBox.Show(!infoProvider.isPeek() && infoProvider.CurrentUnit is { heroState: HeroState.HERO_STATE_READY });
        likeCheckBox?.SetInfo(heroInfo.like, HandleLikeClick);
    }

    /// <summary>
    /// The progress label has two uses: stones held against stones needed while the unit is not
    /// owned, and experience once it is, which SetArmyReadyInfo writes.
    /// </summary>
    public void SetStoneLabel()
    {
        if (curUnit is null) return;
        ShowProgress(expProgressLabel, StonesOf(curUnit), HeroMgr.GetStarSummonNeed(curUnit.star));
        if (iconStone != null) UIUtility.SetImage(iconStone, curUnit.icon);
        UIUtility.SetRarityFrame(stoneFrame?.Node, curUnit.rarity, HeroRarityDef.FrameType.Shard);
    }

    protected override void OnEnabled()
    {
        if (m_notifyTutorialHeroCanStarUp) Call(nameof(DelayNotifyTutorialHeroCanStarUp));
        // The box forgets who listens whenever it is hidden.
        likeCheckBox?.SetInfo(likeCheckBox.CurrentValue, HandleLikeClick);
    }

    protected override void OnDisabled() => abilityWindow.OrNone().Show(false);

    /// <summary>
    /// No local player, or no such item in his possession, counts as 0 stones.
    /// </summary>
    static int StonesOf(UIHeroInfo unit) => PlayerMgr.GetLocalPlayer()?.GetItem(ItemMgr.GetStoneId(unit.id))?.number ?? 0;
    static bool IsArmy(UIHeroInfo unit) => unit.unitClass is UnitClass.HERO or UnitClass.TROOP;

    /// <summary>
    /// An empty name hides the picture, so the icon of the unit shown before does not linger.
    /// </summary>
    static void ShowIcon(Picture? picture, string? icon)
    {
        picture.Show(!string.IsNullOrEmpty(icon));
        if (picture != null && !string.IsNullOrEmpty(icon)) UIUtility.SetImage(picture, icon);
    }

    void CalmDown()
    {
        SetStarUpGuideFx(false);
        SetAddXpGuideFx(false);
        HideAnim();
    }

    void SetCommonUI(bool isActive, UIHeroInfo info, bool isUpdate)
    {
        frame?.Color = isActive ? UIUtility.WHITE : UIUtility.GREY;
        UIUtility.SetRarityFrame(frame?.Node, info.rarity, HeroRarityDef.FrameType.Diamond);
        stars?.SetStars(info.star);
        ShowIcon(iconRarity, info.iconRarity);
        ShowIcon(iconRace, info.raceInfo?.icon);
        labelHeroPower.Show(true);
        labelHeroPower.Write(UIUtility.NumFormat(info.powerValue));
        labelHeroPower?.Color = powerValueLabelColor;

        var awaitsStar = AwaitsStar(info.levelCurrent, info.levelMax);
        btnStarUp.Show(awaitsStar);
        // When the page opens from an inactive node, activation comes later, in SetArmyReadyInfo
        // or SetArmyUnReadyInfo, so the event waits for OnEnabled. A page that is already active
        // gets no such activation, so the next line schedules the event directly.
        m_notifyTutorialHeroCanStarUp = awaitsStar && !Node.Active;
        if (awaitsStar && Node.Active) Call(nameof(DelayNotifyTutorialHeroCanStarUp));
        // Feeding needs an owned unit below its top level: level 9 of 10 is offered it, 10 of 10
        // is not.
        OfferFeeding(isActive && info.levelCurrent < info.levelMax);

        panelArmy.Show(true);
        labelLevel.Show(isActive);
        btnStoneAdd.Show(!isActive);
        iconStone.Show(!isActive);

        RefreshXPItems();
        // An update ends here, which is what keeps an open popup or item list open.
        if (isUpdate) return;
        infoPopup.Show(false);
        HideExpItemList();
    }

    void SetArmyReadyInfo(UIHeroInfo info, IHeroInfoProvider provider)
    {
        if (provider.GetUnit(info.id, false) is not { } unit)
        {
            Log.Error("can not find hero by id" + info.id);
            return;
        }

        Node.Active = true;
        SetSkillInfo(info.abilities, isActive: true);
        ShowStats(info, IsArmy(info));
        labelLevel.Write(info.levelCurrent.ToString());
        // The element of the unit's definition goes first; the snapshot's own is the fallback when
        // there is no definition.
        UIUtility.SetLevelBg(sprLevelBg, unit.Def?.element ?? info.element);
        ShowProgress(expProgressLabel, info.expCurrent, info.expMax);
    }

    void SetArmyUnReadyInfo(UIHeroInfo info)
    {
        // A unit without abilities leaves the node as it was, active or not.
        if (info.abilities.Count > 0) Node.Active = true;
        SetSkillInfo(info.abilities, isActive: false);
        // A tower that is not owned gets the army stats too, whatever its class.
        ShowStats(info, IsArmy(info) || info.unitType == UnitType.UNIT_TOWER);
        SetStoneLabel();
    }

    /// <summary>
    /// Shows one of the two roots and hides the other, then fills the stat list that belongs to it.
    /// The army view needs no more; the other view also gets a description taken from the unit's
    /// first ability.
    /// </summary>
    void ShowStats(UIHeroInfo info, bool asArmy)
    {
        panelStory.Show(false);
        armyRoot.Show(asArmy);
        nonArmyRoot.Show(!asArmy);
        var list = asArmy ? armyStatMore : nonArmyStatMore;
        list.Show(true);
        list?.SetInfo(info.powerValue, info.stats, info.showStatRate, awakened: false);
        if (asArmy) return;

        // A first tile that is hidden counts as no ability, so whatever it still holds is not
        // described and the label is emptied.
        var ability = abilityItems is [{ Node.Active: true } first, ..] ? first.m_info : null;
        var unit = m_infoProvider?.GetUnit(info.id, true);
        nonArmyDesLabel.Write(ability is null ? "" : DESCRIPTION_COLOUR + SnapshotUtility.GetAbilityDes(ability.name, ability.level, unit));
    }

    void ShowElement(Element element)
    {
        // Each node is set on every call, so the former unit's element goes out without a separate
        // reset.
        elementFire.Show(element == Element.FIRE);
        elementWater.Show(element == Element.WATER);
        elementAir.Show(element == Element.AIR);
        elementEarth.Show(element == Element.EARTH);
        elementVoid.Show(element == Element.VOID);
    }

    void HideWhatIsNotForGuests()
    {
        btnHeroStory.Show(false);
        btnAddXp.Show(false);
        btnStarUp.Show(false);
        btnStoneAdd.Show(false);
        if (PeekMgr.HideHeroStatsFromPublic) armyStatMore?.HideStatsExtra();
    }

    void DelayNotifyTutorialHeroCanStarUp()
    {
        // A missing provider counts as not peeking, since null differs from true. The flag is
        // cleared in either case, so a guest's visit leaves no event waiting.
        if (m_infoProvider?.isPeek() != true) TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.HeroCanStarUp);
        m_notifyTutorialHeroCanStarUp = false;
    }
}
