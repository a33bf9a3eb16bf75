namespace Quarnel;

/// <summary>What the battle will cost, and whom it is against.</summary>
public sealed partial class DeployMgr
{
    public int thingCost => Combat.Kind.Price?.count ?? 0;

    public GameThing thingType => Combat.Kind.Price?.thing ?? GameThing.GameNone;

    /// <summary>Below 0 where none is shown.</summary>
    public int enemyPower => Combat.IsPvP ? Combat.EnemyHeroes.Sum(static hero => hero.memHero?.power ?? 0) : -1;
}
