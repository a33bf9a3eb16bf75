/*
 * Answers questions about the war with fixed results: no node, war not started, phase none, zero
 * time left, an empty list and an empty attacking node. Init, RequestWarDetails, Deploy, UpdateWar
 * and UpdateNode pass their own name to Unbuilt.Note and use none of their arguments, while Reset
 * does nothing. Instance comes from World.State, so a caller gets the manager that belongs to the
 * current world state and need not call Init first.
 */
namespace Quarnel;

public sealed partial class AllianceWarMgr
{
    public static AllianceWarMgr Instance => World.State<AllianceWarMgr>();

    public static void Init() => Unbuilt.Note("AllianceWarMgr.Init");

    public void RequestWarDetails() => Unbuilt.Note("AllianceWarMgr.RequestWarDetails");

    public static void Reset() { }

    public ResAllianceWarNode? GetResAllianceWarNode(string? slot) => null;

    public static ResAllianceWarNode? GetAllianceWarNode(string template, string id) => null;

    public bool IsWarStart() => false;

    public AllianceWarPhase GetPhase() => AllianceWarPhase.AllianceWarPhaseNone;

    public long GetRoundLeftTime(AllianceWarPhase phase) => 0;

    public List<string> GetUsedUnits(string? nodeId) => [];

    public string AttackingNode => "";

    public UIAllianceWarNodeDetailInfo? GetCurAllianceWarNode() => null;

    public void Deploy(string nodeSlot, AllianceWarPhase phase) => Unbuilt.Note("AllianceWarMgr.Deploy");

    public void UpdateWar(AllianceWarState state) => Unbuilt.Note("AllianceWarMgr.UpdateWar");
    public void UpdateNode(string nodeId, long ownerId, string defenderId, long captureTime, int ownWarPoint, int ownGenRate, long ownTime, long oppId,
        int oppWarPoint, int oppGenRate, long oppTime, string portrait, string portraitFrame, int power, long protectTime, AllianceWarPhase phase, Element element) =>
        Unbuilt.Note("AllianceWarMgr.UpdateNode");
}
