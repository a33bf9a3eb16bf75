namespace Quarnel;

/// <summary>The title's picture, for the moments in which there is no interface: at the start and in a restart. It goes when the loading screen stands behind it.</summary>
public sealed class LoadingCurtain : Component
{
    const string NAME = nameof(LoadingCurtain);
    const int ABOVE_ALL = 100;

    public static void Raise()
    {
        if (Scene.Find(NAME) is not null) return;
        var root = Root.Make(NAME, ABOVE_ALL).Node;
        root.Add<LoadingCurtain>();
        Layouts.Make("LoadingTitle", root);
    }

    protected override void OnLateFrame()
    {
        if (GameUI.CurrentScreen == "Loading") Node.Destroy(Node);
    }
}
