/*
 * Sorts a model's baked clips into slots for combat and city by fixed clip names. The constructor
 * wraps each baked clip once, so slots that name the same clip share one object. Single slots stay
 * null if the name is missing, while the lists become empty.
 */
namespace Quarnel;

/// <summary>The baked movements of a model, by what they are for. Null for those that it lacks.</summary>
public sealed class GIAnimationConfig
{
    public sealed class Combat : CombatClips<GIAnimationClip>
    {
        public GIAnimationClip? die, dead;
    }

    public readonly Combat combat = new();
    public readonly CityClips<GIAnimationClip> city = new();

    public GIAnimationConfig() { }

    public GIAnimationConfig(BakedMotion motion)
    {
        // Throws if two clips bear the same name.
        var clips = motion.Clips.ToDictionary(clip => clip.Name, clip => new GIAnimationClip(clip));
        GIAnimationClip? Named(string name) => clips.GetValueOrDefault(name);
        // Takes names that begin with the word, in the order of the motion: DefaultAttack01 and
        // DefaultAttack02 would both be attacks.
        GIAnimationClip[] AllNamed(string name) => [.. motion.Clips.Where(clip => clip.Name.StartsWith(name, StringComparison.Ordinal)).Select(clip => clips[clip.Name])];

        combat.idle = city.idle = Named("Idle");
        // A model without a walk goes through the city with the clip named exactly Locomotion.
        city.walk = Named("Walk") ?? Named("Locomotion");
        combat.combatReady = Named("CombatReady");
        combat.defaultAttacks = AllNamed("DefaultAttack");
        combat.ability = Named("Ability01");
        combat.locomotions = AllNamed("Locomotion");
        combat.stun = Named("Stun");
        combat.stunToIdle = Named("StunToIdle");
        combat.throwAir = Named("Throw");
        combat.throwDown = Named("ThrowDown");
        combat.down = Named("Down");
        combat.standUpDown = Named("StandUp");
        combat.die = Named("Die");
        combat.dead = Named("Dead");
        combat.toVictory = Named("ToVictory");
        combat.victory = Named("Victory");
    }
}
