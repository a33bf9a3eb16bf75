namespace Quarnel;

/// <summary>Entries to the tools that stand in the features themselves: battles without the realm, sketches, and what no player finds.</summary>
public sealed partial class GameDebugMenu
{
    const string TEST_FIELD = "field_meadow", CRAFTED_ITEM = "RuneUnbindTicket", EMPTY_SCREEN = "Empty";
    const float CLOSE_UP_TIME = 3;
    const int TEST_TEAM = 5, FIRST_FIGHTER = 1001, LINE_WIDTH = 2;

    TargetDevUI? m_battleClock;
    PathingTester? m_pathingTester;
    TargetMarks? m_targetMarks;

    /// <summary>Five of the player's heroes against five of any, on a field of which the realm hears nothing.</summary>
    public void StartDebugBattle()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player || !CombatMgr.Instance.IsIdle) return;
        var opening = new MsgCombatInitRsp { mode = BattleMode.BATTLE_MODE_CAMPAIGN, scene = TEST_FIELD };
        opening.playerHeroes.AddRange(player.HeroMgr.ReadyHeroes.Take(TEST_TEAM).Select(static hero => Fighter(hero.info, -1, -1)));
        for (var i = 0; i < TEST_TEAM; i++)
            opening.configuredHeros.Add(Fighter(new() { id = AnyHero(UnitClass.HERO)!.id, level = player.level, star = 1 }, 1 + i % 2, i));
        foreach (var (i, fighter) in opening.playerHeroes.Concat(opening.configuredHeros).Index()) fighter.heroId = FIRST_FIGHTER + i;
        CombatMgr.Instance.LoadDebugBattle(opening);
    }

    /// <summary>Once more, from the commands of the battle that has just been fought here.</summary>
    public void ReplayDebugBattle()
    {
        if (CombatMgr.Instance.State != CombatMgr.k_debugRestartState)
        {
            GameUI.Message("Fight a debug battle to its end first.", GameUI.MessageType.Warning);
            return;
        }
        Files.Write(CommandRunner.STREAM_FILE, QuarnelSerializer.ToBytes(CommandRunner.Instance.GetReplayData()));
        Run(ReplayStream());
    }

    /// <summary>The armies of the debug battle that has ended fight again from their cells, without a deploy.</summary>
    public void RepeatDebugBattle()
    {
        var battle = CombatMgr.Instance;
        if (battle.State != CombatMgr.k_debugRestartState)
        {
            GameUI.Message("Fight a debug battle to its end first.", GameUI.MessageType.Warning);
            return;
        }
        foreach (var army in Armies)
        {
            var marker = new Node(army.Name, CombatMgr.Root).Add<ArmyProxy>();
            marker.Node.Position = battle.GetDeployPosFor(army.Team, army.DeployRow, army.DeployColumn);
            marker.m_heroId = army.MyHero.info.id;
            marker.m_heroLevel = army.MyHero.info.level;
            marker.m_heroStar = army.MyHero.info.star;
            marker.m_team = army.Team;
            marker.m_defaultAbilityLevel = LevelOf(army, AbilitySlot.AS_Default);
            marker.m_activeAbilityLevel = LevelOf(army, AbilitySlot.AS_Active);
            marker.m_defaultPassiveAbilityLevel = LevelOf(army, AbilitySlot.AS_DefaultPassive);
            marker.m_logCombat = army.LogCombat;
        }
        battle.StartDebug(replay: false);
    }

    /// <summary>Boards that put other armies and objectives into the battle; the next tap takes them away.</summary>
    public void ShowBattleBoards()
    {
        if (Node.Get<BattleDevBoards>() is { } boards) Node.Destroy(boards);
        else Node.Add<BattleDevBoards>();
    }

    /// <summary>From now on the log tells what each army does and for how long, and how its blows come about.</summary>
    public void TellBattle()
    {
        var tells = !AbilityManager.DebugEnabled;
        AbilityManager.DebugEnabled = tells;
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
        {
            ai.DebugAi = tells;
            ai.MyArmy.LogCombat = tells;
        }
        if (tells) Run(TimeStates());
    }

    /// <summary>Searches ways from each of the player's armies to each foe until it is tapped again.</summary>
    public void TestPathing()
    {
        if (m_pathingTester != null)
        {
            Node.Destroy(m_pathingTester.Node);
            m_pathingTester = null;
            return;
        }
        if (!DemandBattle()) return;
        m_pathingTester = new Node(nameof(PathingTester), CombatMgr.Root).Add<PathingTester>();
        m_pathingTester.m_origins.AddRange(Armies.Where(static army => army.Team == Team.TEAM_FRIEND).Select(static army => army.Node));
        m_pathingTester.m_destinations.AddRange(Armies.Where(static army => army.Team == Team.TEAM_ENEMY).Select(static army => army.Node));
    }

    /// <summary>Puts blockers into the middle of the field, and tells the log the ways between the armies and how long they took.</summary>
    public void TimePaths()
    {
        if (!DemandBattle()) return;
        var paths = PathFinder.Instance;
        paths.Test();
        foreach (var own in Armies.Where(static army => army.Team == Team.TEAM_FRIEND))
            foreach (var foe in Armies.Where(static army => army.Team == Team.TEAM_ENEMY)) paths.TestPath(own.Position, foe.Position, own.PathAttributes | foe.PathAttributes);
    }

    /// <summary>Armies stroll about until they find somebody, and take the pather's ways to him.</summary>
    public void LetWander()
    {
        if (!DemandBattle() || BuiltIn.Load<TreeAsset>("Wanderer AI") is not { } mind) return;
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
        {
            if (ai.MyAISM is not null || !ai.IsRunning()) continue;
            ai.Initialize(mind, ai.MyArmy)?.Set(ArmyAI.k_pause, false);
            ai.EnableWatchdog(mind);
        }
        Log.Info("The armies wander.");
    }

    /// <summary>From the next battle on the player's armies start in two plain lines, or again as he has placed them.</summary>
    public void DeployInLines()
    {
        var factory = CombatMgr.Instance.Factory;
        factory.DeployLogic = factory.DeployLogic is BasicDeployLogic ? new AutoDeployLogic() : new BasicDeployLogic(LINE_WIDTH);
        GameUI.Message(factory.DeployLogic is BasicDeployLogic ? "Armies start in lines." : "Armies start as they were placed.");
    }

    /// <summary>The camera follows the player's side, and how near it stands is left to him, as long as all of both sides are in the picture.</summary>
    public void ZoomByHand()
    {
        if (!DemandBattle() || CombatCameraControl.Instance is not { } control) return;
        var camera = control.MyCamera;
        var module = new CombatCameraModuleNormalManZoom(camera);
        module.SetLimits(zoomMax: 120, angleMin: 25, angleMax: 50);
        module.SetStartingValues(startingDistance: 45, camera.Node.Angles.Y, Armies.FirstOrDefault()?.Position ?? default, camera.FieldOfView);
        control.SetDebugCamera(module);
        Run(FollowFriends(control, module));
    }

    /// <summary>The camera swings round the first of the player's armies, which stands alone on black.</summary>
    public void ShowCloseUp()
    {
        if (!DemandBattle() || CombatCameraControl.Instance is not { } control) return;
        if (Armies.Find(static army => army.Team == Team.TEAM_FRIEND && army.IsAlive) is not ICombatObject caster) return;
        var focus = caster.ICO_Commander_PresentationFocusPoint;
        control.SetPresentation(focus.Position, control.FriendAbilityZoomDistance, caster.ICO_GameObject, focus, 0,
            [caster.ICO_GameObject, caster.ICO_Commander_Transform], CLOSE_UP_TIME, owner: null, isHeroType: true);
        control.FinishPresentation();
    }

    /// <summary>The sun sets, and a lamp at the camera lights the middle of the field, until the battle's end.</summary>
    public void DimTheField()
    {
        if (!DemandBattle() || CombatCameraControl.Instance is not { } control) return;
        control.SetPresentationFocusObject(Armies.Find(static army => army.Team == Team.TEAM_FRIEND && army.IsAlive)?.ICO_Commander_Transform);
        control.SetPresentationLights();
    }

    /// <summary>From wherever he is.</summary>
    public void OpenConsoleAtHome() =>
        ContextNodeModeDialog.Builder.SetMode(GameMode.GAMEMODE_MANOR).SetDialog("Console").SetScreen("Manor").SwitchIn(new());

    public void GoHome()
    {
        if (!CombatMgr.Instance.IsIdle) CombatMgr.Instance.Leave();
        ClientContext.Instance.SwitchOut(ContextNodeType.Manor);
    }

    public void ShowArmyCaptions() => CombatMgr.Instance.DisplayDebugInfo = !CombatMgr.Instance.DisplayDebugInfo;

    public void ShowStates() => SimpleStateMachine.m_globalDebug = !SimpleStateMachine.m_globalDebug;

    /// <summary>Arrows tell who makes for whom, until the next tap.</summary>
    public void ShowTargets()
    {
        if (m_targetMarks != null)
        {
            Node.Destroy(m_targetMarks.Node);
            m_targetMarks = null;
        }
        else if (DemandBattle()) m_targetMarks = new Node(nameof(TargetMarks), CombatMgr.Root).Add<TargetMarks>();
    }

    /// <summary>While it shows, no army looks for a target.</summary>
    public void HoldTargets()
    {
        if (m_battleClock == null)
        {
            m_battleClock = new Node(nameof(TargetDevUI)).Add<TargetDevUI>();
            return;
        }
        Node.Destroy(m_battleClock.Node);
        m_battleClock = null;
        TargetMgr.Instance.DebugHold = false;
    }

    public void OpenEffectTest() => GameUI.OpenDialog("FXTest");

    /// <summary>A place of its own: the restart that ends it brings the town back.</summary>
    public void OpenMapPrototype()
    {
        if (GameUI.PrimaryUI is not { } ui) return;
        GameUI.SwitchScreen(EMPTY_SCREEN);
        LevelMgr.Instance.Current?.Active = false;
        MapPrototypeScene.Open(ui);
    }

    /// <summary>A place of its own too. The menu closes: its buttons would lie over those of the place.</summary>
    public void OpenExploder()
    {
        OnButtonMenuDebugClick();
        LevelMgr.Instance.Current?.Active = false;
        TestScenes.OpenExploder();
    }

    public void OpenCraftPanel()
    {
        if (GameUI.CurrentScreen != "Hero" || InMainUI<GameScreenHero>().FirstOrDefault() is not { heroEquipInventoryPanel: { } craft } screen)
        {
            GameUI.Message("Open a hero first.", GameUI.MessageType.Warning);
            return;
        }
        craft.OnOpen(new UIHeroEquipInfo { itemId = CRAFTED_ITEM, inventoryInfo = ItemsSnapshot.Instance, heroInfoProvider = PlayerSnapshot.Instance });
        screen.PlayWildCardEffectFX(craft.Node);
    }

    static IEnumerator<Wait> FollowFriends(CombatCameraControl control, CombatCameraModuleNormalManZoom module)
    {
        var watcher = control.Node.Add<CombatCameraWatcher>();
        while (control != null && control.ActiveModule == module)
        {
            if (watcher.GetLoc(out var place))
            {
                module.SetTargetPoint(place);
                module.SetBattleWidth(2 * Armies.Where(static army => army.IsAlive).Max(army => MathF.Abs(army.Position.X - place.X)), fast: false);
            }
            yield return Wait.Frame;
        }
        Node.Destroy(watcher);
    }

    static IEnumerator<Wait> ReplayStream()
    {
        var field = new Node(nameof(DebugCombatUI), CombatMgr.Root).Add<DebugCombatUI>();
        field.m_replay = true;
        while (!CombatMgr.Instance.DebugReplayMode) yield return Wait.Frame;
        Node.Destroy(field.Node);
        CombatMgr.Instance.RestartDebug();
    }

    static IEnumerator<Wait> TimeStates()
    {
        var timed = new HashSet<string>();
        while (AbilityManager.DebugEnabled && !CombatMgr.Instance.IsIdle)
        {
            foreach (var army in Armies)
            {
                var name = $"{army.ArmyId} {army.Name}";
                timed.Add(name);
                CombatEventRecorder.Instance.Record(name, army.ArmyState ?? "");
            }
            yield return Wait.Frame;
        }
        foreach (var name in timed) CombatEventRecorder.Instance.Flush(name, "The log ends");
    }

    static int LevelOf(Army army, AbilitySlot slot) => army.Abilities?.GetValueOrDefault((int)slot)?.Level ?? 1;

    /// <summary>With his abilities, which the realm gives him in every other battle.</summary>
    static BattleHero Fighter(MemHero hero, int row, int column)
    {
        var fighter = new BattleHero { memHero = hero, row = row, column = column };
        foreach (var slot in (ReadOnlySpan<AbilitySlot>)[AbilitySlot.AS_Default, AbilitySlot.AS_Active, AbilitySlot.AS_DefaultPassive])
        {
            if (HeroMgr.GetDef(hero.id)?.GetAbility((int)slot) is not { Length: > 0 } ability) continue;
            fighter.abilities.Add(new() { ability = ability, slot = (int)slot, level = HeroMgr.GetAbilityInfo(hero, (int)slot)?.level ?? 1 });
        }
        return fighter;
    }
}
