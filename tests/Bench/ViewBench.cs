using Quarnel.Ui;
using Quarnel.Ui.Testing;

namespace Quarnel.Bench;

/// <summary>
/// What every screen and dialog costs the main thread from the call to its first picture, filled with its sample in the real city:
/// the first time in a process, when nothing was made ahead, and again.
/// </summary>
static class ViewBench
{
    const int SETTLING = 60, WORST = 10;

    public static void Run()
    {
        if (!Apart.IsHere("views", draws: false)) return;
        using var city = new CityBench();
        for (var i = 0; i < SETTLING; i++) city.TimeFrame();
        Layouts.ShowsSamples = true;
        var views = Gallery.Names.Select(name => (Name: name, Show: Gallery.Find(name)!)).Select(view => (view.Name, First: Open(city, view.Show), Again: Open(city, view.Show))).ToList();
        Console.WriteLine($"  {$"the worst {WORST} of {views.Count} views (aims: 50 ms, 16 ms)",-50} {"first",9} {"again",9}");
        foreach (var (name, first, again) in views.OrderByDescending(view => view.First).Take(WORST).Union(views.OrderByDescending(view => view.Again).Take(WORST)))
            Console.WriteLine($"  {name,-50} {first,6:N1} ms {again,6:N1} ms");
    }

    static double Open(CityBench city, Action<Node> show)
    {
        var root = Root.Make("View").Node;
        var time = city.TimeFrame(() => show(root));
        Node.Destroy(root);
        city.TimeFrame();
        return time;
    }
}
