/*
 * Measures what ten seconds of frames leave for the collector while the city rests, while it is
 * dragged and after a building is chosen; each must come to 0.
 */
using static net.quarnel.proto.BuildingType;

namespace Quarnel.Tests;

public sealed class CityGarbageTests : GameTest
{
    const int TEN_SECONDS = 300;

    [Fact]
    public void Steady_frames_leave_nothing_for_the_collector()
    {
        Game.ToCity();
        Game.Until(() => GameUI.CurrentScreen == "Manor");
        var eye = (CameraModuleCtrl)GameCore.CityCamera!;
        var pan = eye.ModuleCtrl!;

        ChatMgr.Instance.Shutdown();        // the realm answers it in this same thread
        var resting = GarbageOf(() => { });
        // Frame / 50 % 2 is 0 or 1, so the drag is -8 for fifty frames and 8 for the next fifty,
        // and the camera sways instead of running to an end.
        var panning = GarbageOf(() => pan.OnDrag(new(Clock.Frame / 50 % 2 * 16 - 8, 0)));
        eye.FocusTo(BUILDING_HEROTEMPLE);
        ManorMgr.Instance.NotifyBuildingSelectionChanged(BUILDING_HEROTEMPLE, true, "");
        var chosen = GarbageOf(() => { });

        Assert.Equal((0, 0, 0), (resting, panning, chosen));
    }

    long GarbageOf(Action eachFrame) => Garbage(() =>
    {
        for (var i = 0; i < TEN_SECONDS; i++)
        {
            eachFrame();
            Game.Step();
            DrawList.Compose();
        }
    });
}
