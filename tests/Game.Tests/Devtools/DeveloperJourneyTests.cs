/*
 * Drives the developers' menu and console through clicks and typed lines, and checks what the
 * game, the log and the realm make of them. DeveloperTest holds the shared steps: Begin switches
 * the menu on and enters the town, OpenConsole goes through the menu, and Command sends one line
 * whose answer appears in Printed. Answers from the realm take frames, so the tests wait with
 * Game.Until where a result travels and assert directly where it must be there at once.
 * DeveloperJourneyTests runs with commands allowed, RefusedDeveloperTests without.
 */
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

/// <summary>The developers' menu and console, opened by real clicks.</summary>
public abstract class DeveloperTest : TownTest
{
    protected static string Printed => GameDialogConsole.Instance!.textList!.text.Text;

    /// <summary>
    /// The setting is decided before Home, so the town already comes up with the button that opens
    /// the menu.
    /// </summary>
    protected void Begin()
    {
        BuiltinConfig.Decide("DebugMenuEnabled", "true");
        Home();
    }

    protected void OpenConsole()
    {
        Game.Click("debugButton");
        Game.Step(3);
        Game.Click("ub_Console");
        UntilDialog("Console");
    }

    /// <summary>
    /// Compares the whole text of a label, so a longer message that merely contains the text does
    /// not count.
    /// </summary>
    protected static bool Shown(string text) => World.Current.Root.GetAllDown<Label>().Exists(label => label.Text == text);

    /// <summary>
    /// The click gives the field the focus that Enter needs. The line is set in one piece instead
    /// of being typed, which keeps completion out of the way.
    /// </summary>
    protected void Command(string line)
    {
        Game.Click("input");
        GameDialogConsole.Instance!.input!.Value = line;
        Game.Hand.Press(Key.Enter);
    }

}

public sealed class DeveloperJourneyTests : DeveloperTest
{
    /// <summary>
    /// Without this the realm answers that commands are off, as RefusedDeveloperTests expects.
    /// </summary>
    protected override bool HasCommands => true;

    [Fact]
    public void A_command_is_completed_obeyed_and_answered_under_its_number()
    {
        Begin();
        OpenConsole();
        Game.Click("input");
        Game.Hand.Type("ad");
        Game.Step(2);
        // Two letters are enough for a complete example line, with the player's own id already
        // filled in.
        Assert.Contains($"addplayerxp id={Player.m_userId}/1000", GameDialogConsole.Instance!.autoCompletions!.Node.Children.Where(line => line.Active).Select(line => line.GetDown<Label>()!.Text));
        var exp = Player.exp;
        Command($"addplayerxp id={Player.m_userId}/50");
        Command("nonsense and more");
        Game.Until(() => Player.exp == exp + 50);
        // Answers carry the number of their command, so [2] belongs to the nonsense and [1] to the
        // experience. Once the second is there, the first can be asserted without waiting.
        Game.Until(() => Printed.Contains("[2] [FFFFFF]Result: [FF0000]error"));
        Assert.Contains("[1] [FFFFFF]Result: [00FF00]level", Printed);
        // This is checked without waiting, so the refusal has to be printed by the time Command
        // returns.
        Command("alone");
        Assert.Contains("Invalid command format", Printed);
    }

    [Fact]
    public void Words_reach_what_no_place_of_the_game_leads_to()
    {
        Begin();
        OpenConsole();
        Command("amazon {\"userName\":\"Ada\",\"email\":\"ada@hill.example\"}");
        Assert.Contains("Ada <ada@hill.example>", Printed);
        // An unknown building is answered with text that contains HEROTEMPLE, a name the giveup
        // command below accepts in small letters.
        Command("build nowhere");
        Assert.Contains("HEROTEMPLE", Printed);
        Command("events");
        Game.Until(static () => GameEventMgr.Instance.IsEventActive("Season"));

        Command("webstore");
        // The command is given twice, and the store must still sell after the second time.
        Command("webstore");
        var bought = "";
        // The quotes in the product's name have to come back unchanged, and the purchase has to be
        // reported before Buy returns.
        QIap.OnPurchaseSuccess += (product, _) => bought = product;
        QIap.Buy("a \"sack\"", null, null);
        Assert.Equal((QIap.Type.Webgl, "a \"sack\""), (QIap.service!.PurchaseType, bought));
        Command("weblogin");
        Game.Until(static () => Shown("Mirevant account not bound."));      // no realm can check that login
        Command("webaward {}");
        Game.Until(static () => Shown(UIUtility.GetLocal("ERROR/PROMO_AWARD_USE_FAIL")));

        Command("history");
        // Here the request on the line is the proof, not anything on the screen.
        Game.Until(() => Game.Line.Count(MessageId.MSG_COMBAT_BATTLE_LIST_REQ) > 0);
        Command("giveup herotemple");
        Game.Until(static () => Shown(UIUtility.GetLocal("ERROR/MANOR_BUILD_WRONG_REQUEST")));
        Command("open defendtesteditteam");
        UntilScreen("BattlePvpEditTeam");

        // The web store lasts only until the restart, after which another kind of service is in
        // place.
        Game.Restart();
        Assert.NotEqual(QIap.Type.Webgl, QIap.service!.PurchaseType);
    }

    [Fact]
    public void The_console_opens_a_chest_however_its_name_is_written()
    {
        Game.Given(static player => player.With("ChestGoldKey"));
        Begin();
        OpenConsole();
        Command("testchest chestgold/1");
        Game.Until(static () => Printed.Contains("No.1 Tag:"), frames: 300);
        // The key must be used up. An item that has left the bag and one that is kept with number
        // 0 both count as none.
        Assert.Equal(0, Player.GetItem("ChestGoldKey")?.number ?? 0);
    }

    [Fact]
    public void The_log_follows_its_newest_line_turns_pages_and_is_cleared()
    {
        Begin();
        // The threshold has to be lowered first, or the info lines written next might not be kept.
        Log.Least = LogKind.Info;
        for (var i = 0; i < 100; i++) Log.Info($"line {i}");
        Game.Click("debugButton");
        Game.Step(3);
        Game.Click("ub_Log");
        Game.Step(5);
        var (panel, kept) = (The<GamePanelLog>(), GameCore.Instance!.ConsoleMgr.ConsoleLog);
        // No button has been pressed yet, so the panel must follow the log by itself.
        Log.Info("the newest");
        Assert.EndsWith("the newest", Lines()[^1]);

        Press(panel.buttonFirst);
        // On the first page the panel no longer follows: the new line must not move the page,
        // which still equals the oldest lines kept.
        Log.Info("unseen");
        var page = Lines();
        Assert.Equal(kept.Take(page.Count), page);
        Press(panel.buttonNext);
        // Pages join without gap or overlap: if the first shows 20 lines, the next begins with
        // kept[20].
        Assert.Equal(kept[page.Count], Lines()[0]);
        Press(panel.buttonPrevious);
        Assert.Equal(page, Lines());
        Press(panel.buttonCurrent);
        Assert.Contains(Lines(), static line => line.EndsWith("unseen", StringComparison.Ordinal));
        Press(panel.buttonClear);
        Assert.Empty(Lines());

        void Press(Button? button)
        {
            Game.Hand.Click(button!.Node);
            Game.Step(2);
        }

        // Reads the rows anew at each call, so a list taken earlier, such as page, stays as it was
        // for comparison.
        List<string> Lines() => [.. panel.logTable!.Node.Children.Select(static row => row.GetDown<Label>()!.Text)];
    }

    [Fact]
    public void The_menu_raises_a_level_finishes_a_stop_and_lets_a_day_pass()
    {
        Begin();
        // Level and time are noted before the menu is touched, because the later checks are
        // differences from them.
        var (level, now) = (Player.level, QUtility.NowSecond);
        Game.Click("debugButton");
        Game.Step(3);
        Game.Click("ub_<Town>");
        Game.Step(3);
        Game.Click("ub_Next level");
        Game.Until(() => Player.level == level + 1);
        // The entry finishes the stop named here; with none chosen it only says that one should be
        // selected.
        CampaignMgr.Instance.debugCampaignId = "C1_E1";
        Game.Click("ub_Finish stop");
        Game.Until(() => CampaignMgr.IsCampaignFinished("C1_E1_Tier1", checkStar: true));
        Game.Click("ub_A day passes");
        Game.Until(() => Player.passTime == 86400);
        // The clock must have moved by the day itself plus at most 60 seconds for the test's own
        // running time.
        Assert.InRange(QUtility.NowSecond - now, 86400, 86460);
    }

    [Fact]
    public void A_debug_battle_is_left_for_home()
    {
        Begin();
        Game.Click("debugButton");
        Game.Step(3);
        Game.Click("ub_<Battle>");
        Game.Step(3);
        Game.Click("ub_Debug battle");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && GameUI.IsIdle);
        Game.Click("ub_Go home");
        Game.UntilCity();
        Assert.True(CombatMgr.Instance.IsIdle);
    }

    [Fact]
    public void A_debug_battle_is_told_to_the_log_won_at_a_tap_and_fought_again()
    {
        Begin();
        Game.Click("debugButton");
        Game.Step(3);
        Game.Click("ub_<Battle>");
        Game.Step(3);
        Game.Click("ub_Debug battle");
        // FinishDeploy may come only when the deployment is set up and the screen has come to
        // rest, hence three conditions in one wait.
        Game.Until(() => DeployMgr.Instance.IsIdle && CombatMgr.Instance.IsInDeploy && GameUI.IsIdle);
        CombatMgr.Instance.FinishDeploy();
        Game.Until(() => CombatMgr.Instance.IsInCombat && GameUI.IsIdle);

        Log.Least = LogKind.Info;
        var told = 0;
        var timed = 0;
        // The two counters tell the sources apart: told rises with lines about abilities, timed
        // with lines about finding ways. Both must have spoken before the battle is won.
        Log.OnMessage += (text, _, _) =>
        {
            if (text.Contains("running ability in slot")) told++;
            if (text.Contains("MoveTargetState:")) timed++;
        };
        Game.Click("ub_Battle log");
        Game.Click("ub_Find ways");
        Game.Until(() => told > 0 && timed > 0);
        Game.Click("ub_Find ways");
        Game.Click("ub_Win");
        Game.Until(() => CombatMgr.Instance.State == CombatMgr.k_debugRestartState);

        Game.Click("ub_Debug again");
        Game.Until(() => CombatMgr.Instance.IsInCombat);
        // Two different teams among the armies mean that both sides stand again after the restart.
        Assert.Equal(2, CombatObjMgr.Instance.GetAllArmies().Select(army => army.Team).Distinct().Count());

        Game.Click("ub_Win");
        Game.Until(() => CombatMgr.Instance.State == CombatMgr.k_debugRestartState);
        Game.Click("ub_Debug replay");
        Game.Until(() => CombatMgr.Instance.State == CombatMgr.k_replayState);
    }

    [Fact]
    public void A_statue_is_set_up_and_broken_in_a_place_of_its_own()
    {
        Begin();
        Game.Click("debugButton");
        Game.Step(3);
        Game.Click("ub_<Screens>");
        Game.Step(3);
        Game.Click("ub_Break a statue");
        Game.Step(30);
        // This host works on the ExploderTest node itself, so its own Create and Explode buttons
        // are clicked there and not through Game.
        var hand = new UiHost(Scene.Find(nameof(ExploderTest))!);
        hand.Click("Create");
        Game.Until(() => Scene.Find("Statue")!.GetDown<CharacterDef>() is not null);
        hand.Click("Explode");
        // The node called Statue has to outlive the explosion, since only the CharacterDef below
        // it may go.
        Game.Until(() => Scene.Find("Statue")!.GetDown<CharacterDef>() is null);
    }

    [Fact]
    public void The_console_gives_a_battle_another_objective_and_other_armies()
    {
        Begin();
        Game.Click("debugButton");
        Game.Step(3);
        Game.Click("ub_<Battle>");
        Game.Step(3);
        Game.Click("ub_Debug battle");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && GameUI.IsIdle);
        CombatMgr.Instance.FinishDeploy();
        Game.Until(() => CombatMgr.Instance.IsInCombat);
        Say("enemies MiniBoss_StrayMask");
        Game.Until(() => Stands("Boss_0004", Team.TEAM_ENEMY));
        Say("friends Visitor_Grove");
        Game.Until(() => Stands("Boss_0001", Team.TEAM_FRIEND));
        // Each realm is paired with a unit that must stand on the enemy side as soon as RealmId
        // has changed, which shows that the armies were exchanged along with the objective.
        foreach (var (realm, boss) in new[] { ("goblins1", "Boss_SackThief"), ("teleport1", "Boss_Snuffer"), ("armored1", "Boss_Cooper"), ("defendlord1", "Troop_Blank"), ("sacks1", "Boss_SackCousin") })
        {
            Say($"objective {realm}");
            Game.Until(() => CombatMgr.Instance.RealmId == realm);
            Assert.NotNull(Battleground.ArmyOf(boss, Team.TEAM_ENEMY));
        }
        // This one is recognised by the mode of the current realm and not by a unit.
        Say("objective ambush1");
        Game.Until(() => RealmMgr.Instance.CurrentRealm!.Mode == RealmMode.REALM_MODE_AMBUSH);

        static bool Stands(string unit, Team side) => CombatObjMgr.Instance.GetAllArmies().Exists(army => army.Team == side && army.MyHero.info.id == unit);

        // Goes straight to the parser and the executor, so no console has to be open over the
        // battle. A line that cannot be parsed fails here at once.
        static void Say(string line)
        {
            Assert.True(DebugConsoleMgr.Instance.ParseGMCommand(line, out var word, out var rest));
            DebugConsoleMgr.Instance.ExecuteGMCommand(word, rest, reqData: false);
        }
    }

    /// <summary>Whoever adds an entry by name finds out here that it is spelt as in the code.</summary>
    [Fact]
    public void Every_button_of_the_menu_leads_somewhere()
    {
        var records = ResMap.RegexGetArray(BuiltIn.Load<TextAsset>("debug_menu_config")!.Text).ConvertAll(ResMap.LoadFrom);
        // A member entry lists ids separated by slashes: "A/B" yields A and B, and empty pieces
        // are dropped.
        var shown = records.SelectMany(record => record.GetStr("member").Split('/')).Where(id => id != "").ToHashSet();
        // The ids form a list but the members a set, so this fails for an entry that no page
        // shows, for a page that names a missing entry and for an id used twice.
        Assert.Equal(records.Select(record => record.GetStr("id")).Order(), shown.Order());
        // GetMethod without flags finds public methods only, so a callback must be public as well
        // as rightly spelt.
        foreach (var entry in records.Select(record => record.GetStr("callback")).Where(name => name != "")) Assert.NotNull(typeof(GameDebugMenu).GetMethod(entry));
    }
}

/// <summary>The same with a realm whose owner has not allowed it.</summary>
public sealed class RefusedDeveloperTests : DeveloperTest
{
    [Fact]
    public void A_realm_without_commands_says_so_in_red_and_changes_nothing()
    {
        Begin();
        // Read before the command is sent, so that even a passing change would have to be undone
        // to go unnoticed.
        var exp = Player.exp;
        OpenConsole();
        Command($"addplayerxp id={Player.m_userId}/5000");
        Game.Until(() => Printed.Contains("Result: [FF0000]error: commands are off"));
        Game.AssertSameAfterLogin();
        Assert.Equal(exp, Player.exp);
    }
}
