/*
 * Copies a node tree in two passes. CopyTree first makes the nodes and components and notes in
 * m_copies which copy belongs to which object; then the authored fields are filled, with each
 * value looked up there before it is copied or shared. OnCopied is called last, when the fields of
 * all components are set. Each copy needs a Copier of its own, since the notes are not cleared.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quarnel.Engine;

/// <summary>Copies a tree of nodes. What points into the tree points into the copy; lists and plain records are copied deep; all else is shared.</summary>
sealed class Copier
{
    [ProcessWide("read from the classes themselves")] static readonly ConcurrentDictionary<Type, bool> s_records = new();

    readonly Dictionary<object, object> m_copies = new(ReferenceEqualityComparer.Instance);
    readonly List<(Component From, Component To)> m_components = [];

    /// <summary>A copy outside of every scene: nothing on it has run yet.</summary>
    public Node Copy(Node top)
    {
        var copy = CopyTree(top, null);
        // Fields wait until the whole tree is there, as a field may point to a node or component
        // further down.
        foreach (var (from, to) in m_components)
            foreach (var field in AuthoredField.Of(from.GetType())) field.Set(to, Copy(field.Get(from)));
        foreach (var (from, to) in m_components) Guard.Call(to, component => component.OnCopied(from));
        return copy;
    }

    Node CopyTree(Node from, Node? parent)
    {
        var copy = Node.Template(from.Name, parent);
        m_copies[from] = copy;
        copy.TakeOver(from);
        foreach (var component in from.Components)
        {
            // It gets no copy, so a field that points to it keeps pointing to the old one.
            if (component.IsLeaving) continue;
            var made = copy.Join(component.GetType(), component.Enabled);
            m_copies[component] = made;
            m_components.Add((component, made));
        }
        foreach (var child in from.Children) CopyTree(child, copy);
        return copy;
    }

    object? Copy(object? value)
    {
        if (value is null or string) return value;
        // Comes before the kinds below, so that nodes of the tree are swapped and not shared. Two
        // fields that hold one list also get one copied list between them.
        if (m_copies.TryGetValue(value, out var known)) return known;
        var type = value.GetType();
        return value switch
        {
            EngineObject or Delegate => value,
            Array array => CopyArray(array),
            IDictionary map when type.IsGenericType => CopyMap(map),
            IList list when type.IsGenericType && !list.IsReadOnly => CopyList(list),
            _ => s_records.GetOrAdd(type, IsPlain) ? CopyRecord(value) : value,
        };
    }

    Array CopyArray(Array from)
    {
        var copy = (Array)from.Clone();
        // The clone is enough for primitives; in an array of several dimensions the elements stay
        // shared.
        if (from.Rank > 1 || from.GetType().GetElementType() is { IsPrimitive: true }) return copy;
        // Noted before the elements are copied, so that an array which holds itself finds its copy
        // instead of going round forever.
        m_copies[from] = copy;
        for (var i = 0; i < from.Length; i++) copy.SetValue(Copy(from.GetValue(i)), i);
        return copy;
    }

    IList CopyList(IList from)
    {
        var copy = (IList)Activator.CreateInstance(from.GetType())!;
        m_copies[from] = copy;
        foreach (var item in from) copy.Add(Copy(item));
        return copy;
    }

    IDictionary CopyMap(IDictionary from)
    {
        var copy = (IDictionary)Activator.CreateInstance(from.GetType())!;
        m_copies[from] = copy;
        // Keys are copied too: a map by nodes of the tree becomes a map by their copies.
        foreach (DictionaryEntry pair in from) copy[Copy(pair.Key)!] = Copy(pair.Value);
        return copy;
    }

    object CopyRecord(object from)
    {
        var copy = Activator.CreateInstance(from.GetType())!;
        // A struct arrives in a box that stands for no shared object, so there is nothing to note.
        if (!from.GetType().IsValueType) m_copies[from] = copy;
        foreach (var field in AuthoredField.Of(from.GetType())) field.Set(copy, Copy(field.Get(from)));
        return copy;
    }

    /// <summary>A plain record holds nothing but fields that copies take over. What keeps more to itself is shared.</summary>
    static bool IsPlain(Type type)
    {
        const BindingFlags ALL = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        if (type.IsPrimitive || type.IsEnum || type.Namespace?.StartsWith("System") == true && !typeof(ITuple).IsAssignableFrom(type)) return false;
        // CopyRecord makes the class through this constructor.
        if (!type.IsValueType && type.GetConstructor([]) is null) return false;
        // One field that is not authored is enough to have the object shared: 2 authored of 3
        // fields is not plain.
        return AuthoredField.Of(type).Length == type.GetFields(ALL).Length;
    }
}
