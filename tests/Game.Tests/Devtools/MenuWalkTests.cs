/*
 * Taps the entries of the developers' menu one after another and checks that each has its effect.
 * Town and Battle pair an entry with a condition; Try taps the entry, steps the game until the
 * condition holds and fails with the screen, dialog and last log lines if it does not. Tap finds
 * the right page in the menu's configuration, and ComeHome clears away whatever an entry opened
 * before the next one is tried. Conditions on the log need Listen to have been called, since it
 * fills m_told. A last test compares the configuration with all the lists, so a new entry has to
 * be put into one of them.
 */
using System.Collections.Frozen;
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Every entry of the developers' menu, tapped where it belongs.</summary>
public sealed class MenuWalkTests : DeveloperTest
{
    /// <summary>
    /// The menu names its buttons with this prefix and the record's id, so "Log" is clicked as
    /// "ub_Log".
    /// </summary>
    const string BUTTON = "ub_";
    /// <summary>
    /// Counted in frames, for each entry.
    /// </summary>
    const int PATIENCE = 150;

    /// <summary>Their services lie outside, or leave nothing to be seen.</summary>
    static readonly FrozenSet<string> IDLE =
    [
        "Rate", "Broadcast", "Purchase event", "Scheduled", "Scheduled 2", "Record", "Stop", "Show record", "Report profile", "Clear profile",
        "Test names", "More assets", "Chat again", "Load a hero", "Keep loading", "Win", "All fall",
    ];

    /// <summary>A test of its own plays these.</summary>
    static readonly FrozenSet<string> ELSEWHERE = ["God mode", "Debug battle", "Map sketch", "Break a statue", "Battle log", "Find ways", "Debug replay", "Debug again", "Go home"];

    /// <summary>
    /// Filled by Listen, emptied by each Tap and read by Told, so it holds only what was logged
    /// since the latest tap.
    /// </summary>
    readonly List<string> m_told = [];

    /// <summary>
    /// The realm would otherwise refuse what some entries ask of it.
    /// </summary>
    protected override bool HasCommands => true;

    /// <summary>Each with what is so soon after the tap.</summary>
    List<(string Entry, Func<bool> IsDone)> Town =>
    [
        ("Console", Dialog("Console")),
        ("Log", static () => GamePanelLog.Visible),
        ("Frame rate", static () => GameCore.Instance!.DisplayFPS),
        ("Hide everything", static () => !GameUI.IsVisible),
        ("Language", Told("only one language")),
        ("Device", Dialog("Message")),

        ("Choose group", Dialog("Prompt")),
        ("Developer values", static () => GameCore.Configuration.GetInt("CreditListPlayTime", 0) == 8),
        ("Forget offers", static () => Quarnel.Told.IsNew("PromoEvent", "seen")),
        ("Ask for notices", Dialog("Notification")),
        ("Notice soon", Waits("alert body")),
        ("Test notices", Waits("local notification test")),
        ("Community", Opened("zendesk")),
        ("Questionnaire", Opened("page/help")),

        ("Next level", Dialog("PlayerLevelUp")),
        ("Finish stop", Said("should select a campaign node")),
        ("A day passes", static () => Player.passTime == 86400),
        ("An hour passes", static () => Player.passTime == 90000),
        ("Stray Week", static () => MiniBossMgr.Instance.MiniEventActived),
        ("New season", Told("the Lamp Round begins anew")),
        ("New Market Days", Told("the seven Market Days begin anew")),
        ("Daily gift", Asked(MSG_DAILY_REWARD_REQ)),
        ("Good day", Asked(MSG_DAILY_BUFF_REQ)),
        ("Elements", Screen("PlayerElement")),
        ("New hero", Dialog("HeroSummoned")),
        ("New statue", Dialog("HeroSummoned")),
        ("New tower", Dialog("HeroSummoned")),
        ("Awakening", Dialog("HeroAwakenedEx")),
        ("Hero preview", Dialog("HeroPreview")),
        ("Troop preview", static () => The<UITroopRandomAbilityItem>() is { IsLive: true }),
        ("Share replay", Dialog("ReplayShare")),

        ("Event store", Screen("SingleStore")),
        ("Event boss", Screen("BattlePveSetup")),
        ("Level gift", Dialog("LevelPackage")),
        ("Season", Dialog("SeasonEvent")),
        ("Events", Screen("SyntheticalEvent")),
        ("Stray event", Dialog("MiniEvent")),
        ("Dungeon ranking", Dialog("RandomDungeonRanking")),
        ("Regions", Screen("RegionSelect")),
        ("Update strays", Asked(MSG_MINI_EVENT_UPDATE_REQ)),
        ("Stray", Screen("ScreenDailyChallenge")),
        ("Update world boss", Asked(MSG_WORLDBOSS_UPDATE_REQ)),
        ("Update house boss", Asked(MSG_ALLIANCE_MINI_UPDATE_REQ)),
        ("Tournament", Screen("TournamentHeroSelect")),
        ("Visitor", Screen("ScreenDailyChallenge")),
        ("Loading screen", Screen("Loading")),
        ("Console at home", static () => GameUI.IsDialogOpened("Console") && GameUI.CurrentScreen == "Manor"),
        ("Effect test", Dialog("FXTest")),
        ("Craft panel", Said("Open a hero first.")),
        ("Credits", static () => GameUI.CurrentScreen == "Credit" && The<CreditMoveAuto>().ScrollView!.Panel.ClipOffset.Y < -1),
        ("Help desk", Said("The help desk is not open yet.")),
        ("Heath", static () => Scene.Find("AllianceWarHeath") is not null),
        ("Heath", static () => Scene.Find("AllianceWarHeath") is null),

        ("Safe area", static () => GameUI.Common!.panelIphoneXSafeArea is { Active: true }),
        ("No version line", static () => World.Current.Root.GetDown<GamePanelWatermark>() is null),
        ("Faster", Told("Cam Pan Speed: -1")),
        ("Slower", Told("Cam Pan Speed: -2")),
        ("Town alone", static () => !GameUI.IsVisible),
        ("Town by drag", Told("Cam Pan Process")),
        ("Loop emotes", Said("LoopEmote")),
        ("Wide abilities", Said("AbilityWindow Fullscreen")),

        ("Build settings", Dialog("Message")),
        ("Network log", Said("Network Message Log is")),
        ("Send profile", Told("No profiler info!")),
        ("Log off or on", Said("Log [FF0000]Off")),
        ("Log off or on", Said("Log [00FF00]On")),
        ("Clear assets", static () => !Settings.Has("ResourceInitialized")),
        ("Low memory", Told("DidReceiveMemoryWarning")),
        ("Free camera", FliesFreely),

        ("Paper doll", Shows<HeroPaperDoll>),
        ("Load test", Shows<PerformanceTestMgr>),
        ("Environment", Shows<EnvTestTool>),
        ("Tiles", Shows<TerrainTile>),
        ("Damage", Shows<TestBuildingDamage>),
        ("Deaths", Shows<DeathFxTester>),
        ("Walker", Shows<VisualPath>),
        ("Tilt", Shows<TiltByPointer>),
        ("Debug buttons", Shows<ButtonTestDebug>),
        ("Effects in turn", Shows<FXTester>),
        ("Directions", Shows<CompassWalker>),
        ("Detail", Shows<LODController>),
        ("Gait", Shows<GIAnimatorControllerTest>),
        ("Drill", static () => World.Current.Root.GetAllDown<Animator>().Exists(static figure => figure.IsState(CombatWords.STATE_ATTACK_1, 0))),
        ("Trinkets", Shows<Turntable>),
        ("Crowd", static () => World.Current.Root.GetAllDown<CrowdMember>().Exists(static member => member.Node.Child("Mark")!.Active)),
        ("Flashes", Shows<SheetFlash>),
        ("Mesh by mesh", Shows<MeshAnimatorControllerCombat>),
        ("Barrack", Shows<TestBarrack>),
        ("New level", Shows<GameDialogHeroLevelUp>),
        ("Two fingers", static () => Shows<TwoFingerCamera>() && World.Current.Root.GetDown<GameDialogHeroLevelUp>() is null),
        ("Small parts", Shows<TestWidgets>),
    ];

    /// <summary>
    /// The order counts here. Foes unhurt demands protection for all armies and builds on Friends
    /// unhurt just before it, Stun takes back No stun, and Targets and Hold targets appear twice
    /// because the second tap undoes the first. States looks up the current state at each poll, as
    /// it can change while Try waits.
    /// </summary>
    List<(string Entry, Func<bool> IsDone)> Battle =>
    [
        ("Army values", Told("Hero Id : ")),
        ("No stun", static () => Armies.TrueForAll(static army => army.ImmuneToStun)),
        ("Stun", static () => !Armies.Exists(static army => army.ImmuneToStun)),
        ("Friends unhurt", static () => Armies.FindAll(static army => army.Team == Team.TEAM_FRIEND).TrueForAll(static army => army.Stats.GodMode)),
        ("Foes unhurt", static () => Armies.TrueForAll(static army => army.Stats.GodMode)),
        ("Half speed", static () => Clock.Scale == 0.5f),
        ("Double speed", static () => Clock.Scale == 2),
        ("Normal speed", static () => Clock.Scale == 1),
        ("Mana effects", static () => Settings.Has("ForbidCampaignManaDropFX")),
        ("Close-up", static () => CombatCameraControl.Instance!.ActiveModule is CombatCameraModulePresentationHero),
        ("Stage light", static () => Lighting.Current.Spot != default || CombatCameraControl.Instance!.MyCamera.Light is { } light && light.Spot != default),
        ("Captions", static () => CombatMgr.Instance.DisplayDebugInfo),
        ("States", static () => Said(CombatMgr.Instance.State!)()),
        ("Targets", static () => World.Current.Root.GetDown<GameArrow>() is not null),
        ("Targets", static () => World.Current.Root.GetDown<GameArrow>() is null),
        ("Hold targets", static () => TargetMgr.Instance.DebugHold),
        ("Hold targets", static () => !TargetMgr.Instance.DebugHold),
        ("Time ways", Told("Path Test:  Total Time")),
        ("Wander", static () => CombatObjMgr.Instance.GetAllAIs().Exists(static ai => ai.Node.Get<TreeRunner>()?.Variable(ArmyAI.k_pause)?.GetValue() is false)),
        ("Zoom by hand", static () => CombatCameraControl.Instance!.ActiveModule is CombatCameraModuleNormalManZoom),
        ("Plain lines", Said("Armies start in lines.")),
        ("Boards", Said("Objectives")),
        ("No energy", static () => !Sees("energyRoot")),
        ("No buttons", static () => !Sees("buttonPause")),
        ("No hit points", static () => The<GameScreenCombatNew>().commanderBarPlayer.skillHitObj is not { Active: true }),
        ("Fly round", static () => GameUI.Common!.panelDebug is { Active: false }),
        ("Fly round alone", static () => !GameUI.IsVisible),
    ];

    /// <summary>
    /// After each of these a new core must take the place of the old one, so they are not in the
    /// lists that Try walks through.
    /// </summary>
    string[] Anew => ["Choose server", "Restart", "Tutorial", "Intro again", "Memory class", "Asset format", "Log out", "Reset town"];

    /// <summary>
    /// A fresh copy at each call, so conditions see the armies that stand at that moment.
    /// </summary>
    static List<Army> Armies => [.. CombatObjMgr.Instance.GetAllArmies()];

    /// <summary>
    /// The rows build on one another and have to stay in order. An hour after the day makes 86400 +
    /// 3600 = 90000, Slower goes on from the -1 of Faster to -2, and the second Heath and the
    /// second Log off or on reverse the first.
    /// </summary>
    [Fact]
    public void In_town_each_entry_does_what_it_is_called()
    {
        Game.Given(static player => player.AtRoadsEnd());
        Begin();
        Game.Step(300);
        ComeHome();
        Listen();
        // Notes an offer as seen, so that Forget offers has something to forget: its condition
        // asks whether the offer is new again.
        Quarnel.Told.Note("PromoEvent", "seen");
        foreach (var (entry, isDone) in Town)
        {
            // The Stray entry needs a player who has been prepared for it, and this is done just
            // before its tap.
            if (entry == "Stray") Game.Given(static player => Strays.Seek(player, 2));
            Try(entry, isDone);
            // The tools with a scene of their own leave the screen at "Empty", and the next one is
            // opened straight from there. Coming home is only for the entries that stay in the
            // game.
            if (GameUI.CurrentScreen != "Empty") ComeHome();
        }
        // Low memory has put this line into the log on the way, as its own row demands.
        Expect("DidReceiveMemoryWarning");
    }

    [Fact]
    public void In_a_battle_too()
    {
        Begin();
        // Tapped in the town, before there is a battle, and its flag is checked directly.
        Tap("God mode");
        Assert.True(GameDebugMenu.combatGodMode);
        Tap("Debug battle");
        // The menu entry only leads to the deployment. It must be ready before it is finished, and
        // the fight must have begun before the first row is tried.
        Game.Until(() => DeployMgr.Instance.IsIdle && CombatMgr.Instance.IsInDeploy && GameUI.IsIdle);
        CombatMgr.Instance.FinishDeploy();
        Game.Until(() => CombatMgr.Instance.IsInCombat && GameUI.IsIdle);
        Listen();
        foreach (var (entry, isDone) in Battle)
        {
            Try(entry, isDone);
            Game.Until(static () => GameUI.Common!.panelDebug is { Active: true } && GameUI.IsVisible);       // a flight takes the menu away and brings it back
        }
    }

    [Fact]
    public void Some_start_the_game_anew()
    {
        Begin();
        foreach (var entry in Anew)
        {
            Game.Step(120);
            ComeHome();
            // Kept for comparison by reference, since a restart shows itself in another instance.
            // A moment without any core also ends the wait below; UntilCity then waits for the
            // rest.
            var core = GameCore.Instance;
            Tap(entry);
            Game.Until(() => GameCore.Instance != core, frames: 300);
            // These two lead into the slide show of the intro, not to the city. The show is ended
            // and the core restarted by hand, and waiting for null keeps UntilCity from looking at
            // the core that is going away.
            if (entry is "Intro again" or "Reset town")
            {
                Game.Until(static () => World.Current.Root.GetDown<UILoadingSlideCutScene>() is not null);
                GameScreenLoading.EndSlideShow();
                GameCore.Restart();
                Game.Until(static () => GameCore.Instance is null);
            }
            Game.UntilCity();
        }
    }

    [Fact]
    public void Others_want_a_place_of_their_own()
    {
        Begin();
        // Leave loading makes sense only from the loading screen, so the test waits until that is
        // open and at rest.
        Tap("Loading screen");
        Game.Until(static () => GameUI.CurrentScreen == "Loading" && GameUI.IsIdle);
        Try("Leave loading", Screen("Manor"));
        ComeHome();
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect);
        UntilScreen("Hero");
        // The first tap takes the return button away, the second brings it back.
        Try("Hero alone", static () => !Sees("buttonReturn"));
        Try("Hero alone", static () => Sees("buttonReturn"));
        Tap("Crash");
        Expect("A developer wished for this exception.");
        // This comes last because Tap needs the debug button to open the menu.
        Try("Hide menu", static () => !Sees("debugButton"));
    }

    [Fact]
    public void No_entry_is_forgotten()
    {
        var tried = Town.Concat(Battle).Select(static row => row.Entry).Concat(Anew).Concat(IDLE).Concat(ELSEWHERE).Concat(["Leave loading", "Hero alone", "Crash", "Hide menu"]);
        // Records tagged "layer" are the pages and not entries, so they are left out. Except
        // yields ids that none of the lists name: an entry added to the configuration alone fails
        // here until it gets a row or a place in IDLE or ELSEWHERE.
        Assert.Empty(Records.Where(static record => record.GetStr("tag") != "layer").Select(static record => record.GetStr("id")).Except(tried));
    }

    /// <summary>
    /// Like the helpers below, it returns a condition instead of a result, so that Try can ask
    /// again in each frame.
    /// </summary>
    static Func<bool> Dialog(string name) => () => GameUI.IsDialogOpened(name);

    static Func<bool> Screen(string name) => () => GameUI.CurrentScreen == name;

    /// <summary>
    /// A part of a label's text is enough, and the case must match.
    /// </summary>
    static Func<bool> Said(string part) => () => World.Current.Root.GetAllDown<Label>().Exists(label => label.Text.Contains(part, StringComparison.Ordinal));

    static Func<bool> Waits(string notice) => () => ((WindowNotices)OutsideServices.Notices).Waiting.Any(waiting => waiting.Body == notice);

    static Func<bool> Opened(string page) => () => ((QuietHost)Host.Current).LastPage.Contains(page, StringComparison.Ordinal);

    /// <summary>
    /// Used as a condition itself, without a wrapper. The component alone does not suffice: the
    /// screen must also be "Empty", so one that happens to live in the town does not count.
    /// </summary>
    static bool Shows<T>() where T : Component => GameUI.CurrentScreen == "Empty" && World.Current.Root.GetDown<T>() is not null;

    /// <summary>
    /// Looks only at lines logged since the latest tap, so an entry cannot pass on the message of
    /// an earlier one.
    /// </summary>
    Func<bool> Told(string part) => () => m_told.Exists(line => line.Contains(part, StringComparison.Ordinal));

    Func<bool> Asked(MessageId request) => () => Game.Line.Count(request) > 0;

    /// <summary>
    /// Holds W for 20 frames and compares the camera's position before and after. Unlike the other
    /// conditions it moves the game on by itself, and it flies anew whenever it is asked.
    /// </summary>
    bool FliesFreely()
    {
        var camera = GameCore.CityCamera!.MyCamera.Node;
        var before = camera.Position;
        Input.Push(new(InputKind.KeyDown) { Key = Key.W });
        Game.Step(20);
        // The key has to be released again, or it would stay pressed for the entries that follow.
        Input.Push(new(InputKind.KeyUp) { Key = Key.W });
        return camera.Position != before;
    }

    /// <summary>
    /// Called once the game is in place, before the first Try that has a condition on the log. The
    /// level is lowered to Info because many entries report themselves only there.
    /// </summary>
    void Listen()
    {
        Log.Least = LogKind.Info;
        Log.OnMessage += (text, _, _) => m_told.Add(text);
    }

    /// <summary>
    /// The condition is asked before each step, so an effect that is already there costs no frame.
    /// It is asked once more for the assertion and must therefore hold twice: a brief flicker or a
    /// check that works only once would fail.
    /// </summary>
    void Try(string entry, Func<bool> isDone)
    {
        Tap(entry);
        for (var frame = 0; frame < PATIENCE && !isDone(); frame++) Game.Step();
        Assert.True(isDone(), $"\"{entry}\" does not do what it is called. The screen is {GameUI.CurrentScreen}, the dialog is {GameUI.GetCurDialogName()}. The log ends with: {string.Join(" | ", m_told.TakeLast(5))}");
    }

    /// <summary>On its page, which opens first.</summary>
    void Tap(string entry)
    {
        // Cleared before the clicks, so that even a line logged at the moment of the tap is kept.
        m_told.Clear();
        // The button of the General page shows whether the menu is already open; only if it is
        // missing is the debug button clicked.
        if (!Sees(BUTTON + "<General>"))
        {
            Game.Click("debugButton");
            Game.Step(3);
        }
        // Finds the page whose member list holds the entry: for "Next level" that is "<Town>", so
        // "ub_<Town>" is clicked first and "ub_Next level" after it. Splitting at the slashes
        // compares whole names, which keeps "Scheduled" apart from "Scheduled 2". An entry on no
        // page makes First throw.
        Game.Click(BUTTON + Records.First(record => record.GetStr("member").Split('/').Contains(entry)).GetStr("id"));
        Game.Step(3);
        // The page may still be moving, and the entry is clicked only when the interface has come
        // to rest.
        Game.Until(static () => GameUI.IsIdle);
        Game.Click(BUTTON + entry);
    }

    /// <summary>
    /// Read and parsed from the configuration at each use; both Tap and No_entry_is_forgotten rely
    /// on it.
    /// </summary>
    static List<ResMap> Records => ResMap.RegexGetArray(BuiltIn.Load<TextAsset>("debug_menu_config")!.Text).ConvertAll(ResMap.LoadFrom);

    /// <summary>From whatever an entry has opened.</summary>
    void ComeHome()
    {
        GamePanelLog.Visible = false;
        // Some entries hide the whole interface, and this button brings it back. Without it
        // nothing further could be clicked.
        if (!GameUI.IsVisible) Game.Click("buttonShow");
        // Home means the Manor screen, at rest and without a dialog. One pass may not be enough,
        // as closing one thing can bring up another, so there are up to 40.
        for (var tries = 0; tries < 40 && !(GameUI.CurrentScreen == "Manor" && GameUI.IsIdle && !GameUI.IsAnyDialogOpened); tries++)
        {
            Game.Step(10);
            // Nothing is closed or switched while the interface is still moving; the pass only
            // waits.
            if (!GameUI.IsIdle) continue;
            foreach (var dialog in GameUI.Objects!.OpenDialogs) GameUI.CloseDialog(dialog.name);
            // On the right screen only the dialogs were in the way, and the next pass checks
            // whether they are gone.
            if (GameUI.CurrentScreen == "Manor") continue;
            ClientContext.Instance.SwitchOut(ContextNodeType.Manor);
            Game.Step(10);
            // Switching out of the context is tried first. If the screen has not followed after
            // ten frames, it is switched directly.
            if (GameUI.CurrentScreen != "Manor" && GameUI.IsIdle) GameUI.SwitchScreen("Manor");
        }
        Game.Step(30);
    }
}
