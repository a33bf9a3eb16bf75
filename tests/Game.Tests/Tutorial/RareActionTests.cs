/*
 * Tries lesson actions through a lesson made up for each test. Teach writes the design sheets for
 * a lesson called Rare, has the tutorial manager build its list from them, and starts it. The
 * tests then wait for what the steps should bring about, in the order in which they were given.
 * The game must already be where the first step needs it, since Teach starts the lesson at once.
 */
namespace Quarnel.Tests;

/// <summary>What lessons can do, but none of today's does.</summary>
public sealed class RareActionTests : GameTest
{
    /// <summary>
    /// Runs before each test, because xUnit makes a new instance for each, and so before the game
    /// starts.
    /// </summary>
    public RareActionTests() => BuiltinConfig.Decide("TutorialEnabled", "true");

    [Fact]
    public void A_lesson_can_show_a_film_summon_a_hero_and_wait_for_the_map()
    {
        Game.Given(player => player.AtRoadsEnd());
        Game.ToCity();
        Game.Until(() => !GameUI.IsAnyDialogOpened);
        // Seven steps; the first holds two actions, parted by ";".
        Teach("Look;CityChestBeginInGold", "Film", "RequireUnlockAccessHero", "Opinion", "Decided", "Guest", "LinkCityToWorldMap");

        Game.Until(() => GameUI.IsDialogOpened("Cinematic"));
        Game.Until(() => GameUI.IsDialogOpened("Prompt") && GameUI.IsIdle);
        Game.Step(10);
        Game.Click("buttonConfirm");
        Game.Until(() => GameUI.IsDialogOpened("HeroSummoned"));
        GameUI.CloseDialog("HeroSummoned");
        Game.Step(30);
        // The lesson must still be waiting here, or the click on the map would prove nothing.
        Assert.Equal("Rare", TutorialMgr.Instance.CurrentLessonId);
        Game.Click("BUILDING_MAP");
        Game.Until(() => TutorialMgr.Instance.IsLessonCompleted("Rare"));
    }

    [Fact]
    public void A_lesson_can_begin_the_battle_by_itself()
    {
        Game.ToCity();
        Game.ToDeploy("C1_E1");
        // Taught only once the deploy screen is there, as this is the screen the action skips.
        Teach("SkipCombatDeploy");
        Game.Until(() => CombatMgr.Instance.IsInCombat);
    }

    [Fact]
    public void Actions_of_one_kind_share_neither_a_line_up_nor_their_patience()
    {
        Game.ToCity();
        Teach("Pair", "Single", "WaitPvpContext", "WaitPvpContext");
        // Pair ran first with two other heroes. Had Single shared its line-up, Maren or Sorrel
        // would still be in the team.
        Assert.Equal(["Hero_Brann"], PlayerMgr.GetLocalPlayer()!.Teams.GetTeamSettings(BattleTeamType.BattleTeam_Campaign, null)!.All.Select(static unit => unit.id));
        var begun = Clock.RealNow;
        Game.Until(() => TutorialMgr.Instance.IsLessonCompleted("Rare"));
        // The two waits follow each other and each needs its full time. If the second went on with
        // the first one's count, the sum would fall short of 8.
        Assert.InRange(Clock.RealNow - begun, 8, 9);
    }

    /// <summary>One lesson with these steps; their actions stand between ";".</summary>
    static void Teach(params string[] steps)
    {
        // Kept so that it can be put back once the lessons are built.
        var loader = ResourceMgr.ExternalLoader;
        var sheets = new DesignBundle();
        // Gives each Tutorial sheet its headings and no rows, so that none of the game's own
        // lessons mix in. The sheets needed are then added again with rows.
        foreach (var sheet in Content.DesignSheets.Names.Where(name => name.StartsWith("Tutorial"))) sheets.Add(sheet, $"Tab,{string.Join(',', Content.DesignSheets.Get(sheet).Headings)}");
        sheets.Add("TutorialAlignCamera", "Tab,Name,Grid X", "AlignCamera,Look,3");
        sheets.Add("TutorialActionCinematics", "Tab,Name,Location", "Cinematics,Film,film/night");
        sheets.Add("TutorialActionHeroSummon", "Tab,Name,Hero Id,Command Ability", "HeroSummon,Guest,Hero_Kesh,");
        sheets.Add("TutorialRateGame", "Tab,Name,Rate Game Id", "RateGame,Opinion,RateGame1");
        sheets.Add("TutorialWaitSwicth", "Tab,Name,Switch,State", "WaitSwitch,Decided,RatingGame,Off");
        // The empty last cell leaves Single without a second hero.
        sheets.Add("TutorialSetBattleTeam", "Tab,Name,Team Type,Hero Id 1,Hero Id 2", "SetBattleTeam,Pair,Campaign,Hero_Maren,Hero_Sorrel", "SetBattleTeam,Single,Campaign,Hero_Brann,");
        sheets.Add("TutorialLessonMap", "Tab,Lesson Name,Enabled", "LessonMap,Rare,Yes");
        // Each row has two action columns: "Film" becomes "Rare,,Film," and
        // "Look;CityChestBeginInGold" becomes "Rare,,Look,CityChestBeginInGold".
        sheets.Add("TutorialLessons", ["Tab,Affix,Action1,Action2", .. steps.Select(step => $"Rare,,{step.Replace(';', ',')}{(step.Contains(';') ? "" : ",")}")]);
        TutorialMgr.Instance.BuildLessonList();
        ResourceMgr.ExternalLoader = loader;
        TutorialMgr.Instance.StartTutorial();
    }
}
