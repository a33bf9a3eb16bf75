/*
 * Fills the console's table with words that are handled here and not by the general server path.
 * InitClientCommands has to run before a line is parsed, because the table decides which words may
 * stand alone and which go to the server. A handler gets what follows the first space, or null if
 * there was no space. Some handlers send a request and leave a listener that prints the answer
 * later and then removes itself. Try turns an exception from a handler's immediate work into a
 * console line.
 */
using System.Globalization;

namespace Quarnel;

/// <summary>The words that the client knows by itself.</summary>
public sealed partial class DebugConsoleMgr
{
    const string NO_MANA_FX = "ForbidCampaignManaDropFX";
    const int TEAM_SIZE = 5;

    void InitClientCommands()
    {
        var commands = m_clientCmdDict;
        commands["chat"] = SendChat;
        commands["testchest"] = TestChest;
        commands["combat"] = TellCombat;
        commands["timescale"] = SetTimeScale;
        commands["changeserveraddress"] = ChangeServerAddress;
        // The comparison is exact: "true" sends true, while "True", another text or none sends
        // false.
        commands["fortuneteller"] = static text => FortuneTellerMgr.SendDoRewardReq(text == "true");
        commands["testdungeon"] = static text => TestDungeon(text, "testdungeon", "[Dungeon Battle Simulate Req] id = {0}", StartDungeon);
        commands["testrandomdungeon"] = static text => TestDungeon(text, "testrandomdungeon", "[Random Dungeon Battle Simulate Req] id = {0}", StartRandomDungeon);
        commands["logdungeon"] = LogDungeons;
        commands["logout"] = static _ => AppendText("Logout " + (QAccount.Logout() ? "success" : "failed"));
        commands["switchcampaignmanafx"] = SwitchManaFx;
        commands["pvprobot"] = TestPvpRobot;
        commands["dailylogin"] = ClaimDailyLogin;
        // Registered with an empty action, so these words count as known and are not sent to the
        // server.
        commands["replay"] = commands["replaypvp"] = static _ => { };
        commands["showpassplayertime"] = static _ =>
            GameUI.Message(UIUtility.Format("now gm pass time: {0} sec", PlayerMgr.GetLocalPlayer()?.passTime ?? 0), GameUI.MessageType.Success);
        commands["enablenotifications"] = static _ => NotificationMgr.AskUserNotificationEnable(null);
        commands["showenablednotifications"] = ShowNotifications;
        commands["showabtestids"] = ShowAbTests;
        commands["showallabtestids"] = ShowAllAbTests;
        commands["unawakened"] = TakeAwakening;
        // The lambda keeps its own word, so one handler serves them all. Being in the table, they
        // skip the wait for the server's verdict.
        foreach (var word in (string[])["minieventstarted", "seasoneventstart", "setcontinuouspurchaseevent"]) commands[word] = text => SendQuietly(word, text);
    }

    static void SendChat(string? text)
    {
        if (string.IsNullOrEmpty(text)) return;
        ChatMgr.Instance.SendWorldMsg(text);
        AppendText(text);
    }

    /// <summary>
    /// Sends the word without waiting for a result. The console shows the text that was sent, not
    /// an answer.
    /// </summary>
    static void SendQuietly(string word, string? text)
    {
        QNetworkClient.Instance!.RequestGm(word, text);
        AppendText(text ?? "");
    }

    static void TakeAwakening(string? text)
    {
        // The server gets the player's id in front of what was typed: "5" becomes "id=<user
        // id>/5".
        SendQuietly("unawakened", $"id={PlayerMgr.GetLocalPlayer()?.m_userId}/{text}");
        PlayerMessage.SendPlayerDataReq(-1);
    }

    /// <summary>
    /// Expects "chest/count", such as "gold/3". Without a slash it ends silently; a count that is
    /// no whole number throws inside Try and is reported.
    /// </summary>
    static void TestChest(string? text)
    {
        var parts = text!.Split('/');
        if (parts.Length < 2) return;
        Try("testchest", () =>
        {
            // Parsed before the listener is added, so a bad count leaves no listener behind.
            var count = int.Parse(parts[1], CultureInfo.InvariantCulture);
            // Letter case is ignored in the search, and the known spelling is sent. An id that
            // isn't found goes out as typed.
            var chest = ItemMgr.GetAllChestInfo().Find(chest => chest.id.Equals(parts[0], StringComparison.OrdinalIgnoreCase))?.id ?? parts[0];
            // Removing first keeps a single subscription when the word is repeated before an
            // answer came; otherwise the answer would be printed twice.
            ItemMgr.onChestOpenReceived -= TellChest;
            ItemMgr.onChestOpenReceived += TellChest;
            ItemMessage.SendChestOpenReq(chest, count);
            AppendText(UIUtility.Format("[Chest Open Simulate Req] chest id = {0},use key number = {1}", chest, count));
        });
    }

    /// <summary>
    /// Listens for one answer and then unsubscribes, so later chests opened in normal play are not
    /// printed. A null list prints just the heading.
    /// </summary>
    static void TellChest(List<GameThingInfo>? things)
    {
        ItemMgr.onChestOpenReceived -= TellChest;
        AppendText("[Chest Open Rsp] get chest things:");
        foreach (var (i, thing) in (things ?? []).Index())
            AppendText(UIUtility.Format("No.{0} Tag:{1} Key:{2} Count:{3}", i + 1, thing.thing, thing.key, thing.count));
    }

    /// <summary>Tells what it was asked; battles take no orders.</summary>
    static void TellCombat(string? text)
    {
        if (text is null) return;
        AppendText(text switch
        {
            "win" => "'I win' combat cmd.",
            "lose" => "'I lose' combat cmd.",
            "all" => "'All win' combat cmd.",
            _ => "unknown param of combat order.",
        });
    }

    static void SetTimeScale(string? text)
    {
        if (text is null) return;
        // Reads a point as the decimal sign whatever the system's language. Negative numbers, NaN
        // and infinity are refused, while 0 is accepted.
        if (!float.TryParse(text, CultureInfo.InvariantCulture, out var scale) || !float.IsFinite(scale) || scale < 0)
        {
            AppendText("unknow time scale cmd param.");
            return;
        }
        Clock.Scale = scale;
        AppendText("time scale now is " + scale.ToString(CultureInfo.InvariantCulture));
    }

    static void ChangeServerAddress(string? text)
    {
        if (text is null) return;
        // Stores the address and writes it out; nothing here touches a connection that is already
        // open.
        Settings.Set("GameServer", text);
        Settings.Save();
    }

    /// <summary>
    /// Takes the id up to the first slash, so "d12/x" means "d12". The team is the first TEAM_SIZE
    /// ready heroes, or fewer if there are fewer. The line needs a {0} for the id, and is printed
    /// once start has returned without an exception.
    /// </summary>
    static void TestDungeon(string? text, string word, string line, Action<string, List<string>> start)
    {
        var id = text!.Split('/')[0];
        Try(word, () =>
        {
            var team = PlayerMgr.GetLocalPlayer()!.HeroMgr.ReadyHeroes.Take(TEAM_SIZE).Select(static hero => hero.Def!.id).ToList();
            start(id, team);
            AppendText(UIUtility.Format(line, id));
        });
    }

    static void StartDungeon(string id, List<string> team)
    {
        // The team goes out before the fight is asked for, because the start request carries the
        // dungeon's id alone.
        HeroMessage.SendSaveBattleTeamReq(BattleTeamType.BattleTeam_Dungeon, team, [], null);
        DungeonMessage.SendDungeonQueryReq([id]);
        CombatMessage.SendDungeonCombatInitReq(id);
    }

    static void StartRandomDungeon(string id, List<string> team)
    {
        // Here the team travels in the second list, together with the id, and the first list stays
        // empty.
        HeroMessage.SendSaveBattleTeamReq(BattleTeamType.BattleTeam_Dungeon, [], team, id);
        CombatMessage.SendRandomDungeonCombatInitReq(id);
    }

    static void LogDungeons(string? text)
    {
        // Subscribes once however often the word is typed; TellDungeons prints the list when the
        // update comes.
        DungeonMessage.onDungeonListUpdate -= TellDungeons;
        DungeonMessage.onDungeonListUpdate += TellDungeons;
        DungeonMessage.SendDungeonQueryReq([]);
        AppendText("[Log Dungeon] req progress...");
    }

    static void TellDungeons()
    {
        DungeonMessage.onDungeonListUpdate -= TellDungeons;
        AppendText("[Log Dungeon Result] dungeon list:");
        // The event brings no data, so the list is read from DungeonMgr at the time of the update.
        foreach (var dungeon in DungeonMgr.Instance.Dungeons)
            AppendText(UIUtility.Format("dungeon id={0},tier={1},stage={2},use time ={3}", dungeon.defId, dungeon.tier, dungeon.stage, dungeon.tryTime));
        AppendText("[Log Dungeon Result] end of list");
    }

    static void SwitchManaFx(string? text)
    {
        // The key's presence is the switch, and its value isn't read here. If it was present it is
        // deleted and the effect is on again, so wasOff is also the new state that is printed.
        var wasOff = Settings.Has(NO_MANA_FX);
        if (wasOff) Settings.Delete(NO_MANA_FX);
        else Settings.Set(NO_MANA_FX, "Yes");
        Settings.Save();
        AppendText("Enable Campaign Mana fx now is state: " + wasOff);
    }

    static void TestPvpRobot(string? text)
    {
        var opponent = text!.Split('/')[0];
        Try("pvprobot", () =>
        {
            // GetInstance creates the provider before the request is sent. HandleCmdPvpRobotRsp
            // drops an answer that finds no provider.
            ClientContext.Instance.SwitchIn(ContextNodeType.RolSetup, new()
            {
                Snapshot = GmPvpRobotPreBattle.GetInstance(opponent), IsThread = true,
            });
            QNetworkClient.Ask(MessageId.TEST_MSG_PVP_ROBOT_REQ, new MsgPvpRobotReq { userId = opponent });
            AppendText(UIUtility.Format("[Pvp Attack Simulate Req] opponent id = {0}", opponent));
        });
    }

    static void ClaimDailyLogin(string? text)
    {
        PlayerMessage.SendDailyClaimReq(debug: true, TellDailyLogin);
        AppendText("[Debug Daily Login] daily login...");
    }

    static void TellDailyLogin(ErrorCode error)
    {
        if (error != ErrorCode.NONE) return;
        AppendText(UIUtility.Format("[Daily Login Debug] count {0} claim:", PlayerMgr.GetLocalPlayer()!.monthClaimDailyRewardCount));
        foreach (var (i, reward) in DailyLoginMgr.Instance.lastDailyRewards!.Index())
            AppendText(UIUtility.Format("[Daily Login Debug] rewards {0} is {1}", i, reward.key != "" ? reward.key : reward.thing));
    }

    static void ShowNotifications(string? text)
    {
        // The kinds are bits: 1 badge, 2 sound, 4 alert. A value of 5 reads as alert and badge
        // without sound. The result goes to the log, not to the console.
        var kinds = (int)NotificationMgr.GetEnabledNotifications();
        Log.Info($"Notification Enable states: Alert: {(kinds & 4) != 0}, Badge: {(kinds & 1) != 0}, Sound: {(kinds & 2) != 0}");
    }

    static void ShowAbTests(string? text)
    {
        Log.Info("Current assigned ab test ids:");
        foreach (var id in PlayerMgr.GetLocalPlayer()?.AbTestIds ?? []) Log.Info("    " + id);
    }

    static void ShowAllAbTests(string? text)
    {
        foreach (var (group, ids) in AbTestData.GetAbTestIds())
        {
            Log.Info("Test Group: " + group);
            foreach (var id in ids) Log.Info("    " + id);
        }
    }

    /// <summary>Whatever fails behind a word that was typed right is the parameter's fault.</summary>
    static void Try(string word, Action work)
    {
        // Covers just what runs before work returns; answers that arrive later are outside it. The
        // exception's message goes to the log, and the console gets a general line.
        try { work(); }
        catch (Exception e)
        {
            Log.Warn($"{word}: {e.Message}");
            AppendText($"[Error] can't load cmd param of '{word}' ");
        }
    }
}
