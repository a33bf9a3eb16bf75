/*
 * Checks in each frame that the interface's camera is enabled and that its node is on the layer it
 * was created with, and puts back what has changed. If CheckCameraSelect and the shared
 * TestCameraSelect are both on, it also logs the path of the node pressed last.
 */
namespace Quarnel;

/// <summary>Keeps the interface's camera switched on and on its layer, and can tell the log what the player touches.</summary>
public sealed class CameraLock : Component
{
    sealed class Shared { public bool TestCameraSelect; public Node? LastHit; public string S_lastHitObj = ""; }
    static Shared S => World.State<Shared>();

    public Camera? myCamera;
    public bool CheckCameraSelect;

    int m_originalLayer;

    public static bool TestCameraSelect
    {
        get => S.TestCameraSelect;
        set => S.TestCameraSelect = value;
    }

    public static string GetParentName(Node? node)
    {
        if (node == null) return "";
        return node.Parent == null ? node.Name : $"{GetParentName(node.Parent)}/{node.Name}";
    }

    /// <summary>
    /// This layer counts as the right one from now on, so a later change of layer is undone in the
    /// next frame.
    /// </summary>
    protected override void OnCreated() => m_originalLayer = Node.Layer;

    protected override void OnFrame()
    {
        if (myCamera != null && !myCamera.Enabled)
        {
            myCamera.Enabled = true;
            Log.Info("CameraLock - has reenabled a camera");
        }
        if (Node.Layer != m_originalLayer)
        {
            Log.Warn($"Bad UI camera layer \"{Layers.NameOf(Node.Layer)}\" on \"{Node.Name}\","
                + $" forced back to \"{Layers.NameOf(m_originalLayer)}\".");
            Node.SetLayer(m_originalLayer);
        }
        if (CheckCameraSelect && TestCameraSelect) LogHit(UiInput.LastPressed);
    }

    static void LogHit(Node? hit)
    {
        var s = S;
        // LastPressed is read in each frame, so the same node must not be logged again. The path
        // is compared as well, because different nodes can have the same one.
        if (hit == null || hit == s.LastHit) return;
        s.LastHit = hit;
        var path = GetParentName(hit);
        if (path != s.S_lastHitObj) Log.Info(path);
        s.S_lastHitObj = path;
    }
}
