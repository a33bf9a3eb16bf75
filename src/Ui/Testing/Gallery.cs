using System.Reflection;

namespace Quarnel.Ui.Testing;

/// <summary>Marks a static method that shows a screen filled for its picture. It takes the node below which the screen goes.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleAttribute : Attribute
{
    /// <summary>It shows models: its picture is taken with a core and all of the game's content, which takes longer.</summary>
    public bool Figures { get; init; }
}

/// <summary>Marks a static method that fills what the sample texts of a layout leave empty. It takes the node above them.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class SampleFillerAttribute : Attribute;

/// <summary>Screens with sample data, for pictures. A sample is called like its screen; layouts without one show their sample texts.</summary>
public static class Gallery
{
    const BindingFlags STATIC = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static IReadOnlyList<string> Names
    {
        get
        {
            var layouts = Layouts.Heads("screen").Concat(Layouts.Heads("dialog")).Select(static head => head.Name);
            return [.. Samples().Select(static sample => sample.Name).Union(layouts).Order(StringComparer.Ordinal)];
        }
    }

    /// <summary>Shows a screen in the present World; after a second and a half it stands still. Answers false if there is none of that name.</summary>
    /// <param name="backdrop">What lies behind it, in place of the game.</param>
    /// <param name="tongue">Takes the place of all its words.</param>
    public static bool Open(string name, Texture? backdrop = null, Tongue? tongue = null)
    {
        Layouts.ShowsSamples = true;
        var root = Root.Make("Gallery").Node;
        if (backdrop is not null) Hang(backdrop, root);
        if (Samples().FirstOrDefault(sample => sample.Name == name) is { } made) made.CreateDelegate<Action<Node>>()(root);
        else if ((Layouts.Head("screen", name) ?? Layouts.Head("dialog", name)) is { } head)
        {
            head.Make(root);
            foreach (var filler in Marked<SampleFillerAttribute>()) filler.CreateDelegate<Action<Node>>()(root);
        }
        else return false;
        tongue?.Spread(root);
        return true;
    }

    public static bool ShowsFigures(string name) =>
        Samples().Any(sample => sample.Name == name && sample.GetCustomAttribute<SampleAttribute>()!.Figures);

    static void Hang(Texture backdrop, Node root)
    {
        var picture = Layouts.Make("SampleBackdrop", root).GetDown<Picture>()!;
        var scale = Math.Max((float)Root.ActiveWidth / backdrop.Width, (float)Root.ActiveHeight / backdrop.Height);
        picture.MainTexture = backdrop;
        picture.Width = (int)(backdrop.Width * scale) + 1;
        picture.Height = (int)(backdrop.Height * scale) + 1;
    }

    static IEnumerable<MethodInfo> Samples() => Marked<SampleAttribute>();

    static IEnumerable<MethodInfo> Marked<T>() where T : Attribute =>
        Layouts.Library.Sources.SelectMany(static source => source.Assembly.GetTypes())
            .SelectMany(static type => type.GetMethods(STATIC))
            .Where(static method => method.IsDefined(typeof(T)));
}
