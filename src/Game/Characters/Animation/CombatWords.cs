using System.Collections.Immutable;

namespace Quarnel;

/// <summary>The words by which every fighter is moved and asked, whatever his model is made of.</summary>
public static class CombatWords
{
    public const string TRIGGER_ATTACKDEFAULT = "AttackDefault", TRIGGER_ABILITY = "Ability01", TRIGGER_MOVE = "MoveStart", TRIGGER_THROW = "Throw",
        TRIGGER_THROWDOWN = "ThrowDown", TRIGGER_DIE = "Die", TRIGGER_STANDUP = "StandUp", TRIGGER_RESET = "Reset", TRIGGER_VICTORY = "Victory";
    public const string BOOL_MOVE = "Move", BOOL_STUN = "Stun", BOOL_TURTLE = "Turtle", BOOL_VANISH = "Vanish";
    public const string STATE_IDLE = "Idle", STATE_COMBATREADY = "CombatReady", STATE_LOCOMOTION = "Locomotion", STATE_ABILITY = "Ability01",
        STATE_DEFAULTATTACK = "DefaultAttack", STATE_STUN = "Stun", STATE_STUNTOIDLE = "StunToIdle", STATE_THROWAIR = "ThrowAir", STATE_THROWDOWN = "ThrowDown",
        STATE_DOWN = "Down", STATE_STANDUPDOWN = "StandUpDown", STATE_DIE = "Die", STATE_DEAD = "Dead", STATE_TOVICTORY = "ToVictory", STATE_VICTORY = "Victory";
    /// <summary>What a model with bones calls its strikes.</summary>
    public const string STATE_ATTACK_1 = "AttackDefault01", STATE_ATTACK_2 = "AttackDefault02", STATE_ATTACK_3 = "AttackDefault03";

    /// <summary>From 0 to 1; it chooses among the gaits.</summary>
    public const string SPEED_RATIO = "SpeedRatio";

    /// <summary>Triggers and flags by number, for states that ask every frame.</summary>
    public enum Index { INVALID, ATTACKDEFAULT, ABILITY, MOVE, THROW, THROWDOWN, DIE, STANDUP, RESET, VICTORY, IS_MOVE, IS_STUN, IS_TURTLE, IS_VANISH }

    static readonly ImmutableArray<string> NAMES =
    [
        "", TRIGGER_ATTACKDEFAULT, TRIGGER_ABILITY, TRIGGER_MOVE, TRIGGER_THROW, TRIGGER_THROWDOWN, TRIGGER_DIE, TRIGGER_STANDUP, TRIGGER_RESET,
        TRIGGER_VICTORY, BOOL_MOVE, BOOL_STUN, BOOL_TURTLE, BOOL_VANISH,
    ];

    public static string NameOf(Index index) => NAMES[(int)index];

    public static Index IndexOf(string name) => (Index)Math.Max(0, NAMES.IndexOf(name));

    /// <summary>The gait for a speed, of gaits that are listed from the slowest; null without any.</summary>
    internal static T? GaitFor<T>(T[]? gaits, float speedRatio) where T : class? =>
        gaits is { Length: > 0 } ? gaits[Math.Clamp((int)MathF.Floor(gaits.Length * speedRatio), 0, gaits.Length - 1)] : null;

    /// <summary>By the battle's own chance, so that the same seed shows the same strikes.</summary>
    internal static T? AnyOf<T>(T[]? clips) where T : class? => clips is { Length: > 0 } ? clips[Rand.Int(0, clips.Length)] : null;
}
