/*
 * Fills the parts of the victory panel that belong to raids, random dungeons and alliance wars.
 * SetModePanels first resets what an earlier report has set, then tests the new one for each
 * interface in turn, so a report that has several fills several. The dungeon and war reports are
 * kept, and their presence is what IsRandomDungeon and IsAllianceWar answer.
 */
namespace Quarnel;

/// <summary>The panels that some kinds of battle add.</summary>
public sealed partial class UICombatReportVictory
{
    public Node?[] RandomDungeonViewRoot = [];
    public Slider? progressbarRandomDungeon;
    public Label? labelProgressValueRandomDungeon, labelTimeBonus, labelTimeBonusValue, labelTimeValue;

    public Node?[] AllianceWarViewRoot = [];
    public Node?[] NodeList = [];       // by the node's level
    public Label? labelCapturedPoint, labelGenerationRate, labelGenerationRateDsc;
    public Node? allianceWarNormalRoot, allianceWarRefundedRoot;

    ICombatReportRandomDungeonInfo? m_reportRandomDungeon;
    ICombatAllianceWarInfo? m_infoProviderAllianceWar;

    public bool IsRandomDungeon => m_reportRandomDungeon is not null;
    public bool IsAllianceWar => m_infoProviderAllianceWar is not null;

    void SetModePanels(ICombatReportNormalInfo report)
    {
        ResetModePanels();
        if (report is IAllianceRaidReportInfo raid) SetAllianceRaid(raid);
        if (report is ICombatReportRandomDungeonInfo dungeon) SetRandomDungeon(dungeon);
        if (report is ICombatAllianceWarInfo war) SetAllianceWar(war);
    }

    void ResetModePanels()
    {
        ResetAllianceRaid();
        m_reportRandomDungeon = null;
        m_infoProviderAllianceWar = null;
    }

    void SetPlainTitle(string key)
    {
        titleVictory.Show(false);
        titleVictoryNoLoc.Show(true);
        titleVictoryNoLoc.Write(UIUtility.GetLocal(key));
    }

    void SetRandomDungeon(ICombatReportRandomDungeonInfo dungeon)
    {
        m_reportRandomDungeon = dungeon;
        ShowAll(RandomDungeonViewRoot, true);
        progressbarRandomDungeon?.Value = dungeon.Progress;
        // The cast cuts the fraction, so 0.999 shows as 99% and not as 100%.
        labelProgressValueRandomDungeon.Write($"{(int)(dungeon.Progress * 100)}%");
        // The title goes by AllVictory and not by the result of the battle, so a won battle can
        // still carry the defeat title.
        SetPlainTitle(dungeon.AllVictory ? "REALMS/RANDOM_DUNGEON_RESULT_VICTORY" : "REALMS/RANDOM_DUNGEON_RESULT_DEFEAT");
        btnSellRune.Show(false);
        labelTimeBonusValue.Write(UIUtility.NumFormat(dungeon.TimeBonusGold));
        labelTimeBonus.Show(dungeon.TimeBonusGold > 0);
        // The duration comes from the battle itself, not from the report. If the current battle is
        // of another kind, it counts as 0.
        var seconds = (CombatMgr.Instance.Kind as BattleMgrRandomDungeon)?.BattleDuration ?? 0;
        labelTimeValue.Write(QUtility.GetFriendlyTimeString(seconds));
    }

    void SetAllianceWar(ICombatAllianceWarInfo war)
    {
        m_infoProviderAllianceWar = war;
        ShowAll(AllianceWarViewRoot, true);
        // Without a victory there is nothing captured to tell of, and the details below stay
        // untouched.
        if (war.Result() != UICombatResult.Victory) return;
        var yields = war.VictoryPointGeneration > 0;
        if (war.GetAllianceWarNode() is { } node)
        {
            // Levels count from 1 and the array from 0: level 2 shows NodeList[1] and hides the
            // others. A level beyond the array shows none.
            for (var i = 0; i < NodeList.Length; i++) NodeList[i].Show(node.nodeLevel == i + 1);
            labelCapturedPoint.Write(UIUtility.FormatValueString(war.VictoryPoint, UIValueType.Number));
            var rate = UIUtility.FormatValueString(war.VictoryPointGeneration, UIValueType.Number);
            labelGenerationRate.Write(UIUtility.Format(UIUtility.GetLocal("TIME_PER_MINUTE"), rate));
            labelGenerationRate.Show(yields);
        }
        // Needs no node, so it is set even when the report has none.
        labelGenerationRateDsc.Show(yields);
        allianceWarNormalRoot.Show(war.HasCapturedBySelf);
        allianceWarRefundedRoot.Show(!war.HasCapturedBySelf);
    }
}
