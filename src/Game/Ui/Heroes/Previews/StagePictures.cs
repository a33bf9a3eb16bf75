namespace Quarnel;

/// <summary>What the widgets have in common that show a stage's texture.</summary>
static class StagePictures
{
    public const string CROSSFADE_TWEENER_NAME = "Crossfade";

    const float CROSSFADE_TIME = 0.5f;

    /// <summary>How many pixels the picture covers on the screen, times a factor of quality.</summary>
    public static (int Width, int Height) PixelsOf(Picture picture, float factor)
    {
        var size = UIUtility.CalculateScreenPixelSize(picture.Node, considerInactive: true, considerChildren: false) * factor;
        return ((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
    }

    /// <summary>Sizes the stage's texture for the picture, and shows it there.</summary>
    public static void Attach(StandaloneHeroViewerStage stage, Picture? picture, float factor)
    {
        if (picture == null) return;
        var (width, height) = PixelsOf(picture, factor);
        stage.SetPixelSize(width, height);
        picture.MainTexture = stage.texture;
    }

    /// <summary>A picture on its owner's own node is switched alone: the owner has to stay awake to hear of its model.</summary>
    public static void SetShown(Component owner, Picture? picture, bool shown)
    {
        if (picture == null) return;
        if (picture.Node == owner.Node) picture.Enabled = shown;
        else picture.Node.Active = shown;
    }

    /// <summary>In full, or not at all until <see cref="FadeIn"/>.</summary>
    public static void ShowAtOnce(Component owner, Picture? picture, bool shown)
    {
        Tween.Stop(owner.Node, CROSSFADE_TWEENER_NAME);
        SetShown(owner, picture, shown);
        picture.OrNone()?.Alpha = shown ? 1 : 0;
    }

    public static void FadeIn(Component owner, Picture? picture)
    {
        if (picture == null || picture.Alpha >= 1) return;
        SetShown(owner, picture, true);
        Tween.Stop(owner.Node, CROSSFADE_TWEENER_NAME);
        Tween.Value(owner.Node, picture.Alpha, 1, (1 - picture.Alpha) * CROSSFADE_TIME, alpha => picture.Alpha = alpha)
            .Named(CROSSFADE_TWEENER_NAME).Eased(Ease.SineInOut);
    }
}
