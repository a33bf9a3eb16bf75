namespace Quarnel.Engine;

/// <summary>Plays one recording at a time. The game's thread says what and how loud, the device's thread renders; neither waits for the other.</summary>
sealed class MixerVoice
{
    const int WINDOW = 256;     // frames unpacked at a time

    // Written by the game.
    volatile Playback? m_wanted;
    volatile float m_left, m_right, m_pitch = 1;

    // Written by the device.
    volatile Playback? m_finished;
    readonly short[] m_window = new short[(WINDOW + 1) * 2];
    readonly SoundReader m_reader = new([], 1, 0);
    Playback? m_current;
    int m_frames;               // in the window
    double m_at;                // within it
    float m_leftNow, m_rightNow;

    /// <summary>Nothing plays, or the device has played it to its end.</summary>
    public bool IsFree => m_wanted is not { } wanted || m_finished == wanted;

    /// <summary>By the game's clock its sound is over; the device, always a little behind, may play on to the last sample.</summary>
    public bool IsLoose { get; set; }

    public void Play(Playback playback, float left, float right, float pitch)
    {
        Set(left, right, pitch);
        IsLoose = false;
        m_wanted = playback;
    }

    public void Set(float left, float right, float pitch)
    {
        m_left = left;
        m_right = right;
        m_pitch = pitch;
    }

    public void Stop() => m_wanted = null;

    /// <summary>Adds its sound to the others'.</summary>
    public void Mix(Span<float> stereo)
    {
        var wanted = m_wanted;
        if (m_current is null) Begin(wanted);
        if (m_current is not { } playing) return;
        var isLeaving = playing != wanted;      // fades within this stretch: an edge would click
        Render(playing, stereo, isLeaving ? 0 : m_left, isLeaving ? 0 : m_right);
        if (isLeaving) m_current = null;
    }

    void Begin(Playback? wanted)
    {
        if (wanted is null || wanted == m_finished) return;
        m_current = wanted;
        wanted.Begin(m_reader);
        m_frames = 0;
        m_at = 0;
        (m_leftNow, m_rightNow) = (m_left, m_right);
    }

    void Render(Playback playing, Span<float> stereo, float left, float right)
    {
        var step = playing.Rate / SoundMixer.RATE * m_pitch;
        var frames = stereo.Length / 2;
        var (leftStep, rightStep) = ((left - m_leftNow) / frames, (right - m_rightNow) / frames);
        var second = playing.Channels - 1;      // where the right side lies within a frame
        for (var i = 0; i < frames; i++)
        {
            if (m_at + 1 >= m_frames && !Fill(playing)) return;
            var at = (int)m_at;
            var share = (float)(m_at - at);
            var from = at * playing.Channels;
            var to = from + playing.Channels;
            stereo[i * 2] += m_leftNow * (m_window[from] + share * (m_window[to] - m_window[from]));
            stereo[i * 2 + 1] += m_rightNow * (m_window[from + second] + share * (m_window[to + second] - m_window[from + second]));
            m_leftNow += leftStep;
            m_rightNow += rightStep;
            m_at += step;
        }
        (m_leftNow, m_rightNow) = (left, right);        // sums of small steps stray
    }

    /// <summary>Keeps what lies before the next frame and reads on, until there are two to go between. False at the end.</summary>
    bool Fill(Playback playing)
    {
        while (m_at + 1 >= m_frames)
        {
            var kept = m_frames > 0 ? 1 : 0;
            if (kept > 0) Array.Copy(m_window, (m_frames - 1) * playing.Channels, m_window, 0, playing.Channels);
            var read = playing.Read(m_window.AsSpan(kept * playing.Channels, WINDOW * playing.Channels));
            m_at -= m_frames - kept;
            m_frames = kept + read;
            if (read > 0) continue;
            m_finished = playing;
            m_current = null;
            return false;
        }
        return true;
    }
}
