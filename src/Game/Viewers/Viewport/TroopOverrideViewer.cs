/*
 * Loads up to three models for one stage, each place with a loader for the shown model and another
 * for the summoned one. SetHero starts the loads, and they may finish in whichever order, since
 * each callback sets just its own field and place through Deploy. SwapModel puts the summoned
 * models in the same places. The side models are kept here and not in the base class, so DropSides
 * has to clear them.
 */
namespace Quarnel;

/// <summary>Shows a troop as three models on one stage, so that they turn as a group.</summary>
public sealed class TroopOverrideViewer : SummoningViewer
{
    const string TEMPLATE = "TroopOverrideViewer";

    /// <summary>
    /// The places form a triangle: the front at z 1, the sides 1.5 to the left and right of it at z
    /// -1.
    /// </summary>
    static readonly Vector3 FRONT = new(0, 0, 1), LEFT = new(1.5f, 0, -1), RIGHT = new(-1.5f, 0, -1);

    readonly HeroViewerLoadHelper m_modelLeftLoader = new(), m_modelRightLoader = new();
    readonly HeroViewerLoadHelper m_summonedLeftLoader = new(), m_summonedRightLoader = new();
    Node? m_leftModel, m_rightModel;

    public static TroopOverrideViewer? Instance => InstanceOf<TroopOverrideViewer>(TEMPLATE);
    public static bool InstanceValid => SoleViewer<TroopOverrideViewer>.Current is not null;

    /// <summary>
    /// Waits for the side loaders as well, as SwapModel takes the models of both at once.
    /// </summary>
    protected override bool IsReadyToSummon => base.IsReadyToSummon && !m_summonedLeftLoader.IsLoading && !m_summonedRightLoader.IsLoading;

    public static void SetVictory(Node? model) => ViewerKit.SetTrigger(model, ViewerKit.VICTORY_TRIGGER);

    public static void StopVictory(Node? model) => ViewerKit.SetTrigger(model, ViewerKit.IDLE_TRIGGER);

    public override bool IsInLoadingHero() => m_modelLoader.IsLoading || m_modelLeftLoader.IsLoading || m_modelRightLoader.IsLoading;

    public void SetHero(string name, CharacterDef.LoadType loadType, bool canExplode, out bool alreadyLoaded,
        string? leftName = null, string? rightName = null, bool canExplodeModel = false)
    {
        alreadyLoaded = false;
        if (!Admit(loadType)) return;
        canExplode |= canExplodeModel;
        LoadSummonedHero(m_summonedModelLoader, name, canExplode);
        LoadSummonedHero(m_summonedLeftLoader, leftName, canExplode);
        LoadSummonedHero(m_summonedRightLoader, rightName, canExplode);
        // Tests the front name and the load type; the side names have no part in it.
        alreadyLoaded = Shows(name, loadType);
        if (alreadyLoaded) return;

        ClearForNextHero();
        ResetRotation();
        // A side without a name gets no load below, so its former model must go now or it would
        // stay beside the new front.
        DropSides();
        m_modelLoader.LoadModel(name, loadType, OnHeroLoadComplete);
        if (!string.IsNullOrEmpty(leftName)) m_modelLeftLoader.LoadModel(leftName, loadType, OnHeroLeftLoadComplete);
        if (!string.IsNullOrEmpty(rightName)) m_modelRightLoader.LoadModel(rightName, loadType, OnHeroRightLoadComplete);
    }

    public override void TriggerVictory()
    {
        SetVictory(m_model);
        SetVictory(m_leftModel);
        SetVictory(m_rightModel);
        // A call still pending from an earlier victory would cut the new one short, so it is
        // cancelled before the next is made.
        CancelCalls(nameof(StopAnimator));
        Call(nameof(StopAnimator));
    }

    public void StopAnimator()
    {
        StopVictory(m_model);
        StopVictory(m_leftModel);
        StopVictory(m_rightModel);
    }

    protected override void SwapModel(Node living)
    {
        DropSides();
        OnHeroLoadComplete(living);
        // A loader that gives back null leaves its side empty, as DropSides has just cleared it.
        if (m_summonedLeftLoader.ReleaseModel() is { } left) OnHeroLeftLoadComplete(left);
        if (m_summonedRightLoader.ReleaseModel() is { } right) OnHeroRightLoadComplete(right);
    }

    void DropSides()
    {
        m_modelLeftLoader.DestroyModel();
        m_modelRightLoader.DestroyModel();
    }

    void OnHeroLoadComplete(Node model) => m_model = Deploy(model, FRONT);
    void OnHeroLeftLoadComplete(Node model) => m_leftModel = Deploy(model, LEFT);
    void OnHeroRightLoadComplete(Node model) => m_rightModel = Deploy(model, RIGHT);

    Node Deploy(Node model, Vector3 place)
    {
        AttachToStage(model);
        CharacterDef.SetDyeColor(model, ViewerKit.TroopColor);
        model.LocalPosition = place;
        model.LocalScale = Vector3.One;
        return model;
    }

    [Template(TEMPLATE)]
    static void Build(Node set) => Furnish<TroopOverrideViewer>(set, new(200, -1100, 0)).stageCamera.FieldOfView = 31;
}
