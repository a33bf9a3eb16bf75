/*
 * Searches types by reflection for static fields whose content can change and gives a line with
 * the reason for each. Mutable picks the fields; the two WhyChangeable then call each other down
 * through the field types until one finds a reason, and null means that none was found. They judge
 * by declared types, never by the values that the fields hold.
 */
using System.Reflection;
using Quarnel.Engine;

namespace Quarnel.Tests;

/// <summary>Finds static fields that can change: they would leak from one World into the next.</summary>
public static class Statics
{
    const BindingFlags ALL = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Each with its reason. Those marked <see cref="ProcessWideAttribute"/> are trusted.</summary>
    public static IEnumerable<string> Mutable(Assembly of) => of.GetTypes().SelectMany(Mutable);

    /// <summary>
    /// A field that is not readonly is reported whatever its type; only a readonly one needs the
    /// look into its type.
    /// </summary>
    public static IEnumerable<string> Mutable(Type type) =>
        from field in IsMadeByCompiler(type) ? [] : type.GetFields(ALL)
        where field.IsStatic && !field.IsLiteral && !field.IsDefined(typeof(ProcessWideAttribute))
        let why = field.IsInitOnly ? WhyChangeable(field.FieldType, []) : "can be set"
        where why is not null
        select $"{type.FullName}.{Plain(field.Name)}: {why}";

    /// <summary>Caches of lambdas and literals. The mark on a field says nothing: those behind static properties carry it too.</summary>
    static bool IsMadeByCompiler(Type? type) => type is not null && (type.Name.StartsWith('<') || IsMadeByCompiler(type.DeclaringType));

    /// <summary>
    /// The field behind a property Current is named with "&lt;Current&gt;" in front and is reported
    /// as Current.
    /// </summary>
    static string Plain(string name) => name.StartsWith('<') ? name[1..name.IndexOf('>')] : name;

    static string? WhyChangeable(Type type, HashSet<Type> seen)
    {
        // A type met before has given its answer or is still being examined; without this, a type
        // that holds itself would recurse for ever.
        if (IsConstant(type) || !seen.Add(type)) return null;
        if (type.IsArray) return $"the elements of {type.Name} can change: use ReadOnlySpan<T> NAME => [..] or ImmutableArray<T>";
        // Such a collection is as constant as its items: an ImmutableArray of int[] is reported
        // because of the int[].
        if (type.Namespace is "System.Collections.Immutable" or "System.Collections.Frozen")
            return type.GetGenericArguments().Select(item => WhyChangeable(item, seen)).FirstOrDefault(why => why is not null);
        if (type.Namespace?.StartsWith("System") == true) return type.IsValueType ? null : $"{type.Name} can change";
        // An unsealed type may hold a derived object with fields that cannot be seen from here.
        if (type.IsInterface || type.IsAbstract || !type.IsSealed) return $"{type.Name} can change";
        return type.GetFields(ALL).Where(field => !field.IsStatic).Select(field => WhyChangeable(type, field, seen)).FirstOrDefault(why => why is not null);
    }

    /// <summary>
    /// Settable fields of a struct do not count, as nobody can assign them through a readonly
    /// field; their types still do.
    /// </summary>
    static string? WhyChangeable(Type owner, FieldInfo field, HashSet<Type> seen) =>
        field.IsInitOnly || owner.IsValueType ? WhyChangeable(field.FieldType, seen) : $"{owner.Name}.{Plain(field.Name)} can change";

    static bool IsConstant(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal)
        || typeof(MemberInfo).IsAssignableFrom(type) || typeof(Delegate).IsAssignableFrom(type);
}
