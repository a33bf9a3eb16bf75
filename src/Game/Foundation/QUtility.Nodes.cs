using System.Diagnostics.CodeAnalysis;

namespace Quarnel;

public static partial class QUtility
{
    public const float ANIMATION_PAUSED_SPEED = 0.00001f;

    public static void ClearChildren(Node? trans)
    {
        if (trans.OrNone() is null) return;
        for (var i = trans!.Children.Count - 1; i >= 0; i--) Node.DestroyNow(trans.Children[i]);
    }

    /// <summary>They keep their order and their places in the world.</summary>
    public static void MoveChildren(Node from, Node to)
    {
        foreach (var child in from.Children.ToArray()) child.SetParent(to, keepWorld: true);
    }

    /// <summary>The first active one of that name, itself included.</summary>
    public static Node? FindChild(Node trans, string name) => trans.Find(name);

    /// <summary>The renderers of a figure: those with the tag, and all that are bent by bones.</summary>
    public static List<Renderer> FindRenderersWithTagOrSMR(Node obj, string tag)
    {
        var renderers = obj.GetAllDown<Renderer>();
        renderers.RemoveAll(renderer => renderer.Node.Tag != tag && renderer is not SkinRenderer);
        return renderers;
    }

    /// <summary>True for a destroyed object too.</summary>
    public static bool IsNull([NotNullWhen(false)] object? obj) => !Live.Exists(obj);

    /// <summary>Takes over what a component of the same class has in its own fields; null for another class.</summary>
    public static T? GetCopyOf<T>(Component comp, T other) where T : Component
    {
        if (comp.GetType() != other.GetType()) return null;
        foreach (var field in AuthoredField.Of(comp.GetType())) field.Set(comp, field.Get(other));
        return (T)comp;
    }
}
