namespace Quarnel;

/// <summary>What the small sets have in common on which models are shown.</summary>
public static class ViewerKit
{
    public const string EMOTE_TRIGGER = "EmoteSummoned", VICTORY_TRIGGER = "Victory", IDLE_TRIGGER = "Reset";
    public const string NO_ANIM_CTRL = "No animCtrl found on {0}.  Stopping FX";

    /// <summary>Where the game's own camera never looks and nothing of the town is in the way.</summary>
    public static int StageLayer => Layers.Find("Stage");

    public static Vector4 TroopColor => GameCore.Instance?.GameConfig?.PlayerTroopColor ?? Vector4.One;

    /// <summary>A copy of a built-in template below the core, or null.</summary>
    public static Node? Make(string templatePath)
    {
        if (BuiltIn.Load<Node>(templatePath) is not { } template) return null;
        var copy = template.Copy(GameCore.Instance.OrNone()?.Node);
        copy.Name = template.Name;
        copy.Keep();
        return copy;
    }

    /// <summary>A camera for a template: it stands in front of a figure, which looks along z, and lets the interface show through.</summary>
    public static Camera AddCamera(Node set, Vector3 position, float lookAtHeight, float fieldOfView)
    {
        var node = new Node("Camera", set) { Layer = set.Layer, LocalPosition = position };
        node.LocalRotation = Turn.Towards(new(0, lookAtHeight - position.Y, -position.Z));
        var camera = node.Add<Camera>();
        camera.FieldOfView = fieldOfView;
        camera.Far = 60;
        camera.Mask = 1 << set.Layer;
        camera.Clear = ClearMode.Colour;
        camera.Background = default;
        camera.Light = Lighting.Studio(new(.62f, .68f, .8f));
        camera.Light.Vignette = 0;
        return camera;
    }

    /// <summary>Such a camera for a rectangle of the screen. It is off until a host has marked one.</summary>
    public static Camera AddViewportCamera(Node set, Vector3 position, float lookAtHeight, float fieldOfView)
    {
        var camera = AddCamera(set, position, lookAtHeight, fieldOfView);
        camera.Clear = ClearMode.Depth;
        camera.Enabled = false;
        camera.Node.Add<Viewport>();
        return camera;
    }

    public static Node AddSpot(Node set, string name, Vector3 position = default) => new(name, set) { Layer = set.Layer, LocalPosition = position };

    /// <summary>The size in pixels that this device spends on a side of a picture.</summary>
    public static int Fitted(int pixels) => Math.Max(1, (int)MathF.Round(pixels * DeviceProbe.RenderTextureSizeFactor));

    /// <summary>Null where the device has no format with an alpha channel.</summary>
    public static RenderTexture? NewTexture(string name, int width, int height) =>
        DeviceProbe.GetProperRenderTextureFormat(out _, withAlphaChannel: true) ? new(width, height) { Name = name } : null;

    /// <summary>Turns a node about its own upright axis.</summary>
    public static void Spin(Node? node, float degrees)
    {
        if (node != null) node.LocalRotation *= Turn.By(0, degrees, 0);
    }

    /// <summary>Swings a node round a point, and turns it along.</summary>
    public static void Orbit(Node node, Vector3 centre, Vector3 axis, float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(degrees));
        node.Position = centre + Vector3.Transform(node.Position - centre, turn);
        node.Rotation = Quaternion.Normalize(turn * node.Rotation);
    }

    public static void SetTrigger(Node? model, string trigger)
    {
        if (model != null && new AnimatorProxy(model) is { IsValid: true } animator) animator.SetTrigger(trigger);
    }

    public static void ResetTrigger(Node? model, string trigger)
    {
        if (model != null && new AnimatorProxy(model) is { IsValid: true } animator) animator.ResetTrigger(trigger);
    }

    /// <summary>Brings an effect before a stage's camera. One that nothing could end later is stopped now.</summary>
    /// <param name="warning">With {0} for the effect's name.</param>
    public static PlayedFX Adopt(IFXInstance? effect, int layer, string warning = "No anim ctrl component found on {0}.  Stopping FX.")
    {
        if (!Live.Exists(effect)) return default;
        effect.Node.SetLayer(layer);
        if (effect.Node.GetDown<FXAnimCtrl>() is not null) return new(effect);
        Log.Warn(UIUtility.Format(warning, effect.Node.Name));
        FXMgr.StopFX(effect);
        return default;
    }
}
