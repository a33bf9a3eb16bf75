/*
 * Plays the town and several battles in a client without a window, records what the mixer gives
 * and prints loudness figures for each. The constructor steps the client until the city is shown
 * and idle. Listen attaches a SoundTake while a scene plays, and OnStepped feeds it after each
 * frame, called by Step in town and by the battleground's event in a fight. Each recording is also
 * written as a wave file.
 */
using System.Diagnostics;
using Quarnel.Cli;
using Quarnel.Content.Sounds;
using Quarnel.Tests;

namespace Quarnel.Bench;

/// <summary>What a player hears in his town and in battles, rendered without a device and measured as the ear weighs it.</summary>
sealed class SoundBench : IDisposable
{
    const float FRAME = 1 / 60f;
    const int TOWN_SECONDS = 60, LISTED = 6;

    static readonly string s_folder = Path.GetFullPath("out/sound");

    readonly BenchData m_data = new();
    readonly Client m_client;
    readonly Battleground m_ground;
    /// <summary>
    /// Set only while Listen plays a scene; null tells OnStepped to throw the sound away.
    /// </summary>
    SoundTake? m_take;

    SoundBench()
    {
        m_client = new(m_data.Options, hasWindow: false);
        Faults.Watch(World.Current);
        for (var watch = Stopwatch.StartNew(); GameUI.CurrentScreen != "Manor" || !GameUI.IsIdle; m_client.Step())
            if (watch.Elapsed > TimeSpan.FromMinutes(5)) throw new TimeoutException("The city did not come.");
        m_ground = new(World.Current) { KeepsChronicle = false };
        m_ground.Stepped += OnStepped;
    }

    public static void Run()
    {
        using var bench = new SoundBench();
        Directory.CreateDirectory(s_folder);
        Console.WriteLine($"  {"",-8} {"LUFS",6} {"loudest 3 s",12} {"peak",6} {"bent",6} {"below the fight, the music",27} {"most in 3 s",12} {"twins in a frame",17} {"no voice",9}");
        bench.Listen("town", () =>
        {
            for (var frame = 0; frame < TOWN_SECONDS / FRAME; frame++) bench.Step();
        });
        foreach (var stop in new[] { "C1_E1", "C2_E5", "C5_E5" }) bench.Fight(stop, RoadCompany.At(stop));
        bench.Fight("largest", new(Fighters.OfEncounter("Test_Company"), Fighters.OfEncounter("Test_Host")));
        Console.WriteLine($"  The recordings are in {s_folder}.");
    }

    /// <summary>
    /// The client goes first, as it was started with the options of the data.
    /// </summary>
    public void Dispose()
    {
        m_client.Dispose();
        m_data.Dispose();
    }

    void Fight(string name, Match match)
    {
        // The battle must advance by the same FRAME that OnStepped records, or sound and fight
        // would run at different speeds. Steps taken in Begin come before Listen and so are not
        // recorded.
        m_ground.Begin(match with { FrameTime = FRAME });
        Listen(name, () => m_ground.Finish());
    }

    void Listen(string name, Action play)
    {
        m_take = new();
        play();
        // Detached before the analysis, so that later steps no longer add to this take.
        var take = m_take;
        m_take = null;
        WaveFile.Write(Path.Combine(s_folder, name + ".wav"), take.Whole);
        Print(name, take);
    }

    void Step()
    {
        m_client.Step(FRAME);
        OnStepped();
    }

    void OnStepped()
    {
        if (m_take is { } take) take.Record(FRAME);
        else
        {
            // Between takes the mixer still runs for the time that passed, two samples for each
            // moment, so its voices move on and don't pile up into the next take.
            SoundMixer.Current.Mix(new float[(int)(Clock.RealDelta * SoundMixer.RATE) * 2]);
            Thread.Sleep(10);       // other threads are loading
        }
    }

    static void Print(string name, SoundTake take)
    {
        // Fetched once, since the property builds a new recording from all samples at each call.
        var whole = take.Whole;
        var (below, most) = take.MusicBelowFight();
        // The peak is turned into decibels: 0.5 gives about -6. The two differences are fight
        // minus music, so a positive number means that the music lies lower.
        Console.WriteLine($"  {name,-8} {Ear.Whole(whole),6:N1} {Ear.Loudest(whole, 3),12:N1} {20 * MathF.Log10(Ear.Peak(whole)),6:N1} {take.BentShare,6:P1}"
            + $" {below,24:N1} dB {most,9:N1} dB {take.Twins,17} {take.Unheard,9}");
        Console.WriteLine($"           {take.Music}; {string.Join(", ", take.Parts.Select(part => $"{part.Key} {Ear.Whole(part.Value):N1}"))}");
        // Counts are scaled to a minute: 20 starts in a take of 40 s print as 30.
        Tell("times a minute, at so many LUFS", take.Starts.OrderByDescending(start => start.Count), start => $"{start.Name} {start.Count * 60 / whole.Seconds:N0} {start.Loudness:N0}");
        Tell("loudest", take.Starts.OrderByDescending(start => start.Loudness), start => $"{start.Name} {start.Loudness:N0}");
        Tell("loops", take.Loops.OrderByDescending(loop => loop.Loudness), loop => $"{loop.Name} {loop.Loudness:N0}");
    }

    static void Tell(string what, IEnumerable<SoundTake.Start> starts, Func<SoundTake.Start, string> tell) =>
        Console.WriteLine($"           {what}: {string.Join(", ", starts.Take(LISTED).Select(tell))}");
}
