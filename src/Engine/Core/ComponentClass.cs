/*
 * Tells which frame steps a component's class overrides and which receivers a method name has,
 * both read from the class. Of keeps one shared entry per class; its constructor works out Hooks
 * at once, while Receivers reads a name when first asked and keeps the array for later calls.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Quarnel.Engine;

[Flags]
enum Hooks { None = 0, FirstFrame = 1, FixedStep = 2, Frame = 4, LateFrame = 8 }

/// <summary>What the engine knows of a component's class: the frame steps it overrides, so that the others cost nothing, and its methods by name.</summary>
sealed class ComponentClass
{
    [ProcessWide("read from the classes themselves")] static readonly ConcurrentDictionary<Type, ComponentClass> s_known = new();

    readonly ConcurrentDictionary<string, Receiver[]> m_receivers = new();
    readonly Type m_type;

    ComponentClass(Type type)
    {
        m_type = type;
        Hooks = Hook(nameof(Component.OnFirstFrame), Hooks.FirstFrame) | Hook(nameof(Component.OnFixedStep), Hooks.FixedStep)
            | Hook(nameof(Component.OnFrame), Hooks.Frame) | Hook(nameof(Component.OnLateFrame), Hooks.LateFrame);
    }

    public Hooks Hooks { get; }

    public static ComponentClass Of(Type type) => s_known.GetOrAdd(type, static t => new(t));

    public Receiver[] Receivers(string method) =>
        m_receivers.TryGetValue(method, out var known) ? known : m_receivers[method] = Receiver.Read(m_type, method);

    Hooks Hook(string name, Hooks hook)
    {
        var method = m_type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!;
        // An override has its first declaration in Component but is itself declared lower down, in
        // this class or one between. A method that merely hides the hook with new is its own first
        // declaration, so it gives None.
        return method.GetBaseDefinition().DeclaringType == typeof(Component) && method.DeclaringType != typeof(Component) ? hook : Hooks.None;
    }
}
