/*
 * Draws flashes in a running game and reads the draw orders to see them counted by element, held
 * by the combat clock and ended.
 */
namespace Quarnel.Tests;

public sealed class FlashTests : GameTest
{
    static Draw.Order[] Drawn => Draw.Orders.ToArray();

    [Fact]
    public void Flashes_are_drawn_by_element_stand_still_with_the_battle_and_end()
    {
        Game.ToCity();
        var clock = CombatTimebase.Instance;
        clock.Reset(resetTime: true);
        ElementFXMgr.Play(default, Element.WATER, 1);
        // More than one order takes: of 1100 only 999 are drawn.
        for (var i = 0; i < 1100; i++) ElementFXMgr.Play(default, Element.FIRE, 1);

        Game.Step(6);
        Assert.Equal([("fx_flash_ember", 999), ("fx_flash_tide", 1)], Drawn.Select(order => (order.Material.Name, order.Count)));
        var frame = Drawn[0].Values[0];
        Assert.InRange(frame, 4, 8);

        clock.PauseCombatNoCommander();
        Game.Step(30);
        // Thirty paused steps may move the frame by two at most.
        Assert.InRange(Drawn[0].Values[0], frame, frame + 2);

        clock.UnpauseCombatNoCommander();
        Game.Step(10);
        Assert.Empty(Drawn);
    }
}
