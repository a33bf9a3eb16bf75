/*
 * Builds the chat's screens and dialogs from invented talk, one method for each picture. Samples
 * of the main panel go through Panel, which readies emojis, heroes and cached names, and then turn
 * Talk into messages with Line for the world channel or Private for personal talks. The dialog
 * samples open a dialog and, where a page behind its menu is wanted, switch to that page by hand.
 * Sender ids follow from a name's first place in Talk, so reordering that table also changes who
 * "1001" is.
 */
using Quarnel.Ui.Testing;
using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>The chat with some talk in it, for its picture.</summary>
static class ChatSamples
{
    [Sample]
    static void Chat(Node root)
    {
        var panel = Panel(root);
        foreach (var (index, (name, text)) in Talk.Index()) panel.Append(Line(name, text, index), ChatWindowType.World);
    }

    [Sample]
    static void ChatTalks(Node root)
    {
        var panel = Panel(root);
        // Messages from six different senders, which gives several sessions rather than one long
        // talk.
        foreach (var (index, (name, text)) in Talk.Index()) panel.AppendToSession(Private(name, text, index), true);
        panel.windowTab!.defaultTabIndex = 1;
    }

    [Sample]
    static void ChatConversation(Node root)
    {
        var panel = Panel(root);
        foreach (var (index, (_, text)) in Talk.Index())
        {
            var msg = Private("Wenna Millrace", text, index);
            if (index % 3 == 2) msg = new() { source = MessageSource.Player, time = msg.time, msg = text, to = "1001", toName = "Wenna Millrace" };
            panel.AppendToSession(msg, false);
        }
        // Follows the loop, so the talk already holds its messages when it is opened. The id must
        // match the one used above.
        panel.ChatToSomeone("1001", "Wenna Millrace", 34, "", "");
        panel.windowTab!.InitTabs();
        panel.HandleBtnEmojiOnClick();
    }

    [Sample]
    static void ChatStrip(Node root)
    {
        var strip = Layouts.Make<UIChatMessageBottom>(root);
        // This sample does not go through Panel, so it adds the loader itself, before the message
        // with its "[hmm]" code arrives.
        root.GetOrAdd<UIEmojiLoader>();
        strip.HandleOnMessageReceived(Line("Wenna Millrace", "Who has seen the goose? [hmm]", 1));
    }

    [Sample]
    static void ChatSender(Node root) => SampleBoard.Place<GamePanelChatMenu>(root, 0, 0).SetInfo(Line("Wenna Millrace", "", 2));

    [Sample]
    static void ChatOptions(Node root) => Layouts.Make<GameDialogChatOptions>(root).OnOpen(null);

    [Sample]
    static void ChatNotices(Node root)
    {
        var dialog = Layouts.Make<GameDialogChatOptions>(root);
        dialog.OnOpen(null);
        // Raises the button's own click, so the notices page is reached along the same path as by
        // hand.
        dialog.btnSetting!.OnClick.Raise();
    }

    [Sample]
    static void ChatBlocked(Node root)
    {
        var dialog = Layouts.Make<GameDialogChatOptions>(root);
        dialog.OnOpen(null);
        // The menu is hidden and the page shown directly, without the event that would make
        // MgrBlackList fill itself from PlayerMgr.
        dialog.menu.Active = false;
        dialog.blackList.Show(true);
        var list = dialog.blackList!.GetDown<MgrBlackList>()!;
        foreach (var name in (string[])["Wenna Millrace", "Tibb Honeyford"])
        {
            // The name doubles as the id. It is cached first because SetContent asks the cache for
            // a name before it looks at the one handed in, which is left empty here.
            PlayerMgr.Instance.UpdateIdNameCache(name, new() { userId = name, userName = name });
            list.memberItemPrefab!.Make<UIBlackListItem>(list.memberRoot!.Node).SetContent(new() { userId = name, icon = "portrait_sign_leaf", frameIcon = PlayerMgr.DEFAULT_FRAME_ICON });
        }
    }

    [Sample]
    static void ChatTables(Node root)
    {
        var dialog = Layouts.Make<GameDialogChatOptions>(root);
        dialog.OnOpen(null);
        dialog.menu.Active = false;
        dialog.channelBackground.Show(true);
        var list = dialog.channelBackground!.GetDown<ChatChannel>()!;
        // Rows are made straight from the template; tables 1, 2 and 3 get 10, 20 and 30 players.
        foreach (var table in (int[])[1, 2, 3]) list.channelItems!.Make<UIChatChannelItem>(list.gridRoot!.Node).SetContent(new() { channel = table, channelPlayer = table * 10 });
    }

    [Sample]
    static void ReplayShare(Node root) => Layouts.Make<GameDialogReplayShare>(root).OnOpen(new UIReplayShare { battleName = "Look at this battle: The Paleholt Gate", shareAllianceable = true });

    [Sample]
    static void ReplayInfo(Node root) => Layouts.Make<GameDialogReplayInfo>(root).OnOpen(new UIReplayInfo
    {
        result = CombatResult.CombatResult_Victory,
        attacker = new() { name = "Wenna Millrace", icon = "portrait_sign_leaf", iconFrame = PlayerMgr.DEFAULT_FRAME_ICON, level = 34, power = 12640, rating = 1240, ratingChange = 12 },
        defender = new() { name = "Tibb Honeyford", icon = "portrait_sign_sun", iconFrame = PlayerMgr.DEFAULT_FRAME_ICON, level = 33, power = 12100, rating = 1198, ratingChange = -12 },
    });

    [Sample]
    static void StreamerPerspective(Node root) => Layouts.Make<GameDialogStreamerPerspective>(root).OnOpen(new UIStreamerPerspectiveInfo { time = 90, channelId = 1 });

    /// <summary>
    /// Mixes short and long words, other scripts, emoji codes and two kinds of link, to try the
    /// row's layout. Wenna and Tibb speak twice, so eight lines come from six people.
    /// </summary>
    static (string Name, string Text)[] Talk =>
    [
        ("Wenna Millrace", "<P>The bread is out of the oven, and so is the cat."),
        ("Tibb Honeyford", "<P>Is anybody on the way to Kilnmoor? I have two spare ladders and a very patient donkey, and I would rather not carry both myself. [grin]"),
        ("Orrin Wall", "<P>Good morning! [smile]"),
        ("Liss Bellwright", "<recruit:We sing while we march:J:The Long Table>"),
        ("Pell Quickspoon", "<P>مرحبا بالجميع"),
        ("Ansel Wick", "<P>大家好,今天的面包很香。"),
        ("Wenna Millrace", "<hero:Hero_Sorrel:4:Wenna Millrace:MSG_HERO_EVOLVE:34>"),
        ("Tibb Honeyford", "<P>Found the goose. It was in the bell tower. [love][cheer]"),
    ];

    /// <summary>
    /// The order matters: emojis, heroes and names are readied before the layout is made, so rows
    /// find them when they are filled.
    /// </summary>
    static GamePanelChat Panel(Node root)
    {
        root.GetOrAdd<UIEmojiLoader>();
        HeroMgr.LoadFromDesignSheets();
        // Distinct keeps the first of each name, so the index runs from 0 to 5. Wenna gets level
        // 12 and was active 4,000 seconds ago; Ansel, the last, gets level 27 and 24,000 seconds.
        foreach (var (index, name) in Talk.Select(line => line.Name).Distinct().Index()) PlayerMgr.Instance.UpdateIdNameCache(IdOf(name), new()
        {
            userId = IdOf(name), userName = name, level = 12 + index * 3, allianceName = "The Long Table", portrait = "portrait_sign_hearth", activetime = QUtility.NowMilliSec - 4_000_000 * (index + 1),
        });
        return Layouts.Make<GamePanelChat>(root);
    }

    /// <summary>
    /// The number passed as minutes is the line's index and sets id, level, uid and age. Index 0 is
    /// 800 seconds old and index 7 is 100, so later lines are newer. Even indexes carry an
    /// alliance, odd ones none.
    /// </summary>
    static ChatMsg Line(string name, string text, int minutes) => new()
    {
        id = minutes + 1, source = MessageSource.World, msg = text, sender = IdOf(name), from = "1001", senderName = name, senderLevel = 12 + minutes, uid = $"{minutes}",
        senderAllianceName = minutes % 2 == 0 ? "The Long Table" : "", time = QUtility.realtimeSinceStartup - 100 * (8 - minutes),
    };

    /// <summary>
    /// Counts from the first line with that name: Wenna is 1001, Tibb 1002, and their second lines
    /// give the same ids. A name that is not in Talk would give 1000.
    /// </summary>
    static string IdOf(string name) => $"{1001 + Array.FindIndex(Talk, line => line.Name == name)}";

    static ChatMsg Private(string name, string text, int minutes)
    {
        var msg = Line(name, text, minutes);
        msg.source = MessageSource.Player;
        return msg;
    }
}
