/*
 * Picks a picture for each slot in images and colours background, frames and bars to suit the last
 * one. OnEnabled clears m_imageSet, and OnFrame calls SwitchRandomImage until it is set, so the
 * method can simply return while the table or the bundles are not ready.
 */
namespace Quarnel;

public sealed partial class UILoadingScreenLayout
{
    const int IMAGE_MAX_TRY_COUNT = 50;

    public Widget? background, ghostBar;
    public List<Widget> frames = [];
    public List<Node> images = [];

    string? m_imageCategory;
    bool m_imageSet;

    /// <summary>Pictures need their table and their bundle. Until all bundles are here only the first pictures are sure to exist.</summary>
    void SwitchRandomImage()
    {
        if (images.Count == 0)
        {
            m_imageSet = true;
            return;
        }
        if (!TipMgr.IsInit || ResourceMgr.Instance is not { IsDone: true }) return;
        m_imageSet = true;
        // While this bundle is updating or doesn't exist, pictures are taken from the start of the
        // table instead of at random.
        var inOrder = ResourceMgr.GetAssetBundleStatus("add_icon_5") is ResourceMgr.AssetStatus.Updating or ResourceMgr.AssetStatus.NotExist;
        var (next, used, last) = (0, new HashSet<string>(), (TipMgr.ImageInfo?)null);
        foreach (var slot in images)
        {
            var picture = Candidate();
            if (picture is null && last is null) return;
            // Draws again for an empty or repeated picture. In table order, a first picture of
            // weight 3 fills indexes 0 to 2, so the second slot passes over 1 and 2 and takes 3.
            // When the tries run out a repeated picture is accepted, but a missing one ends the
            // method.
            for (var tries = 0; (picture is null || used.Contains(picture.image)) && tries <= IMAGE_MAX_TRY_COUNT; tries++) picture = Candidate();
            if (picture is null) return;
            used.Add(picture.image);
            UIVista.Show(slot, picture.image);
            last = picture;
        }
        Dress(last!);

        TipMgr.ImageInfo? Candidate() => inOrder ? TipMgr.GetImage(next++) : TipMgr.GetRandomImage(m_imageCategory);
    }

    void Dress(TipMgr.ImageInfo look)
    {
        Tint(background, look.backgroundColor);
        Tint(ghostBar, look.ghostBarColor);
        foreach (var frame in frames) Tint(frame, look.frameColor);
        foreach (var bar in progressBars)
        {
            Tint(bar.Filling, look.progressForegroundColor);
            Tint(bar.Node.Get<Widget>(), look.progressBackgroundColor);
            Tint(bar.Thumb?.Node.GetDown<Widget>(inactiveToo: true), look.progressThumbColor);
        }
    }

    static void Tint(Widget? widget, Vector4 colour)
    {
        if (widget is not null) widget.Color = colour;
    }
}
