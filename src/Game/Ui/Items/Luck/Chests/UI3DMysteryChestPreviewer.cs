/*
 * Renders two closed chests into pictures and plays the opening of one on demand. SetupStage makes
 * or reuses a stage for each picture, presents it closed and hands its texture over, then has
 * CrossfadeTo3D fade the pictures in. OpenTreasure works on the stages made there, so it does
 * nothing before SetupStage. OnDisabled destroys both stages, and the next SetupStage builds them
 * anew.
 */
namespace Quarnel;

/// <summary>Two chests, each on a stage of its own that lasts while this is shown.</summary>
public sealed class UI3DMysteryChestPreviewer : Component
{
    /// <summary>
    /// The two stages stand 100 apart, so the chests don't share a place in the scene.
    /// </summary>
    static Vector3 VIEWER_POSITION_HERO => new(800, 0, 0);
    static Vector3 VIEWER_POSITION_OTHER => new(900, 0, 0);

    public Picture? displayPreviewer1, displayPreviewer2;
    public ViewerConfiguration viewerConfig1 = new(), viewerConfig2 = new();
    MysteryChestPreviewerStage? m_stage1, m_stage2;

    /// <summary>
    /// Returns null, after logging an error, when the template is missing or carries no stage;
    /// callers must allow for that.
    /// </summary>
    public static MysteryChestPreviewerStage? CreateChest(string templatePath, bool isHeroType)
    {
        var set = ViewerKit.Make(templatePath);
        set?.LocalPosition = isHeroType ? VIEWER_POSITION_HERO : VIEWER_POSITION_OTHER;
        var stage = set?.Get<MysteryChestPreviewerStage>();
        if (stage is null) Log.Error($"There is no chest stage \"{templatePath}\" among the templates.");
        return stage;
    }

    /// <summary>
    /// Has to come before SetupStage when the pictures aren't assigned already, since a stage is
    /// made just for a picture that is there.
    /// </summary>
    public void Init(Picture? heroChest, Picture? otherChest)
    {
        displayPreviewer1 = heroChest;
        displayPreviewer2 = otherChest;
    }

    /// <summary>A chest that no picture shows gets no stage.</summary>
    public void SetupStage(string templatePath1, string templatePath2)
    {
        // A live stage is kept, so closing the lid again doesn't load the template anew; a null
        // one is created.
        if (displayPreviewer1 is not null) m_stage1 = m_stage1.OrNone() ?? CreateChest(templatePath1, isHeroType: true);
        if (displayPreviewer2 is not null) m_stage2 = m_stage2.OrNone() ?? CreateChest(templatePath2, isHeroType: false);
        Present(m_stage1, viewerConfig1, displayPreviewer1);
        Present(m_stage2, viewerConfig2, displayPreviewer2);
        Call(nameof(CrossfadeTo3D));
    }

    public void OpenTreasure(MysteryChestType type)
    {
        // Troop and spell chests share the second stage; any other type opens nothing.
        var stage = type switch
        {
            MysteryChestType.MCT_HERO => m_stage1,
            MysteryChestType.MCT_TROOP or MysteryChestType.MCT_SPELL => m_stage2,
            _ => null,
        };
        if (stage == null) return;
        stage.OpenAnim();
        // Plays one unit above the stage and is moved to the stage's layer, so that it is drawn
        // along with the chest.
        FXMgr.PlayFX("fx_mystery_chest", stage.Node.Position + Vector3.UnitY, Quaternion.Identity)?.Node.SetLayer(stage.Node.Layer);
    }

    public void CrossfadeTo3D()
    {
        if (displayPreviewer1 is not null) StagePictures.FadeIn(displayPreviewer1, displayPreviewer1);
        if (displayPreviewer2 is not null) StagePictures.FadeIn(displayPreviewer2, displayPreviewer2);
    }

    protected override void OnDisabled()
    {
        // While the game is quitting the nodes are left to go down with it.
        if (GameCore.IsQuiting) return;
        if (m_stage1 != null) Node.Destroy(m_stage1.Node);
        if (m_stage2 != null) Node.Destroy(m_stage2.Node);
        m_stage1 = null;
        m_stage2 = null;
    }

    void Present(MysteryChestPreviewerStage? stage, ViewerConfiguration config, Picture? picture)
    {
        if (stage is null || picture is null) return;
        stage.PresentClosed(config);
        // One number serves for width and height, so the texture is square, 236 pixels unless
        // configured otherwise.
        var pixels = GameCore.Configuration.GetInt("MysteryChestPixelSize", 236);
        stage.SetPixelSize(pixels, pixels);
        // Read after SetPixelSize, so the picture gets the texture as it stands once the size is
        // set.
        picture.MainTexture = stage.texture;
        StagePictures.ShowAtOnce(this, picture, true);
    }
}
