using System.Reflection;

namespace Quarnel.Engine;

/// <summary>What came with the program, by path: templates and assets that marked builders make, and what other sources hold. The same path gives the same object.</summary>
public static class BuiltIn
{
    sealed class Shared
    {
        public readonly Dictionary<string, EngineObject> Built = [];
        public readonly List<Func<string, Type, EngineObject?>> Sources = [];
    }

    static Shared S => World.State<Shared>();

    /// <summary>Null when there is nothing of that path and kind. For a component's class, the one on the template's top node.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (typeof(T).IsAssignableTo(typeof(Component))) return (Load(path, typeof(Node)) as Node)?.Get<T>();
        return Load(path, typeof(T)) as T;
    }

    public static EngineObject? Load(string path, Type type)
    {
        if (Build(path) is { } built && type.IsInstanceOfType(built)) return built;
        foreach (var source in S.Sources) if (source(path, type).OrNone() is { } found) return found;
        return null;
    }

    /// <summary>As <see cref="Load{T}"/>, there in the next frame.</summary>
    public static AssetLoad LoadSlowly(string path) => new(Load(path, typeof(EngineObject)));

    /// <summary>Adds a place to look in, after the builders and earlier sources: a bundle, the folder of layouts.</summary>
    public static void AddSource(Func<string, Type, EngineObject?> source) => S.Sources.Add(source);

    /// <summary>Looks for the builders of this assembly and all other loaded ones. Any thread may, before a World needs them.</summary>
    public static void ReadAhead(Assembly assembly) => Builders.Scene(assembly.FullName!);

    static EngineObject? Build(string path)
    {
        if (S.Built.GetValueOrDefault(path).OrNone() is { } known) return known;
        if (Builders.Template(path) is not { } builder) return null;
        return S.Built[path] = builder.GetParameters().Length == 0 ? builder.CreateDelegate<Func<EngineObject>>()() : Fill(path, builder);
    }

    static Node Fill(string path, MethodInfo builder)
    {
        var template = Node.Template(path[(path.LastIndexOf('/') + 1)..]);
        builder.CreateDelegate<Action<Node>>()(template);
        return template;
    }
}

/// <summary>An asset on its way.</summary>
public sealed class AssetLoad : IPending
{
    readonly int m_begun = Clock.Frame;
    readonly EngineObject? m_asset;

    internal AssetLoad(EngineObject? asset) => m_asset = asset;

    public bool Done => Clock.Frame > m_begun;
    public float Progress => Done ? 1 : 0;
    public EngineObject? Asset => Done ? m_asset.OrNone() : null;
}
