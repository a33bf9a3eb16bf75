/*
 * Lends out nodes from an ObjectPool that the first Get creates. Each lent node carries an
 * EmptyPoolObject, by which it can be found and returned through Recycle.
 */
namespace Quarnel;

/// <summary>Empty nodes for those who need one for a while.</summary>
public static class EmtpyObjPool
{
    const int INIT_NUMBER = 20, INCREASE_NUMBER = 50;

    sealed class Shared
    {
        public Node? m_root;
        public ObjectPool? m_pool;
    }

    static Shared S => World.State<Shared>();

    public static Node GetRoot() => S.m_root.OrNone() ?? (S.m_root = Node.Kept("EmptyObjPoolRoot"));

    public static Node Get(string name)
    {
        var taken = (S.m_pool ??= new(null, INIT_NUMBER, INCREASE_NUMBER, GetRoot())).Get();
        taken.Name = name;
        taken.Add<EmptyPoolObject>();
        return taken;
    }

    public static void Recycle(Node obj)
    {
        // The mark goes before the node is stored, since Get adds a new one each time.
        Node.DestroyNow(obj.Get<EmptyPoolObject>());
        // Without a pool there is nowhere to store the node, so it is destroyed.
        if (S.m_pool is { } pool) pool.Storage(obj);
        else Node.Destroy(obj);
    }
}
