/*
 * Fits the offer dialog to the unit that RankItemPackageMgr names, swapping in contents for its
 * class and showing its rarity and race. The base class still does the opening, refreshing and
 * closing, and calls this SetContent for the first filling as well as for each refresh. Holding
 * the rarity icon shows a tip about it.
 */
namespace Quarnel;

/// <summary>The offer for a unit that has got a new star.</summary>
public sealed class GameDialogPromotionRankItem : GameDialogPromotionNew
{
    const float TIP_DROP = 100;

    public Node? iconRarity, iconRace;

    HeroDef? m_unit;

    protected override void OnCreated()
    {
        base.OnCreated();
        iconRarity?.GetOrAdd<Trigger>().WhileHeld(OnRarityPress, OnRelease);
    }

    protected override void SetContent(UIPromotionPackagesInfo info)
    {
        // The title is written as it stands, while the base class looks it up as a key.
        title.Write(info.title);
        m_unit = HeroMgr.GetDef(RankItemPackageMgr.s_heroId);
        if (m_unit is null) return;
        // This writes into the record's own lines, so it has to come before FillPanels hands them
        // to the panels.
        foreach (var package in info.packages) FitContents(package, m_unit.unitClass);
        FillPanels(info.packages, showLastTime: true);
        UIUtility.SetImage(iconRarity, m_unit.RarityIcon, "missing_texture");
        iconRarity.Show(true);
        var race = HeroMgr.GetHeroRaceInfo(m_unit.Race);
        iconRace.Show(race is not null);
        if (race is not null) UIUtility.SetImage(iconRace, race.Icon);
    }

    static void FitContents(UIStoreItemPremiumDetail package, UnitClass unitClass)
    {
        foreach (var line in package.itemList)
        {
            // If the shop has no experience item for this class, the line keeps its id and icon.
            if (line.thing == GameThing.GameSpecialExp && PremiumShopMgr.GetSpecialExpItem(unitClass, line.itemId ?? "") is { } item)
            {
                line.itemId = item.id;
                line.icon = item.icon;
            }
            else if (line.thing == GameThing.GameHeroPromo)
            {
                // A hero line takes the package's icon and a count of 1, so an amount of 50 in the
                // record is shown as 1.
                line.icon = package.icon;
                line.count = 1;
            }
        }
    }

    void OnRarityPress()
    {
        if (m_unit is null) return;
        // The icon cannot be null here, since only its own trigger calls this method.
        var place = UIUtility.GetLocaltionPosition(Node, iconRarity!) + Node.LocalPosition;
        place.Y -= TIP_DROP;
        GameUI.Common?.ShowResTips(place, new() { needLoc = true, desc = m_unit.LocTagRarityDesc });
    }

    static void OnRelease() => GameUI.Common?.HideToolTips(null);
}
