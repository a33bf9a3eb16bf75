/*
 * Handlers for the menu's buttons that reach into the town. Those that change the player on the
 * realm go through Command, which sends a word with a value and then requests the player's data.
 * The summon and preview entries draw a random def with AnyHero; for the summon dialogs Describe
 * turns it into the info they show. The others open dialogs and screens, call a manager or flip a
 * display flag, and keep no state here.
 */
namespace Quarnel;

/// <summary>Entries that open places of the town and change its player.</summary>
public sealed partial class GameDebugMenu
{
    const int MOST_STARS = 5;

    public void StartStrayWeek() => Command("minieventstarted", "");

    public void StartSeason() => Command("seasoneventstart", "");

    public void StartMarketDays() => Command("setcontinuouspurchaseevent", "");

    public void OnBtnPlayerElement() => GameUI.SwitchScreen("PlayerElement", passby: new PlayerHeroArchetypeTreeInfoProvider());

    public void OnButtonMenuCurrentCampaignClick()
    {
        var id = CampaignMgr.Instance.debugCampaignId;
        // An empty id means that no campaign node has been picked, so nothing is sent.
        if (id == "")
        {
            GameUI.Message("Debug: should select a campaign node before complete current action.");
            return;
        }
        GameUI.Message($"Debug: try to finish campaign '{id}'");
        Command("campaign", id);
    }

    public void OnButtonMenuAddPlayerLevel()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        // Adds up the exp of the levels from 1 to the current one and takes off what the player
        // has, which therefore counts from the very start. At level 3, with 100, 200 and 300 for
        // the levels and 450 gained, 150 are missing. When nothing is missing no command goes out.
        var missing = Enumerable.Range(1, player.level).Sum(static level => PlayerMgr.GetLevelStaticInfo(level).exp) - player.exp;
        if (missing > 0) Command("addplayerxp", missing.ToString());
    }

    public void OnButtonMenuNewHero() => RandomHeroSummoned(isHero: true, isStatue: false);

    public void OnButtonMenuNewStatue() => RandomHeroSummoned(isHero: true, isStatue: true);

    public void OnButtonMenuNewTower() => RandomHeroSummoned(isHero: false, isStatue: false);

    public void RandomAwakeningHeroSummoned()
    {
        var awakenings = MgrResAwakening.AwakeningRes;
        // The count is tested before the draw, because an empty list has no index to draw. An
        // awakening whose hero has no def opens nothing.
        if (awakenings.Count == 0 || awakenings[Rand.Int(0, awakenings.Count)] is not { } awakening || HeroMgr.GetDef(awakening.heroId) is not { } def) return;
        var info = Describe(def);
        info.isAwakening = true;
        info.awakeningType = awakening.awakeningType;
        GameUI.OpenDialog("HeroAwakenedEx", info, "screen_awakening_trial");
    }

    public void OnButtonMenuHeroPreview()
    {
        if (AnyHero(UnitClass.HERO) is { } def) GameUI.OpenHeroPreviewDialog(def.id);
    }

    public void PreviewTroop()
    {
        if (AnyHero(UnitClass.TROOP) is { } def) GameUI.OpenDialog("HeroPreview", CouncilSamples.InWords(def.id));
    }

    public void OnButtonMenuReconnectChat() => ChatMgr.Instance.Reconnect(3);

    public void OnButtonMenuReplayShare() => GamePanelChat.ShareReplay(PlayerMgr.GetLocalPlayer()?.m_userId ?? "", 1234, "[MyName] VS [Opponent's Name]");

    public void OnButtonOpenEventStore() => StoreMgr.Instance.OpenStore("EventStore", "");

    /// <summary>
    /// Attacks the first boss listed; an empty list leaves the entry without effect.
    /// </summary>
    public void OnEventBoss()
    {
        if (MgrResEventBoss.All.FirstOrDefault() is { } boss) SpecialEventBossProvider.Instance.Attack(boss.name);
    }

    public void OnBtnLevelPackageOpen() => GameUI.OpenDialog("LevelPackage", PlayerMgr.Instance);

    public void OnBtnSeasonEventOpen() => GameUI.OpenDialog("SeasonEvent", SeasonEventMgr.Instance);

    public void OnBtnSynthetiaclOpen() =>
        ClientContext.Instance.SwitchIn(ContextNodeType.SyntheticalEvent, new()
        {
            Snapshot = SeasonEventMgr.Instance, BI = "screen_manor_contextmenu",
        });

    public void OpenMiniEventEntrance() => GameUI.OpenDialog("MiniEvent");

    public void OpenRandomDungeonRankingEntrance() => GameUI.OpenDialog("RandomDungeonRanking");

    public void OnButtonRegionSelect() => ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);

    public void OnBtnMiniBoss() => MiniBossMgr.Instance.OpenMiniBossSetup();

    public void OnBtnMiniEventUpdate()
    {
        MiniBossMgr.Instance.UpdateMiniEventData();
        SeasonEventMgr.Instance.SendUpdateSeasonEventReq();
    }

    public void OnButtonWolrdBossUpdate() => WorldBossMgr.Instance.ReqUpdate();

    public void OnButtonAllianceMiniBossUpdate() => AllianceMiniBossMgr.Instance.ReqUpdate();

    public void OnButtonTournamentView() => TournamentMgr.Instance.GMEnterView();

    public void DailyChallenge() => DailyChallengeMgr.OpenMyDailyChallenge();

    public void DailyBuff() => DailyBuffMgr.DailyBuffReq();

    public void OnButtonMenuToggleLoopEmote()
    {
        HeroViewer.IsLoopEmote = !HeroViewer.IsLoopEmote;
        // Read after the flip, so the message names the new state.
        GameUI.Message("LoopEmote " + (HeroViewer.IsLoopEmote ? "[00FF00]ON" : "[FF0000]OFF"));
    }

    public void OnButtonMenuAbilityWindowFullscreen()
    {
        UIAbilityWindow.Fullscreen = !UIAbilityWindow.Fullscreen;
        GameUI.Message(UIUtility.Format("AbilityWindow Fullscreen {0}", UIAbilityWindow.Fullscreen ? "[00FF00]On" : "[FF0000]Off"));
    }

    public void OnButtonTestCityCamPan() => CameraModulePanWaypoints.DebugDragForGM();

    /// <summary>
    /// Hides the debug panel and the interface before the pan starts. UIDebugHideUIPanel.ShowMainUI
    /// turns both on again.
    /// </summary>
    public void OnButtonTestCityCamPanWithHideUI()
    {
        GameUI.Common?.panelDebug.Show(false);
        GameUI.ChangeUIStatus(false);
        OnButtonTestCityCamPan();
    }

    public void OnButtonTestCityCamPanSpeedAdd() => CameraModulePanWaypoints.ChangeSpeed(1);

    public void OnButtonTestCityCamPanSpeedReduce() => CameraModulePanWaypoints.ChangeSpeed(-1);

    static void RandomHeroSummoned(bool isHero, bool isStatue)
    {
        // Whatever is not a hero is drawn from the structures. A kind without any def opens no
        // dialog.
        if (AnyHero(isHero ? UnitClass.HERO : UnitClass.STRUCTURE) is not { } def) return;
        var info = Describe(def);
        info.statue = isStatue;
        // Rand.Int leaves out its upper bound, as the index draws here rely on, so one is added
        // and the stars run from 1 to 5.
        info.star = Rand.Int(1, MOST_STARS + 1);
        if (isHero) GameUI.OpenHeroSummonedDialog(info, "debug_test");
        else GameUI.OpenTowerSummonedDialog(info, "debug_test");
    }

    /// <summary>
    /// Fills only what follows from the def. Statue, star and awakening keep their defaults until
    /// the caller sets them, which must happen before the dialog gets the info.
    /// </summary>
    static UIHeroSummonedInfo Describe(HeroDef def) => new() { id = def.id, name = def.DisplayName, unitType = def.type, model = def.GetModel(1, 0, 0) };

    /// <summary>
    /// Gives null when the kind has no def at all, so callers test the result before they use it.
    /// </summary>
    static HeroDef? AnyHero(UnitClass kind)
    {
        var choice = HeroMgr.GetAllDef(kind, needCitadel: true);
        return choice.Count == 0 ? null : choice[Rand.Int(0, choice.Count)];
    }

    /// <summary>Has the realm change the player, and asks for what has become of him.</summary>
    static void Command(string word, string value)
    {
        // For user "7" and campaign "c1" the parameter reads "id=7/c1". An empty value still
        // leaves the slash at the end, and without a local player the id is blank. A network
        // client must exist by now.
        QNetworkClient.Instance!.RequestGm(word, $"id={PlayerMgr.GetLocalPlayer()?.m_userId}/{value}");
        // Sent after the command, so that the answer can already show its effect.
        PlayerMessage.SendPlayerDataReq(-1);
    }
}
