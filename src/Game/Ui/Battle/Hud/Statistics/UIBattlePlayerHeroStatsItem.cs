/*
 * Fills one row of the battle statistics: it copies a hero's report into the info of the base
 * item, then writes either the damage or the healing as a number and a bar.
 */
namespace Quarnel;

/// <summary>A unit in a battle's statistics, with a bar that measures it against the best of both sides.</summary>
public sealed class UIBattlePlayerHeroStatsItem : UIBattlePlayerHeroItem
{
    const string GREEN_BAR = "FIll_Green", RED_BAR = "Fill_Red";

    public Slider? progress;
    public Label? labelValue;
    public Sprite? fillBar;
    /// <summary>
    /// Read only while SetStatsInfo runs, so it must be set before that call.
    /// </summary>
    public bool showDamange = true;

    public void SetStatsInfo(UICombatReportHeroStatsInfo hero, int summary, bool isEnemy)
    {
        UIUtility.SetImage(fillBar, isEnemy ? RED_BAR : GREEN_BAR);
        SetInfo(new UIBattlePlayerHeroInfo
        {
            Icon = hero.icon,
            roleIcon = hero.roleIcon,
            id = hero.id,
            level = hero.level,
            status = HeroItemStatus.Common,
            starRating = hero.starRating,
            unitType = hero.unitType,
            unitClass = hero.unitClass,
            heroProfession = hero.heroProfession,
            preamble = hero.preamble,
            BestAwakenType = hero.BestAwakenType,
            awakeningType = hero.awakeningType,
            rarity = hero.rarity,
        });
        labelValue.Write(UIUtility.NumFormat(showDamange ? hero.damage : hero.healing));
        // The share arrives ready-made in the detail; a hero without a detail gets an empty bar,
        // not the one left by an earlier hero.
        progress?.Value = (showDamange ? hero.detail?.dealtProgress : hero.detail?.healingDealtProgress) ?? 0;
    }
}
