/*
 * Describes replacement values as records that share one interface, each writing its values into
 * its own target through SetCfg. The component keeps a list for each kind of record, but its own
 * frame step only sets m_changed and applies none of them. SetCfgs applies the records that a
 * caller hands to it, in their order. A record doesn't keep the values it overwrites, so applying
 * one can't be undone from here.
 */
namespace Quarnel;

/// <summary>Other pictures, places, sizes and colours for very wide screens. They are switched off: layouts have values of their own for these.</summary>
public sealed class UIIphoneXReplaceHelper : Component
{
    public const float SCREEN_IPHONEX_RATIO = 812f / 375;

    sealed class Shared { public bool s_init, s_useIphoneXConfig; }

    public List<IphoneXPictureCfg> pictureCfgList = [];
    public List<IphoneXPosCfg> posCfgList = [];
    public List<IphoneXSizeCfg> siezCfgList = [];
    public List<IphoneXColorCfg> colorCfgList = [];
    public List<IphoneXAnchorCfg> anchorCfgList = [];

    bool m_changed;

    /// <summary>
    /// The flag lives in the world's state rather than in a static field, and starts as false.
    /// </summary>
    public static bool UseIphonex() => World.State<Shared>().s_useIphoneXConfig;

    public void Init() => m_changed = true;

    public void SetCfgs(IEnumerable<IphonexReplaceCfg> records)
    {
        foreach (var record in records) record.SetCfg();
    }

    protected override void OnLateFrame()
    {
        // Calls Init at the first late frame, unless someone has called it before. m_changed then
        // stops further calls.
        if (!m_changed) Init();
    }
}

public interface IphonexReplaceCfg
{
    void SetCfg();
}

public sealed class IphoneXPictureCfg : IphonexReplaceCfg
{
    public Node? objTarget;
    public string IphoneXIconUrl = "";

    public void SetCfg()
    {
        if (objTarget == null) return;
        UIUtility.SetImage(objTarget, IphoneXIconUrl);
        // A button keeps a sprite name for its normal state, so it needs the new one as well as
        // the image.
        if (objTarget.Get<Button>() is { } button) button.NormalSprite = IphoneXIconUrl;
    }
}

public sealed class IphoneXPosCfg : IphonexReplaceCfg
{
    public Node? objTarget, IphoneXPos;
    public Vector3 IphoneXScale = Vector3.One;

    public void SetCfg()
    {
        if (objTarget == null) return;
        // Anchors go first, since a widget that is still anchored could be moved back from the
        // place set next.
        objTarget.Get<Widget>()?.Anchors.Clear();
        // Copies the local numbers, so the two nodes only meet if their parents share the same
        // space. Without IphoneXPos the place stays and only the scale changes.
        if (IphoneXPos != null) objTarget.LocalPosition = IphoneXPos.LocalPosition;
        objTarget.LocalScale = IphoneXScale;
    }
}

public sealed class IphoneXSizeCfg : IphonexReplaceCfg
{
    public Widget? objTarget;
    public int width, height;

    public void SetCfg()
    {
        if (objTarget != null) (objTarget.Width, objTarget.Height) = (width, height);
    }
}

public sealed class IphoneXColorCfg : IphonexReplaceCfg
{
    public Widget? objTarget;
    public Vector4 iphoneXColor = Vector4.One;

    public void SetCfg()
    {
        if (objTarget != null) objTarget.Color = iphoneXColor;
    }
}

public sealed class IphoneXAnchorCfg : IphonexReplaceCfg
{
    public Widget? spriteTarget;
    public int left, right, bottom, top;

    public void SetCfg()
    {
        if (spriteTarget == null) return;
        var anchors = spriteTarget.Anchors;
        // Only the offsets change; what each side is anchored to stays. The update waits until all
        // four are set, so the widget is laid out once.
        anchors.Left.Offset = left;
        anchors.Right.Offset = right;
        anchors.Bottom.Offset = bottom;
        anchors.Top.Offset = top;
        spriteTarget.UpdateAnchors();
    }
}
