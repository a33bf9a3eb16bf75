using System.Reflection;

namespace Quarnel.Ui;

/// <summary>Makes screens, dialogs and their parts from the layout files that lie beside their classes.</summary>
public static class Layouts
{
    sealed class Shared { public bool ShowsSamples; public LayoutLibrary? Changing; }

    [ProcessWide("the layout texts of the loaded assemblies")] static readonly LayoutLibrary s_library = new();

    /// <summary>Labels show their sample texts: for pictures of screens without data.</summary>
    public static bool ShowsSamples
    {
        get => World.State<Shared>().ShowsSamples;
        set => World.State<Shared>().ShowsSamples = value;
    }

    internal static LayoutLibrary Library => World.State<Shared>().Changing ?? s_library;

    /// <summary>Lets the layouts and classes of an assembly be found. Each program says it once for each of its assemblies.</summary>
    public static void Use(Assembly assembly) => Library.Add(assembly);

    /// <summary>As <see cref="Use"/>, and reads the files at once. Any thread may, before a World needs them.</summary>
    public static void ReadAhead(Assembly assembly)
    {
        s_library.Add(assembly);
        _ = s_library.Index;
    }

    /// <summary>Writes the layouts of all screens and dialogs out, so that none does at its first showing. For a thread that nobody waits for.</summary>
    public static void WriteOutAhead()
    {
        var index = s_library.Index;
        foreach (var name in index.Names.Where(LayoutIndex.IsKey)) index.Find(name);
    }

    /// <summary>From now on a saved layout file shows at once, and open screens keep their state. Where the files are not at hand nothing happens.</summary>
    /// <param name="folder">Where the files lie; as a rule the build knows.</param>
    public static void Watch(string? folder = null)
    {
        World.State<Shared>().Changing = new(s_library);
        World.State<LayoutWatch>().Begin(folder);
    }

    public static bool Has(string layout) => Library.Index.Root(layout) is not null;

    /// <summary>Makes a layout by its file's name, or by the class or name of an entry of a shared file.</summary>
    public static Node Make(string layout, Node? parent = null, bool active = true)
    {
        var index = Library.Index;
        var found = index.Find(layout) ?? throw new ArgumentException($"There is no layout \"{layout}\".");
        LayoutMemory.Current.Tell(found.Mistakes);
        var made = new LayoutBuilder(index).Make(found.Root, parent, active);
        LayoutMemory.Current.AddRoot(made, () => Library.Index.Find(layout)?.Root);
        return made;
    }

    public static T Make<T>(Node? parent = null, bool active = true) where T : Component => Make(typeof(T).Name, parent, active).Get<T>()!;

    /// <summary>What the first element of a screen's or dialog's layout says about it; null if there is none of that name.</summary>
    public static LayoutHead? Head(string kind, string name) => Library.Index.Head(LayoutIndex.KeyOf(kind, name)) is { } head ? new(head) : null;

    public static IEnumerable<LayoutHead> Heads(string kind)
    {
        var index = Library.Index;
        return index.Names.Where(name => name.StartsWith(kind + " ", StringComparison.Ordinal)).Select(name => new LayoutHead(index.Head(name)!));
    }
}
