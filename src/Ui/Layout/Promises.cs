/*
 * Sorts the settable fields of a class, inherited ones included, into those tied to a path and
 * those declared as never null. Of reads a class by reflection when it is first asked for and
 * answers from the cache afterwards.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Quarnel.Ui;

/// <summary>What a class expects of its layout: fields declared as never null, and children at given paths.</summary>
sealed class Promises
{
    [ProcessWide("read from the classes themselves")] static readonly ConcurrentDictionary<Type, Promises> s_known = new();

    Promises(Type type)
    {
        var nullability = new NullabilityInfoContext();
        var members = Member.All(type).ToArray();
        Paths = [.. members.Where(HasPath).Select(static member => (member, member.Info.GetCustomAttribute<PathAttribute>()!.Path))];
        // Member.All yields fields alone, so the cast holds. A field of type Node? has the state
        // Nullable and one from unannotated code Unknown; neither counts as a promise.
        Bound =
        [
            .. members.Where(static member => IsBound(member.Type) && !HasPath(member))
                .Where(member => nullability.Create((FieldInfo)member.Info).WriteState == NullabilityState.NotNull),
        ];
    }

    public (Member Member, string Path)[] Paths { get; }
    public Member[] Bound { get; }

    public static Promises Of(Type type) => s_known.GetOrAdd(type, static type => new(type));

    static bool HasPath(Member member) => member.Info.IsDefined(typeof(PathAttribute));

    static bool IsBound(Type type) => type == typeof(Node) || type == typeof(Template) || type.IsAssignableTo(typeof(Component));
}
