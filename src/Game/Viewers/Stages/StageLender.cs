namespace Quarnel;

/// <summary>Lends stages, on each of which one unit shows.</summary>
/// <param name="first">So many are there from the beginning.</param>
public abstract class StageLender<TStage>(int first, int most) : Component where TStage : HeroViewerStage
{
    static readonly Vector3 STAGE_OFFSET = new(5, 0, 0);

    public Node? stageTemplate;

    HeroViewerStageMgr m_stageMgr = null!;

    public TStage? OccupyStage(string? affinity) => m_stageMgr.OccupyStage(affinity) as TStage;

    public void FreeStage(HeroViewerStage? stage) => m_stageMgr.FreeStage(stage);

    public void TryUnload() => m_stageMgr.UnloadAllFreeStages();

    protected override void OnCreated()
    {
        m_stageMgr = new(Node, stageTemplate, most, STAGE_OFFSET);
        m_stageMgr.CreateStages(first);
    }
}
