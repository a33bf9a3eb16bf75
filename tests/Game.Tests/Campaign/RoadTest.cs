/*
 * Gives the campaign tests their steps along the road: map, set-up, team editor, battle and back.
 * ToMap, ToSetUp and ToEditor each expect the screen that the one before leaves, and Fight starts
 * at the set-up and returns to the map. Each step waits for its screen and then settles, so that
 * the next click meets a page that stands still. Screens are looked up afresh on each use, so no
 * test holds on to one that has been replaced.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>The way from the town over the map into a battle and back, by real clicks.</summary>
public abstract class RoadTest : TownTest
{
    protected static int Food => Player.GetFood();

    /// <summary>The page in the middle of the screen.</summary>
    protected UIRegionItem Page =>
        The<GameScreenRegionSelect>().Node.GetAllDown<UIRegionItem>().MinBy(page => Math.Abs(UIUtility.PlaceOnCanvas(page.Node).X))!;

    /// <summary>A letter for each stop of the page: Locked, Ready or Won.</summary>
    protected string Stops => string.Concat(Page.Node.GetAllDown<UIRegionNodeItem>().OrderBy(stop => stop.Node.Name).Select(stop =>
        stop.btnReady.Node.Active ? 'R' : stop.btnComplete.Node.Active ? 'W' : 'L'));

    protected GameScreenBattlePveSetup SetUp => The<GameScreenBattlePveSetup>();

    protected static Vector2 Middle => new(Screen.Width / 2f, Screen.Height / 2f);

    /// <summary>
    /// Searches the middle page only, so a stop of another chapter is not found and the test fails
    /// here.
    /// </summary>
    protected UIRegionNodeItem Stop(string name) => Page.Node.Find(name)!.Get<UIRegionNodeItem>()!;

    protected void ToMap()
    {
        Game.Click("buttonBattle");
        UntilMap();
    }

    protected void UntilMap()
    {
        UntilScreen("RegionSelect");
        // The screen can be current before its pages are made, so the first page is waited for as
        // well.
        Game.Until(() => The<UIRegionItem>() is not null);
        Settle();
    }

    protected static void Wheel(float turns)
    {
        // The move comes first because the wheel event carries its turns in Place and can't say
        // where the pointer is.
        Input.Push(new(InputKind.Move) { Place = Middle });
        Input.Push(new(InputKind.Wheel) { Place = new(0, turns) });
    }

    protected void Settle() => Game.Step(40);

    protected void AssertPage(int chapter)
    {
        Assert.Equal(chapter, Page.regionDetailInfo!.regionId);
        Assert.Equal(0, UIUtility.PlaceOnCanvas(Page.Node).X, tolerance: 1);
        Assert.Equal(UIUtility.GetLocal($"CAMPAIGN/CHAPTER{chapter}_NAME"), The<GameScreenRegionSelect>().title.Text);
    }

    protected void Tap(string stop) => Game.Hand.Click(Ui.Testing.UiHost.CentreOf(Stop(stop).Node));

    protected void ToSetUp(string stop)
    {
        Tap(stop);
        UntilScreen("BattlePveSetup");
        Settle();
    }

    protected void Press(Button? button) => Game.Hand.Click(button!.Node);

    protected void ToEditor()
    {
        // Which button is active depends on the kind of stop; First throws if none of the three
        // is.
        Press(new[] { SetUp.btnEnterBattle, SetUp.btnBossBattle, SetUp.btnNewBossBattle }.First(button => button!.Node.ActiveInScene));
        UntilScreen("BattlePveEditTeam");
        Settle();
    }

    protected void UntilStrayWeek()
    {
        // Passes at most 14 days. The client's data is asked for after each one, so that the flag
        // is judged on fresh answers.
        for (var day = 0; day < 14 && !MiniBossMgr.Instance.MiniEventActived; day++)
        {
            Game.Pass(TimeSpan.FromDays(1));
            PlayerMessage.SendPlayerDataReq(PlayerMgr.DATA_ALL);
            Game.UntilAnswered();
        }
        Assert.True(MiniBossMgr.Instance.MiniEventActived);
    }

    /// <summary>From the set-up to the map again.</summary>
    protected MsgCombatEndRsp Fight(bool givesUp = false)
    {
        ToEditor();
        Game.Click("btnFight");
        // The battle is started only when deployment has begun and both it and the screen have
        // come to rest.
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Game.StartBattle();
        if (givesUp) CombatMgr.Instance.Retreat();
        var verdict = Game.FinishBattle();
        Game.LeaveReport();
        UntilMap();
        return verdict;
    }
}
