/*
 * Runs a windowless client twice over one temporary data folder and reads both start logs back.
 * After the second run the first log must be found under the name for the run before.
 */
using Quarnel.Cli;

namespace Quarnel.Tests;

public sealed class ClientTests : IDisposable
{
    readonly string m_folder = Directory.CreateTempSubdirectory("quarnel-client").FullName;

    public void Dispose() => Directory.Delete(m_folder, recursive: true);

    [Fact]
    public void The_log_tells_the_steps_of_the_start_in_their_order_and_is_kept_for_one_more_run()
    {
        Play(frames: 5);
        Play(frames: 2);

        Assert.Equal(["runtime", "folders", "early", "late", "waits for the late one"], StepsIn(LogFile.NAME_BEFORE));
        Assert.Equal(["runtime", "folders", "early"], StepsIn(LogFile.NAME));
    }

    void Play(int frames)
    {
        using var client = new Client(Options.Read(["--data", m_folder]), hasWindow: false, new Steps());
        for (var i = 0; i < frames; i++) client.Step();
    }

    /// <summary>
    /// Takes what stands between "Start: " and " at "; a line with neither mark has no second piece
    /// and makes the test throw.
    /// </summary>
    string[] StepsIn(string log) => [.. File.ReadLines(Path.Combine(m_folder, log)).Select(line => line.Split(["Start: ", " at "], StringSplitOptions.None)[1])];

    sealed class Steps : IStage
    {
        public FileStore Package { get; } = new MemoryFiles();

        public void Open(StartTimes times)
        {
            // Two frames are too few for "late", so the step added after it stays out of that log
            // too, although its own condition holds at once.
            times.Await("early", () => Clock.Frame >= 1);
            times.Await("late", () => Clock.Frame >= 4);
            times.Await("waits for the late one", () => true);
        }

        public void Dispose() { }
    }
}
