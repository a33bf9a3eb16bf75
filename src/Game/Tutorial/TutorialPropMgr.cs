namespace Quarnel;

/// <summary>Something in a scene that a lesson can set off by its name.</summary>
public interface ITutorialProp
{
    string ITP_Name();
    void ITP_Execute();
}

/// <summary>The props that are switched on. It ends with its scene.</summary>
public sealed class TutorialPropMgr : Component
{
    sealed class Shared { public TutorialPropMgr? s_instance; }
    static Shared S => World.State<Shared>();

    readonly List<ITutorialProp> myProps = [];

    public static TutorialPropMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = new Node("TutorialPropMgr").Add<TutorialPropMgr>());

    public static bool InstanceValid => S.s_instance.OrNone() is not null;

    public void AddTutorialProp(ITutorialProp prop)
    {
        if (!myProps.Contains(prop)) myProps.Add(prop);
    }

    public void RemoveTutorialProp(ITutorialProp prop) => myProps.Remove(prop);

    /// <summary>An empty name, on either side, matches every other.</summary>
    public void OnPropExecute(string? name)
    {
        foreach (var prop in myProps.ToList())
        {
            if (string.IsNullOrEmpty(name) || prop.ITP_Name() == "" || prop.ITP_Name() == name) prop.ITP_Execute();
        }
    }
}
