/*
 * Finds by reflection which fields of a class count as its data, and reads or writes them on an
 * instance. Of climbs the base classes through Read and caches the list of each level, while
 * NameOf judges field by field, null meaning left out. The climb ends at Component or Asset, whose
 * own fields are not listed.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Quarnel.Engine;

/// <summary>A field that layouts, templates and data files fill and copies take over: public, marked <see cref="AuthoredAttribute"/>, or behind a property that anyone may set.</summary>
public sealed class AuthoredField
{
    /// <summary>
    /// DeclaredOnly keeps each level to its own fields, so none comes twice and private ones of
    /// base classes are found too.
    /// </summary>
    const BindingFlags OWN = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [ProcessWide("read from the classes themselves")] static readonly ConcurrentDictionary<Type, AuthoredField[]> s_known = new();

    readonly FieldInfo m_field;

    AuthoredField(FieldInfo field, string name) { m_field = field; Name = name; }

    public string Name { get; }
    public Type Type => m_field.FieldType;

    /// <summary>In declared order, those of base classes first.</summary>
    public static AuthoredField[] Of(Type type) => s_known.GetOrAdd(type, Read);

    public object? Get(object owner) => m_field.GetValue(owner);
    /// <summary>
    /// Writes straight to the field, so code in a property's setter does not run.
    /// </summary>
    public void Set(object owner, object? value) => m_field.SetValue(owner, value);

    static AuthoredField[] Read(Type type)
    {
        if (type.BaseType is null || type == typeof(Component) || type == typeof(Asset)) return [];
        var own = type.GetFields(OWN).Select(field => (field, name: NameOf(type, field))).Where(f => f.name is not null);
        return [.. Of(type.BaseType), .. own.Select(f => new AuthoredField(f.field, f.name!))];
    }

    static string? NameOf(Type type, FieldInfo field)
    {
        if (typeof(Delegate).IsAssignableFrom(field.FieldType)) return null;
        if (!field.IsInitOnly && (field.IsPublic || field.IsDefined(typeof(AuthoredAttribute)))) return field.Name;
        if (!field.Name.StartsWith('<')) return null;
        // A backing field carries its property's name between angle brackets, and the slice cuts
        // out just that name.
        var property = type.GetProperty(field.Name[1..field.Name.IndexOf('>')], OWN);
        return property?.SetMethod is { IsPublic: true } && property.GetMethod is { IsPublic: true } ? property.Name : null;
    }
}
