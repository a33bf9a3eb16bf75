namespace Quarnel.Engine;

/// <summary>Loads scenes by name, and finds what is active in them.</summary>
public static class Scene
{
    public static bool CanLoad(string name) => Builders.Scene(name) is not null;

    /// <summary>
    /// Adds a scene to what is there, or replaces all but kept nodes, and whatever scene is still on its way. An added one is there when the call returns, unless it may come slowly;
    /// all else happens at the next frame's start.
    /// </summary>
    public static SceneLoad Load(string name, bool add, bool slowly)
    {
        var build = Builders.Scene(name)?.CreateDelegate<Action>() ?? throw new ArgumentException($"There is no scene \"{name}\".", nameof(name));
        var load = new SceneLoad(name, add, build);
        if (add && !slowly)
        {
            load.Finish();
            return load;
        }
        var waiting = World.State<SceneLoads>().Waiting;
        if (!add) waiting.Clear();
        waiting.Add(load);
        return load;
    }

    /// <summary>The first active node of that name, kept ones included.</summary>
    public static Node? Find(string name) => Find(World.Current.Root, node => node.Name == name);

    public static Node? FindTagged(string tag) => Find(World.Current.Root, node => node.Tag == tag);

    public static List<Node> FindAllTagged(string tag)
    {
        var found = new List<Node>();
        Find(World.Current.Root, node => { if (node.Tag == tag) found.Add(node); return false; });
        return found;
    }

    static Node? Find(Node below, Func<Node, bool> fits)
    {
        foreach (var node in below.Children)
            if (node.ActiveInScene && (fits(node) ? node : Find(node, fits)) is { } found) return found;
        return null;
    }
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad : IPending
{
    readonly bool m_add;
    readonly Action m_build;

    internal SceneLoad(string name, bool add, Action build) { Name = name; m_add = add; m_build = build; }

    public string Name { get; }
    public bool Done { get; private set; }
    /// <summary>What went wrong while it was built; null for a scene that is whole.</summary>
    public Exception? Fault { get; internal set; }
    public float Progress => Done ? 1 : 0;

    internal void Finish()
    {
        if (!m_add) ClearAway();
        Done = true;
        m_build();
    }

    /// <summary>The old scene is gone before the new one begins: its cameras and slots must not clear what the new ones set.</summary>
    static void ClearAway()
    {
        foreach (var node in World.Current.Root.Children.ToArray()) if (!node.IsKept) Node.DestroyNow(node);
        World.ForgetDestroyed();
        World.Current.Time.BeginLevel();
    }
}

sealed class SceneLoads
{
    public readonly List<SceneLoad> Waiting = [];

    public SceneLoads() => World.Current.Frame.On(Phase.Scenes, SwapIn);

    void SwapIn()
    {
        var now = Waiting.ToArray();
        Waiting.Clear();
        foreach (var load in now)
            try { load.Finish(); }
            catch (Exception e)
            {
                load.Fault = e;
                Log.Exception(e);
            }
    }
}
