namespace Quarnel;

/// <summary>A battle that has begun and has no result yet. It outlives the program, so that the next login can tell the server.</summary>
public sealed class IncompleteCombat
{
    public long battleId;
    public int aliveHero, oppoAliveHero;
}
