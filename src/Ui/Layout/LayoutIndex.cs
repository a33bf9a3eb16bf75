using System.Collections.Concurrent;

namespace Quarnel.Ui;

/// <summary>All layouts, styles, colours and classes of one moment. Never changes; a saved file makes a new one.</summary>
sealed class LayoutIndex
{
    readonly Dictionary<string, Element> m_roots = [];
    readonly Dictionary<string, Element> m_styles = [];
    readonly Dictionary<string, Vector4> m_colours = [];
    readonly Dictionary<string, Type> m_classes = [];
    readonly ConcurrentDictionary<Element, Expansion> m_expanded = new();        // a screen or dialog has two names
    readonly List<Mistake> m_mistakes = [];

    public LayoutIndex(IReadOnlyList<LayoutSource> sources, Func<LayoutSource, string?> folder)
    {
        foreach (var source in sources)
        {
            foreach (var type in source.Classes) m_classes[type.Name] = type;
            foreach (var file in source.Files) Read(file, source.Read(file, folder(source)));
        }
    }

    /// <summary>What is wrong before any layout is made: texts that cannot be read, names given twice.</summary>
    public IReadOnlyList<Mistake> Mistakes => m_mistakes;
    public IEnumerable<string> Names => m_roots.Keys;

    public Element? Root(string name) => m_roots.GetValueOrDefault(name);
    public Element? Style(string name) => m_styles.GetValueOrDefault(name);
    public Type? Class(string name) => m_classes.GetValueOrDefault(name);
    public Vector4? Colour(string name) => m_colours.TryGetValue(name, out var colour) ? colour : null;

    /// <summary>A layout with its styles, fragments and repetitions written out.</summary>
    public Expansion? Find(string name) =>
        Root(name) is { } root ? m_expanded.GetOrAdd(root, static (root, index) => new Expander(index).Expand(root), this) : null;

    /// <summary>The settings of a layout's first element, at a fraction of the work.</summary>
    public Element? Head(string name) => Root(name) is { } root ? new Expander(this).Head(root) : null;

    /// <summary>A screen or dialog by its name.</summary>
    public static string KeyOf(string kind, string name) => $"{kind} {name}";

    /// <summary>Names of files, classes and entries have no space.</summary>
    public static bool IsKey(string name) => name.Contains(' ');

    void Read(string file, string text)
    {
        try
        {
            var root = LayoutText.Read(text, file);
            if (root.Tag == "styles") foreach (var entry in root.Children) AddLook(entry);
            else if (root.Tag == "layouts") foreach (var entry in root.Children) AddLayout(entry, entry["id"] ?? entry["c"] ?? entry["name"]);
            else AddLayout(root, Path.GetFileName(file).Replace(".ui.xml", ""));
        }
        catch (LayoutException e) { m_mistakes.Add(e.Mistake); }
    }

    void AddLayout(Element root, string? name)
    {
        if (name is null) m_mistakes.Add(root.Wrong($"<{root.Tag}> needs a name, a class or a layout name"));
        else if (!m_roots.TryAdd(name, root)) m_mistakes.Add(root.Wrong($"a second layout '{name}'; the first is {m_roots[name].Place}"));
        if (root.Tag is "screen" or "dialog" && root["name"] is { } shown && !m_roots.TryAdd(KeyOf(root.Tag, shown), root))
            m_mistakes.Add(root.Wrong($"a second {root.Tag} '{shown}'; the first is {m_roots[KeyOf(root.Tag, shown)].Place}"));
    }

    void AddLook(Element entry)
    {
        var name = entry["name"] ?? "";
        if (entry.Tag == "style")
        {
            if (!m_styles.TryAdd(name, entry)) m_mistakes.Add(entry.Wrong($"a second style '{name}'"));
        }
        else if (entry.Tag != "colour") m_mistakes.Add(entry.Wrong($"<{entry.Tag}> is neither style nor colour"));
        else if (Colours.TryParse(entry["value"] ?? "", out var colour)) m_colours[name] = colour;
        else m_mistakes.Add(entry.Wrong($"'{entry["value"]}' is no colour"));
    }
}
