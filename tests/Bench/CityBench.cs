/*
 * Runs the client on a temporary data folder and measures its city frame by frame. The constructor
 * steps the game until the city screen is there; Play then goes through three scenes, at rest,
 * panning and with a building chosen, and hands each to PrintWork or PrintPictures. Frame is the
 * common step: move the hand, advance the game, present the picture. The static runs first ask
 * Apart, which starts a child process for the subject, and measure only inside that child. Other
 * benches borrow the city through TimeFrame.
 */
using System.Diagnostics;
using System.Numerics;
using Quarnel.Cli;

namespace Quarnel.Bench;

/// <summary>The real game in its city, in a window of 1280 by 720, moved by the pointer.</summary>
sealed class CityBench : IDisposable
{
    const float FRAME = 1 / 60f;
    const int SWEEP = 120;      // frames in which the hand goes to and fro

    readonly BenchData m_data = new();
    readonly Client m_client;

    public CityBench()
    {
        m_client = new(m_data.Options, hasWindow: true);
        Faults.Watch(World.Current);
        for (var watch = Stopwatch.StartNew(); GameUI.CurrentScreen != "Manor"; Show())
        {
            if (watch.Elapsed > TimeSpan.FromMinutes(2)) throw new TimeoutException("The city did not come.");
            m_client.Step();
        }
    }

    /// <summary>The main thread's processor time for whole frames, with all calls to a driver that draws nothing.</summary>
    public static void Run()
    {
        if (!Apart.IsHere("city", draws: false)) return;
        using var city = new CityBench();
        Console.WriteLine($"  {"main thread, the driver draws nothing",-40} {"middle",9} {"99 of 100",10} {"longest",9} {"garbage a frame",16} {"draw calls",11} {"triangles",10}");
        city.Play(settling: 3600, frames: 1200, city.PrintWork);
    }

    /// <summary>The time on the wall for whole pictures, as this machine draws them.</summary>
    public static void RunPictures()
    {
        if (!Apart.IsHere("pictures", draws: true)) return;
        using var city = new CityBench();
        Console.WriteLine($"  {city.m_client.Window!.Driver}");
        city.Play(settling: 30, frames: 30, city.PrintPictures);
    }

    public static void RunFigures()
    {
        if (!Apart.IsHere("figures", draws: false)) return;
        using var city = new CityBench();
        for (var i = 0; i < 600; i++) city.Frame(_ => { }, i, FRAME);
        // The sleep gives loading on other threads a frame's time to go on. ThreadTime counts
        // processor time, so the sleep itself adds next to nothing to the result.
        FigureBench.Run(() => city.Frame(_ => Thread.Sleep(TimeSpan.FromSeconds(FRAME)), 0, FRAME));
    }

    public void Dispose()
    {
        // The client goes first, since it runs on the folder that the data then deletes.
        m_client.Dispose();
        m_data.Dispose();
    }

    /// <summary>The main thread's milliseconds for something that it does and the frame that shows it.</summary>
    public double TimeFrame(Action? work = null)
    {
        var before = ThreadTime.Now;
        Frame(_ => work?.Invoke(), 0, FRAME);
        return (ThreadTime.Now - before).TotalMilliseconds;
    }

    void Play(int settling, int frames, Action<string, int, Action<int>> measure)
    {
        var hand = m_client.Window!.Hand;
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        Scene("at rest", _ => { });
        hand.Move(middle);
        hand.Down();
        // One swing takes 120 frames: the hand is 400 pixels from the middle at frame 30, back at
        // 60 and 400 to the other side at 90.
        Scene("panning", frame => hand.Move(middle + new Vector2(400 * MathF.Sin(frame * MathF.Tau / SWEEP), 0)));
        hand.Up();
        GameCore.CityCamera!.FocusTo(BuildingType.BUILDING_HEROTEMPLE);
        ManorMgr.Instance.NotifyBuildingSelectionChanged(BuildingType.BUILDING_HEROTEMPLE, true, "");
        Scene("a building chosen", _ => { });

        void Scene(string name, Action<int> move)
        {
            // Few settling frames take longer steps, so that at least three seconds of play pass:
            // 30 frames step 0.1 s each, while 3600 step 1/60 s and cover a minute.
            for (var i = 0; i < settling; i++) Frame(move, i, Math.Max(FRAME, 3f / settling));
            // Counting goes on from the settling, so the panning hand continues its swing without
            // a jump.
            measure(name, frames, frame => Frame(move, settling + frame, FRAME));
        }
    }

    void Frame(Action<int> move, int number, float seconds)
    {
        move(number);
        m_client.Step(seconds);
        Show();
    }

    void Show()
    {
        m_client.Window!.FrameRate = int.MaxValue;
        m_client.Window.Present();
    }

    void PrintWork(string name, int frames, Action<int> frame)
    {
        var (times, drawing) = (new double[frames], m_client.Window!.Drawing);
        // Until the loop ends, garbage holds the first reading. The array of times is allocated
        // before it and sorted after the second reading, so neither counts.
        var (garbage, calls, triangles) = (GC.GetAllocatedBytesForCurrentThread(), 0, 0);
        for (var i = 0; i < frames; i++)
        {
            var before = ThreadTime.Now;
            frame(i);
            times[i] = (ThreadTime.Now - before).TotalMilliseconds;
            (calls, triangles) = (Math.Max(calls, drawing.Calls), Math.Max(triangles, drawing.Triangles));
        }
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        Array.Sort(times);
        Console.WriteLine($"  {name,-40} {times[frames / 2],6:N2} ms {times[frames * 99 / 100],7:N2} ms {times[^1],6:N2} ms {(double)garbage / frames,14:N1} B {calls,11} {triangles,10:N0}");
    }

    void PrintPictures(string name, int frames, Action<int> frame)
    {
        // CpuUsage covers all threads of the process, so its share for a picture can exceed the
        // time on the wall.
        var (watch, used) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime);
        for (var i = 0; i < frames; i++) frame(i);
        Console.WriteLine($"  {name,-40} {watch.Elapsed.TotalMilliseconds / frames,6:N1} ms a picture {(Environment.CpuUsage.TotalTime - used).TotalMilliseconds / frames,8:N1} ms of all processors");
    }
}
