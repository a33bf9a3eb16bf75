/*
 * Fills the short hero page from one UIHeroInfo. SetInfo is the way in: it stores the item
 * provider and hands it to the item lists, lets one helper after another write portrait, story,
 * level and stones, and only then settles awakening and the view. ShowAwakening sets
 * m_showAwakening, so it runs before SwitchAwakening and ChooseView. Widgets are nullable, and a
 * layout that lacks one simply skips that part.
 */
namespace Quarnel;

/// <summary>The short page of a hero: level, power, stones and story. Its host does what the buttons ask for.</summary>
public sealed partial class UIHeroStatLess : Component
{
    /// <summary>
    /// LONGEST_FREE_PROFESSION counts characters of the shown text; the other three are the sizes
    /// of the story's clip.
    /// </summary>
    const int LONGEST_FREE_PROFESSION = 21, STORY_WIDTH = 850, STORY_HEIGHT = 850, SHORT_STORY_HEIGHT = 650;

    public Label? labelName, labelNameStory, labelLockName, labelLevel, labelXP, labelPower;
    public Label? labelEvolve, labelEvolveUnlock, labelSummon, preamble, story, profession, description;
    public StarRating? storyStar, storyLockStar;
    public Slider? progressBarXP, progressBarEvolve, progressBarEvolveUnlock;
    public Picture? iconHero;
    public Node? highLight, heroIcon, heroFrame, iconRankRect, iconHeroRole, addProStone, iconAwakening;
    public ScrollView? storyScrollView;
    public UIHeroAwakening? heroAwakening;
    public UILongPressShowAwakeningDetail? awakeningTip;

    IInventoryInfoProvider? m_inventoryInfoProvider;
    bool m_showAwakening;

    /// <param name="reset">The lists of items are gathered anew.</param>
    public void SetInfo(UIHeroInfo info, IInventoryInfoProvider inventoryInfoProvider, bool reset)
    {
        m_inventoryInfoProvider = inventoryInfoProvider;
        // Handed over before the refresh below, so that no list is left with the provider of an
        // earlier call.
        foreach (var list in ItemLists) list.m_inventoryInfoProvider = inventoryInfoProvider;
        lockEquipments.Show(inventoryInfoProvider.IsPromotionLocked);

        ShowPortrait(info);
        ShowStory(info);
        ShowLevel(info);
        ShowStones(info);
        // A missing or closed XP panel does not count as open, so its items are refreshed only
        // while that panel or the stone list can be seen.
        if (panelAddXPOn is { Active: true } || IsStoneListOpen) RefreshXPItems();
        // Inactive heroes and those ready to be summoned get the lower story window.
        PlaceStory(isShort: info.heroState == HeroState.HERO_STATE_INACTIVE || info.canSummon);
        ShowAwakening(info);
        SwitchAwakening();
        ChooseView(info, reset);
        TintAddButton();
    }

    public void UpdatePowerValue(int value) => labelPower.Write(UIUtility.NumFormat(value));

    /// <summary>
    /// The cast comes before the division, which would otherwise cut to whole numbers: 30 of 120
    /// gives 0.25, not 0. A maximum below 1 counts as full and avoids dividing by zero. The result
    /// is not capped, so 150 of 120 gives 1.25.
    /// </summary>
    static float Share(int have, int of) => of < 1 ? 1 : (float)have / of;

    void ShowPortrait(UIHeroInfo info)
    {
        storyStar?.SetStars(info.star);
        storyLockStar?.SetStars(info.star);
        UIUtility.SetLocal(labelName, info.name);
        UIUtility.SetLocal(labelNameStory, info.name);
        UIUtility.SetLocal(labelLockName, info.name);

        if (iconHero != null) UIUtility.SetImage(iconHero, info.icon);
        UIUtility.SetUnitIconGray(iconHero, UIHeroSelectItem.GreyOf(info.heroState), info.unitClass);
        if (iconHeroRole != null && info.roleIcon != "") UIUtility.SetImage(iconHeroRole, info.roleIcon);
        // This frame keeps rarity N for all heroes; heroFrame below is the one that follows the
        // hero's own rarity.
        if (iconRankRect != null) UIUtility.SetHeroFrameImage(iconRankRect, info.id, Rarity.N);
        if (heroIcon != null) UIUtility.SetImage(heroIcon, info.icon);
        if (heroFrame != null) UIUtility.SetHeroFrameImage(heroFrame, info.id, info.rarity);
    }

    void ShowStory(UIHeroInfo info)
    {
        UIUtility.SetLocal(preamble, info.preamble);
        UIUtility.SetLocal(story, info.story);
        UIUtility.SetLocal(description, info.description);
        // Without this the next hero's story would open at the place to which the last one was
        // scrolled.
        storyScrollView?.ResetPosition();
        if (profession == null) return;

        // The profession may be a key or ready text; what has no translation is shown as it
        // stands.
        profession.Text = UIUtility.HasLocal(info.profession) ? UIUtility.GetLocal(info.profession) : info.profession;
        // Measured on the translated text, not on the key: 21 characters still let the label grow,
        // 22 make it shrink the text.
        profession.Overflow = profession.Text.Length > LONGEST_FREE_PROFESSION ? Overflow.Shrink : Overflow.ResizeFree;
    }

    void ShowLevel(UIHeroInfo info)
    {
        labelLevel.Write($"[FFBB00]{info.levelCurrent}");
        labelXP.Write($"{UIUtility.NumFormat(info.expCurrent)}/{UIUtility.NumFormat(info.expMax)}");
        progressBarXP?.Value = Share(info.expCurrent, info.expMax);
        UpdatePowerValue(info.powerValue);
    }

    void ShowStones(UIHeroInfo info)
    {
        var count = $"{info.evolveCurrent}/{info.evolveMax}";
        // With a maximum below 1 there is nothing left to collect, so the capped text replaces a
        // count such as "0/0". The unlock label below shows the count in either case.
        labelEvolve.Write(info.evolveMax < 1 ? UIUtility.GetLocal("COMBAT/REPORT_CAPPED") : count);
        labelEvolveUnlock.Write(count);
        progressBarEvolve?.Value = Share(info.evolveCurrent, info.evolveMax);
        progressBarEvolveUnlock?.Value = Share(info.evolveCurrent, info.evolveMax);
        // The bar stands further left, at x 34 instead of 155, while addProStone is active.
        if (addProStone != null) progressBarEvolveUnlock?.Node.LocalPosition = new(addProStone.Active ? 34 : 155, 304, 0);

        UIUtility.SetLocal(labelSummon, info.canSummon ? "HERO/SUMMON" : "HERO/PREVIEW");
        highLight.Show(info.canSummon);
        buttonEvolve.Show(info.canEvolve);
        // Being shown and being usable are separate: a maximum of 0 disables the button even where
        // canEvolve shows it.
        buttonEvolve?.Enabled = info.evolveMax > 0;
        // The complement of the evolve button, so the two are never shown together. At 12 of 20
        // stones with canEvolve false this one appears; at a maximum of 0 it stays hidden.
        buttonAddStone.Show(!info.canEvolve && info.evolveMax > 0);
    }

    void PlaceStory(bool isShort)
    {
        if (storyScrollView?.Panel is not { } panel) return;
        var height = isShort ? SHORT_STORY_HEIGHT : STORY_HEIGHT;
        // The window is centred on the panel's origin: the width of 850 starts at -425, and the
        // height starts at -425 when tall or -325 when short. Size, offset and position belong
        // together, so change them as a set.
        panel.Clip = new(-STORY_WIDTH / 2, -height / 2, STORY_WIDTH, height);
        panel.ClipOffset = new(0, isShort ? 70 : -29);
        panel.Node.LocalPosition = new(-19, isShort ? -260 : -251, 0);
    }

    void ShowAwakening(UIHeroInfo info)
    {
        // The chain stops at the first no: heroAwakening is filled only for a hero that can
        // awaken, and its own answer then decides.
        m_showAwakening = heroAwakening != null && AwakeningMgr.CanAwakening(info.id, true) && heroAwakening.SetInfo(info);
        // The icon stands in for the awakening view, so it needs m_showAwakening from the line
        // above and is hidden whenever that is true.
        iconAwakening.Show(AwakeningMgr.HasAwakeningScroll(info.id) && !m_showAwakening && MgrResAwakening.HasAwakeningRes(info.id));
        if (iconAwakening == null || AwakeningMgr.GetBestScroll(info.id) is not { } scroll) return;
        if (MgrResAwakening.GetAwakeningResFromScrollId(scroll)?.awakeningType is not { } type) return;

        UIUtility.SetImage(iconAwakening, MgrResAwakeningInfo.GetShardFrame(type));
        awakeningTip?.SetInfo(type, info.id);
    }
}
