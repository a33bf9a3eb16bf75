namespace Quarnel.Engine;

/// <summary>Renders all that sounds. The device's thread may call it at any time; it takes no locks and makes no garbage.</summary>
public sealed class SoundMixer
{
    public const int RATE = Sound.RATE;

    const float STRAIGHT = 0.85f;        // louder waves are bent towards 1 instead of cut

    internal SoundMixer() { }

    internal MixerVoice[] Voices { get; } = [.. Enumerable.Range(0, 48).Select(static _ => new MixerVoice())];

    /// <summary>This World's; to be asked for on the game's thread.</summary>
    public static SoundMixer Current => World.State<Sounds>().Mixer;

    /// <summary>Fills in the next stretch: left and right in turn, -1 to 1.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        foreach (var voice in Voices) voice.Mix(stereo);
        Finish(stereo);
    }

    internal static void Finish(Span<float> sum)
    {
        foreach (ref var sample in sum) sample = Round(sample / short.MaxValue);
    }

    static float Round(float wave)
    {
        var size = MathF.Abs(wave);
        if (size <= STRAIGHT) return wave;
        return MathF.CopySign(STRAIGHT + (1 - STRAIGHT) * MathF.Tanh((size - STRAIGHT) / (1 - STRAIGHT)), wave);
    }
}
