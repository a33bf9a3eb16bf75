/*
 * Builds objects for interfaces at run time and makes up their answers by reflection. A call on
 * the proxy arrives in Invoke, which hands event subscriptions to Change, notes other calls, and
 * asks On before it falls back to Sample. Sample and the two Fill methods call each other to build
 * nested values, and the depth they pass on ends the recursion. An answer in On counts only for
 * calls made after it was set.
 */
using System.Collections;
using System.Reflection;

namespace Quarnel.Ui.Testing;

/// <summary>
/// Stands in for any interface from which a screen takes its data. Every member answers something that can be shown: a text its name, a number 3,
/// a list three filled records. Calls are remembered, answers can be replaced, events raised.
/// </summary>
public class Fake : DispatchProxy
{
    const int NUMBER = 3, DEEPEST = 3;

    readonly Dictionary<string, Delegate?> m_events = [];

    /// <summary>Answers of one's own, by the member's name.</summary>
    public Dictionary<string, Func<object?[], object?>> On { get; } = [];
    public List<string> Calls { get; } = [];

    public static T Of<T>(Action<Fake>? prepare = null) where T : class
    {
        // The made object implements T and derives from Fake, so Behind can cast it.
        var made = Create<T, Fake>();
        prepare?.Invoke(Behind(made));
        return made;
    }

    public static Fake Behind(object fake) => (Fake)fake;

    public static void Raise(object fake, string name, params object?[] with) => Behind(fake).m_events.GetValueOrDefault(name)?.DynamicInvoke(with);

    /// <summary>A record or plain value filled the same way.</summary>
    public static T Filled<T>() => (T)Sample(typeof(T), typeof(T).Name, 0)!;

    protected override object? Invoke(MethodInfo? method, object?[]? args)
    {
        var (name, given) = (method!.Name, args ?? []);
        if (name.StartsWith("add_")) return Change(name[4..], given, Delegate.Combine);
        if (name.StartsWith("remove_")) return Change(name[7..], given, Delegate.Remove);
        // Cuts get_ or set_ off, so reading and writing Title are both noted as "Title" and share
        // one answer.
        name = method.IsSpecialName ? name[4..] : name;
        Calls.Add(name);
        return On.TryGetValue(name, out var answer) ? answer(given) : Sample(method.ReturnType, name, 0);
    }

    object? Change(string name, object?[] args, Func<Delegate?, Delegate?, Delegate?> how)
    {
        // Removing the last handler leaves null here, which Raise passes over.
        m_events[name] = how(m_events.GetValueOrDefault(name), (Delegate?)args[0]);
        return null;
    }

    static object? Sample(Type type, string name, int depth)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(void)) return null;
        // Ends records that hold themselves: at depth 4 a value type gets its default and
        // everything else null, text included.
        if (depth > DEEPEST) return type.IsValueType ? Activator.CreateInstance(type) : null;
        if (type == typeof(string)) return name;
        if (type == typeof(bool)) return true;
        // GetValues sorts by unsigned value, so this is the highest member.
        if (type.IsEnum) return Enum.GetValues(type) is { Length: > 0 } all ? all.GetValue(all.Length - 1) : Activator.CreateInstance(type);
        if (type.IsPrimitive) return Convert.ChangeType(NUMBER, type);
        if (type.IsArray) return Fill(Array.CreateInstance(type.GetElementType()!, NUMBER), type.GetElementType()!, name, depth);
        if (type.IsInterface && !type.IsGenericType) return DispatchProxy.Create(type, typeof(Fake));
        if (ItemOf(type) is { } item)
        {
            var items = Fill(Array.CreateInstance(item, NUMBER), item, name, depth);
            // As items is typed Array, it goes to the list's copying constructor as one argument
            // and is not spread.
            return Activator.CreateInstance(typeof(List<>).MakeGenericType(item), items);
        }
        if (type.IsAbstract || type.IsAssignableTo(typeof(EngineObject)) || type.IsAssignableTo(typeof(Delegate))) return null;
        return type.IsValueType || type.GetConstructor([]) is not null ? Fill(Activator.CreateInstance(type)!, depth) : null;
    }

    /// <summary>
    /// Accepts List&lt;T&gt; and interfaces it implements, such as IReadOnlyList&lt;T&gt;;
    /// Func&lt;T&gt; gives null.
    /// </summary>
    static Type? ItemOf(Type type) =>
        type.IsGenericType && type.GetGenericArguments() is [var item] && typeof(List<>).MakeGenericType(item).IsAssignableTo(type) ? item : null;

    /// <summary>
    /// Numbers the texts from one: "Tags" becomes "Tags 1" to "Tags 3".
    /// </summary>
    static Array Fill(Array array, Type item, string name, int depth)
    {
        for (var i = 0; i < array.Length; i++) array.SetValue(Sample(item, $"{name} {i + 1}", depth + 1), i);
        return array;
    }

    /// <summary>
    /// A struct comes boxed and is filled inside its box, so callers must use the returned object.
    /// </summary>
    static object Fill(object record, int depth)
    {
        if (record is IDictionary) return record;
        foreach (var field in record.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly) field.SetValue(record, Sample(field.FieldType, field.Name, depth + 1));
        return record;
    }
}
