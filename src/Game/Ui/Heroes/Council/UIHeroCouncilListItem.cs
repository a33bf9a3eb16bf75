/*
 * Shows one hero in the council grid and passes clicks on to the screen above it. SetInfo stores
 * the info, picks the locked or unlocked layout by its type, and fills that layout through
 * ShowOwned or ShowMissing, which share ShowCommon, ShowStones and ShowSummon. The stored info is
 * also what the click handlers, the sort panel and the comparers read later, so SetInfo has to
 * come before them.
 */
namespace Quarnel;

/// <summary>A hero of the council's collection. One whom the player has and one who is still to come have a layout each.</summary>
public sealed partial class UIHeroCouncilListItem : Component
{
    const string UNKNOWN = "???";

    public Node? lockedRoot, unlockedRoot;
    public Button? buttonSelect, buttonSummon;
    public Node? unlockableNotice;
    public WidgetTween? tweenerCanBeSummoned;
    public StarRating? starRating;
    public Label? levelvalue;
    public Node? awakeningRoot, iconAwakening, iconAwakeningShard;
    public Label? awakeningDesc, awakeningAbility;
    public Slider? progressBar;
    public Node? iconRarity, iconRace;
    public Arrangement? tableRoot;

    UIHeroCouncilInfo? m_info;
    Label? m_labelName;

    public UIHeroCouncilInfo? Info => m_info;
    public string? HeroLocalizedName => m_labelName.OrNone()?.Text;

    public void SetInfo(UIHeroCouncilInfo info)
    {
        m_info = info;
        ShowIcon(iconRarity, info.iconRarity);
        ShowIcon(iconRace, info.iconRace);
        tableRoot?.Reposition();
        // Both roots are set each time, so a reused card that changes from locked to owned doesn't
        // show two layouts.
        lockedRoot.Show(info is UIHeroCouncilInfoLocked);
        unlockedRoot.Show(info is UIHeroCouncilInfoUnlocked);
        if (info is UIHeroCouncilInfoUnlocked owned) ShowOwned(owned);
        else if (info is UIHeroCouncilInfoLocked missing) ShowMissing(missing);
    }

    protected override void OnCreated()
    {
        buttonSelect?.OnClick.Add(HandleSelect);
        buttonSummon?.OnClick.Add(() =>
        {
            // The screen is looked up among the parents at the click, and outside a council screen
            // the click has no effect.
            if (m_info is not null) Node.GetUp<GameScreenHeroCouncil>()?.OnButtonSummonClicked(m_info.id);
        });
    }

    void HandleSelect()
    {
        // A hero with no stones, no race stone and no summoning gets a preview.
        // GameScreenHeroCouncil.Sort leaves the same heroes out of its list, so the two conditions
        // should change together.
        if (m_info is UIHeroCouncilInfoLocked { CanBeSummoned: false, stoneCurrent: <= 0, hasRaceStone: false } unknown) GameUI.OpenHeroPreviewDialog(unknown.id);
        else if (m_info is not null) Node.GetUp<GameScreenHeroCouncil>()?.OnButtonSelectClicked(m_info.id);
    }

    void ShowOwned(UIHeroCouncilInfoUnlocked hero)
    {
        if (unlockedRoot == null) return;
        starRating?.SetStars(hero.starRating);
        levelvalue.Write(hero.level.ToString());
        ShowCommon(unlockedRoot, hero, isInactive: false, isHidden: false);
        // An expMax of 0 is divided as 1, which keeps the meter's value finite.
        if (unlockedRoot.Child("meter_hero_level")?.Get<Slider>() is { } meter) meter.Value = (float)hero.expCurrent / Math.Max(1, hero.expMax);
        ShowStones(unlockedRoot, hero.stoneCurrent, hero.stoneRequired, isShown: true);
        ShowSummon(hero.stoneCurrent >= hero.stoneRequired);
        ShowAwakening(hero);
    }

    void ShowMissing(UIHeroCouncilInfoLocked hero)
    {
        if (lockedRoot == null) return;
        // The race stone plays no part here: such a hero still looks undiscovered, though
        // HandleSelect lets the player visit him.
        var isUndiscovered = hero is { stoneCurrent: 0, CanBeSummoned: false };
        ShowCommon(lockedRoot, hero, isInactive: true, isHidden: isUndiscovered);
        // The meter is for the stretch in between, when some stones are held but summoning isn't
        // possible yet.
        ShowStones(lockedRoot, hero.stoneCurrent, hero.stoneRequired, isShown: hero is { CanBeSummoned: false, stoneCurrent: > 0 });
        lockedRoot.Child("locked_stats").Show(isUndiscovered);
        ShowSummon(hero.CanBeSummoned);
        unlockableNotice.Show(hero.CanBeSummoned);
        if (tweenerCanBeSummoned == null) return;
        // Play is skipped while the tween is already enabled, so filling the card again doesn't
        // start the animation over.
        if (!hero.CanBeSummoned) tweenerCanBeSummoned.Enabled = false;
        else if (!tweenerCanBeSummoned.Enabled) tweenerCanBeSummoned.Play(forward: true);
    }

    void ShowCommon(Node root, UIHeroCouncilInfo hero, bool isInactive, bool isHidden)
    {
        // Each layout has its own name label. Remembering the one in use makes HeroLocalizedName
        // answer from the layout that was filled last.
        m_labelName = root.Child("label_hero_name")?.Get<Label>();
        m_labelName.Write(UIUtility.GetLocal(hero.name));
        root.Child("label_preamble")?.Get<Label>().Write(isInactive && isHidden ? UNKNOWN : hero.heroProfession);
        // Without a portrait the rest is skipped, but name and preamble are already written by
        // then.
        if (root.Child("portrait_hero") is not { } portrait) return;
        portrait.Active = true;
        UIUtility.SetHeroFrameImage(portrait, rarity: hero.rarity);
        portrait.Child("info/icon_unit").Show(false);
        portrait.Child("info/stars")?.Get<StarRating>()?.SetStars(hero.starRating);
        if (portrait.Child("info/icon_hero") is not { } face) return;
        UIUtility.SetImage(face, hero.icon, "missing_texture");
        // The grey level is 2 for an undiscovered hero, 1 for one who is missing but known, and 0
        // for an owned one.
        UIUtility.SetUnitIconGray(face, isHidden ? 2 : isInactive ? 1 : 0, hero.unitClass);
    }

    static void ShowStones(Node root, int held, int needed, bool isShown)
    {
        if (root.Child("meter_soul_stone") is not { } meter) return;
        meter.Active = isShown;
        // The value isn't capped: 30 of 80 gives 0.375, while 30 of 20 gives 1.5.
        meter.Get<Slider>()?.Value = (float)held / Math.Max(1, needed);
        meter.Child("value_evolve")?.Get<Label>().Write($"{held} / {needed}");
    }

    void ShowSummon(bool canSummon)
    {
        if (buttonSummon == null) return;
        buttonSummon.Show(canSummon);
        buttonSummon.Enabled = canSummon;
        // The name carries the same prefix and id that OnButtonSummonClicked reports to ButtonMgr,
        // so both must change together. It is renewed on each fill because the card may now hold
        // another hero.
        GameButton.ScriptSetup(buttonSummon.Node, "HeroTempleUnlock_" + m_info!.id);
    }

    static void ShowIcon(Node? icon, string name)
    {
        icon.Show(name != "");
        if (icon != null && name != "") UIUtility.SetImage(icon, name, "missing_texture");
    }
}
