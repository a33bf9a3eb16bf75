using System.Numerics;

namespace Quarnel.Tests;

/// <summary>A test that begins at home, with the plates up.</summary>
public abstract class TownTest : GameTest
{
    protected static CameraModuleCtrl Eye => (CameraModuleCtrl)GameCore.CityCamera!;

    protected void Arrive()
    {
        Game.Start();
        UntilHome();
    }

    protected void UntilHome()
    {
        Game.Until(() => GameUI.CurrentScreen == "Manor" && GameUI.IsIdle && GameCore.CityCamera is not null);
        Game.Step(60);
    }

    protected static BuildingCtrl Building(BuildingType type) => BuildingBehavior.Instance.GetCtrl(type)!;

    protected static UIBuildingHUD Plate(BuildingType type) => Building(type).GetBuildingHUD()!;

    protected static bool IsShown(BuildingType type) => Plate(type) is { outline.IsLive: true, body.Alpha: 1 };

    protected static void Tap(BuildingType type) => Game.Hand.Click(UIBuildingNames.PlaceOf(Plate(type).outline).Centre);

    protected static Vector2 PixelsOf(Vector3 place) => Eye.MyCamera.ToScreen(place).AsVector4().AsVector2();

    protected bool Says(string text) => World.Root.GetAllDown<Label>().Exists(label => label.PlainText == text);
}
