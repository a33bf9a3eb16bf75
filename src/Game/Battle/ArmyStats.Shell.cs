/*
 * Holds hit points, which both constructors leave at zero.
 */
namespace Quarnel;

public sealed partial class ArmyStats
{
    public int MaxHp, CurrentHp;

    public ArmyStats(Hero hero, int unitStar) { }
    public ArmyStats(Artifact artifact, int star) { }
}
