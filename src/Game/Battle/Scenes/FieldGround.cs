namespace Quarnel;

/// <summary>Shows a field's land with its light: the one named behind the "@" of its level, or its own.</summary>
public sealed class FieldGround : Component
{
    /// <summary>The models by the name of their look; the field's own has none.</summary>
    public Dictionary<string, string> looks = [];

    protected override void OnEnabled()
    {
        var look = SceneVisualMgr.LoadingSettingName ?? "";
        if (!looks.TryGetValue(look, out var model))
        {
            Log.Warn($"The field \"{Node.Parent?.Name}\" has no look \"{look}\".");
            model = looks[""];
        }
        foreach (var other in Node.Children) other.Active = other.Name == model;
        if (Node.Child(model) is null) Bring(model, Node);
    }

    /// <summary>For the field of a level that is about to load. The cellar has none.</summary>
    internal static void UnpackAhead(string level)
    {
        foreach (var field in PlaceRow.All("field_scenes").Where(row => row.Text("Scene") == level))
            ResourceMgr.GetLoadedAssetBundle(CommonDef.AB_SCENE_SHARED)?.UnpackAhead(field.Text("File"));
    }

    internal static void Bring(string model, Node parent)
    {
        if (ResourceMgr.Load(CommonDef.AB_SCENE_SHARED, model, typeof(Node)) is Node template) template.Copy(parent).Name = model;
    }
}

/// <summary>Something that stands on a field, such as a block of ice.</summary>
public sealed class FieldProp : Component
{
    public string model = "";

    protected override void OnCreated() => FieldGround.Bring(model, Node);
}
