namespace Quarnel.Tests;

public sealed class FlashTests : GameTest
{
    readonly List<(string Sheet, int Count, float Frame)> m_drawn = [];

    public FlashTests()
    {
        Game.ToCity();
        World.Frame.On(Phase.LateFrames, () =>
        {
            m_drawn.Clear();
            foreach (var order in Draw.Orders) m_drawn.Add((order.Material.Name, order.Count, order.Values[0]));
        });
    }

    [Fact]
    public void Flashes_are_drawn_by_element_stand_still_with_the_battle_and_end()
    {
        var clock = CombatTimebase.Instance;
        clock.Reset(resetTime: true);
        ElementFXMgr.Play(default, net.quarnel.proto.Element.WATER, 1);
        for (var i = 0; i < 1100; i++) ElementFXMgr.Play(default, net.quarnel.proto.Element.FIRE, 1);

        Game.Step(6);
        Assert.Equal([("fx_flash_ember", 999), ("fx_flash_tide", 1)], m_drawn.Select(order => (order.Sheet, order.Count)));
        var frame = m_drawn[0].Frame;
        Assert.InRange(frame, 4, 8);

        clock.PauseCombatNoCommander();
        Game.Step(30);
        Assert.InRange(m_drawn[0].Frame, frame, frame + 2);

        clock.UnpauseCombatNoCommander();
        Game.Step(10);
        Assert.Empty(m_drawn);
    }
}
