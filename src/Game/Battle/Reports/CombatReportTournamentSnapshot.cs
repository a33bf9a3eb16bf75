namespace Quarnel;

/// <summary>A tournament counts beaten foes and gives no experience.</summary>
public sealed class CombatReportTournamentSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo,
    BattleMode mode) : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode), ICombatReportTournamentInfo
{
    public int TotalKill => rsp.enemyDeadHeros.Count;

    public override string RewardCustomisedText => UIUtility.Format("{0} {1}",
        UIUtility.GetLocal("SETTINGS/TOTAL_KILLS"), UIUtility.FormatValueString(TotalKill, UIValueType.Number));

    public override UICombatType GetCombatType() => UICombatType.None;

    /// <summary>All fight at the same strength here: no level and no rune would have helped.</summary>
    public override string CheckDefeatType(DefeatHintType defeatHintType) => "";

    public override List<UIBattleHeroInfo> GetPlayerHeroes()
    {
        var rows = base.GetPlayerHeroes();
        foreach (var row in rows.OfType<UICombatReportHeroInfo>())
        {
            row.capped = true;
            row.noExp = true;
        }
        return rows;
    }

    protected override void LeadOn() => Leave(new() { Trigger = ContextNodeType.Tournament });
}
