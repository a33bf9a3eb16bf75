/*
 * Touches lines in the chat window and in the strip below it, and checks where each touch leads: a
 * dialog, another screen, a replay, a translation or a player's menu. Lines come from the
 * townsfolk, from a second player met in the same town, or from links sent straight through
 * ChatMgr. Follow, OpenMenuOf and UntilMenu do the repeated touching and waiting, while the base
 * class supplies Anna, the open panel and its rows. What is done inside bert.Do happens in his
 * game, so the order of speaking, hearing and stepping matters.
 */
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>What a touch on a line of the chat does.</summary>
public sealed class ChatLinkTests : ChatPanelTest
{
    [Fact]
    public void The_townsfolks_news_lead_to_a_hero_a_gift_and_a_house()
    {
        Open(Game);
        Follow(ChatMessageType.Hero);
        UntilDialog("HeroPreview");
        Game.Hand.Back();
        UntilScreen("Manor");

        Follow(ChatMessageType.ThanksgivingCode);
        Game.UntilAnswered();
        UntilDialog("GameThingGains");
        // One touch must send one request, however long the gift's dialog takes.
        Assert.Equal(1, Game.Line.Count(MSG_USE_PROMO_CODE_REQ));
        Game.Step(240);
        Game.Hand.Back();
        UntilScreen("Manor");

        // Takes the house's name from the end of the link: a message that ends in ":Weir Folk>"
        // gives "Weir Folk". The list of houses must then hold just this one.
        var house = Follow(ChatMessageType.Recruit).Msg!.msg.Split(':')[^1].TrimEnd('>');
        Game.Until(() => GameUI.CurrentScreen == "AllianceJoin" && GameUI.IsIdle);
        UntilShown(Game);
        Assert.Equal(house, Assert.Single(AllianceMgr.Instance.GetJoinList()).nameValue);
    }

    [Fact]
    public void A_shared_battle_is_watched_by_whoever_touches_it()
    {
        Game.Given(player => player.AtStop("C1_E3").InHouse("OddHouse").With(GameThing.GameFoodCurrency, 50));
        Game.ToDeploy("C1_E3");
        Game.StartBattle();
        Game.FinishBattle();
        // The battle's number is read from the request that ended it, since the shared line must
        // lead back to the same battle.
        var battle = Game.Line.Last<MsgCombatEndReq>(MSG_COMBAT_END_REQ).battleId;
        Game.Restart();
        new ChatHearing(Game).UntilSeated();
        var bert = Meet("bert");

        // Whoever has just spoken has to wait a moment.
        foreach (var isHeard in (bool[])[false, true])
        {
            Panel._ShareInstantReplay(battle, BattleMode.BATTLE_MODE_CAMPAIGN, "C1_E3");
            UntilDialog("ReplayShare");
            // In the first round Anna speaks just before she shares, so the share is turned down:
            // no notice and no replay line. The second round starts 80 steps later without such
            // words, and both appear.
            if (!isHeard) ChatMgr.Instance.SendWorldMsg("<P>Look at this!");
            Game.Click("buttonWorld");
            Game.Step(10);
            Assert.Equal(isHeard, Shows(UIUtility.GetLocal("REPLAY_SHARED_MSG")));
            Game.Step(70);
            Assert.Equal(isHeard, Newest(ChatMessageType.InstantReplay) != null);
        }
        // A second kind of link carries the same battle number as its first value, so both kinds
        // can be followed to one replay.
        ChatMgr.Instance.SendWorldNotify(ChatMgr.ContructData("special_challenge", [$"{battle}", "8", "anna", "15", "2", "12000", "2", "SC_1"]), null);
        Game.Step(10);
        bert.Do(() =>
        {
            foreach (var kind in (ChatMessageType[])[ChatMessageType.InstantReplay, ChatMessageType.SpecialChallenge])
            {
                // The second round starts right after Leave, so the home screen has to be back
                // before the chat can be opened.
                bert.Game.Until(() => GameUI.CurrentScreen == "Manor" && GameUI.IsIdle);
                Open(bert.Game);
                Game.Hand.Click(Newest(kind)!.background!.Node);
                bert.Game.Until(() => GameUI.IsDialogOpened("Prompt") && GameUI.IsIdle);
                bert.Game.Step(30);
                bert.Game.Click("buttonConfirm");
                bert.Game.Until(static () => CombatMgr.Instance.State == CombatMgr.k_replayState);
                Assert.Equal(battle, CombatMgr.Instance.BattleId);
                CombatMgr.Instance.Leave();
            }
        });
    }

    [Fact]
    public void News_of_an_opened_chapter_leads_to_the_houses_raids()
    {
        Game.Given(player => player.InHouse("OddHouse"));
        Game.Restart();
        new ChatHearing(Game).UntilSeated();
        ChatMgr.Instance.SendAllianceNotify(ChatMgr.ContructData("alliance_campaign", ["ALLIANCE/MSG_CAMPAIGN_UNLOCK", "CAMPAIGN/CHAPTER1_NAME", "ReloadAC"]), null);
        Open(Game);
        Game.Click("allianceTabOff");
        Game.Until(static () => Rows(ChatWindowType.Alliance).Exists(static row => row.MsgType == ChatMessageType.AllianceCampaign));
        // The row exists before it has settled, so a few steps pass before it is touched.
        Game.Step(10);
        Game.Hand.Click(Rows(ChatWindowType.Alliance).Find(static row => row.MsgType == ChatMessageType.AllianceCampaign)!.background!.Node);
        Game.Until(static () => GameUI.CurrentScreen == "Alliance" && GameUI.IsIdle);
        UntilShown(Game);
        Assert.True(The<UIAllianceRaidView>().listRoot!.ActiveInScene);
    }

    [Fact]
    public void Old_news_fades_out_of_the_window()
    {
        var bert = Meet("bert");
        Open(Game);
        bert.Do(() => ChatMgr.Instance.SendWorldNotify(ChatMgr.ContructData("special_challenge", ["77", "8", "bert", "15", "2", "12000", "2", "SC_1"]), null));
        Game.Until(static () => Newest(ChatMessageType.SpecialChallenge) != null);
        var row = Newest(ChatMessageType.SpecialChallenge)!;
        // Catches the row halfway: an alpha strictly between 0 and 1 means the fading has begun
        // but not ended. That may take up to 1860 frames, and the row must be gone at most 40
        // frames later.
        Game.Until(() => row.labelMsg!.Alpha is > 0 and < 1, frames: 62 * 30);
        Game.Until(() => !row.Node.Active, frames: 40);
    }

    [Fact]
    public void A_foreign_line_is_translated_and_back_again()
    {
        var bert = Meet("bert");
        Open(Game);
        // The second pair has equal halves and stands for a line that has no translation.
        foreach (var (said, meant) in new[] { ("Tok tok-a. Tok!", "You have a very nice face. Well carved!"), ("Bonsoir", "Bonsoir") })
        {
            bert.Say(said);
            Anna.Hear(said);
            Game.Step(5);
            var row = Rows(ChatWindowType.World).Single(row => row.Msg!.sender == bert.Id && row.labelMsg!.Text == said);
            Game.Hand.Click(row.iconTranslate!.Node);
            // For "Bonsoir" the wait for the text below is met from the start, so only this notice
            // shows that the touch did anything.
            if (said == meant) Game.Until(() => Shows(UIUtility.GetLocal("CHAT/NO_TRANSLATION")));
            Game.Until(() => row.labelMsg!.Text == meant);
            Game.Step(40);
            Game.Hand.Click(row.iconTranslate.Node);
            // No step lies between the touch and the check: the original words return at once,
            // without asking anyone.
            Assert.Equal(said, row.labelMsg!.Text);
        }
    }

    [Fact]
    public void A_neighbour_is_liked_once_a_day_and_blocked_until_he_may_speak_again()
    {
        var bert = Meet("bert");
        Open(Game);
        bert.Say("I have a trumpet");
        Anna.Hear("I have a trumpet");
        Game.Step(30);
        OpenMenuOf("I have a trumpet");
        // The first like is refused, so the number must stay at 0 and the button must be there for
        // another try.
        Game.Line.Refuse(MSG_LIKE_PLAYER_REQ, ErrorCode.SYSTEM);
        Game.Click("buttonLike");
        Game.UntilAnswered();
        Assert.Equal("0", Game.Text("likeTwiceLabel"));
        Game.Click("buttonLike");
        Game.Step(5);
        Game.Click("likedToday");
        Game.UntilAnswered();
        // Two requests went out, the refused one and the good one. Taking off the refused one
        // leaves 1, which shows that the touch on likedToday sent nothing.
        Assert.Equal(("1", 1), (Game.Text("likeTwiceLabel"), Game.Line.Count(MSG_LIKE_PLAYER_REQ) - 1));

        Game.Click("buttonBlock");
        UntilDialog("Prompt");
        Game.Click("buttonConfirm");
        Game.UntilAnswered();
        UntilScreen("Manor");
        Assert.DoesNotContain(Rows(ChatWindowType.World), row => row.Msg!.sender == bert.Id);
        bert.Say("Listen to this!");
        // Once Bert hears himself the server has passed his line on, so Anna's silence afterwards
        // comes from the block.
        bert.Hear("Listen to this!");
        bert.Write(Anna, "Did you hear it?");
        bert.Do(() => ChatMgr.Instance.SendWorldNotify(ChatMgr.ContructData("hero", ["Hero_Sorrel", "4", "bert", "MSG_HERO_EVOLVE", "5"]), null));
        Game.Step(60);
        // The line from before the block is still among what Anna heard and has to be left out.
        // The public line, the private one and the notice must all be missing.
        Assert.DoesNotContain(Anna.Heard, message => message.from == bert.Id && message.msg != "<P>I have a trumpet");

        Open(Game);
        Game.Click("btnChatOptions");
        Game.Until(() => GameUI.IsDialogOpened("ChatOptions"));
        Game.Click("btnBlackList");
        Game.Step(5);
        // Refusing the removal must put him back in the list, or the second click would find no
        // button.
        Game.Line.Refuse(MSG_BLACK_REMOVE_PLAYER_REQ, ErrorCode.SYSTEM);
        Game.Click("btnRemove");
        Game.UntilAnswered();
        Game.Step(5);
        Game.Click("btnRemove");        // he is in the list again
        Game.UntilAnswered();
        // His old line shows again without being sent anew; exactly one row may carry it.
        RowSaying("I have a trumpet");
        bert.Say("Once more!");
        Anna.Hear("Once more!");

        NextEvening(game =>
        {
            new ChatHearing(game).UntilSeated();
            Assert.True(PlayerMgr.Instance.HasLiked(bert.Id));      // his menu may open from a ranking first
            Open(game);
            game.Step(60);
            Game.Hand.Click(RowSaying("I have a trumpet").Node.Find("playerPortrait")!);
            UntilMenu(game);
            Assert.Equal("1", game.Text("likeTwiceLabel"));
            Assert.True(Sees("likedToday") && !Sees("buttonLike"));
            // The like holds through a restart on the same day and lapses once the clock has moved
            // on by a day.
            game.Pass(TimeSpan.FromDays(1));
            Assert.False(PlayerMgr.Instance.HasLiked(bert.Id));
        });
    }

    [Fact]
    public void A_new_line_slides_through_the_strip_on_its_screens_and_a_touch_opens_the_chat()
    {
        var bert = Meet("bert");
        var strip = GameUI.Common!.panelChatBottom!;
        Anna.Say("My own words are no news");
        Anna.Hear("My own words are no news");
        // Waiting until Anna hears her own line first makes its absence from the strip meaningful.
        Assert.DoesNotContain(strip.Node.GetAllDown<UIChatMessage>(), row => row.Msg!.sender == Anna.Id);

        bert.Say("Who has seen the goose?");
        Anna.Hear("Who has seen the goose?");
        Game.Step(10);
        var line = strip.Node.GetAllDown<UIChatMessage>().Single();
        Assert.Equal(($"Lv. {LEVEL} bert", "Who has seen the goose?"), (line.labelHeader!.Text, line.labelMsg!.Text));
        // After 330 more steps the short line has had its time and the strip is hidden again.
        Game.Step(11 * 30);
        Assert.False(strip.clipPanel.Node.Active);

        bert.Say("She was here a moment ago, and she has taken my hat, two loaves and the good umbrella with her!");
        Game.Until(() => strip.clipPanel.Node.Active);
        Game.Step(30);
        line = strip.Node.GetAllDown<UIChatMessage>().Single();
        var start = line.Node.LocalPosition.X;
        Game.Step(60);
        // A line too long for the strip moves left, by more than 100 units in 60 steps.
        Assert.True(line.Node.LocalPosition.X < start - 100);
        Game.Hand.Click(strip.background!);
        Assert.True(GameUI.Common.ChatPanelActive);
        Game.Step();
        // The strip gives way to the open chat, but only on the next step.
        Assert.False(strip.clipPanel.Node.Active);
    }

    /// <summary>Touches the newest line of this kind; the townsfolk bring one sooner or later.</summary>
    UIChatMessage Follow(ChatMessageType kind)
    {
        if (!GameUI.Common!.ChatPanelActive) Open(Game);
        // Lets up to two hours pass, two minutes at a time, until the newest row of this kind lies
        // where it can be touched. If none has come by then, the code below fails on the missing
        // row.
        for (var tries = 0; tries < 60 && !IsInSight(Newest(kind)); tries++)
        {
            Game.Pass(TimeSpan.FromMinutes(2));
            Game.Step(20);
        }
        var row = Newest(kind)!;
        Game.Hand.Click(row.background!.Node);
        Game.Step(20);
        return row;
    }

    /// <summary>
    /// The row's centre must lie above 200 and below the screen's height less 100. With a height of
    /// 1000, 500 is in sight, while 200 and 900 are not. A missing row is not in sight either.
    /// </summary>
    static bool IsInSight(UIChatMessage? row) => row != null && UiHost.CentreOf(row.background!.Node).Y is > 200 and var height && height < Screen.Height - 100;

    /// <summary>
    /// Touches the name within the row and not the row itself, since a touch on the background
    /// follows a link instead.
    /// </summary>
    void OpenMenuOf(string text)
    {
        Game.Hand.Click(RowSaying(text).Node.Find("playerName")!);
        UntilMenu(Game);
    }

    /// <summary>
    /// An opened dialog may still be moving, so this waits for the idle state and ten more steps
    /// before buttons are clicked.
    /// </summary>
    static void UntilMenu(Game game)
    {
        game.Until(() => GameUI.IsDialogOpened("RemoteUserMenu") && GameUI.IsIdle);
        game.Step(10);
    }
}
