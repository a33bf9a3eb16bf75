using System.Collections.Concurrent;
using System.Reflection;

namespace Quarnel.Ui;

/// <summary>The fields for nodes, components and templates that a class declares as never null: its layout must bind them.</summary>
static class Required
{
    [ProcessWide("read from the classes themselves")] static readonly ConcurrentDictionary<Type, Member[]> s_known = new();

    public static Member[] Of(Type type) => s_known.GetOrAdd(type, static type =>
    {
        var nullability = new NullabilityInfoContext();
        return [.. Member.All(type).Where(member => IsBound(member.Type) && nullability.Create((FieldInfo)member.Info).WriteState == NullabilityState.NotNull)];
    });

    static bool IsBound(Type type) => type == typeof(Node) || type == typeof(Template) || type.IsAssignableTo(typeof(Component));
}
