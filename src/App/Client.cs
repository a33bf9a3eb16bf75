using System.Diagnostics;
using Quarnel.Desktop;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>One running game, in a window or without.</summary>
sealed class Client : IDisposable
{
    const float LONGEST_STEP = .1f;     // after a halt the game goes on where it was

    readonly IStage m_stage;
    readonly World m_world;
    readonly World? m_before;
    readonly SoundOutput? m_sound;
    long m_last = Stopwatch.GetTimestamp();

    public Client(Options options, bool hasWindow, IStage? stage = null)
    {
        var files = OpenFolder(options.DataFolder);
        m_stage = stage ?? new GameStage(options);
        m_world = new(TimeProvider.System) { Files = files, Package = m_stage.Package, Http = new SocketTransport() };
        m_before = World.Enter(m_world);
        if (hasWindow)
        {
            Window = new("Quarnel", 1280, 720);
            Host.Current = Window;
            m_world.Frame.On(Phase.Drawing, Window.Draw);
            m_sound = new(SoundMixer.Current);
        }
        m_stage.Open();
    }

    public Window? Window { get; }
    public bool IsOver => Window?.IsClosing ?? Host.Current is QuietHost { HasQuit: true };

    /// <summary>Hears the player and runs one frame up to its picture.</summary>
    public void Step()
    {
        var now = Stopwatch.GetTimestamp();
        Step(Math.Min((float)Stopwatch.GetElapsedTime(m_last, now).TotalSeconds, LONGEST_STEP));
        m_last = now;
    }

    public void Step(float seconds)
    {
        Window?.Poll();
        m_world.Step(seconds);
    }

    public void Dispose()
    {
        m_world.Close();
        m_sound?.Dispose();
        Window?.Dispose();
        World.Enter(m_before);
        m_stage.Dispose();
    }

    static DiskFiles OpenFolder(string folder)
    {
        try { return new(folder); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new IOException($"The folder {folder} can't be written: {e.Message}"); }
    }
}
