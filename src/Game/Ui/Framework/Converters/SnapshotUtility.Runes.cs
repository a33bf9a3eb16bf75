/*
 * Turns a rune into the data of its panel and holds the stat formatting that the tactics code
 * shares. GetRuneItemInfo looks up the set, look and costs, and lets RowsOf make a row for each
 * attribute learned. For each row RowsOf calls UpgradeOf for the next upgrade and BindingOf for
 * the effect of binding. Most choices depend on how the colour rank stands to the highest rank
 * that the rune's stars allow.
 */
namespace Quarnel;

public static partial class SnapshotUtility
{
    const string ORANGE = "[FF8800FF]", GREEN = "[66CD00]";
    /// <summary>
    /// LAST_UPGRADE is the colour rank from which the step uses ultimateGrowth; MOST_STARS is the
    /// star count at which binding is forecast.
    /// </summary>
    const int LAST_UPGRADE = 12, MOST_STARS = 5;

    public static UIRuneItemInfo? GetRuneItemInfo(Rune? rune)
    {
        if (rune is null) return null;
        var set = RuneMgr.GetSetDef(rune.setSerial);
        // An empty soulBind marks an unbound rune. A bound one takes its frame and text colour
        // from the binding look instead of its colour rank.
        var isBound = rune.soulBind != "";
        var look = isBound ? RuneMgr.GetBindLoc() : RuneMgr.GetLoc(rune.colorRank);
        var highest = RuneMgr.GetRuneMaxColorRank(rune.star);
        return new()
        {
            id = rune.id.ToString(), name = set.name, setInfo = GetRuneSetInfo(set.set), runeAttach = rune.attach, progNumber = rune.bornAttach,
            slotIndex = (int)rune.slot, rating = rune.star, frameRank = look?.frameRank ?? 0, frameColor = look?.textColor ?? UIUtility.GREY, level = rune.colorRank,
            sellPrice = RuneMgr.GetSellPrice(rune.star, rune.colorRank), removeCost = RuneMgr.GetRemoveCost(rune.star),
            upgradeCost = RuneMgr.GetRuneUpgradeCostTo(rune.colorRank + 1, rune.star), stats = RowsOf(rune, highest), capped = rune.colorRank >= highest,
            cappedStr = UIUtility.Format(UIUtility.GetLocal("RUNE/CAPPED_BY_STAR"), rune.star, highest), redDot = RuneGetHelper.IsRuneNewOne(rune.id),
            hasBinded = isBound, soulHero = rune.soulBind, isAbilityRune = set.isAbility,
        };
    }

    public static UIRuneSetInfo GetRuneSetInfo(string set)
    {
        var def = RuneMgr.GetSetDef(set);
        // An ability set is told in words, any other by its bonus as a stat. The formatter reads
        // only the Flag of the stats definition, so the star of 1 passed here does not scale the
        // bonus.
        var bonus = def.isAbility ? UIUtility.GetLocal(def.shortDesc)
            : FormatedRuneAttrStat(RuneMgr.GetStatsDef(1, def.bonus.Key), def.bonus.Value, RuneSetDef.IsPercent(def.bonus.Key), false);
        return new()
        {
            set = set, setStat = new() { statsNameLocTag = RuneSetDef.GetLocalizationAttr(def.bonus.Key), value = bonus }, setRequireCount = def.bonusRequire,
            redDot = RuneGetHelper.IsRuneNewOneInSet(def.setSerialNo), iconStr = def.iconStr,
        };
    }

    /// <summary>A change of a stat as the player reads it: energy in a minute, less time as more speed.</summary>
    public static string FormatedRuneAttrStat(RuneStatsDef statsDef, float value, bool isPercent, bool isUnbind)
    {
        var flag = statsDef.Flag;
        var isForced = flag?.UiForcePercentage() is true;
        // Some stats are kept as plain numbers but read as percentages; they are scaled first and
        // get the percent sign even when isPercent is false.
        if (isForced) value *= flag!.UiForceScale();
        // Only the plain energy rate is converted, so a value of 2 reads as 12; a percentage of it
        // stays as it is.
        if (flag == HeroStatsEnum.EnergyGenerationRate && !isPercent) value = value * 60 / 10;
        // Comes after scaling because it expects percent: -50 becomes 100. Values of -100 or less
        // pass unchanged, which also keeps the division away from zero.
        value = AsIncrease(value);
        // The sign is taken from the converted value, so a cut in time shows a plus. Zero has no
        // sign unless isUnbind is set.
        return UIUtility.Format(isPercent || isForced ? "{0}%" : "{0}", (isUnbind || value > 0 ? "+" : "") + UIUtility.StatsFormat(value));
    }

    public static string FormatedRuneAttackSpeedStat(RuneStatsDef statsDef, int qty, int currentQty, bool bind)
    {
        // Both totals are converted before they are subtracted, because speed does not grow evenly
        // with time saved. With a step of -1, going from 20 to 25 is 25% to 33.33%, a gain of
        // 8.33, whereas -5 converted alone would give 5.26.
        var now = AsIncrease(currentQty * statsDef.step);
        var then = AsIncrease((bind ? currentQty + qty : currentQty - qty) * statsDef.step);
        var change = bind ? then - now : now - then;
        return UIUtility.Format("{0}%", (!bind || change > 0 ? "+" : "") + UIUtility.StatsFormat(change));
    }

    /// <summary>The sub attribute that a rune learns on reaching a colour rank, or -1.</summary>
    public static int ReadAddRuneNewBonus(int colokRankTo) => colokRankTo switch { 4 => 1, 7 => 2, 10 => 3, _ => -1 };

    /// <summary>A fifth less time is a quarter more speed.</summary>
    static float AsIncrease(float value) => value is > -100 and < 0 ? MathF.Round(value / (value + 100) * -10000) / 100 : value;

    static UIRuneStatsInfo[] RowsOf(Rune rune, int highest)
    {
        var isOpen = rune.colorRank != highest;
        // Asks about the next rank, not the present one. At rank 3 the next is 4, which brings sub
        // attribute 1: it is new if attach is 0, otherwise an existing sub attribute grows
        // instead.
        var learns = ReadAddRuneNewBonus(rune.colorRank + 1);
        var learnsNew = isOpen && learns > rune.attach;
        var rows = new List<UIRuneStatsInfo>();
        foreach (var attribute in rune.attrs)
        {
            // Index 0 is the main attribute and passes whatever attach is. Sub attributes above
            // attach are not learned yet, and a serial below 1 marks an empty entry.
            if (attribute.index > 0 && attribute.index > rune.attach || attribute.attrSerial < 1) continue;
            var stat = RuneMgr.GetStatsDef(rune.star, attribute.attrSerial, attribute.isPercent);
            var row = new UIRuneStatsInfo
            {
                setSerial = attribute.index == 0 ? attribute.attrSerial : 0, statsNameLocTag = RuneSetDef.GetLocalizationAttr(stat.id),
                value = FormatedRuneAttrStat(stat, attribute.qty * stat.step, attribute.isPercent, false),
            };
            // At the highest rank there is no next upgrade, so upgradeValue is left unset.
            if (isOpen) row.upgradeValue = UpgradeOf(attribute, stat, rune.colorRank, learns > 0 && !learnsNew);
            row.bindUpgradeValue = BindingOf(rune, attribute, stat, isOpen);
            rows.Add(row);
        }
        // Stands last and has no real value, since the attribute to come is not known.
        if (learnsNew) rows.Add(new() { statsNameLocTag = "RUNE/ADD_NEW_ATTR", value = GREEN + "?" });
        return [.. rows];
    }

    /// <summary>Nobody knows beforehand which sub attribute grows.</summary>
    static string UpgradeOf(RuneAttr attribute, RuneStatsDef stat, int colorRank, bool growsSub)
    {
        // Sub attributes get a question mark only when the next rank makes one of them grow,
        // otherwise an empty text.
        if (attribute.index > 0) return growsSub ? "?" : "";
        var growth = colorRank == LAST_UPGRADE ? stat.ultimateGrowth : stat.growth;
        return FormatedRuneAttrStat(stat, growth * stat.step, attribute.isPercent, false);
    }

    /// <summary>What binding would bring, or what it has brought.</summary>
    static string BindingOf(Rune rune, RuneAttr attribute, RuneStatsDef stat, bool isOpen)
    {
        var text = "";
        // The forecast is for an unbound rune with full stars and at its highest rank; others
        // start with an empty text.
        if (rune.soulBind == "" && rune.star == MOST_STARS && !isOpen)
        {
            var gain = GameCore.Configuration.GetInt("RuneBindMainQty", 4);
            // A positive step can be shown by itself. Otherwise the gain depends on the quantity
            // already there, so attribute.qty goes along to FormatedRuneAttackSpeedStat.
            text = attribute.index > 0 ? "?" + ORANGE : ORANGE + (stat.step > 0
                ? FormatedRuneAttrStat(stat, gain * stat.step, attribute.isPercent, false) : FormatedRuneAttackSpeedStat(stat, gain, attribute.qty, true));
        }
        // An actual binding of this attribute replaces the forecast; if several entries share the
        // index, the last one counts.
        foreach (var bound in rune.bindQtys)
            if (bound.index == attribute.index)
                text = ORANGE + (stat.step > 0
                    ? FormatedRuneAttrStat(stat, bound.qty * stat.step, attribute.isPercent, true) : FormatedRuneAttackSpeedStat(stat, -bound.qty, attribute.qty, false));
        return text;
    }
}
