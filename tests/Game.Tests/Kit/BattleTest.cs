namespace Quarnel.Tests;

/// <summary>A test of battles that need no realm. The game has started, so <see cref="Fighters"/> can be asked.</summary>
public abstract class BattleTest : GameTest
{
    protected BattleTest()
    {
        Game.ToCity();
        Ground = new(World);
    }

    protected Battleground Ground { get; }

    protected static CombatMgr Battle => CombatMgr.Instance;
}
