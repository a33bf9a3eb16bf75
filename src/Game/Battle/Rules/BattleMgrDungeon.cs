namespace Quarnel;

/// <summary>Each dungeon has rules of its own.</summary>
public sealed class BattleMgrDungeon : IBattleMgr
{
    public BattleMode Mode => BattleMode.BATTLE_MODE_DUNGEON;
    public float BattleEndDelay => 1.5f;
    public bool ShowUIProgressBar => true;
    public bool ShowUIProgressBarGradient => true;
    public ProgressValueFormat ShowUIProgressBarTime => RealmMgr.Instance.ShowUIProgressBarTime();

    public List<Army>? needShowHeroes() => null;

    public void SetRetreat() => RealmMgr.Instance.Retreat();

    public void UpdateBattle() => RealmMgr.Instance.UpdateRealm();

    public bool IsComplete() => RealmMgr.Instance.IsRealmComplete();

    public void GetFinalResults(out CombatResult result, out int score, out float progress) =>
        RealmMgr.Instance.GetFinalResults(out result, out score, out progress);
}
