/*
 * Turns the header of a recorded battle into what the broadcast shows and loads. Both constructors
 * that take a message go through Load, which fills the plain values and, for each side, two lists
 * from the same heroes.
 */
namespace Quarnel;

/// <summary>Who fights in a recorded battle, and where.</summary>
public sealed class TVUIReplayHeader
{
    public TVUIReplayHeader() { }

    public TVUIReplayHeader(MsgCombatCommandSet replay) => Load(replay.header);

    public TVUIReplayHeader(MsgCombatCommandSetHeader header) => Load(header);

    public long BattleId { get; set; }
    public BattleMode BattleMode { get; set; }
    public string OpponentUserId { get; set; } = "";
    public string Scene { get; set; } = "";

    /// <summary>With what each has done.</summary>
    public List<TVUIBattleHero> PlayerHeroes { get; } = [];
    public List<TVUIBattleHero> EnemyHeroes { get; } = [];

    /// <summary>The same, as the battle takes them up.</summary>
    public List<BattleHero> PlayerBattleHeroes { get; } = [];
    public List<BattleHero> EnemyBattleHeroes { get; } = [];

    void Load(MsgCombatCommandSetHeader? header)
    {
        // Without a header BattleId stays 0 and Scene empty, and TVMgr does not show such a match.
        if (header is null) return;
        BattleId = header.battleId;
        BattleMode = header.mode;
        OpponentUserId = header.opponentUserId ?? "";
        Scene = header.scene ?? "";
        PlayerHeroes.AddRange(header.playerHeroes.Select(static hero => new TVUIBattleHero(hero)));
        // Filled in the same order as PlayerHeroes, so an index means the same fighter in both
        // lists.
        PlayerBattleHeroes.AddRange(header.playerHeroes);
        EnemyHeroes.AddRange(header.enemyHeroes.Select(static hero => new TVUIBattleHero(hero)));
        EnemyBattleHeroes.AddRange(header.enemyHeroes);
    }
}

/// <summary>A fighter of a recorded battle.</summary>
public sealed class TVUIBattleHero(BattleHero hero)
{
    public MemHero? MemHero { get; } = hero.memHero;
    /// <summary>
    /// Null for a hero that came without stats, so readers have to check.
    /// </summary>
    public ArmyStatsCombat? CombatStats { get; } = hero.combatStats is { } stats ? new(stats) : null;
}
