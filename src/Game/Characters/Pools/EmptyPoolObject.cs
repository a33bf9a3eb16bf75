namespace Quarnel;

/// <summary>Marks a node that has to go back to the pool.</summary>
public sealed class EmptyPoolObject : Component
{
    public void Recycle() => EmtpyObjPool.Recycle(Node);

    public static void NotifyRecycle(Node root)
    {
        foreach (var taken in root.GetAllDown<EmptyPoolObject>(inactiveToo: true)) taken.Recycle();
    }
}
