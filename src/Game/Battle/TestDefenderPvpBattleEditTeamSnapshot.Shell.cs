/*
 * Hands back through Value the number given to its constructor.
 */
namespace Quarnel;

public sealed partial class TestDefenderPvpBattleEditTeamSnapshot(int value)
{
    public int Value => value;
}
