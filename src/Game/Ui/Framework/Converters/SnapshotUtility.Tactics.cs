/*
 * Turns a tactic into the data of its panel, along the same path as a rune but without slot or
 * binding. GetTacticItemInfo gathers set, look and costs, GetTacticsInfo describes the set bonus,
 * and RowsOf makes the attribute rows. The formatting, the ranks at which sub attributes are
 * learned and the text for the next upgrade are shared with runes, so a change to
 * FormatedRuneAttrStat, ReadAddRuneNewBonus or UpgradeOf shows here too.
 */
namespace Quarnel;

public static partial class SnapshotUtility
{
    public static UITacticsItemInfo? GetTacticItemInfo(Tactics? tactics)
    {
        if (tactics is null) return null;
        var set = TacticsMgr.GetSetDef(tactics.setSerial);
        // A colour rank without a look gives frame rank 0 and grey text.
        var look = TacticsMgr.GetFrameLoc(tactics.colorRank);
        var highest = TacticsMgr.GetTacticsMaxColorRank(tactics.star);
        // The upgrade cost is asked for the rank after the present one, even when capped is true.
        return new()
        {
            id = tactics.id, name = set.name, iconStr = set.iconStr, setInfo = GetTacticsInfo(set.set), tacticsAttach = tactics.attach, progNumber = tactics.bornAttach,
            rating = tactics.star, frameRank = look?.frameRank ?? 0, frameColor = look?.textColor ?? UIUtility.GREY, level = tactics.colorRank,
            sellPrice = TacticsMgr.GetSellPrice(tactics.star, tactics.colorRank), upgradeCost = TacticsMgr.GetTacticsUpgradeCostTo(tactics.colorRank + 1, tactics.star),
            stats = RowsOf(tactics, highest), capped = tactics.colorRank >= highest,
            cappedStr = UIUtility.Format(UIUtility.GetLocal("TACTICS/CAPPED_BY_STAR"), tactics.star, highest), redDot = TacticsGetHelper.IsTacticsNewOne(tactics.id),
        };
    }

    public static UITacticsSetInfo GetTacticsInfo(string set)
    {
        var def = TacticsMgr.GetSetDef(set);
        // Only the Flag of the stats definition matters to the formatter; the number shown is the
        // set's own bonus value.
        var bonus = def.isAbility ? UIUtility.GetLocal(def.shortDesc)
            : FormatedRuneAttrStat(TacticsMgr.GetStatsDef(1, def.bonus.Key), def.bonus.Value, TacticsSetDef.IsPercent(def.bonus.Key), false);
        return new()
        {
            set = set, setStat = new() { statsNameLocTag = TacticsSetDef.GetLocalizationAttr(def.bonus.Key), value = bonus }, setRequireCount = def.bonusRequire,
            redDot = TacticsGetHelper.IsTacticsNewOneInSet(def.setSerialNo), iconStr = def.iconStr,
        };
    }

    static UITacticsStatsInfo[] RowsOf(Tactics tactics, int highest)
    {
        var isOpen = tactics.colorRank != highest;
        // Looks one rank ahead: at rank 6 the next is 7, which brings sub attribute 2. With attach
        // 1 that is a new one; with attach 2 or more a known one grows.
        var learns = ReadAddRuneNewBonus(tactics.colorRank + 1);
        var learnsNew = isOpen && learns > tactics.attach;
        var rows = new List<UITacticsStatsInfo>();
        foreach (var attribute in tactics.attrs)
        {
            // The main attribute, index 0, is not held back by attach; sub attributes not yet
            // learned and entries with a serial below 1 are left out.
            if (attribute.index > 0 && attribute.index > tactics.attach || attribute.attrSerial < 1) continue;
            var stat = TacticsMgr.GetStatsDef(tactics.star, attribute.attrSerial, attribute.isPercent);
            // setSerial is filled for the main attribute only and is 0 for sub attributes. At the
            // highest rank upgradeValue is an empty text.
            rows.Add(new()
            {
                setSerial = attribute.index == 0 ? attribute.attrSerial : 0, statsNameLocTag = RuneSetDef.GetLocalizationAttr(stat.id),
                value = FormatedRuneAttrStat(stat, attribute.qty * stat.step, attribute.isPercent, false),
                upgradeValue = isOpen ? UpgradeOf(attribute, stat, tactics.colorRank, learns > 0 && !learnsNew) : "",
            });
        }
        // One more row at the end announces the attribute to come, whose kind is not known yet.
        if (learnsNew) rows.Add(new() { statsNameLocTag = "TACTICS/ADD_NEW_ATTR", value = GREEN + "?" });
        return [.. rows];
    }
}
