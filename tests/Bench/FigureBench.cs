/*
 * Fetches the roster's rigs through the character loader and times the frames that run until the
 * loader is empty. Run makes three passes: one by one, again in reverse so that the latest come
 * first, and in groups of sixteen after the cache has been cleared. Show gathers a group's
 * figures, keeps running the caller's frame and unloads them at the end, outside the timed part.
 */
using Quarnel.Content;

namespace Quarnel.Bench;

/// <summary>What it costs the frames of the running city when figures are fetched: the main thread's processor time, with the driver's calls.</summary>
static class FigureBench
{
    public static void Run(Action frame)
    {
        var rigs = Roster.All.Concat(Roster.Leaders).Select(role => role.Asset).ToList();
        Console.WriteLine($"  {$"{rigs.Count} rigs",-40} {"frames",9} {"middle",9} {"longest",9}  bundles kept");
        Print("one after the other", rigs.Chunk(1));
        Print("again, as far as the caches reach", rigs.AsEnumerable().Reverse().Chunk(1));
        CharacterDef.ClearCache();
        Print("sixteen at once, as for a battle", rigs.Chunk(16));

        void Print(string name, IEnumerable<string[]> groups)
        {
            var times = new List<double>();
            foreach (var group in groups) Show(group, frame, times);
            times.Sort();
            // A bundle name that several rigs share counts once.
            var kept = rigs.Where(CharacterDef.IsPrefabCached).Select(QUtility.GetCharacterAssetBundleName).Distinct().Count();
            Console.WriteLine($"  {name,-40} {times.Count,9} {times[times.Count / 2],6:N2} ms {times[^1],6:N2} ms {kept,13}");
        }
    }

    /// <summary>Each figure is drawn once, in front of the camera, and given back.</summary>
    static void Show(string[] rigs, Action frame, List<double> times)
    {
        var (figures, eye) = (new List<Engine.Node>(), Engine.Camera.Main!.Node);
        foreach (var rig in rigs)
            CharacterLoader.BeginLoad(rig, CharacterDef.LoadType.Combat, (figure, _, _) =>
            {
                // A missing figure stops the run, since the frames would otherwise be measured
                // without it.
                figures.Add(figure ?? throw new InvalidOperationException($"{rig} did not come."));
                // Detached first and placed afterwards, so that the position is set without a
                // parent.
                figure.SetParent(null, keepWorld: false);
                figure.Position = eye.Position + eye.Forward * 8;
            });
        while (!CharacterLoader.IsEmpty)
        {
            var before = ThreadTime.Now;
            frame();
            times.Add((ThreadTime.Now - before).TotalMilliseconds);
        }
        figures.ForEach(CharacterDef.Unload);
    }
}
