/*
 * Lists the clips of a model for baking and hands the results to the tables that play them.
 * GetClips gives the clips to bake, by name; once they are baked, SetupAnimatorConfigs looks each
 * one up by that name and fills the combat and city tables that are present.
 * CopyToGIAnimationBakeConfig carries the same choice over to the other kind of baking, taking
 * only the first death, or null if there is none.
 */
namespace Quarnel;

/// <summary>Which clips of a model become rows of meshes, and the tables that get them.</summary>
public sealed class MeshAnimationBakeConfig : BakeConfig
{
    public sealed class Combat : CombatClips<AnimationClip>
    {
        public AnimationClip[] dies = [];
    }

    public int fps = 30;
    public bool preGenerateFrames = true;
    public string outputFolder = "Baked";
    public Combat combat = new();
    public CityClips<AnimationClip> city = new();
    public MeshAnimatorConfigCombat? animatorCfgCombat;
    public MeshAnimatorConfigCity? animatorCfgCity;

    /// <summary>
    /// An unset clip gives null, but a clip that is set must have been baked: the lookup throws for
    /// a missing name.
    /// </summary>
    public static MeshAnimation? GetClip(IReadOnlyDictionary<string, MeshAnimation> baked, AnimationClip? clip) => clip == null ? null : baked[clip.Name];

    /// <summary>
    /// The recoveries are passed as empty, so stunToIdle is not baked from here. A clip used both
    /// in combat and in town gets one entry, as the names are the keys.
    /// </summary>
    public override OrderedDictionary<string, AnimationClip> GetClips() => ByName([.. combat.InOrder([], combat.dies), city.idle, city.walk, city.train]);

    /// <param name="baked">Every clip by its name, as it was baked.</param>
    public void SetupAnimatorConfigs(IReadOnlyDictionary<string, MeshAnimation> baked)
    {
        MeshAnimation? Of(AnimationClip? clip) => GetClip(baked, clip);

        // Either table may be missing; the other is still filled.
        if (animatorCfgCombat.OrNone() is { } to)
        {
            to.fps = fps;
            to.idle = Of(combat.idle);
            to.combatReady = Of(combat.combatReady);
            to.ability = Of(combat.ability);
            to.stun = Of(combat.stun);
            to.throwAir = Of(combat.throwAir);
            to.throwDown = Of(combat.throwDown);
            to.down = Of(combat.down);
            to.standUpDown = Of(combat.standUpDown);
            (to.toVictory, to.victory) = (Of(combat.toVictory), Of(combat.victory));
            // Each list keeps its length and order, so an empty slot becomes a null in the table.
            // For locomotions the order matters, as they are listed from the slowest.
            to.defaultAttacks = [.. combat.defaultAttacks.Select(Of)];
            to.locomotions = [.. combat.locomotions.Select(Of)];
            to.dies = [.. combat.dies.Select(Of)];
        }
        if (animatorCfgCity.OrNone() is { } town) (town.fps, town.idle, town.walk, town.train) = (fps, Of(city.idle), Of(city.walk), Of(city.train));
    }

    /// <summary>The same clips for the graphics card, which knows one way to die.</summary>
    public GIAnimationBakeConfig CopyToGIAnimationBakeConfig() => new()
    {
        combat = new()
        {
            idle = combat.idle, combatReady = combat.combatReady, defaultAttacks = [.. combat.defaultAttacks], ability = combat.ability,
            locomotions = [.. combat.locomotions], stun = combat.stun, stunToIdle = combat.stunToIdle, throwAir = combat.throwAir, throwDown = combat.throwDown,
            down = combat.down, standUpDown = combat.standUpDown, die = combat.dies.FirstOrDefault(), toVictory = combat.toVictory, victory = combat.victory,
        },
        city = new() { idle = city.idle, walk = city.walk, train = city.train },
    };
}
