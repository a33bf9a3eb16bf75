/*
 * Enters itself with the node's MaterialModifierMgr on its first frame and leaves it when
 * destroyed; the manager calls ApplyMaterial during Push.
 */
namespace Quarnel;

/// <summary>Changes an object's materials while it is there.</summary>
public abstract class MaterialModifier : Component
{
    public abstract void ApplyMaterial(IReadOnlyList<Renderer> renderers);

    public void Push() => GetMgr().Push(this);

    /// <summary>
    /// Looks the manager up without adding one, as a node on its way out needs none.
    /// </summary>
    public void Pop() => Node.Get<MaterialModifierMgr>()?.Pop(this);

    protected override void OnFirstFrame() => Push();

    protected override void OnDestroyed() => Pop();

    MaterialModifierMgr GetMgr() => Node.GetOrAdd<MaterialModifierMgr>();
}
