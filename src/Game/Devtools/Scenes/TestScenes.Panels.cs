/*
 * Opens the barrack page, a level-up dialog and a scene for two-finger camera gestures.
 * TestLevelUp sets a ready hero beside a second one raised by a level, fills the dialog with the
 * difference, and shows the model if there is a stage for it.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

// Pages that no place of the game opens at the moment.
static partial class TestScenes
{
    [Sample]
    internal static void TestBarrack(Node root) => Layouts.Make<TestBarrack>(root);

    /// <summary>What the next level would bring to a hero of the player.</summary>
    [Sample(Figures = true)]
    internal static void TestLevelUp(Node root)
    {
        // Without a player or a ready hero, Sample supplies one.
        var now = PlayerMgr.GetLocalPlayer()?.HeroMgr.ReadyHeroes.FirstOrDefault() ?? Sample();
        var next = new Hero(now.info);
        next.info.level++;
        // Power is a stored value, so it is worked out again after the level has gone up.
        next.info.power = UnitPower.EvaluateHeroPower(next.info);
        var page = Layouts.Make<GameDialogHeroLevelUp>(root);
        page.panelStats.SetInfo(new()
        {
            name = now.Def!.DisplayName, powerOld = UnitPower.EvaluateHeroPower(now.info), powerNew = next.info.power, stats = UnitComparison.CalcChangedUIData(now, next),
        });
        page.starRating.SetStars(now.info.star);
        // Comes before the display info is asked for.
        ManorUnitMgr.Init();
        UIUtility.SetImage(page.iconUnitType, ManorUnitMgr.GetDisplayInfo(now.Def.type).iconName);
        UIUtility.SetImage(page.spriteHeroPortrait, now.Def.portrait);
        page.buttonClose.OnClick.Add(() => page.Node.Active = false);
        // The dialog is already filled by now; without a stage only the model is missing.
        if (HeroSummonedViewer.Instance is not { } stage) return;
        stage.Node.Active = true;
        stage.SetViewport(page.viewerHost);
        stage.SetHero(now.Def.GetModel(now.info.star, 0, 0), null, CharacterDef.LoadType.Summoned, out _);

        static Hero Sample()
        {
            // The configuration and the sample company come first, since the hero is then looked
            // up by name.
            GameCore.Configuration.LoadGameConfig();
            HeroSamples.Company();
            return HeroMgr.GetUnit("Hero_Brann", false)!;
        }
    }

    /// <summary>Two fingers tilt, move, turn or fetch the camera. A machine without a touch screen plays them by buttons.</summary>
    [Sample(Figures = true)]
    internal static void TestFingers(Node root)
    {
        Clear(root);
        var camera = AddCamera(new(0, 8, 16), new(0, 1, 0));
        AddGround();
        AddHouse(0);
        var fingers = camera.Add<TwoFingerCamera>();
        // The four gestures share their first argument and differ in one other: a shift, a turn of
        // 5 or a factor of 1.12, where zero and 1 mean no change. The last two buttons flip a
        // setting at each press.
        Layouts.Make<TestButtons>(root).Offer(
            ("Tilt", () => fingers.Play(new(90, 0), new(0, 7), 0, 1)), ("Move", () => fingers.Play(new(90, 0), new(9, 0), 0, 1)),
            ("Turn", () => fingers.Play(new(90, 0), default, 5, 1)), ("Fetch", () => fingers.Play(new(90, 0), default, 0, 1.12f)),
            ("One at a time", () => fingers.Helper.ExclusiveZoomRotate ^= true), ("Never turn", () => fingers.Helper.LockRotation ^= true));
    }
}
