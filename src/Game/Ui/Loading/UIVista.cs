namespace Quarnel;

/// <summary>Fills a picture of any shape with one of the great pictures, without stretching it.</summary>
public sealed class UIVista : Component
{
    const string MISSING = "missing_texture";

    /// <summary>Shown from the start.</summary>
    public string vista = "";

    Picture? m_picture;

    /// <summary>The program carries most of them itself, since they show before any bundle is open.</summary>
    public static void Show(Node slot, string name)
    {
        if (slot.Get<Picture>() is not { } picture) UIUtility.SetImage(slot, name, MISSING);
        else if (BuiltIn.Load<Texture>(name) is { } carried) picture.MainTexture = carried;
        else UIUtility.SetImage(picture, name, MISSING);
    }

    protected override void OnCreated()
    {
        m_picture = Node.Get<Picture>();
        if (vista != "" && m_picture is not null) m_picture.MainTexture ??= BuiltIn.Load<Texture>(vista);
    }

    protected override void OnEnabled() => m_picture?.Cover();

    protected override void OnLateFrame() => m_picture?.Cover();
}
