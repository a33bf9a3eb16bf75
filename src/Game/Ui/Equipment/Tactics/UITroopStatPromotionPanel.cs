namespace Quarnel;

/// <summary>Tells what has changed when a troop has grown: its stats, and what its skill does now.</summary>
public sealed class UITroopStatPromotionPanel : UIHeroEvolvePanel
{
    public Label? skillStatsOld, skillStatsNew;

    public override void CreateStats(UIHeroStatsChangedInfo info)
    {
        if (statGrid == null || statItemTemplate is null) return;
        OnRelease();
        newSkillInfo.Show(false);

        // The skill's line follows the rows in their grid, and has to outlive them.
        skillStatsOld?.Node.SetParent(scrollView?.Node ?? Node, keepWorld: false);
        ClearGrid();
        if (info is UITroopLevelUpInfo troop)
        {
            skillStatsOld.Show(troop.newSkillStats != "");
            skillStatsOld.Write(troop.oldSkillStats);
            skillStatsNew.Write(troop.newSkillStats);
            CreateGrowthRow(troop);
        }
        foreach (var stat in info.stats) CreateStat(stat);
        skillStatsOld?.Node.SetParent(statGrid.Node, keepWorld: false);
        statGrid.Enabled = true;
        statGrid.Reposition();
    }

    void CreateGrowthRow(UITroopLevelUpInfo troop)
    {
        var (key, before, after) = troop switch
        {
            UITroopEvolvedInfo evolved => ("STATS/STAR", evolved.starOld, evolved.starNew),
            UIUnitEvolvedUpInfo unit => ("STATS/STAR", unit.starOld, unit.starNew),
            _ => ("STATS/LEVEL", troop.levelOld, troop.levelNew),
        };
        CreateStat(UIUtility.GetLocal(key), before.ToString(), after.ToString(), isYellow: false);
        if (troop is not UITroopEvolvedInfo { newSkill: { } skill }) return;
        newSkillInfo.Show(true);
        SetNewSkillInfo(skill);
    }
}
