namespace Quarnel.Engine;

/// <summary>A recording: 16-bit samples, left and right in turn when it has two channels. Without samples it is silent, but lasts as long.</summary>
public sealed class Sound(short[] samples, int channels, int rate, int frames) : Asset
{
    public const int RATE = 44100;

    public Sound(short[] samples, int channels = 1, int rate = RATE) : this(samples, channels, rate, samples.Length / channels) { }

    /// <summary>A silent one.</summary>
    public Sound(float length) : this([], 1, RATE, (int)(length * RATE)) { }

    /// <summary>One that <see cref="SoundCodec"/> packed.</summary>
    public Sound(byte[] packed, int channels, int frames) : this([], channels, RATE, frames) => Packed = packed;

    public short[] Samples { get; } = samples;
    public int Channels { get; } = channels;
    public int Rate { get; } = rate;
    public int Frames { get; } = frames;

    /// <summary>Instead of samples: what a <see cref="SoundReader"/> unpacks while it plays.</summary>
    public byte[]? Packed { get; }

    public float Length => (float)Frames / Rate;
}
