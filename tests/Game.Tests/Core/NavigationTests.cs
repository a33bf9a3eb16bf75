/*
 * Checks the stack of places behind the back button. Go pushes a place and Back returns, either
 * one step or as far as a named place, both through the shared ClientContext. Each arrival is
 * recorded in m_entered, while other checks look at the top of the stack or at the open screen and
 * dialog. The game is brought to the city first, so Manor lies at the bottom of the stack.
 */
namespace Quarnel.Tests;

public sealed class NavigationTests : GameTest
{
    readonly List<ContextNodeType> m_entered = [];

    public NavigationTests()
    {
        Game.ToCity();
        // Subscribed after the city is reached, so that arriving there is not recorded.
        Context.onContextInto += m_entered.Add;
    }

    static ClientContext Context => ClientContext.Instance;

    void Go(ContextNodeType place, ContextParams? param = null)
    {
        // A switch is only asked for once the last transition has ended.
        Game.Until(() => GameUI.IsIdle);
        Context.SwitchIn(place, param);
    }

    /// <summary>
    /// None goes back one step; any other place is searched for on the stack.
    /// </summary>
    void Back(ContextNodeType place = ContextNodeType.None)
    {
        Game.Until(() => GameUI.IsIdle);
        Context.SwitchOut(place);
    }

    [Fact]
    public void The_way_back_leads_through_the_places_the_player_came_by()
    {
        Go(ContextNodeType.Mail, new() { Snapshot = MailMgr.Instance });
        Go(ContextNodeType.Quest, new() { Snapshot = QuestMgr.Instance, IsThread = true });
        Go(ContextNodeType.PlayerCenter);
        Go(ContextNodeType.Credit);
        m_entered.Clear();
        // Jumps over PlayerCenter without entering it, so only Quest is recorded. The next two
        // steps lead through Mail to Manor.
        Back(ContextNodeType.Quest);
        Back();
        Back();
        Assert.Equal([ContextNodeType.Quest, ContextNodeType.Mail, ContextNodeType.Manor], m_entered);
    }

    /// <summary>
    /// Tournament is not on the stack, so the return stops below Quest, where the thread began. The
    /// screen that opens gets Mail's snapshot, not the one passed along for Tournament.
    /// </summary>
    [Fact]
    public void A_place_that_is_not_on_the_way_ends_the_return_where_its_thread_began()
    {
        Go(ContextNodeType.Mail, new() { Snapshot = MailMgr.Instance });
        Go(ContextNodeType.Quest, new() { Snapshot = QuestMgr.Instance, IsThread = true });
        Game.Until(() => GameUI.IsIdle);
        Context.SwitchOutParam(new() { Trigger = ContextNodeType.Tournament, Snapshot = TournamentMgr.Instance.Present() });
        Assert.Equal(ContextNodeType.Mail, Context.GetStackTopType());
        Assert.Same(MailMgr.Instance, GameUI.Objects!.Next!.passby);
    }

    [Fact]
    public void Without_a_way_back_the_player_comes_to_the_city()
    {
        // With only the city on the stack, going back stays there. After the switch to a place
        // that is not set up, the next step back finds the stack empty, reports it and still ends
        // in the city.
        Back();
        Assert.Equal(ContextNodeType.Manor, Context.GetStackTopType());
        Context.SwitchTo(ContextNodeType.Crusader);
        Expect("Context Trigger :Crusader still not setup.");
        Back();
        Expect("Context Stack empty, use out pop error. @Log:");
        Assert.Equal(ContextNodeType.Manor, Context.GetStackTopType());
    }

    [Fact]
    public void Who_came_to_a_battle_past_the_map_goes_home_from_its_report()
    {
        Go(ContextNodeType.PlayerCenter);
        Game.Until(() => GameUI.IsIdle);
        // RegionSelect was never entered on this way, so a campaign report has no map to return
        // to.
        new CombatReportNormalSnapshot(new(), playAnimation: false, levelUpFrom: 1, levelUpTo: 1, BattleMode.BATTLE_MODE_CAMPAIGN).TurnForward();
        Assert.Equal(ContextNodeType.Manor, Context.GetStackTopType());
    }

    [Fact]
    public void After_the_first_tutorial_battle_the_way_back_leads_over_the_regions()
    {
        Go(ContextNodeType.Mail, new() { Snapshot = MailMgr.Instance });
        Go(ContextNodeType.BattleSetupScreen, new() { IsThread = true });
        Go(ContextNodeType.CampaignEditTeam);
        // Rebuilds the way back below the battle: Mail, by which the player came, gives place to
        // RegionSelect.
        Context.TutorialCampaignFix();
        m_entered.Clear();
        for (var i = 0; i < 3; i++) Back();
        Assert.Equal([ContextNodeType.BattleSetupScreen, ContextNodeType.RegionSelect, ContextNodeType.Manor], m_entered);
    }

    [Fact]
    public void The_back_key_leaves_no_screen_from_behind_a_box()
    {
        Go(ContextNodeType.Quest, new() { Snapshot = QuestMgr.Instance });
        Game.Until(() => GameUI.IsIdle);
        GameUI.OpenDialog("Connecting", new UIConnectingInfo());            // nobody can close it
        Game.Step(30);
        Game.Hand.Back();
        Game.Step(60);
        // The key is swallowed: neither the box closes nor the screen behind it changes.
        Assert.Equal(("Quest", "Connecting"), (GameUI.CurrentScreen, GameUI.GetCurDialogName()));
        GameUI.CloseDialog("Connecting");

        // This dialog can be closed, so the first press takes only the dialog and the second
        // leaves the screen.
        GameUI.OpenDialog("RewardReceived", new UIChestRewardInfo());
        Game.Step(30);
        Game.Hand.Back();
        Game.Step(60);
        Assert.Equal(("Quest", null), (GameUI.CurrentScreen, GameUI.GetCurDialogName()));

        Game.Hand.Back();
        Game.Until(() => GameUI.CurrentScreen == "Manor");
    }

    [Fact]
    public void A_second_tap_leaves_no_screen_from_under_a_dialog_that_has_just_opened()
    {
        Go(ContextNodeType.RegionSelect);
        Game.Until(() => GameUI.CurrentScreen == "RegionSelect" && GameUI.IsIdle);
        // The place is noted while the button is still free. The click then follows the opening
        // without a frame between, as a quick second tap would.
        var back = Ui.Testing.UiHost.CentreOf(Game.Hand.Find("btnBack"));
        Game.Step(30);

        GameUI.OpenDialog("SetPlayerName", new UISetPlayerNameInfo());
        Game.Hand.Click(back);
        Game.Step(60);
        Assert.Equal(("RegionSelect", "SetPlayerName"), (GameUI.CurrentScreen, GameUI.GetCurDialogName()));
    }
}
