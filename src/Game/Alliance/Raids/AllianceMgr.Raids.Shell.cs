/*
 * Stands in for the raid methods with empty answers. The provider is null, and the reload, the
 * view and the three answer handlers do no more than note the call.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    public IAllianceRaidInfoProvider? allianceRaidInfoProvider => null;

    /// <summary>
    /// Takes subscriptions without storing them, so no handler is held or called.
    /// </summary>
    public event Action? TurnToRaidView { add { } remove { } }

    public void ReloadRaidsUI() => Unbuilt.Note("AllianceMgr.ReloadRaidsUI");

    /// <summary>
    /// Costs nothing here, whichever boss is in turn.
    /// </summary>
    public int GetInprocessCampaignFoodCost() => 0;

    public void EnterAllianceCampaignView() => Unbuilt.Note("AllianceMgr.EnterAllianceCampaignView");
}

public static partial class AllianceMessage
{
    public static void HandleAllianceRaidsBriefRsp(MsgAllianceRaidsBriefRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceRaidsBriefRsp");

    public static void HandleAllianceRaidsChapterDetailRsp(MsgAllianceRaidsChapterDetailRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceRaidsChapterDetailRsp");

    public static void HandleAllianceRaidsChapterResetRsp(MsgAllianceRaidsChapterResetRsp? rsp) => Unbuilt.Note("AllianceMessage.HandleAllianceRaidsChapterResetRsp");
}
