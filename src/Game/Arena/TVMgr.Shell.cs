/*
 * Keeps the player's TV notification switch and decides from configuration and level whether TV is
 * locked for him. The instance comes from World.State, while the switch and the lock are static
 * and can be read without it.
 */
namespace Quarnel;

public sealed partial class TVMgr
{
    public static TVMgr Instance => World.State<TVMgr>();

    public void HandleRequestResponse(MsgTVMatchRsp? rsp) => Unbuilt.Note("TVMgr.HandleRequestResponse");

    public void HandleHeartStreamerRsp(MsgTVHeartStreamerRsp? rsp) => Unbuilt.Note("TVMgr.HandleHeartStreamerRsp");

    public UIStreamerPerspectiveInfo? StreamerPerspectiveinfo { get; set; }

    public void ChangeTVChannel(int channelID) => Unbuilt.Note("TVMgr.ChangeTVChannel");

    public TVChannelRes? CurrentChannel => null;

    public TVMatchResponse? TVStatusResponse => null;

    public static void Reset() { }

    /// <summary>
    /// Stored as an integer: anything above 0 reads as on, and the setter writes only 1 or 0.
    /// </summary>
    public static bool EnableTVNotification { get => Settings.Int("EnableTVNotification") > 0; set => Settings.Set("EnableTVNotification", value ? 1 : 0); }

    /// <summary>
    /// True means locked out. With the fallback of 5, level 4 is locked and level 5 is not; with
    /// TVEnable off the level is not even read.
    /// </summary>
    public static bool TVLevelLimit => !GameCore.Configuration.GetBool("TVEnable", true) || PlayerMgr.LocalPlayerLevel < GameCore.Configuration.GetInt("TVLevelLimit", 5);

    public bool TvEnabled => false;

    public bool TvReadyForPlay => false;

    public bool TvIsSyncing => false;

    public float ReplayStartDelayTime => GameCore.Configuration.GetFloat("ReplayStartDelayTime", 4);

    public float ReplayEndDelayTime => 2;

    public void TvCombatLoaded(ICombatInfoProvider infoProvider) => Unbuilt.Note("TVMgr.TvCombatLoaded");

    public void HandleHeartStreamerChatMessage(long battleId, int requsetCount) => Unbuilt.Note("TVMgr.HandleHeartStreamerChatMessage");
    public void HandleGemClickChatMessage() => Unbuilt.Note("TVMgr.HandleGemClickChatMessage");
}
