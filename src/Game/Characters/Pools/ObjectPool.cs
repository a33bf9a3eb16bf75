/*
 * Get takes the object stored last and switches it on, Storage puts it back, and Reset destroys
 * only those that wait, not those handed out.
 */
namespace Quarnel;

/// <summary>Copies of a template, or empty nodes, that wait switched off below a root.</summary>
public sealed class ObjectPool
{
    readonly Stack<Node> m_pool = [];
    readonly Node? m_prefab;
    readonly Node m_root;
    readonly int m_IncreaseNum;

    public ObjectPool(Node? prefab, int initNum, int increaseNum, Node root)
    {
        m_prefab = prefab;
        m_IncreaseNum = increaseNum;
        m_root = root;
        CreateInstance(initNum);
    }

    public void CreateInstance(int count)
    {
        for (var i = 0; i < count; i++) Storage(m_prefab.OrNone()?.Copy(m_root) ?? new Node("EmptyObjs", m_root));
    }

    public Node Get()
    {
        // At least one is made, even with an increase of 0, or Pop would throw on the empty stack.
        if (m_pool.Count == 0) CreateInstance(Math.Max(1, m_IncreaseNum));
        var taken = m_pool.Pop();
        // A null entry is dropped and the next one tried.
        if (taken == null) return Get();
        taken.Active = true;
        return taken;
    }

    public void Storage(Node obj)
    {
        obj.SetParent(m_root, keepWorld: false);
        obj.Active = false;
        m_pool.Push(obj);
    }

    public void Reset()
    {
        while (m_pool.TryPop(out var obj)) Node.Destroy(obj);
    }
}
