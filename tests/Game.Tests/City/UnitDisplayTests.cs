/*
 * Once the city is reached and the manager initialised, looks up display records by unit kind: a
 * known kind gives its icon, one without a row gives a record with an empty name and a reported
 * message.
 */
namespace Quarnel.Tests;

public sealed class UnitDisplayTests : GameTest
{
    [Fact]
    public void A_kind_without_a_row_is_reported_and_gets_an_empty_record()
    {
        Game.ToCity();
        ManorUnitMgr.Init();
        Assert.Equal("icon_unit_archer", ManorUnitMgr.GetDisplayInfo(UnitType.UNIT_ARCHER).iconName);
        Assert.Equal("", ManorUnitMgr.GetDisplayInfo(UnitType.UNIT_END).iconName);
        Expect("does not exist for type (UNIT_END)");
    }
}
