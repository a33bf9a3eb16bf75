namespace Quarnel.Engine;

/// <summary>Plays a figure's states.</summary>
public sealed class Animator : Component
{
    public AnimatorAsset? Controller { get; set; }
    public Skeleton? Skeleton { get; set; }

    /// <summary>The number under which a state or parameter can be named, the same everywhere.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261u;
        foreach (var c in name) hash = (hash ^ c) * 16777619;
        return (int)hash;
    }
}
