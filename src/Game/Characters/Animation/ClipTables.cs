namespace Quarnel;

/// <summary>A fighter's clips by what they are for; null for those that he lacks. How he dies differs with the kind of model.</summary>
public abstract class CombatClips<T> where T : class
{
    public T? idle, combatReady, ability, stun, stunToIdle, throwAir, throwDown, down, standUpDown, toVictory, victory;
    public T[] defaultAttacks = [];
    /// <summary>The slowest first.</summary>
    public T[] locomotions = [];

    /// <summary>All in the order in which they are baked.</summary>
    internal IEnumerable<T?> InOrder(IEnumerable<T?> recoveries, IEnumerable<T?> deaths) =>
        [idle, combatReady, .. defaultAttacks, ability, .. locomotions, stun, .. recoveries, throwAir, throwDown, down, standUpDown, .. deaths, toVictory, victory];
}

public sealed class CityClips<T> where T : class
{
    public T? idle, walk, train;
}

/// <summary>Says which clips of a model with bones are to be baked.</summary>
public abstract class BakeConfig : DataAsset
{
    public Node? prefab;

    /// <summary>By their names; of two with one name the later counts.</summary>
    public abstract OrderedDictionary<string, AnimationClip> GetClips();

    public static void AddClip(OrderedDictionary<string, AnimationClip> clips, AnimationClip? clip)
    {
        if (clip == null) return;
        if (clips.TryGetValue(clip.Name, out var other) && other != clip) Log.Warn($"Conflict animations with the same name \"{clip.Name}\".");
        clips[clip.Name] = clip;
    }

    protected static OrderedDictionary<string, AnimationClip> ByName(IEnumerable<AnimationClip?> all)
    {
        var clips = new OrderedDictionary<string, AnimationClip>();
        foreach (var clip in all) AddClip(clips, clip);
        return clips;
    }
}
