namespace Quarnel;

/// <summary>Stands in a built-in template for a model out of a bundle, and fetches it when it is first shown.</summary>
public sealed class LoadedFigure : Component
{
    public string rig = "";
    public CharacterDef.LoadType loadType;

    CharacterLoader? m_loader;

    /// <summary>It is hidden at first.</summary>
    public static Node Add(Node set, string name, string rig, CharacterDef.LoadType loadType)
    {
        var node = ViewerKit.AddSpot(set, name);
        node.Active = false;
        var figure = node.Add<LoadedFigure>();
        figure.rig = rig;
        figure.loadType = loadType;
        return node;
    }

    protected override void OnEnabled()
    {
        if (m_loader == null && Node.Children.Count == 0)
            m_loader = CharacterLoader.BeginLoad(rig, loadType, OnLoaded, strategy: CharacterLoader.AssetStrategy.Null);
    }

    protected override void OnDestroyed() => m_loader.OrNone()?.Cancel();

    void OnLoaded(Node? model, object? passby, bool isPlaceholder)
    {
        model?.SetLayer(Node.Layer);
        model?.SetParent(Node, keepWorld: false);
    }
}
