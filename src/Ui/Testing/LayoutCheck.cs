using System.Collections.Immutable;
using System.Reflection;

namespace Quarnel.Ui.Testing;

/// <summary>Tries every layout of an assembly, with all its templates, and tells each mistake as "file:line: what is wrong".</summary>
public static class LayoutCheck
{
    const int MOST_TEMPLATES = 200;     // one that holds itself never ends

    static readonly ImmutableArray<(string Shape, int Width, int Height)> SCREENS = [("4:3", 1440, 1080), ("16:9", 1920, 1080), ("13:6", 2340, 1080)];

    /// <param name="configure">Makes the record that keeps a screen's or dialog's settings; without one they are not looked at.</param>
    /// <param name="inspect">Says what is wrong with a component as its layout made it; null if nothing is.</param>
    public static IReadOnlyList<string> Run(Assembly assembly, Func<LayoutHead, object?>? configure = null, Func<Component, string?>? inspect = null)
    {
        Layouts.Use(assembly);
        var index = Layouts.Library.Index;
        var files = Layouts.Library.Sources.First(source => source.Assembly == assembly).Files.ToHashSet();
        var mistakes = index.Mistakes.Where(mistake => files.Contains(mistake.Place.File)).ToHashSet();
        LayoutMemory.Current.IsOn = true;
        LayoutMemory.Current.Mistakes = mistakes;
        Layouts.ShowsSamples = true;
        foreach (var name in index.Names)
        {
            var root = index.Root(name)!;
            if (files.Contains(root.Place.File) && IsWhole(root)) Try(index, name, configure, inspect, mistakes);
        }
        LayoutMemory.Current.Mistakes = null;
        var inOrder = mistakes.OrderBy(static mistake => mistake.Place.File, StringComparer.Ordinal).ThenBy(static mistake => mistake.Place.Line);
        return [.. inOrder.Select(static mistake => mistake.ToString())];
    }

    /// <summary>Fragments without a class of their own are tried where they are used.</summary>
    static bool IsWhole(Element root) => root["c"] is not null || root["base"] is not null;

    static void Try(LayoutIndex index, string name, Func<LayoutHead, object?>? configure, Func<Component, string?>? inspect, HashSet<Mistake> mistakes)
    {
        var found = index.Find(name)!;
        var head = new LayoutHead(found.Root);
        if (head.Kind is "screen" or "dialog" && configure?.Invoke(head) is { } record) mistakes.UnionWith(head.Set(record));
        foreach (var (shape, width, height) in SCREENS)
        {
            Screen.Resize(width, height);
            var root = Root.Make("Check");
            root.Node.Active = false;       // nothing of the game runs
            var geometry = new Geometry(shape, mistakes);
            geometry.Check(Layouts.Make(name, root.Node));
            MakeTemplates();
            geometry.CheckTexts(root.Node);
            if (inspect is not null) Inspect(root.Node, inspect, mistakes);
            Node.DestroyNow(root.Node);
        }
    }

    static void Inspect(Node root, Func<Component, string?> inspect, HashSet<Mistake> mistakes)
    {
        foreach (var component in root.GetAllDown<Component>(inactiveToo: true))
            if (LayoutMemory.Current[component.Node] is { } element && inspect(component) is { } what) mistakes.Add(element.Wrong(what));
    }

    /// <summary>Templates may hold templates.</summary>
    static void MakeTemplates()
    {
        var templates = LayoutMemory.Current.Templates;
        for (var i = 0; i < templates.Count && i < MOST_TEMPLATES; i++) templates[i].Template.Make(templates[i].Owner);
        templates.Clear();
    }
}
