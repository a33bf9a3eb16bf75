using System.Diagnostics;
using System.Reflection;
using System.Runtime;
using System.Runtime.CompilerServices;
using Quarnel.Cli;
using Quarnel.Tests;

namespace Quarnel.Bench;

/// <summary>The largest battle that the rules allow, in the real game with its real figures: 12 armies and 3 spells against 15.</summary>
sealed class BattleBench : IDisposable
{
    const int FIGHTS = 10, REPEATS = 4;
    const double LONGEST_FRAME = 4;     // milliseconds

    static readonly TimeSpan WAY_TO_THE_FIELD = TimeSpan.FromSeconds(15);

    readonly record struct Frame(double Milliseconds, long Garbage, bool HasEvent, int Calls);

    readonly BenchData m_data = new();
    readonly List<Frame> m_frames = new(50_000);
    readonly Client m_client;
    readonly Battleground m_ground;
    TimeSpan m_frameBegan;
    long m_garbageBefore;
    int m_commands, m_commandsBefore;
    bool m_isFighting;

    BattleBench(bool hasWindow)
    {
        m_client = new(m_data.Options, hasWindow);
        for (var watch = Stopwatch.StartNew(); GameUI.CurrentScreen != "Manor" || !GameUI.IsIdle; Show())
        {
            if (watch.Elapsed > TimeSpan.FromMinutes(2)) throw new TimeoutException("The city did not come.");
            m_client.Step();
        }
        // A player looks at his town and chooses a battle first. Meanwhile the program makes the fight's code ready.
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < WAY_TO_THE_FIELD; Show()) m_client.Step();
        m_ground = new(World.Current) { KeepsChronicle = false };
        m_ground.Stepped += OnStepped;
        CompileOwnCode();
    }

    /// <summary>In a process of its own, whose memory is that of the battles alone.</summary>
    public static void RunHeadless()
    {
        if (Apart.IsHere("battle", draws: false)) Run(hasWindow: false, framesASecond: 30);
    }

    /// <summary>With all calls to a driver that draws nothing.</summary>
    public static void RunDrawn()
    {
        if (Apart.IsHere("battle-drawn", draws: false)) Run(hasWindow: true, framesASecond: 60);
    }

    public void Dispose()
    {
        m_client.Dispose();
        m_data.Dispose();
    }

    /// <summary>The game comes as machine code, its opponent here does not, and would be counted.</summary>
    static void CompileOwnCode()
    {
        const BindingFlags ALL = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        Type[] types = [typeof(BattleBench), typeof(Battleground), typeof(Match), typeof(Chronicle)];
        foreach (var method in types.SelectMany(type => type.GetNestedTypes(ALL).Append(type)).SelectMany(type => type.GetMethods(ALL)))
            if (!method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

    static void Run(bool hasWindow, int framesASecond)
    {
        using var bench = new BattleBench(hasWindow);
        Console.WriteLine($"  main thread, {framesASecond} frames a second");
        Console.WriteLine($"  {"",-26} {"middle",9} {"longest",10} {$"above {LONGEST_FRAME} ms",11} {"collections",11} {"compiled",8} {"real time",10}"
            + $" {"garbage a command",18} {"clean frames",13} {"draw calls",11}");
        for (var seed = 1; seed <= FIGHTS; seed++) bench.Fight(seed, 1f / framesASecond);
        if (hasWindow) return;      // the driver that draws nothing gives no memory back
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"  most memory after {FIGHTS} battles: {process.PeakWorkingSet64 >> 20} MB");
        bench.FightOneAgain(1f / framesASecond);
    }

    /// <summary>One seed always plays the same frames. Whichever has much to do is long each time; one that the machine has held up is short the next.</summary>
    void FightOneAgain(float frameTime)
    {
        List<double> least = [];
        for (var run = 0; run < REPEATS; run++)
        {
            Fight(seed: 1, frameTime);
            var times = m_frames.Select(frame => frame.Milliseconds);
            least = [.. run == 0 ? times : least.Zip(times, Math.Min)];
        }
        Console.WriteLine($"  the longest frame of that battle, each at its best of {REPEATS}: {least.Max():N2} ms");
    }

    void Fight(int seed, float frameTime)
    {
        var own = Fighters.OfEncounter("Test_Company");
        var foes = Fighters.OfEncounter("Test_Host");
        m_ground.Begin(new(own, foes) { Seed = seed, FrameTime = frameTime });
        var figures = CombatObjMgr.Instance.GetAllArmies().Sum(army => 1 + army.ICO_Soldiers.Count);
        m_frames.Clear();
        m_commands = 0;
        CommandRunner.Instance.onCommandProcessed += Count;
        var collections = GC.CollectionCount(0);
        var compiled = JitInfo.GetCompiledMethodCount(currentThread: true);
        m_isFighting = true;
        BeginFrame();
        var seconds = m_ground.Finish().Seconds;
        m_isFighting = false;
        CommandRunner.Instance.onCommandProcessed -= Count;
        Print($"{figures} figures for {seconds:0} s", frameTime, GC.CollectionCount(0) - collections, JitInfo.GetCompiledMethodCount(currentThread: true) - compiled);
    }

    void Count(CommandBase command) => m_commands++;

    void OnStepped()
    {
        Show();
        if (m_isFighting)
        {
            var garbage = GC.GetAllocatedBytesForCurrentThread() - m_garbageBefore;
            var calls = m_client.Window?.Drawing.Calls ?? 0;
            m_frames.Add(new((ThreadTime.Now - m_frameBegan).TotalMilliseconds, garbage, m_commands != m_commandsBefore, calls));
        }
        else
        {
            Thread.Sleep(10);       // other threads are loading
        }
        BeginFrame();
    }

    void BeginFrame()
    {
        m_commandsBefore = m_commands;
        m_frameBegan = ThreadTime.Now;
        m_garbageBefore = GC.GetAllocatedBytesForCurrentThread();
    }

    void Show()
    {
        if (m_client.Window is not { } window) return;
        window.FrameRate = int.MaxValue;
        window.Present();
    }

    /// <summary>A command is made one frame before it runs, so only frames with none in them or after them can be clean.</summary>
    void Print(string name, float frameTime, int collections, long compiled)
    {
        var times = m_frames.Select(frame => frame.Milliseconds).Order().ToList();
        var quiet = m_frames.Zip(m_frames.Skip(1)).Where(two => !two.First.HasEvent && !two.Second.HasEvent).ToList();
        var clean = quiet.Count(two => two.First.Garbage == 0);
        var speed = times.Count * frameTime * 1000 / times.Sum();
        Console.WriteLine($"  {name,-26} {times[times.Count / 2],6:N2} ms {times[^1],7:N2} ms {times.Count(time => time > LONGEST_FRAME) / (double)times.Count,11:P2}"
            + $" {collections,11} {compiled,8} {speed,8:N0} x {m_frames.Sum(frame => frame.Garbage) / m_commands,16:N0} B {$"{clean}/{quiet.Count}",13}"
            + $" {m_frames.Max(frame => frame.Calls),11}");
    }
}
