using System.Diagnostics;
using Quarnel.Ui;

namespace Quarnel.Bench;

/// <summary>
/// What the main thread does between a click and the first picture of a view, beyond a frame of the city at rest.
/// Every screen and dialog of the game is made with its sample texts, as if nothing had been made ahead; some of the player's places also open
/// by the game's own way, with what the realm tells of them.
/// </summary>
static class ViewBench
{
    const int SETTLING = 60, OPENING = 90, WORST = 10;

    /// <summary>The player looks round before he clicks. Meanwhile the screens are made.</summary>
    static readonly TimeSpan LOOK_ROUND = TimeSpan.FromSeconds(4);

    /// <summary>Those that find by themselves what they show.</summary>
    static readonly ContextNodeType[] s_places =
        [ContextNodeType.HeroTempleSelect, ContextNodeType.HeroCouncil, ContextNodeType.RegionSelect, ContextNodeType.PlayerCenter, ContextNodeType.EventArea];

    public static void Run()
    {
        if (!Apart.IsHere("views", draws: false)) return;
        using var city = new CityBench();
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < LOOK_ROUND; Thread.Sleep(10)) city.TimeFrame();
        PrintWorst("places of the running game", [.. s_places.Select(place => (place.ToString(), Go(city, place), Go(city, place)))]);
        Layouts.ShowsSamples = true;
        string[] views = [.. Layouts.Heads("screen").Concat(Layouts.Heads("dialog")).Select(head => head.Layout)];
        PrintWorst("screens and dialogs, with sample texts", [.. views.Select(view => (view, Make(city, view), Make(city, view)))]);
    }

    static void PrintWorst(string what, List<(string Name, double First, double Again)> views)
    {
        Console.WriteLine($"  {$"the worst of {views.Count} {what}",-60} {"first",9} {"again",9}");
        foreach (var (name, first, again) in views.OrderByDescending(view => view.First).Take(WORST).Union(views.OrderByDescending(view => view.Again).Take(WORST / 2)))
            Console.WriteLine($"  {name,-60} {first,6:N1} ms {again,6:N1} ms");
    }

    /// <summary>The longest frame from the call to the screen at rest.</summary>
    static double Go(CityBench city, ContextNodeType place)
    {
        var atRest = Rest(city);
        var longest = city.TimeFrame(() => ClientContext.Instance.SwitchIn(place));
        for (var i = 0; i < OPENING || !GameUI.IsIdle; i++) longest = Math.Max(longest, city.TimeFrame());
        if (GameUI.CurrentScreen == "Manor") throw new InvalidOperationException($"{place} did not open.");
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
        while (GameUI.CurrentScreen != "Manor" || !GameUI.IsIdle) city.TimeFrame();
        return longest - atRest;
    }

    static double Make(CityBench city, string view)
    {
        var atRest = Rest(city);
        var root = Root.Make("View").Node;
        var time = city.TimeFrame(() => Layouts.Make(view, root));
        Node.Destroy(root);
        return time - atRest;
    }

    static double Rest(CityBench city) => Enumerable.Range(0, SETTLING).Select(_ => city.TimeFrame()).Order().ElementAt(SETTLING / 2);
}
