namespace Quarnel;

/// <summary>Entries to the tools that stand in the features themselves: battles without the realm, sketches, and what no player finds.</summary>
public sealed partial class GameDebugMenu
{
    const string TEST_FIELD = "field_meadow", CRAFTED_ITEM = "RuneUnbindTicket";
    const int TEST_TEAM = 5, FIRST_FIGHTER = 1001;

    TargetDevUI? m_battleClock;

    /// <summary>Five of the player's heroes against five of any, on a field of which the realm hears nothing.</summary>
    public void StartDebugBattle()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player || !CombatMgr.Instance.IsIdle) return;
        var opening = new MsgCombatInitRsp { mode = BattleMode.BATTLE_MODE_CAMPAIGN, scene = TEST_FIELD };
        opening.playerHeroes.AddRange(player.HeroMgr.ReadyHeroes.Take(TEST_TEAM).Select(static hero => new BattleHero { memHero = hero.info, row = -1, column = -1 }));
        for (var i = 0; i < TEST_TEAM; i++)
            opening.configuredHeros.Add(new() { memHero = new() { id = AnyHero(UnitClass.HERO)!.id, level = player.level, star = 1 }, row = 1 + i % 2, column = i });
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
        CombatMgr.Instance.StartDebug(replay: true);
    }

    public void GoHome()
    {
        if (!CombatMgr.Instance.IsIdle) CombatMgr.Instance.Leave();
        ClientContext.Instance.SwitchOut(ContextNodeType.Manor);
    }

    public void ShowArmyCaptions() => CombatMgr.Instance.DisplayDebugInfo = !CombatMgr.Instance.DisplayDebugInfo;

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
        GameUI.SwitchScreen("Empty");
        LevelMgr.Instance.Current?.Active = false;
        MapPrototypeScene.Open(ui);
    }

    public void OpenCraftPanel()
    {
        if (GameUI.CurrentScreen != "Hero" || InMainUI<GameScreenHero>().FirstOrDefault()?.heroEquipInventoryPanel is not { } craft)
        {
            GameUI.Message("Open a hero first.", GameUI.MessageType.Warning);
            return;
        }
        craft.OnOpen(new UIHeroEquipInfo { itemId = CRAFTED_ITEM, inventoryInfo = GameUIInterfaces.InventoryInfoProvider, heroInfoProvider = GameUIInterfaces.HeroInfoProvider });
    }
}
