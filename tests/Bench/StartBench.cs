/*
 * Starts the program in a process of its own and draws the times of its start steps from the log
 * it leaves. Run compares starts without and with drawing on data that already exists, while
 * RunFirst times a single start from an empty folder. Start does one run and parses it, and
 * Measure repeats that and keeps the smallest numbers. A script file tells the program to wait for
 * the city's screen.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Quarnel.Cli;

namespace Quarnel.Bench;

/// <summary>Starts the real program some times and reads the times of its steps from its log. Each number is the least of its runs: a busy machine only adds.</summary>
static partial class StartBench
{
    const int RUNS = 5;
    const string MEMORY = "most memory";

    readonly record struct Step(string Name, int At, int Longest);

    public static void Run()
    {
        using var data = new BenchData();
        var drive = Path.Combine(data.Folder, "start.txt");
        File.WriteAllText(drive, "wait screen Manor 120\n");
        Start(data.Folder, drive, draws: true);        // makes the player, and fills the caches of system and driver
        var (ours, whole) = (Measure(data, drive, draws: false), Measure(data, drive, draws: true));
        Console.WriteLine($"  {"",-30} {"the driver draws nothing",28} {"as this machine draws",28}");
        Console.WriteLine($"  {"",-30} {"over at",12} {"longest hitch",15} {"over at",12} {"longest hitch",15}");
        // Pairs the rows by position, so both lists must hold the same steps in the same order.
        foreach (var (one, other) in ours.Zip(whole)) Console.WriteLine($"  {one.Name,-30} {Cells(one)} {Cells(other)}");
    }

    /// <summary>With no content yet, which the program builds.</summary>
    public static void RunFirst()
    {
        // One run only, since a second would find the content already built. The script's limit is
        // 900 here, against 120 in Run, to leave room for the building.
        var folder = Directory.CreateTempSubdirectory("quarnel-bench-");
        try
        {
            var drive = Path.Combine(folder.FullName, "start.txt");
            File.WriteAllText(drive, "wait screen Manor 900\n");
            foreach (var step in Start(folder.FullName, drive, draws: false)) Console.WriteLine($"  {step.Name,-30} {Cells(step)}");
        }
        finally { folder.Delete(recursive: true); }
    }

    /// <summary>
    /// Memory travels as a step whose At holds megabytes. A hitch of 0 leaves its column blank.
    /// </summary>
    static string Cells(Step step) => step.Name == MEMORY ? $"{step.At,9:N0} MB {"",15}" : $"{step.At,9:N0} ms {(step.Longest > 0 ? $"{step.Longest} ms" : ""),15}";

    /// <summary>
    /// Time and hitch are minimised apart, so the two numbers of a step may come from different
    /// runs. Groups keep the order in which their names first appeared.
    /// </summary>
    static List<Step> Measure(BenchData data, string drive, bool draws) =>
    [
        .. Enumerable.Range(0, RUNS).SelectMany(_ => Start(data.Folder, drive, draws)).GroupBy(step => step.Name)
            .Select(runs => new Step(runs.Key, runs.Min(step => step.At), runs.Min(step => step.Longest))),
    ];

    static List<Step> Start(string dataFolder, string drive, bool draws)
    {
        // The path is built into this assembly as metadata; Single throws when the entry is
        // missing or there twice.
        var program = typeof(StartBench).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(entry => entry.Key == "Program").Value!;
        var memory = Apart.Run(program.Replace('\\', '/'), draws, "--data", dataFolder, "--drive", drive);
        return
        [
            .. StepLine().Matches(File.ReadAllText(Path.Combine(dataFolder, LogFile.NAME)))
                .Select(line => new Step(line.Groups[1].Value, int.Parse(line.Groups[2].Value), line.Groups[3].Success ? int.Parse(line.Groups[3].Value) : 0)),
            new(MEMORY, (int)memory, 0),
        ];
    }

    /// <summary>
    /// From "Start: city at 1200 ms, longest hitch 35 ms" it takes city, 1200 and 35. The hitch may
    /// be absent, and Start then puts 0.
    /// </summary>
    [GeneratedRegex(@"Start: (.+) at (\d+) ms(?:.*longest hitch (\d+) ms)?")]
    private static partial Regex StepLine();
}
