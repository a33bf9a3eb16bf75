/*
 * Names the chat rooms and tracks which ones are joined. EnterRooms creates the room handler,
 * joins the world and alliance rooms and schedules the waiting messages; the TV room is joined
 * only through EnterTVRoom. Each of the three room fields holds the address of a joined room or
 * null. The Enter methods do nothing while their field is filled, so Exit has to empty it before
 * another room of that kind can be joined.
 */
namespace Quarnel;

public sealed partial class ChatMgr
{
    const float SECONDS_BEFORE_PENDING = 0.5f;

    XmppRooms? xmppMM;

    /// <summary>The rooms that the service sits in.</summary>
    string? worldRoom, allianceRoom, tvRoom;

    /// <summary>0 or less: none.</summary>
    public long AllianceId => PlayerMgr.GetLocalPlayer()?.allianceId ?? 0;
    public int WorldChannel => PlayerMgr.GetLocalPlayer()?.worldChannel ?? 0;

    public string WorldRoomJid => GetWorldRoomJid(GroupId, WorldChannel);
    public string TVRoomJid => GetTVRoomJid(GroupId, TVMgr.Instance.CurrentChannel?.ChatChannel ?? "");

    static string GroupId => PlayerMgr.GetLocalPlayer()?.groupId ?? "";
    static string Nickname => QNetworkClient.Instance!.UserId;

    /// <summary>
    /// Without a local player the upper bound is 0, so no channel passes.
    /// </summary>
    public static bool IsChannelValid(int channel) => channel >= 1 && channel <= (PlayerMgr.GetLocalPlayer()?.worldChannelMax ?? 0);

    /// <summary>
    /// Group "7" and channel 3 give "7w3" before the at sign; GetGroupMessageSource relies on these
    /// letters.
    /// </summary>
    public string GetWorldRoomJid(string? groupId, int channel) => $"{groupId}w{channel}@conference.{xmppDomain}";
    public string GetWorldRoomJid(int channel) => GetWorldRoomJid("", channel);
    public string GetTVRoomJid(string? groupId, string chatChannel) => $"{groupId}tv{chatChannel}@conference.{xmppDomain}";
    public string GetAllianceRoomJid(long id) => $"a{id}@conference.{xmppDomain}";
    public string GetUserJid(string userId) => $"{userId}@{xmppDomain}";

    public static string GetUserId(string jid) => jid.Split('@')[0];
    public static string? GetJidResource(string jid) => jid.IndexOf('/') is >= 0 and var start ? jid[(start + 1)..] : null;

    /// <summary>The letters in a room's name tell its kind.</summary>
    public static MessageSource GetGroupMessageSource(string jid)
    {
        var room = GetUserId(jid);
        // The order decides: a name with both "a" and "w" counts as Alliance, while "7tv2" has
        // neither and reaches the last test.
        if (room.Contains('a')) return MessageSource.Alliance;
        if (room.Contains('w')) return MessageSource.World;
        return room.Contains("tv") ? MessageSource.TV : MessageSource.Player;
    }

    /// <summary>Also sends what was said while there was no connection.</summary>
    public void EnterRooms()
    {
        if (!isWorking || xmppClient is null) return;
        LogMsg("XMPPEnterRooms");
        xmppMM ??= new(xmppClient);
        EnterWorldRoom();
        EnterAllianceRoom();
        // The joins above get half a second before messages to those rooms go out.
        Invoker.Instance.Invoke(SendPendingMessages, SECONDS_BEFORE_PENDING);
    }

    public void EnterWorldRoom()
    {
        if (xmppMM is null || !IsChannelValid(WorldChannel) || !string.IsNullOrEmpty(worldRoom)) return;
        worldRoom = WorldRoomJid;
        Enter(worldRoom);
    }

    public void EnterAllianceRoom()
    {
        if (AllianceId <= 0 || !string.IsNullOrEmpty(allianceRoom) || xmppMM is null) return;
        allianceRoom = GetAllianceRoomJid(AllianceId);
        Enter(allianceRoom);
    }

    public void EnterTVRoom()
    {
        if (xmppMM is null || !string.IsNullOrEmpty(tvRoom)) return;
        tvRoom = TVRoomJid;
        Enter(tvRoom);
    }

    /// <param name="locally">The connection is gone already.</param>
    public bool ExitWorldRoom(bool locally) => Exit(ref worldRoom, "XMPPExitRoom", locally);

    /// <inheritdoc cref="ExitWorldRoom"/>
    public bool ExitAllianceRoom(bool locally) => Exit(ref allianceRoom, "XMPPExitRoom:", locally);

    /// <inheritdoc cref="ExitWorldRoom"/>
    public bool ExitTVRoom(bool locally) => QNetworkClient.Instance is not null && Exit(ref tvRoom, "XMPPExitRoom", locally);

    /// <summary>Answers false if the player may not sit there, or there is no connection.</summary>
    public bool ChangeWorldChannel(int channel)
    {
        if (!isWorking || !IsChannelValid(channel)) return false;
        // EnterWorldRoom returns at once while worldRoom is filled, so the old room is left first;
        // the new channel must be stored before the address is built from it.
        ExitWorldRoom(false);
        PlayerMgr.GetLocalPlayer()!.worldChannel = channel;
        EnterWorldRoom();
        return true;
    }

    void Enter(string room)
    {
        xmppMM!.Enter(room, Nickname);
        // A newly created room stays locked to others until its owner accepts a configuration, so
        // this follows the join.
        xmppMM.RequestInstantRoom(room);
        LogMsg($"XMPPEnteredRoom:{room}");
    }

    bool Exit(ref string? room, string note, bool locally)
    {
        if (xmppMM is null || string.IsNullOrEmpty(room)) return false;
        LogMsg($"{note}{room} locally:{locally}");
        if (!locally) xmppMM.Leave(room, Nickname);
        // Emptied even when nothing was sent, or the room could not be joined again after a
        // reconnect.
        room = null;
        return true;
    }

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        if (data.tvChannelSpecified) player.tvChannel = data.tvChannel;
        // A channel sent alone also becomes the maximum; a maximum sent along replaces it on the
        // next line, so 3 with 8 ends as 3 of 8.
        if (data.worldChannelSpecified) player.worldChannel = player.worldChannelMax = data.worldChannel;
        if (data.worldChannelMaxSpecified) player.worldChannelMax = data.worldChannelMax;
    }
}
