using System.Reflection;

namespace Quarnel.Tests;

/// <summary>Finds what keeps a destroyed part of the game in memory.</summary>
static class Holders
{
    const int MOST = 10;

    /// <summary>The shortest ways by which fields and handlers lead from the World to the given objects.</summary>
    public static List<string> Of(IEnumerable<object> wanted)
    {
        var goals = wanted.ToHashSet(ReferenceEqualityComparer.Instance);
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var next = new Queue<(object Thing, string Way)>([(World.Current, "World")]);
        var ways = new List<string>();
        while (ways.Count < MOST && next.TryDequeue(out var at))
        {
            if (!seen.Add(at.Thing)) continue;
            if (goals.Contains(at.Thing)) ways.Add(at.Way);
            else foreach (var (thing, name) in HeldBy(at.Thing)) next.Enqueue((thing, $"{at.Way}.{name}"));
        }
        return ways;
    }

    /// <summary>How many hear each event of the static faces, and of the components given.</summary>
    public static IEnumerable<(string Event, int Listeners)> Listeners(IEnumerable<Component> components) =>
        from holder in HeldBy(World.Current).Select(static held => held.Thing).OfType<object?[]>().SelectMany(static states => states).OfType<object>().Concat(components)
        from field in FieldsOf(holder.GetType())
        let handlers = field.GetValue(holder) as Delegate
        where handlers is not null
        select ($"{holder.GetType()}.{field.Name}", handlers.GetInvocationList().Length);

    static IEnumerable<(object Thing, string Name)> HeldBy(object holder)
    {
        if (holder is string or MemberInfo or Assembly or WeakReference) return [];
        if (holder is Delegate handlers) return handlers.GetInvocationList().Where(static one => one.Target is not null).Select(static one => (one.Target!, one.Method.Name));
        if (holder is Array array) return array.GetType().GetElementType()!.IsPrimitive ? [] : array.Cast<object?>().OfType<object>().Select(static item => (item, "[]"));
        return FieldsOf(holder.GetType()).Select(field => (Value: field.GetValue(holder)!, field.Name)).Where(static held => held.Value is not null);
    }

    static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        const BindingFlags OWN = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var of = type; of is not null; of = of.BaseType)
            foreach (var field in of.GetFields(OWN))
                if (field.FieldType is { IsPrimitive: false, IsPointer: false, IsByRefLike: false, IsEnum: false }) yield return field;
    }
}
