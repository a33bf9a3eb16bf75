namespace Quarnel.Engine;

/// <summary>
/// Packs recordings to about a quarter. Each sample is guessed from the ones before it; what the guess misses is kept
/// in four bits, in steps that fit a short block of samples. Numbers are whole, so every machine hears the same.
/// </summary>
public static class SoundCodec
{
    /// <summary>Samples of one channel that share a step; one byte names the step, then two samples lie in each byte.</summary>
    internal const int BLOCK = 64, BLOCK_BYTES = 1 + BLOCK / 2;

    const int STEPS = 64;
    const int SIGN = 8;

    // What the lower three bits stand for, in half steps: fine for small misses, coarse for great ones.
    static ReadOnlySpan<int> SIZES => [1, 4, 7, 11, 15, 20, 26, 34];

    [ProcessWide("computed once, never changed")]
    static readonly int[] s_steps = [.. Enumerable.Range(0, STEPS).Select(i => (int)Math.Round(Math.Pow(1.19, i)))];

    /// <summary>Takes left and right in turn when there are two channels.</summary>
    public static byte[] Pack(ReadOnlySpan<short> samples, int channels)
    {
        var frames = samples.Length / channels;
        var packed = new byte[PackedSize(frames, channels)];
        var guesses = new SoundGuess[channels];
        guesses.AsSpan().Fill(SoundGuess.Start);
        Span<short> block = stackalloc short[BLOCK];
        for (var at = 0; at < packed.Length; at += BLOCK_BYTES)
        {
            var (turn, channel) = Math.DivRem(at / BLOCK_BYTES, channels);
            var first = turn * BLOCK;
            for (var i = 0; i < BLOCK; i++) block[i] = first + i < frames ? samples[(first + i) * channels + channel] : (short)0;
            var before = at < channels * BLOCK_BYTES ? STEPS / 2 : packed[at - channels * BLOCK_BYTES];
            PackBlock(block, ref guesses[channel], before, packed.AsSpan(at, BLOCK_BYTES));
        }
        return packed;
    }

    internal static long PackedSize(int frames, int channels) => (frames + BLOCK - 1L) / BLOCK * channels * BLOCK_BYTES;

    /// <summary>Takes the step that comes nearest to the sound. The last block's is tried first: it is often the best, and all worse ones end early.</summary>
    static void PackBlock(ReadOnlySpan<short> block, ref SoundGuess guess, int before, Span<byte> packed)
    {
        Span<byte> draft = stackalloc byte[BLOCK_BYTES];
        var start = guess;
        var least = long.MaxValue;
        for (var i = 0; i < STEPS; i++)
        {
            var tried = start;
            var miss = Try(block, ref tried, (before + i) % STEPS, draft, least);
            if (miss >= least) continue;
            guess = tried;
            least = miss;
            draft.CopyTo(packed);
        }
    }

    /// <summary>Answers how far the packed block is off, squared; gives up beyond the least so far.</summary>
    static long Try(ReadOnlySpan<short> block, ref SoundGuess guess, int step, Span<byte> packed, long least)
    {
        packed.Clear();
        packed[0] = (byte)step;
        var miss = 0L;
        for (var i = 0; i < BLOCK && miss < least; i++)
        {
            var code = CodeFor(block[i] - guess.Next, s_steps[step]);
            packed[1 + i / 2] |= (byte)(code << i % 2 * 4);
            long off = block[i] - guess.Correct(Size(code, s_steps[step]));
            miss += off * off;
        }
        return miss;
    }

    static int CodeFor(int rest, int step)
    {
        var size = Math.Abs(rest) * 4;
        var code = 0;
        while (code < SIZES.Length - 1 && size > (SIZES[code] + SIZES[code + 1]) * step) code++;
        return rest < 0 ? code | SIGN : code;
    }

    static int Size(int code, int step)
    {
        var size = SIZES[code & SIGN - 1] * step / 2;
        return (code & SIGN) != 0 ? -size : size;
    }

    /// <summary>Unpacks one channel's block to every so-many-th sample.</summary>
    internal static void UnpackBlock(ReadOnlySpan<byte> packed, ref SoundGuess guess, Span<short> samples, int channels)
    {
        var step = s_steps[packed[0] % STEPS];
        for (var i = 0; i < BLOCK; i++)
            samples[i * channels] = (short)guess.Correct(Size(packed[1 + i / 2] >> i % 2 * 4 & 15, step));
    }
}
