using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>News of the player's alliance and of its contests.</summary>
public sealed partial class UIChatMessage
{
    const string RELOAD_RAIDS = "ReloadAC";

    sealed partial class Shared
    {
        /// <summary>What these told has been done; they may be read again.</summary>
        public List<ChatMsg> executedWarMsgs = [], executedWarNodeMsgs = [], executedTournamentMsgs = [], executedBossMsgs = [];
    }

    static string? ConstructAllianceCampaignLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 3) return null;
        if (parms.Length == 4 && parms[3] == RELOAD_RAIDS) AllianceMgr.Instance.ReloadRaidsUI();
        return Sentence(parms[1], Translated(parms[2]));
    }

    static string? ConstructAllianceInviteLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length != 5)
        {
            Log.Warn("Parse alliance message info failed!");
            return null;
        }
        if (HowToJoin(parms[4]) is { } key) return UIUtility.Format(UIUtility.GetLocal(key), Sentence(parms[2], parms[1], parms[3]));
        Log.Warn("Parse invite message error!");
        return null;
    }

    static string? ConstructAllianceWarLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 9)
        {
            Log.Warn("Invalid alliance war info!");
            return null;
        }
        if (!Enum.TryParse<AllianceWarState>(parms[1], out var state) || !long.TryParse(parms[2], out var first) || !long.TryParse(parms[4], out var second)
            || !long.TryParse(parms[6], out var warId) || !long.TryParse(parms[7], out var startTime) || !Enum.TryParse<AllianceWarPhase>(parms[8], out var phase))
        {
            Log.Warn("ConstructAllianceWarLinkText convert error!");
            return null;
        }
        if (PlayerMgr.GetLocalPlayer() is not { } player || player.allianceId != first && player.allianceId != second)
        {
            decorator = RemoveRowOf(msg);
            return null;
        }
        var isNew = IsFirstReading(S.executedWarMsgs, msg);
        if (state == AllianceWarState.AllianceWarFinished)
        {
            player.allianceWarStart = false;
            if (isNew) EndWar(warId, startTime);
            return UIUtility.Format(UIUtility.GetLocal("ALLIANCE/WAR_END_MSG"), parms[3], parms[5]);
        }
        if (state != AllianceWarState.AllianceWarInProcess) return null;
        player.allianceWarStart = phase != AllianceWarPhase.AllianceWarPhaseNone;
        if (RoundOf(phase) is not { } round) return UIUtility.Format(UIUtility.GetLocal("ALLIANCE/WAR_DECLARE_MSG"), parms[3], parms[5]);
        var sentence = UIUtility.Format(UIUtility.GetLocal($"ALLIANCEWAR/MESSAGE_WAR_{round}_TEXT"), player.allianceId == first ? parms[5] : parms[3]);
        if (isNew) Notify(sentence, $"ALLIANCEWAR/MESSAGE_WAR_{round}_TITLE", "AllianceWarStartNotificationIcon");
        return sentence;
    }

    static string? RoundOf(AllianceWarPhase phase) => phase switch
    {
        AllianceWarPhase.AllianceWarPhaseFirstRound => "START",
        AllianceWarPhase.AllianceWarPhaseSecondRound => "2ND_HALF_START",
        AllianceWarPhase.AllianceWarPhaseThirdRound => "3RD_ROUND_START",
        _ => null,
    };

    static void EndWar(long warId, long startTime)
    {
        if (GameUI.CurrentScreen == "AllianceWarMap") AllianceWarMgr.Instance.UpdateWar(AllianceWarState.AllianceWarFinished);
        else AllianceMgr.Instance.UpdateWarInfo(warId, startTime, AllianceWarState.AllianceWarFinished);
    }

    static bool IsFirstReading(List<ChatMsg> read, ChatMsg msg)
    {
        if (read.Exists(known => known.IsSameAs(msg))) return false;
        read.Add(msg);
        return true;
    }

    static void Notify(string text, string title, string iconSetting) =>
        GameUI.CenterMessage(text, UIUtility.GetLocal(title), GameCore.Configuration.Get(iconSetting, ""), 3, useLoc: false);

    static string? ConstructAllianceWarNodeLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 20)
        {
            Log.Warn("Invalid alliance war node info!");
            return null;
        }
        if (!long.TryParse(parms[1], out var owner) || !long.TryParse(parms[17], out var opponent))
        {
            Log.Warn("ConstructAllianceWarNodeLinkText convert error!");
            return null;
        }
        if (PlayerMgr.GetLocalPlayer() is not { } player || player.allianceId != owner && player.allianceId != opponent)
        {
            decorator = RemoveRowOf(msg);
            return null;
        }
        try
        {
            if (IsFirstReading(S.executedWarNodeMsgs, msg) && player.m_userId != parms[3]) UpdateNode(parms, owner, opponent);
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            Log.Warn("ConstructAllianceWarNodeLinkText convert error!");
            return null;
        }
        var place = AllianceWarMgr.GetAllianceWarNode(parms[7], parms[5]) is { } node ? UIUtility.GetLocal($"ALLIANCE/WAR_NODE_{node.tier}") : "";
        return parms[18] switch
        {
            "retreat" => UIUtility.Format(UIUtility.GetLocal("ALLIANCE/WAR_NODE_RETREAT_MSG"), parms[2], parms[4], place),
            "captured" => UIUtility.Format(UIUtility.GetLocal("ALLIANCE/WAR_NODE_MSG"), parms[2], parms[4], place),
            _ => null,
        };
    }

    static void UpdateNode(string[] parms, long owner, long opponent) => AllianceWarMgr.Instance.UpdateNode(
        nodeId: parms[5], ownerId: owner, defenderId: parms[3], captureTime: long.Parse(parms[6]),
        ownWarPoint: int.Parse(parms[8]), ownGenRate: int.Parse(parms[9]), ownTime: long.Parse(parms[10]),
        oppId: opponent, oppWarPoint: int.Parse(parms[11]), oppGenRate: int.Parse(parms[12]), oppTime: long.Parse(parms[13]),
        portrait: parms[14], portraitFrame: parms[15], power: int.Parse(parms[16]), protectTime: long.Parse(parms[19]),
        phase: parms.Length > 20 ? Enum.Parse<AllianceWarPhase>(parms[20]) : default,
        element: parms.Length > 21 ? Enum.Parse<Element>(parms[21]) : default);
}
