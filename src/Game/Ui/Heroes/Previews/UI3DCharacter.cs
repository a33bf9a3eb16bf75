namespace Quarnel;

/// <summary>Shows whoever speaks beside a text. All such widgets share one stage.</summary>
public sealed class UI3DCharacter : Component
{
    sealed class Shared { public float? s_pixelSizeMultiplier; }

    /// <summary>Without one, the picture on its own node.</summary>
    public Picture? uiTexture;

    HeroTutorialViewer? m_stage;
    string? m_model, m_awakeningType;
    float m_rotateAngle;

    public static float PixelSizeMultiplier =>
        World.State<Shared>().s_pixelSizeMultiplier ??= GameCore.Configuration.GetFloat("3DCharacterQualityFactor", 1);

    public void SetModel(string model, string? awakeningType, float rotateAngle)
    {
        m_model = model;
        m_awakeningType = awakeningType;
        m_rotateAngle = rotateAngle;
        ShowModel();
    }

    protected override void OnCreated() => uiTexture ??= Node.Get<Picture>();

    protected override void OnEnabled()
    {
        m_stage = HeroTutorialViewer.Instance;
        if (m_stage is null) return;
        m_stage.AddReference();
        m_stage.onLoaded += HandleOnReady;
        StagePictures.Attach(m_stage, uiTexture, PixelSizeMultiplier);
        ShowModel();        // it may have been set, or hidden, while something covered this
    }

    /// <summary>Another widget, of another size, may have had the stage make a new texture.</summary>
    protected override void OnLateFrame() => uiTexture.OrNone()?.MainTexture = m_stage.OrNone()?.texture;

    protected override void OnDisabled()
    {
        if (m_stage == null) return;
        m_stage.DelReference();
        m_stage.onLoaded -= HandleOnReady;
        Tween.Stop(Node, StagePictures.CROSSFADE_TWEENER_NAME);
        uiTexture.OrNone()?.Alpha = 0;
    }

    void ShowModel()
    {
        if (m_model is null || HeroTutorialViewer.Instance is not { } stage) return;
        stage.SetHero(m_model, m_awakeningType, out var alreadyLoaded);
        stage.ResetRotation();
        stage.Rotate(m_rotateAngle);
        uiTexture.OrNone()?.MainTexture = stage.texture;
        StagePictures.ShowAtOnce(this, uiTexture, alreadyLoaded);
    }

    void HandleOnReady() => StagePictures.FadeIn(this, uiTexture);
}
