/*
 * Picks one part by the thing's type, fills it and hides the rest. SetInfo asks Choose for the
 * part and falls back to itemDefault, then runs FillKind, switches the parts and ends with the
 * shared Fill. The chosen part stays in m_curBase, so that a later SetColor reaches it.
 */
namespace Quarnel;

/// <summary>Shows any reward in one place, by whichever of its parts suits the kind. A field of the widget that holds it; the layout fills it.</summary>
public sealed partial class UIItemGeneric
{
    const string NO_DEFAULT = "[UIItemGeneric] :  Are you miss defalut item bring in new type ? ";

    public Default? itemDefault;
    public Base? itemResource;
    public Normal? itemNormal;
    public Stone? itemStone;
    public Hero? itemHero;
    public Rune? itemRune;
    public Chest? itemChest;
    public Tower? itemTower;
    public Troop? itemTroop;
    public UIFrameFx? frameFxTran;
    public Spell? itemSpell;
    public Shard? itemShard;
    public Scroll? itemScroll;
    public Tactics? itemTactic;

    Base? m_curBase;

    /// <param name="hide">Hides the usual part and leaves all else.</param>
    public void SetInfo(UIGameThingInfo info, bool hide)
    {
        // m_curBase stays as it was, so SetColor still goes to the part chosen last.
        if (hide)
        {
            if (itemDefault is null) Log.Warn(NO_DEFAULT);
            else itemDefault.Show(false);
            return;
        }
        // Choose also gives null when the layout left that kind's field empty, so the default
        // stands in for it. With no default either, what showed before stays.
        if ((Choose(info) ?? itemDefault) is not { } chosen)
        {
            Log.Warn(NO_DEFAULT);
            return;
        }
        chosen.FillKind(info);
        frameFxTran.OrNone()?.SetColorRank(info.colorRank);
        m_curBase = chosen;
        foreach (var part in Parts) part?.Show(part == chosen);
        chosen.Fill(info);
    }

    /// <summary>Tints all that shows now.</summary>
    public void SetColor(Vector4 color) => m_curBase?.SetColor(color);

    /// <summary>
    /// Each part must be listed here, as SetInfo hides only what it finds in this list.
    /// </summary>
    IEnumerable<Base?> Parts =>
        [itemDefault, itemNormal, itemStone, itemHero, itemRune, itemChest, itemResource, itemTower, itemTroop, itemSpell, itemShard, itemScroll, itemTactic];

    /// <summary>
    /// A Hero is split by unitClass: TROOP gives itemTroop, STRUCTURE gives itemTower and any other
    /// class itemHero.
    /// </summary>
    Base? Choose(UIGameThingInfo info) => info.itemType switch
    {
        UIItemType.Item or UIItemType.HeroSkin => itemNormal,
        UIItemType.Stone => itemStone,
        UIItemType.Rune => itemRune,
        UIItemType.Hero => info.unitClass switch { UnitClass.TROOP => itemTroop, UnitClass.STRUCTURE => itemTower, _ => itemHero },
        UIItemType.Chest => itemChest,
        UIItemType.Spell or UIItemType.trap or UIItemType.barrier => itemTower,
        UIItemType.Shard => itemShard,
        UIItemType.Scroll => itemScroll,
        UIItemType.Tactics => itemTactic,
        UIItemType.Resource or UIItemType.Common or UIItemType.EXP or UIItemType.HeroPromo => itemResource,
        _ => itemDefault,
    };
}
