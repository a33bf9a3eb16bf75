/*
 * Shows a main model with an optional troop model on either side. SetHero starts the flanks, has
 * living models wait behind a statue that can burst, and then either keeps the main model or
 * clears it and loads another, which OnHeroLoadComplete attaches and poses. On a summon the base
 * shatters the statue and calls SwapModel, which moves the waiting models onto the three stages.
 * Names and dye are kept in fields, because the loaders' callbacks read them later.
 */
namespace Quarnel;

/// <summary>The great model of the hero screens: a hero, or a troop three abreast, alive or as a statue.</summary>
public sealed partial class HeroViewer : SummoningViewer
{
    const string TEMPLATE = "HeroViewer";
    const float CAMERA_SIDE_OFFSET = -0.1f;

    public string changeWeaponEffectProperty = "_Brightness";
    /// <summary>Values at even steps of the glow's time.</summary>
    public float[] changeWeaponEffectCurve = [0, .9f, .7f, .35f, .12f, 0];
    public float changeWeaponEffectDuration = 2;

    readonly Flank m_left = new(), m_right = new();
    readonly ViewerConfiguration m_currentViewerConfig = new() { cameraOffset = new(CAMERA_SIDE_OFFSET, 0, 0) };
    Vector3 m_originalStagePos;
    string m_modelName = "", m_troopName = "";
    bool m_changeArtifact, m_bDye;
    Vector4 m_dyeColor;

    /// <summary>One of a troop's two others.</summary>
    sealed class Flank
    {
        public readonly HeroViewerLoadHelper Loader = new(), SummonedLoader = new();
        public Node? Model;
    }

    public static HeroViewer? Instance => InstanceOf<HeroViewer>(TEMPLATE);
    public static bool InstanceValid => SoleViewer<HeroViewer>.Current is not null;

    protected override ViewerConfiguration CurrentViewerConfig => m_currentViewerConfig;

    /// <summary>
    /// A flank only has to be done loading, not to hold a model, so a hero without troops, or a
    /// troop that failed to load, does not block the summon.
    /// </summary>
    protected override bool IsReadyToSummon => base.IsReadyToSummon && !m_left.SummonedLoader.IsLoading && !m_right.SummonedLoader.IsLoading;

    /// <param name="alreadyLoaded">Then the caller reapplies the configuration and schedules the emote himself.</param>
    /// <param name="troopModel">What stands at its sides.</param>
    public void SetHero(string name, CharacterDef.LoadType loadType, string? awakeningType, bool canExplode, out bool alreadyLoaded,
        string? troopModel = null, bool changeArtifact = false, bool dye = false, Element element = Element.NULL)
    {
        alreadyLoaded = false;
        // A swallowed call leaves names, dye and loaders as they were, and reports alreadyLoaded
        // as false.
        if (!Admit(loadType)) return;
        m_modelName = name;
        m_troopName = troopModel ?? "";
        m_bDye = dye;
        m_dyeColor = MgrResHeroElement.GetTowerBaseColorFromHeroElement(element);
        m_changeArtifact = changeArtifact;

        // Relies on m_isStatue from Admit and on m_troopName. ClearForNextHero below empties the
        // main stage only, so what the flanks load here survives it.
        LoadFlank(m_left, leftStageTrans, loadType, canExplode);
        LoadFlank(m_right, rightStageTrans, loadType, canExplode);
        LoadSummonedHero(m_summonedModelLoader, name, canExplode);

        var info = CharacterDef.GetInfo(name);
        m_currentViewerConfig.cameraOffset.Y = info.viewerCameraOffset;
        m_currentViewerConfig.rotateAngle = info.viewerRotateAngle;
        m_emoteName = info.emoteFXPack;

        // Also true while that very model is still loading. Its callback then picks up the name,
        // dye and configuration set above.
        alreadyLoaded = Shows(name, loadType, awakeningType);
        if (alreadyLoaded) Dye(m_modelLoader.Model);
        else
        {
            ClearForNextHero();
            m_modelLoader.LoadModel(name, loadType, OnHeroLoadComplete, awakeningType);
        }
    }

    public override void Clear()
    {
        m_emotePresentation.Clear();
        base.Clear();
    }

    public override void TriggerVictory()
    {
        base.TriggerVictory();
        ViewerKit.SetTrigger(m_left.Model, ViewerKit.VICTORY_TRIGGER);
        ViewerKit.SetTrigger(m_right.Model, ViewerKit.VICTORY_TRIGGER);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Read after the base has added its offset for the screen's shape, so that ShowMain keeps
        // that offset.
        m_originalStagePos = stageTrans.LocalPosition;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (GameCore.IsQuiting) return;
        InitEmotPresentation();
        // The flank loaders forget their models here, so the next SetHero loads them afresh.
        Empty(m_left, leftStageTrans);
        Empty(m_right, rightStageTrans);
    }

    protected override void SwapModel(Node living)
    {
        // Unlike OnHeroLoadComplete this resets no rotation, so the living model faces the way the
        // player had turned the statue.
        ShowMain(living);
        SwapFlank(m_left, leftStageTrans);
        SwapFlank(m_right, rightStageTrans);
        ScheduleEmote();
    }

    static void Empty(Flank flank, Node? stage)
    {
        // Cancels a request still under way as well, so that no late model lands on a stage that
        // was emptied.
        flank.Loader.DestroyModel();
        flank.Model = null;
        QUtility.ClearChildren(stage);
    }

    void Dye(Node? model)
    {
        if (m_bDye) CharacterDef.SetCharacterModelOrSMRDyeColor(model, m_dyeColor);
    }

    void LoadFlank(Flank flank, Node? stage, CharacterDef.LoadType loadType, bool canExplode)
    {
        LoadSummonedHero(flank.SummonedLoader, m_troopName, canExplode);
        // An empty name never counts as loaded, so a hero without troops gets past this and has
        // the flank emptied.
        if (flank.Loader.IsAlreadyLoaded(m_troopName, loadType)) return;
        Empty(flank, stage);
        if (m_troopName != "") flank.Loader.LoadModel(m_troopName, loadType, model => ShowFlank(flank, stage, model));
    }

    void SwapFlank(Flank flank, Node? stage)
    {
        Empty(flank, stage);
        if (flank.SummonedLoader.ReleaseModel() is { } living) ShowFlank(flank, stage, living);
    }

    void ShowFlank(Flank flank, Node? stage, Node model)
    {
        stage?.Rotation = stageTrans.Rotation;
        flank.Model = model;
        CharacterDef.SetDyeColor(model, ViewerKit.TroopColor);
        Attach(model, stage, m_troopName);
    }

    void OnHeroLoadComplete(Node model)
    {
        // The new model is not yet a child of the stage, so this removes only its predecessor.
        Clear();
        // Saved before ReapplyViewerConfiguration resets the stage. A change of artifact restores
        // it, so the hero does not swing round while the player looks at the new weapon.
        var playersTurn = stageTrans.Rotation;
        ShowMain(model);
        ReapplyViewerConfiguration();
        if (!m_changeArtifact)
        {
            ScheduleEmote();
            return;
        }
        stageTrans.Rotation = playersTurn;
        GlowWeapons(model);
    }

    void ShowMain(Node model)
    {
        m_model = model;
        Attach(model, stageTrans, m_modelName);
        Dye(model);
        // Starts from the recorded position, so offsets of successive heroes do not add up.
        stageTrans.LocalPosition = m_originalStagePos + CharacterDef.GetInfo(m_modelName).viewerStagePosition;
        InitEmotPresentation();
    }

    void Attach(Node model, Node? stage, string name)
    {
        AttachToStage(model, stage);
        model.LocalAngles = CharacterDef.GetInfo(name).viewerRotation;
        foreach (var effect in model.GetAllDown<StaticFx>(inactiveToo: true)) effect.Node.SetLayer(Layers.Find(CharacterDef.HERO_VIEWER_FX_LAYER));
    }

    void GlowWeapons(Node model)
    {
        var property = Material.IdOf(changeWeaponEffectProperty);
        // Picks parts by "Weapon" in the node's name, and looks only at the first shared material
        // for the property.
        foreach (var part in model.GetAllDown<SkinRenderer>())
            if (part.Node.Name.Contains("Weapon", StringComparison.Ordinal) && part.Shared is [{ } material, ..] && material.Has(property))
                MaterialPropertyAnimation.Begin(part.Node, changeWeaponEffectProperty, changeWeaponEffectDuration, changeWeaponEffectCurve);
    }

    [Template(TEMPLATE)]
    static void Build(Node set)
    {
        var viewer = Furnish<HeroViewer>(set, new(0, -1100, 0), CharacterDef.HERO_VIEWER_LAYER);
        viewer.stageTrans.LocalAngles = new(0, -12, 0);
        viewer.leftStageTrans = ViewerKit.AddSpot(set, "Left", new(1.2f, 0, -1.5f));
        viewer.rightStageTrans = ViewerKit.AddSpot(set, "Right", new(-1.2f, 0, -1.5f));
        // Puts the camera at x 0.1. The offset of -0.1 in m_currentViewerConfig brings it back to
        // 0 when a configuration is applied.
        viewer.stageCamera.Node.LocalPosition -= new Vector3(CAMERA_SIDE_OFFSET, 0, 0);
        viewer.stageCamera.Mask |= Layers.Mask(CharacterDef.HERO_VIEWER_FX_LAYER);
    }
}
