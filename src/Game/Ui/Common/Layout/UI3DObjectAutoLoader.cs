/*
 * Makes itemPrefab under loadRoot at creation or at enabling, whichever first finds both of them
 * set.
 */
namespace Quarnel;

/// <summary>Makes an object of the scene once its place first shows.</summary>
public sealed class UI3DObjectAutoLoader : Component
{
    public Template? itemPrefab;
    public Node? loadRoot, loadedObject;

    protected override void OnCreated() => Load("created");

    protected override void OnEnabled() => Load("shown");

    void Load(string moment)
    {
        // An object already set, by the layout or by an earlier call, keeps a second one from
        // being made.
        if (loadedObject != null) return;
        Log.Info($"UI3DObjectAutoLoader loads when {moment}");
        if (itemPrefab is not null && loadRoot != null) loadedObject = itemPrefab.Make(loadRoot);
        Log.Info($"UI3DObjectAutoLoader made an object: {(loadedObject != null ? "true" : "false")}");
    }
}
