using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Quarnel.Desktop;

/// <summary>Plays a World's sounds on the system's device. Without one it is silent and everything else goes on.</summary>
public sealed unsafe class SoundOutput : IDisposable
{
    const int CHANNELS = 2;

    readonly SoundMixer m_mixer;
    readonly float[] m_samples = new float[4096 * CHANNELS];
    GCHandle m_self;
    SDL_AudioStream* m_stream;
    bool m_hasSystem;

    public SoundOutput(SoundMixer mixer)
    {
        m_mixer = mixer;
        m_self = GCHandle.Alloc(this);
        QuietAlsa.Hush();
        Open();
    }

    public bool HasDevice => m_stream != null;

    /// <summary>Samples played so far, both sides together.</summary>
    public long Played { get; private set; }

    /// <summary>Begins to play, if it has been without a device and there is one now.</summary>
    public void Open()
    {
        if (HasDevice) return;
        if (!m_hasSystem) m_hasSystem = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!m_hasSystem) return;
        var wished = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = CHANNELS, freq = SoundMixer.RATE };
        m_stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wished, &Feed, GCHandle.ToIntPtr(m_self));
        if (HasDevice) SDL_ResumeAudioStreamDevice(m_stream);
    }

    public void Dispose()
    {
        if (HasDevice) SDL_DestroyAudioStream(m_stream);        // waits for the device's thread
        m_stream = null;
        if (m_self.IsAllocated) m_self.Free();
        if (m_hasSystem) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        m_hasSystem = false;
    }

    /// <summary>The device's own thread asks for so many more bytes.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint self, SDL_AudioStream* stream, int wanted, int _)
    {
        if (GCHandle.FromIntPtr(self).Target is SoundOutput output) output.Feed(stream, wanted / sizeof(float));
    }

    void Feed(SDL_AudioStream* stream, int wanted)
    {
        for (; wanted > 0; wanted -= m_samples.Length)
        {
            var samples = m_samples.AsSpan(0, Math.Min(wanted, m_samples.Length));
            m_mixer.Mix(samples);
            fixed (float* first = samples) SDL_PutAudioStreamData(stream, (nint)first, samples.Length * sizeof(float));
            Played += samples.Length;
        }
    }
}
