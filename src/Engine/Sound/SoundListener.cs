namespace Quarnel.Engine;

/// <summary>The ear in the scene: the live one that was switched on last.</summary>
public sealed class SoundListener : Component
{
    /// <summary>Of all sources that do not ignore it.</summary>
    public static float Volume { get => World.State<Sounds>().Volume; set => World.State<Sounds>().Volume = value; }

    public static SoundListener? Current => World.State<Sounds>().Ears.LastOrDefault();

    /// <summary>Plays a recording once, right at the ear: the interface's sounds.</summary>
    public static void PlayOnce(Sound clip, float volume = 1, float pitch = 1) =>
        World.State<Sounds>().PlayOnce(null, clip, volume, pitch);

    protected internal override void OnEnabled() => World.State<Sounds>().Ears.Add(this);
    protected internal override void OnDisabled() => World.State<Sounds>().Ears.Remove(this);
}
