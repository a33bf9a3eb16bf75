using System.Diagnostics;
using Quarnel.Desktop;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>One running game, in a window or without.</summary>
sealed class Client : IDisposable
{
    const float LONGEST_STEP = .1f;     // after a halt the game goes on where it was

    readonly StartTimes m_times = new();
    readonly IStage m_stage;
    readonly World m_world;
    readonly World? m_before;
    readonly LogFile m_log;
    readonly SoundOutput? m_sound;
    readonly Hurry m_hurry = new();
    long m_last = Stopwatch.GetTimestamp();

    public Client(Options options, bool hasWindow, IStage? stage = null)
    {
        var files = DataFolder.Open(options.DataFolder);
        var opening = Task.Run(() => stage ?? new GameStage(options));      // reads and checks while the window opens
        m_world = new(TimeProvider.System) { Files = files, Lines = new SocketLines() };
        m_before = World.Enter(m_world);
        m_log = new(options.DataFolder);
        m_times.TellRuntime();
        m_times.Tell("folders");
        if (hasWindow)
        {
            Display.Require();
            Window = new("Quarnel", 1280, 720);
            Host.Current = Window;
            m_world.Frame.On(Phase.Drawing, Draw);
            m_sound = new(SoundMixer.Current);
            Window.SoundDeviceCame += m_sound.Open;
            m_times.Tell("window");
        }
        m_stage = opening.GetAwaiter().GetResult();
        m_world.Package = m_stage.Package;
        m_world.Http = m_stage.Network ?? new SocketTransport();
        m_stage.Open(m_times);
    }

    public Window? Window { get; }
    public bool IsOver => Window?.IsClosing ?? Host.Current is QuietHost { HasQuit: true };

    /// <summary>The next picture is to be saved: it is drawn as a graphics card would, however long that takes.</summary>
    public bool KeepsPicture { get; set; }

    /// <summary>Hears the player and runs the game up to its next picture: one frame, or several while it loads.</summary>
    public void Step()
    {
        m_stage.ThrowIfBroken();
        m_hurry.Begin();
        for (StepToNow(); m_hurry.IsOn; StepToNow()) Thread.Sleep(1);      // the threads that read and answer need the processor too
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
        m_log.Dispose();
    }

    void StepToNow()
    {
        var now = Stopwatch.GetTimestamp();
        Step(Math.Min((float)Stopwatch.GetElapsedTime(m_last, now).TotalSeconds, LONGEST_STEP));
        m_last = now;
        m_times.CountFrame(m_hurry.SincePicture);
    }

    void Draw()
    {
        var drawing = Window!.Drawing;
        drawing.IsSceneHidden = m_stage.IsSceneHidden;
        drawing.IsFrugal = drawing.IsSoftware && !KeepsPicture;
        if (drawing.IsSceneHidden) drawing.SendAhead();
        if (m_hurry.SkipsPicture(m_stage.IsLoading && !KeepsPicture)) return;
        if (KeepsPicture || !Window.IsHidden) Window.Draw();
    }
}
