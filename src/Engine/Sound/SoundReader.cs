namespace Quarnel.Engine;

/// <summary>Unpacks a recording while it plays, a block at a time.</summary>
public sealed class SoundReader
{
    const int MOST_CHANNELS = 2;

    readonly short[] m_block = new short[SoundCodec.BLOCK * MOST_CHANNELS];
    readonly SoundGuess[] m_guesses = new SoundGuess[MOST_CHANNELS];
    byte[] m_packed = [];
    int m_channels, m_frames;
    int m_frame;

    public SoundReader(byte[] packed, int channels, int frames) => Open(packed, channels, frames);

    /// <summary>Goes over to the start of another recording.</summary>
    public SoundReader Open(byte[] packed, int channels, int frames)
    {
        m_packed = packed;
        m_channels = channels;
        m_frames = frames;
        Rewind();
        return this;
    }

    public void Rewind()
    {
        m_frame = 0;
        m_guesses.AsSpan().Fill(SoundGuess.Start);
    }

    /// <summary>Fills in whole frames, left and right in turn; answers how many samples there still were.</summary>
    public int Read(Span<short> samples)
    {
        var done = 0;
        while (done + m_channels <= samples.Length && m_frame < m_frames)
        {
            var inside = m_frame % SoundCodec.BLOCK;
            if (inside == 0) UnpackBlock(m_frame / SoundCodec.BLOCK);
            var frames = Math.Min(Math.Min(SoundCodec.BLOCK - inside, m_frames - m_frame), (samples.Length - done) / m_channels);
            m_block.AsSpan(inside * m_channels, frames * m_channels).CopyTo(samples[done..]);
            m_frame += frames;
            done += frames * m_channels;
        }
        return done;
    }

    void UnpackBlock(int block)
    {
        if (m_packed.Length == 0) return;       // a silent sound
        for (var channel = 0; channel < m_channels; channel++)
            SoundCodec.UnpackBlock(m_packed.AsSpan((block * m_channels + channel) * SoundCodec.BLOCK_BYTES, SoundCodec.BLOCK_BYTES),
                ref m_guesses[channel], m_block.AsSpan(channel), m_channels);
    }
}
