namespace Quarnel.Engine;

/// <summary>A value that the tasks of a tree share under a name, with each other and with the game.</summary>
public abstract class SharedVariable
{
    /// <summary>Set while the field still waits for the tree's variable of that name.</summary>
    public Var? Wanted { get; init; }

    public abstract object? GetValue();
    public abstract void SetValue(object? value);
    public override string ToString() => GetValue()?.ToString() ?? "";
}

public class Shared<T> : SharedVariable
{
    public T Value { get; set; } = default!;

    public override object? GetValue() => Value;
    public override void SetValue(object? value) => Value = (T)value!;

    public static implicit operator Shared<T>(T value) => new() { Value = value };
    public static implicit operator Shared<T>(Var variable) => new() { Wanted = variable };
}

/// <summary>Names a variable where a task's shared field is filled in: one of the tree, or one that all trees share.</summary>
public readonly record struct Var(string Name, bool IsGlobal = false);

/// <summary>Variables by name.</summary>
public sealed class TreeVariables
{
    readonly Dictionary<string, SharedVariable> m_all = [];

    /// <summary>Those that all trees share.</summary>
    public static TreeVariables Global => World.State<TreeVariables>();

    public SharedVariable? Find(string name) => m_all.GetValueOrDefault(name);

    public void Set<T>(string name, T value)
    {
        var variable = Find(name) ?? Bind(name, typeof(Shared<T>));
        if (variable is Shared<T> typed) typed.Value = value;
        else variable.SetValue(value);
    }

    internal SharedVariable Bind(string name, Type type)
    {
        if (!m_all.TryGetValue(name, out var found)) m_all[name] = found = (SharedVariable)Activator.CreateInstance(type)!;
        return found;
    }
}
