namespace Quarnel.Tests;

/// <summary>A battle to be fought without the realm: who against whom, where, and how fast the frames come.</summary>
public sealed record Match(IReadOnlyList<BattleHero> Own, IReadOnlyList<BattleHero> Foes)
{
    public int Seed { get; init; } = 1;
    public float FrameTime { get; init; } = 1 / 30f;
    public string Scene { get; init; } = "field_meadow";
    public BattleMode Mode { get; init; } = BattleMode.BATTLE_MODE_CAMPAIGN;

    /// <summary>A dungeon's battle, whose objective makes the enemies itself.</summary>
    public string? Realm { get; init; }

    /// <summary>The computer fires the player's abilities.</summary>
    public bool Auto { get; init; } = true;
    public bool DoubleSpeed { get; init; }

    /// <summary>Seconds of battle after which the player gives up.</summary>
    public float RetreatAfter { get; init; } = 300;

    /// <summary>The player's spells are cast at enemies, one every few seconds.</summary>
    public bool CastSpells { get; init; } = true;

    /// <summary>At a tier of a dungeon.</summary>
    public static Match InDungeon(IReadOnlyList<BattleHero> own, string realm, string scene = "field_cellar") =>
        new(own, []) { Realm = realm, Scene = scene, Mode = BattleMode.BATTLE_MODE_DUNGEON };

    public override string ToString() => $"{Names(Own)} against {Realm}{Names(Foes)} (seed {Seed}, {1 / FrameTime:0} frames a second)";

    static string Names(IEnumerable<BattleHero> side) =>
        string.Join(' ', side.Select(fighter => $"{fighter.memHero!.id}:{fighter.memHero.level}@{fighter.row},{fighter.column}"));
}
