namespace Quarnel;

/// <summary>Won when the bosses have fallen, whoever else still stands. There is no time limit.</summary>
public abstract class BattleMgrBosses : BattleMgrCampaign
{
    List<Army>? m_bosses;

    /// <summary>Those who stood on the field in the first frame. The dead stay in the list.</summary>
    protected IReadOnlyList<Army> Bosses => m_bosses ?? [];

    public override void UpdateBattle()
    {
        if (IsComplete()) return;
        m_bosses ??= GetBosses();
        ShowProgress();
        if (!HasBoss()) DoBattleResult(win: true);
        else if (!CombatMgr.Instance.HasEnemies(Team.TEAM_ENEMY)) DoBattleResult(win: false);
    }

    public bool HasBoss() => m_bosses?.Exists(static boss => boss != null && boss.IsAlive) ?? false;

    public static List<Army> GetBosses() =>
        CombatObjMgr.Instance.GetAllArmies().FindAll(army => army != null && army.IsAlive && army.IsEnemy(Team.TEAM_FRIEND) && army.IsBoss);

    protected virtual void ShowProgress() { }
}

/// <summary>The bar shows the bosses' hit points.</summary>
public class BattleMgrAllianceCampaign : BattleMgrBosses
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN;
    public override bool ShowUIProgressBar => true;
    public override ProgressValueFormat ShowUIProgressBarTime => ProgressValueFormat.Integer;

    protected override void ShowProgress()
    {
        float current = 0, total = 0;
        for (var i = 0; i < Bosses.Count; i++)
        {
            current += Bosses[i].Health;
            total += Bosses[i].MaxHp;
        }
        if (total > 0) CombatMgr.Instance.SetUIProgress(Math.Clamp(current / total, 0, 1), current);
    }
}

public sealed class BattleMgrAwakening : BattleMgrAllianceCampaign
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_AWAKENING;
}

/// <summary>Instead of a bar, the screen shows the living bosses.</summary>
public class BattleMgrWorldBoss : BattleMgrBosses
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_WORLDBOSS;

    public override List<Army> needShowHeroes() => GetBosses();
}

public sealed class BattleMgrMiniBoss : BattleMgrWorldBoss
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_MINIBOSS;
}

public sealed class BattleMgrAllianceMiniBossCampaign : BattleMgrWorldBoss
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_ALLIANCE_MINIBOSS;
}
