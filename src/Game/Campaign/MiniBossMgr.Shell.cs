/*
 * Answers as if no Stray Week were on: no chapter, no time left, nothing triggered. The response
 * handlers and the setup call store nothing and only leave a note with Unbuilt. Its one instance
 * comes from World.State.
 */
namespace Quarnel;

public sealed partial class MiniBossMgr
{
    public static MiniBossMgr Instance => World.State<MiniBossMgr>();

    public MiniBoss? currentMiniBoss;
    public long totalContribution, currentPhaseEndTime;

    public float GetCurrentPhaseReminingTime() => 0;

    public void HandleMiniBossRsp(ErrorCode code, MsgMiniEventRsp? rsp) => Unbuilt.Note("MiniBossMgr.HandleMiniBossRsp");

    public void HandelMiniEventDataRsp(ErrorCode code, MsgMiniEventDataRsp? rsp) => Unbuilt.Note("MiniBossMgr.HandelMiniEventDataRsp");

    public void HandleMiniEventAllianceMemberInfo(MsgMiniEventPointRsp? rsp) => Unbuilt.Note("MiniBossMgr.HandleMiniEventAllianceMemberInfo");

    public bool MiniEventActived => false;

    /// <summary>
    /// Decided by the setting alone here, whether or not the week is on.
    /// </summary>
    public bool ShowMiniBossStoreInEventArea => GameCore.Configuration.GetBool("ShowMiniBossStoreInEventArea", true);

    public long startTime, currentPhase;

    /// <summary>
    /// No phase is looked at, so the caller's own answer comes back.
    /// </summary>
    public bool CanInCitadel(string heroId, bool defaultVal) => defaultVal;

    public List<bool> MiniBossStates { get; } = [];

    public int TriggeredChapter => 0;

    public long RemainTime => 0;

    public string Icon => "";

    public void UpdateMiniEventData() { }

    public void OpenMiniBossSetup() => Unbuilt.Note("MiniBossMgr.OpenMiniBossSetup");

    /// <summary>
    /// Listeners are accepted and dropped; nothing is raised.
    /// </summary>
    public event Action? onMiniBossUpdate { add { } remove { } }

    public DateTime EndTime => default;

    public bool IsTriggered(int chapter) => false;

    public UIBattlePveHeroInfo? GetMiniBossUIInfo() => null;
}
