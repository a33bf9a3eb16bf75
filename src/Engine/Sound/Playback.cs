namespace Quarnel.Engine;

/// <summary>One run through a recording. Once a voice has it, only the mixer's thread reads it.</summary>
sealed class Playback
{
    readonly Sound m_sound;
    readonly bool m_loops;
    SoundReader? m_reader;
    int m_frame;

    public Playback(Sound sound, bool loops, float start)
    {
        m_sound = sound;
        m_loops = loops;
        if (start <= 0) return;
        // Winding on takes a while, for which the device's thread has no time.
        if (sound.Packed is { } packed) m_reader = new(packed, sound.Channels, sound.Frames);
        Skip(Math.Min((int)(start * sound.Rate), sound.Frames));
    }

    public int Channels => m_sound.Channels;
    public float Rate => m_sound.Rate;

    /// <summary>Before the first read. One that begins at its start unpacks with the voice's reader.</summary>
    public void Begin(SoundReader ofVoice)
    {
        if (m_sound.Packed is { } packed) m_reader ??= ofVoice.Open(packed, m_sound.Channels, m_sound.Frames);
    }

    /// <summary>Answers how many frames there still were; a loop never ends.</summary>
    public int Read(Span<short> samples)
    {
        var done = 0;
        while (done < samples.Length)
        {
            var read = ReadOn(samples[done..]);
            done += read;
            if (read > 0) continue;
            if (!m_loops || m_sound.Frames == 0) break;
            m_frame = 0;
            m_reader?.Rewind();
        }
        return done / Channels;
    }

    int ReadOn(Span<short> samples)
    {
        if (m_reader is not null) return m_reader.Read(samples);
        var count = Math.Min(samples.Length, (m_sound.Frames - m_frame) * Channels);
        if (m_sound.Samples.Length == 0) samples[..count].Clear();
        else m_sound.Samples.AsSpan(m_frame * Channels, count).CopyTo(samples);
        m_frame += count / Channels;
        return count;
    }

    void Skip(int frames)
    {
        m_frame = frames;
        if (m_reader is null) return;
        Span<short> skipped = stackalloc short[1024];
        for (var left = frames * Channels; left > 0;) left -= Math.Max(1, m_reader.Read(skipped[..Math.Min(left, skipped.Length)]));
    }
}
