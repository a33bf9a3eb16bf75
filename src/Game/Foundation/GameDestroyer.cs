namespace Quarnel;

/// <summary>State behind a static face that belongs to the program, not to the game that it plays: a restart leaves it.</summary>
interface IOutlivesRestart;

/// <summary>What a restart takes down: everything but what says that it belongs to the program.</summary>
public static class GameDestroyer
{
    public static void KillAll()
    {
        Node.DestroyNow(GameCore.Instance.OrNone()?.Node);       // first: what ends with it still speaks to the interface
        foreach (var node in World.Current.Root.Children.ToArray())
            if (node != RestartMgr.Instance.Node) Node.DestroyNow(node);
    }

    /// <summary>Every class begins anew.</summary>
    public static void ResetStaticParams() => World.ForgetAllBut<IOutlivesRestart>(typeof(GameDestroyer).Assembly);
}
