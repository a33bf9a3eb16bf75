/*
 * Packs sounds with SoundCodec, reads them back through SoundReader and measures loss, size and
 * length. The codec is lossy, so quality is judged by Noise, the power of the error divided by
 * that of the sound, against a limit. Lengths are counted in samples over all channels, while the
 * reader is told frames.
 */
namespace Quarnel.Tests;

public sealed class SoundCodecTests
{
    const int FRAMES = 10_000;      // no whole number of blocks

    [Theory]
    [InlineData(1), InlineData(2)]
    public void A_packed_sound_comes_back_close_and_small(int channels)
    {
        var sound = Chord(channels);
        var packed = SoundCodec.Pack(sound, channels);
        var heard = new short[sound.Length];

        Assert.Equal(sound.Length, new SoundReader(packed, channels, FRAMES).Read(heard));
        // A sample takes 2 bytes, so the packed form must be at least 3.7 times smaller: 5405
        // bytes at most for mono.
        Assert.InRange(packed.Length, 0, sound.Length * 2 / 3.7);
        Assert.True(Noise(sound, heard) < 0.0002, $"noise {Noise(sound, heard)}");
    }

    [Fact]
    public void Reading_in_pieces_and_again_gives_the_same()
    {
        var reader = new SoundReader(SoundCodec.Pack(Chord(2), 2), 2, FRAMES);
        var (whole, pieces) = (new short[FRAMES * 2], new List<short>());
        reader.Read(whole);
        reader.Rewind();
        // 702 samples are 351 stereo frames. The last of the 29 reads brings just 344, hence the
        // slice by count.
        var piece = new short[702];
        for (var count = reader.Read(piece); count > 0; count = reader.Read(piece)) pieces.AddRange(piece[..count]);

        Assert.Equal(whole, pieces);
    }

    [Fact]
    public void A_blow_after_silence_is_not_smeared()
    {
        var sound = new short[4096];
        for (var i = 2048; i < sound.Length; i++) sound[i] = (short)(30_000 * Math.Exp((2048 - i) / 400.0) * Math.Sin(i * 0.9));
        var heard = new short[sound.Length];
        new SoundReader(SoundCodec.Pack(sound, 1), 1, sound.Length).Read(heard);

        // A codec that spreads its error over a block would put a hiss before the blow; two units
        // are allowed.
        Assert.All(heard[..2048], sample => Assert.InRange(sample, (short)-2, (short)2));
        Assert.True(Noise(sound, heard) < 0.002, $"noise {Noise(sound, heard)}");
    }

    [Fact]
    public void A_silent_sound_lasts_as_long()
    {
        var heard = new short[FRAMES * 2];
        // The buffer has twice the room, so the reader must stop at its frame count by itself.
        Assert.Equal(FRAMES, new SoundReader([], 1, FRAMES).Read(heard));
        Assert.All(heard, sample => Assert.Equal(0, sample));
    }

    /// <summary>Three tones and a little noise; the right side is another chord.</summary>
    static short[] Chord(int channels)
    {
        // A fixed seed gives the same noise in each run. The peak stays below 3 * 6000 + 40,
        // within a short.
        var dice = new Random(7);
        return [.. Enumerable.Range(0, FRAMES * channels).Select(i =>
        {
            var (time, side) = (i / channels / 44100.0, i % channels);
            var tones = new[] { 220, 331, 1760 }.Sum(hz => Math.Sin(time * hz * (1 + side * 0.5) * Math.Tau));
            return (short)(tones * 6000 + dice.Next(-40, 40));
        })];
    }

    /// <summary>Its share of the sound's power.</summary>
    static double Noise(short[] sound, short[] heard) =>
        sound.Zip(heard, (a, b) => (double)(a - b) * (a - b)).Sum() / sound.Sum(sample => (double)sample * sample);
}
