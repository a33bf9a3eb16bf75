/*
 * Enabling the stage asks for the chest model through SetHero, and OnHeroReady plays the state
 * kept in m_state when the model is there. IdleAnim and OpenAnim go through Play, which stores the
 * state first, so they may be called at any time. The two sealed classes add the templates, which
 * differ in the chest model.
 */
namespace Quarnel;

/// <summary>A stage with a chest that waits or opens. The model comes a few frames after the stage, and then does what was last asked.</summary>
public abstract class ChestPreviewerStage : StandaloneHeroViewerStage
{
    const string IDLE = "ANM_CHS_Idle01", OPEN = "ANM_CHS_Open01";

    public ViewerConfiguration? defaultViewerConfig = new();
    public string chestModel = "";

    string m_state = IDLE;

    public Animator? chestAnimator => Model?.Get<Animator>();

    public void SetViewerConfiguration(ViewerConfiguration? config)
    {
        defaultViewerConfig = config;
        ApplyViewerConfiguration(config);
    }

    public void PresentClosed(ViewerConfiguration? config)
    {
        // Set before the node is made active, as enabling leads to OnHeroReady, which plays
        // m_state: a chest last seen open would otherwise open again.
        IdleAnim();
        Node.Active = true;
        SetViewerConfiguration(config);
        Visible = true;
    }

    public void IdleAnim() => Play(IDLE);

    public void OpenAnim() => Play(OPEN);

    protected static void Furnish<T>(Node set, string chestModel) where T : ChestPreviewerStage, new()
    {
        var stage = Furnish<T>(set, CharacterDef.LoadType.Preview);
        stage.chestModel = chestModel;
        stage.root!.LocalAngles = new(0, -22, 0);
        stage.root.LocalScale = new(2.2f);
        // Stands 7 along Z from the chest and is turned by 180 degrees to look back at it.
        stage.camera!.Node.LocalPosition = new(0, 3.2f, 7);
        stage.camera.Node.LocalAngles = new(18, 180, 0);
    }

    /// <summary>
    /// Runs at each enabling, so a stage that was switched off takes up its chest and its state
    /// again.
    /// </summary>
    protected override void OnEnabled() => SetHero(chestModel, "", out _);

    protected override void OnHeroReady(bool alreadyLoaded) => Play(m_state);

    void Play(string state)
    {
        m_state = state;
        // Does nothing while the model is still missing; OnHeroReady makes up for it.
        chestAnimator?.Play(state);
    }
}

/// <summary>Its widget makes one for each kind of chest, places it and destroys it.</summary>
public sealed class MysteryChestPreviewerStage : ChestPreviewerStage
{
    /// <summary>
    /// Public because the widget makes these stages by name; there is no shared Instance as there
    /// is for the treasure stage.
    /// </summary>
    public const string HERO_CHEST = "MysteryChestPreviewerStage_Hero", TROOP_CHEST = "MysteryChestPreviewerStage_Other";

    [Template(HERO_CHEST)]
    static void BuildHeroChest(Node set) => Furnish<MysteryChestPreviewerStage>(set, "RIG_chest_yew");

    [Template(TROOP_CHEST)]
    static void BuildTroopChest(Node set) => Furnish<MysteryChestPreviewerStage>(set, "RIG_chest_willow");
}

/// <summary>Its widget switches its node on and off.</summary>
public sealed class TreasurePreviewerStage : ChestPreviewerStage
{
    const string TEMPLATE = "TreasurePreviewerStage";

    static readonly Vector3 VIEWER_POSITION = new(800, 0, 0);

    public static TreasurePreviewerStage? Instance => SoleViewer<TreasurePreviewerStage>.Get(TEMPLATE, VIEWER_POSITION, hidden: true);

    [Template(TEMPLATE)]
    static void Build(Node set) => Furnish<TreasurePreviewerStage>(set, "RIG_chest_oak");
}
