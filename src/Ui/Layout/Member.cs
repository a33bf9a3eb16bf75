using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Quarnel.Ui;

/// <summary>A field or property that a layout may set. Looked up once for each class and name.</summary>
sealed class Member
{
    const BindingFlags OWN = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [ProcessWide("read from the classes themselves")] static readonly ConcurrentDictionary<(Type, string), Member?> s_known = new();

    readonly FieldInfo? m_field;
    readonly PropertyInfo? m_property;

    Member(MemberInfo member)
    {
        Info = member;
        m_field = member as FieldInfo;
        m_property = member as PropertyInfo;
        Type = m_field?.FieldType ?? m_property!.PropertyType;
        Item = ItemOf(Type);
    }

    public MemberInfo Info { get; }
    public Type Type { get; }
    /// <summary>What an array or list holds.</summary>
    public Type? Item { get; }
    public string Name => Info.Name;

    /// <summary>The public or authored member of that name, in any class down the line.</summary>
    public static Member? Find(Type type, string name) => s_known.GetOrAdd((type, name), static key => Read(key.Item1, key.Item2));

    /// <summary>All that a layout may set in a class, its ancestors' first.</summary>
    public static IEnumerable<Member> All(Type type) =>
        (type.BaseType is { } parent ? All(parent) : []).Concat(type.GetFields(OWN).Where(IsOpen).Select(static field => new Member(field)));

    /// <summary>The method without parameters of that name, private and inherited ones too.</summary>
    public static MethodInfo? Method(Type type, string name)
    {
        for (var at = type; at is not null && at != typeof(Component); at = at.BaseType)
            if (at.GetMethod(name, OWN, []) is { } method) return method;
        return null;
    }

    public object? Get(object target) => m_field is not null ? m_field.GetValue(target) : m_property!.GetValue(target);

    public void Set(object target, object? value)
    {
        if (m_field is not null) m_field.SetValue(target, value);
        else m_property!.SetValue(target, value);
    }

    /// <summary>Fills an array or list.</summary>
    public void SetAll(object target, IReadOnlyList<object> values)
    {
        var array = Array.CreateInstance(Item!, values.Count);
        for (var i = 0; i < values.Count; i++) array.SetValue(values[i], i);
        Set(target, Type.IsArray ? array : Activator.CreateInstance(Type, array));
    }

    static Member? Read(Type type, string name)
    {
        for (var at = type; at is not null; at = at.BaseType)
        {
            if (at.GetField(name, OWN) is { } field && IsOpen(field)) return new(field);
            if (at.GetProperty(name, OWN) is { SetMethod.IsPublic: true } property) return new(property);
        }
        return null;
    }

    static Type? ItemOf(Type type)
    {
        if (type.IsArray) return type.GetElementType();
        return type.IsGenericType && typeof(IList).IsAssignableFrom(type) ? type.GetGenericArguments()[0] : null;
    }

    static bool IsOpen(FieldInfo field) => !field.IsStatic && (field.IsPublic || field.IsDefined(typeof(AuthoredAttribute)));
}
