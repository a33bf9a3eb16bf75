using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quarnel.Tests;

/// <summary>Finds what keeps a destroyed part of the game in memory.</summary>
static class Holders
{
    const int MOST = 10;

    /// <summary>All that is there now, for <see cref="AssertForgotten"/>.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static List<WeakReference> Remember() => World.Current.Root.GetAllDown<Component>(inactiveToo: true).ConvertAll(static part => new WeakReference(part));

    /// <summary>Fails if anything that has been destroyed is still in memory.</summary>
    public static void AssertForgotten(IEnumerable<WeakReference> seen)
    {
        GC.Collect();
        var kept = seen.Select(static part => part.Target).OfType<Component>().Where(static part => !Live.Exists(part)).ToList();
        var names = kept.Select(static part => $"{part.Node.Name} ({part.GetType().Name})").Distinct();
        Assert.True(kept.Count == 0, $"{string.Join(", ", names)} are kept by {string.Join("\n", Of(kept))}");
    }

    /// <summary>The shortest ways by which fields and handlers lead from the World to the given objects.</summary>
    static List<string> Of(IEnumerable<object> wanted)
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
        if (holder is Array array) return array.GetType().GetElementType()!.IsPrimitive ? [] : array.Cast<object?>().OfType<object>().Select(static item => (item, $"[{NameOf(item.GetType())}]"));
        return FieldsOf(holder.GetType()).Select(field => (Value: field.GetValue(holder)!, field.Name)).Where(static held => held.Value is not null);
    }

    /// <summary>Most state is a class within the class that it belongs to.</summary>
    static string NameOf(Type type) => type.DeclaringType is { } owner ? owner.Name : type.Name;

    static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        const BindingFlags OWN = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var of = type; of is not null; of = of.BaseType)
            foreach (var field in of.GetFields(OWN))
                if (field.FieldType is { IsPrimitive: false, IsPointer: false, IsByRefLike: false, IsEnum: false }) yield return field;
    }
}
