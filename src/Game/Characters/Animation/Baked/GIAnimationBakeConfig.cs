/*
 * Gathers the source clips, the look and the output names for baking one model. GetClips puts the
 * combat clips before the city's idle and walk.
 */
namespace Quarnel;

/// <summary>What goes onto a model's baked timeline, and what the results are called.</summary>
public sealed class GIAnimationBakeConfig : BakeConfig
{
    public sealed class Combat : CombatClips<AnimationClip>
    {
        public AnimationClip? die, dead;
    }

    /// <summary>
    /// Marks a missing dye, so a dye of exactly this value cannot be told from none.
    /// </summary>
    public static readonly Vector4 DYE_COLOR_NOT_SET = new(0, 0, 0, 1);

    public string outputName = "";
    public Texture? mainTexture;
    public Vector4 dyeColor = DYE_COLOR_NOT_SET;
    public Combat combat = new();
    public CityClips<AnimationClip> city = new();
    public float frameRate = 30;
    public string outputMeshName = "", outputPrefabName = "", outputMaterialName = "", outputAnimMapName = "";

    /// <summary>
    /// stunToIdle and the pair of die and dead are handed to InOrder, which places them among the
    /// other combat clips.
    /// </summary>
    public override OrderedDictionary<string, AnimationClip> GetClips() =>
        ByName([.. combat.InOrder([combat.stunToIdle], [combat.die, combat.dead]), city.idle, city.walk]);
}
