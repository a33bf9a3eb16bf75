/*
 * Feeds a barrack troop panel with hand-made training states and reads back its bar, labels and
 * colours. The panel comes from a layout under the main UI, and runs its own countdown between
 * calls to SetInfo as frames pass.
 */
namespace Quarnel.Tests;

public sealed class WorksTests : TownTest
{
    readonly UIBarrackTroopPanel m_panel;

    public WorksTests()
    {
        Home();
        m_panel = Layouts.Make<UIBarrackTroopPanel>(GameUI.Objects!.MainUI[1]);
    }

    [Fact]
    public void The_training_counts_down()
    {
        // Four of ten seconds left is 0.6; sixty frames bring 0.8, so they last two seconds. The
        // later frames outlast this unit, yet the bar stays full: the panel does not start the
        // second unit itself.
        m_panel.SetInfo(Troop(count: 2, left: 4));
        Game.Step(60);
        Assert.Equal(0.8f, m_panel.progressBarCurrent!.Value, 0.02f);
        Game.Step(350);
        Assert.Equal((1, "0 s"), (m_panel.progressBarCurrent.Value, m_panel.labelRemainingTimeCurrent!.Text));

        m_panel.SetInfo(Troop(count: 0, left: 0));
        Assert.False(m_panel.progressBarCurrent.Node.Active);
    }

    /// <summary>
    /// From nine seconds left the bar shows 0.1. A refresh to four, five seconds off, is ignored;
    /// one to three, six seconds off, is taken and gives 0.7.
    /// </summary>
    [Theory]
    [InlineData(4, 0.1f)]
    [InlineData(3, 0.7f)]
    public void Only_a_refresh_that_is_far_off_moves_the_countdown(float left, float progress)
    {
        m_panel.SetInfo(Troop(count: 1, left: 9));
        m_panel.SetInfo(Troop(count: 1, left));
        Assert.Equal(progress, m_panel.progressBarCurrent!.Value, 0.01f);
    }

    [Theory]
    [InlineData(300, false)]
    [InlineData(301, true)]
    public void A_price_beyond_the_purse_has_its_own_colour(int price, bool isLacking)
    {
        var troop = Troop(count: 1, left: 9);
        troop.instantCostTotal = price;
        m_panel.SetInfo(troop);
        Assert.Equal(isLacking, m_panel.labelFinishCost!.Color != m_panel.Enough);
    }

    static UITroopInfo Troop(int count, float left) => new() { trainingCount = count, trainTimePerUnit = 10, trainTimeRemainingCurrent = left };
}
