/*
 * Runs the benchmarks named on the command line in the order given, or all of them when none is
 * named. An unknown name prints the list of subjects and ends with 1, after those before it have
 * run. The exit code is also 1 when Faults has counted anything.
 */
using Quarnel.Bench;

// dotnet run -c Release --project tests/Bench -- protocol
var subjects = new Dictionary<string, Action>
{
    ["protocol"] = ProtocolBench.Run,
    ["sheets"] = SheetBench.Run,
    ["units"] = UnitBench.Run,
    ["interface"] = InterfaceBench.Run,
    ["dialogs"] = DialogBench.Run,
    ["views"] = ViewBench.Run,
    ["chat"] = ChatBench.Run,
    ["player"] = PlayerBench.Run,
    ["realm"] = RealmBench.Run,
    ["frame"] = FrameBench.Run,
    ["motion"] = MotionBench.Run,
    ["drawing"] = DrawingBench.Run,
    ["city"] = CityBench.Run,
    ["pictures"] = CityBench.RunPictures,
    ["figures"] = CityBench.RunFigures,
    ["battle"] = BattleBench.RunHeadless,
    ["battle-drawn"] = BattleBench.RunDrawn,
    ["deploy"] = DeployBench.Run,
    ["sound"] = SoundBench.Run,
    ["start"] = StartBench.Run,
    ["first-start"] = StartBench.RunFirst,
};

// Matches just two arguments, the marker and one subject, which then runs without its name being
// printed.
if (args is [Apart.ALONE, var alone])
{
    subjects[alone]();
    return Faults.Count > 0 ? 1 : 0;
}

foreach (var name in args.Length > 0 ? args : [.. subjects.Keys])
{
    if (!subjects.TryGetValue(name, out var run))
    {
        Console.Error.WriteLine($"No subject \"{name}\"; there are {string.Join(", ", subjects.Keys)}.");
        return 1;
    }
    Console.WriteLine(name);
    run();
}
return Faults.Count > 0 ? 1 : 0;
