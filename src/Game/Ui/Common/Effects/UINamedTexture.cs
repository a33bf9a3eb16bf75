namespace Quarnel;

/// <summary>Fills a picture with the texture that its layout names.</summary>
public sealed class UINamedTexture : Component
{
    public string Texture { get; set { field = value; if (IsLive) Show(); } } = "";

    /// <summary>Code may have chosen another one while the view was still hidden.</summary>
    protected override void OnCreated()
    {
        if (Node.Get<Picture>()?.MainTexture == null) Show();
    }

    void Show() => UIUtility.SetTexture(Node.Get<Picture>(), Texture, placeholderAutoReplacement: true);
}
