namespace Quarnel;

/// <summary>Never decided: the lesson ends the battle.</summary>
public sealed class BattleMgrTutorial : BattleKind
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_TUTORIAL;
    public override string Title => UIUtility.GetLocal("COMBAT/TUTORIAL");
    public override GameThingInfo? Price => null;
    public override float BattleEndDelay => 0;

    public override void SetRetreat() { }

    public override void UpdateBattle() { }

    public override bool IsComplete() => false;

    public override void GetFinalResults(out CombatResult result, out int score, out float progress)
    {
        result = CombatResult.CombatResult_Unknown;
        score = 0;
        progress = 0;
    }
}
