/*
 * Finds builder methods and component or data asset classes by name, through tables read once by
 * reflection. Lookups go through Find, which asks the present tables first and looks at the loaded
 * assemblies only after a miss. When a new assembly refers to the engine, a whole new set of
 * tables replaces the old one, so a reader on another thread sees either set complete.
 */
using System.Collections.Frozen;
using System.Reflection;

namespace Quarnel.Engine;

/// <summary>What the loaded assemblies offer by name: marked builders, and the classes that files may name.</summary>
sealed class Builders
{
    const BindingFlags STATIC = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Begins empty, so the first lookup misses and reads the assemblies.
    /// </summary>
    [ProcessWide("read from the assemblies; replaced whole when more of them are loaded")] static volatile Builders s_known = new([]);

    readonly FrozenDictionary<string, MethodInfo> m_templates, m_scenes;
    readonly FrozenDictionary<string, Type> m_types;
    volatile Assembly[] m_lookedAt;

    Builders(Assembly[] all)
    {
        m_lookedAt = all;
        var types = all.Where(KnowsEngine).SelectMany(assembly => assembly.GetTypes()).ToList();
        var methods = types.SelectMany(type => type.GetMethods(STATIC)).Where(method => method.IsDefined(typeof(BuilderAttribute))).ToList();
        m_templates = ByName<TemplateAttribute>(methods);
        m_scenes = ByName<SceneAttribute>(methods);
        // The first class of a full name wins; a doubled key would make the dictionary throw.
        m_types = types.Where(type => type.IsSubclassOf(typeof(Component)) || type.IsSubclassOf(typeof(DataAsset)))
            .DistinctBy(type => type.FullName).ToFrozenDictionary(type => type.FullName!);
    }

    public static MethodInfo? Template(string path) => Find(known => known.m_templates.GetValueOrDefault(path));
    public static MethodInfo? Scene(string name) => Find(known => known.m_scenes.GetValueOrDefault(name));

    /// <summary>A component's or data asset's class by its full name. No other class can be had this way.</summary>
    public static Type? Type(string name) => Find(known => known.m_types.GetValueOrDefault(name));

    static T? Find<T>(Func<Builders, T?> look) where T : class
    {
        var known = s_known;
        if (look(known) is { } found) return found;
        var all = AppDomain.CurrentDomain.GetAssemblies();
        // With an unchanged count a miss ends here, without comparing the assemblies themselves.
        if (all.Length == known.m_lookedAt.Length) return null;
        if (all.Except(known.m_lookedAt).Any(KnowsEngine)) return look(s_known = new(all));
        // The newcomers don't refer to the engine, so the tables stay and only the count to
        // compare with moves on.
        known.m_lookedAt = all;
        return null;
    }

    static bool KnowsEngine(Assembly assembly)
    {
        var engine = typeof(Builders).Assembly;
        return assembly == engine || !assembly.IsDynamic && assembly.GetReferencedAssemblies().Any(other => other.Name == engine.GetName().Name);
    }

    /// <summary>
    /// A method with several marks is entered under each name; two marks of one kind with the same
    /// name throw.
    /// </summary>
    static FrozenDictionary<string, MethodInfo> ByName<TMark>(List<MethodInfo> methods) where TMark : BuilderAttribute =>
        methods.SelectMany(method => method.GetCustomAttributes<TMark>().Select(mark => (mark.Name, method)))
            .ToFrozenDictionary(found => found.Name, found => found.method);
}
