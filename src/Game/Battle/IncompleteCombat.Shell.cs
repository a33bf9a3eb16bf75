/*
 * Carries a battle's id and two counts of living heroes.
 */
namespace Quarnel;

public sealed partial class IncompleteCombat
{
    public long battleId;
    public int aliveHero, oppoAliveHero;
}
