/*
 * Checks three manners of the town's interface: a link does not open a building behind a dialog, a
 * resting plate is not rewritten until an update is forced, and an offer shows the unit frame only
 * for a unit.
 */
namespace Quarnel.Tests;

public sealed class TownMannersTests : TownTest
{
    [Fact]
    public void No_link_opens_a_building_behind_a_dialog_of_the_city()
    {
        Home();
        GameUI.OpenDialog("Options", PlayerMgr.Instance);
        UntilDialog("Options");
        BuildingBehavior.Instance.OpenBuildingScreen(BuildingType.BUILDING_HEROTEMPLE, "link", buildingEnter: false, force: false, forceToTab: 0);
        Game.Step(60);
        Assert.Equal(("Manor", "Options"), (GameUI.CurrentScreen, GameUI.GetCurDialogName()));
    }

    [Fact]
    public void The_plates_of_a_town_at_rest_are_left_alone()
    {
        Home();
        Game.Step(300);
        var plate = World.Root.GetAllDown<UIBuildingHUD>().First(hud => hud.body.Alpha == 1);
        // A mark that a refresh would wipe out: it must last through 30 frames at rest, and go
        // back to 1 once the update is forced.
        plate.body.Alpha = 0.5f;
        Game.Step(30);
        Assert.Equal(0.5f, plate.body.Alpha);

        ManorMgr.Instance.ForceUpdateHUD();
        Game.Step(30);
        Assert.Equal(1, plate.body.Alpha);
    }

    [Fact]
    public void An_offer_of_a_unit_shows_its_rarity_frame()
    {
        Home();
        var offer = World.Root.GetAllDown<UICommonBuffPanel>(inactiveToo: true)
            .Select(panel => panel.buffItemPrefab!.Make(GameUI.PrimaryUI!)!.Get<UICommonPromotionItem>()).First(item => item is not null)!;
        offer.SetContent(new UICommonPromotionInfo { Id = "Hero_Vesper", icon = "portrait_vesper", leftTime = 60 });
        Assert.True(offer.unitFrame!.Node.Active);
        // The same item is filled again, so the frame left on by the unit has to be switched off.
        offer.SetContent(new UICommonPromotionInfo { Id = "sale", icon = "icon_gear", leftTime = 60 });
        Assert.False(offer.unitFrame.Node.Active);
    }
}
