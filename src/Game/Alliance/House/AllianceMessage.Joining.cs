namespace Quarnel;

public static partial class AllianceMessage
{
    static AllianceMgr Manager => AllianceMgr.Instance;

    public static void HandleAllianceListRsp(MsgAllianceListRsp? rsp, ErrorCode code)
    {
        if (code == ErrorCode.ALLIANCE_ALREADY_IN)
        {
            OpenOwnHouse();
            return;
        }
        Manager.ReplaceAllianceList(Cleaned(rsp?.alliances));
        ShowError(code);
    }

    /// <summary>What a link has named may be gone by now: then the list takes its place.</summary>
    public static void HandleAllianceFindRsp(MsgAllianceFindRsp? rsp)
    {
        var found = Cleaned(rsp?.alliances) ?? [];
        if (found.Count == 0 && Manager.InitialSearchWord != "")
        {
            Manager.InitialSearchWord = "";
            SendAllianceListReq();
            return;
        }
        Manager.ShowSearchResult(found);
    }

    public static void HandleAllianceCreateRsp(MsgAllianceCreateRsp? rsp)
    {
        var alliance = Cleaned(rsp!.alliance);
        AllianceMgr.BelongTo(alliance);
        ChatMgr.Instance.EnterAllianceRoom();
        Report("player_alliance_joined", alliance.allianceId);
        if (GameUI.CurrentScreen == "AllianceJoin") Manager.TurnOver(ContextNodeType.AllianceMain, "alliance_create_rsp");
        Manager.UpdateAllianceDetails(alliance);
    }

    /// <summary>Without an alliance, the player has only applied.</summary>
    public static void HandleAllianceJoinRsp(MsgAllianceJoinRsp? rsp)
    {
        if (rsp!.alliance is null)
        {
            Manager.MarkApplied(rsp.allianceId, true);
            return;
        }
        var alliance = Cleaned(rsp.alliance);
        OpenOwnHouse();
        Manager.UpdateAllianceDetails(alliance);
        Notify("#LOC_ALLIANCE/MSG_JOIN#", PlayerMgr.LocalPlayerName, PlayerMgr.LocalPlayerLevel);
        Report("player_alliance_joined", alliance.allianceId);
    }

    public static void HandleAllianceWithdrawRsp(MsgAllianceWithdrawRsp? rsp) => Manager.MarkApplied(rsp!.allianceId, false);

    public static void HandleAllianceQuitRsp()
    {
        Notify("#LOC_ALLIANCE/MSG_LEAVE#", PlayerMgr.LocalPlayerName, PlayerMgr.LocalPlayerLevel);
        LeaveAlliance();
        Manager.TurnOver(ContextNodeType.AllianceJoin, "leave success");
    }

    public static void HandleAllianceDismissRsp()
    {
        Report("player_alliance_quit", PlayerMgr.GetLocalPlayer()!.allianceId);
        LeaveAlliance();
        Manager.TurnBack();
    }

    public static void HandleAllianceDetailRsp(MsgAllianceDetailRsp? rsp, ErrorCode code)
    {
        if (code == ErrorCode.ALLIANCE_NOT_MEMBER)
        {
            LeaveAlliance();        // he has moved out at another device
            if (GameUI.CurrentScreen == "Alliance") Manager.TurnOver(ContextNodeType.AllianceJoin, "");      // his house's page asks more than once
            return;
        }
        if (rsp?.alliance is { } alliance) Manager.UpdateAllianceDetails(Cleaned(alliance));
        ShowError(code);
    }

    /// <summary>Also unasked, when the house has a new level or crest. Whoever has just left it hears that too, and stays outside.</summary>
    public static void HandleAllianceInfoRsp(MsgAllianceDetailRsp? rsp, ErrorCode code)
    {
        if (rsp?.alliance is not { } alliance || alliance.allianceId != PlayerMgr.GetLocalPlayer()?.allianceId) return;
        Manager.UpdateAllianceDetails(Cleaned(alliance));
    }

    /// <summary>For whoever is still looking for a house when things have changed. One who has been let in is led there by the answer.</summary>
    public static void RenewList()
    {
        if (GameUI.CurrentScreen == "AllianceJoin") SendAllianceListReq();
    }

    static void LeaveAlliance()
    {
        AllianceMgr.BelongToNone();
        ChatMgr.Instance.ExitAllianceRoom(false);
        ChatMgr.Instance.ClearMessagesBySource(MessageSource.Alliance);
    }

    static void OpenOwnHouse()
    {
        if (GameUI.CurrentScreen == "AllianceJoin") Manager.TurnOver(ContextNodeType.AllianceMain, "");
        else AllianceMgr.OpenAllianceMain("");
    }

    static void Notify(string notice, string? name, int level) => ChatMgr.Instance.SendAllianceNotify($"{notice}{name}${level}", null);

    static void ShowError(ErrorCode code)
    {
        if (code != ErrorCode.NONE) GameUI.Message(UIUtility.GetLocal($"ERROR/{code}"), GameUI.MessageType.Error);
    }

    static void Report(string what, long allianceId) => Guard.Call(() =>
    {
        var report = QBi.CreatBIEvent();
        report.AddValue("d_c1", "alliance_id", allianceId);
        QBi.TraceEvent(what, report);
    });
}
