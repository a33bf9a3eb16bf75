namespace Quarnel.Tests;

public sealed class BattleLessonTests : LessonTest
{
    [Fact]
    public void A_battle_that_ends_before_its_hint_is_followed_leaves_nothing_behind()
    {
        Game.Given(player => player.AtStop("C1_E3"));
        Game.ToCity();
        Game.ToDeploy("C1_E3");
        Game.StartBattle(auto: false);
        Assert.Equal("CombatLessons2B", Current);
        Game.Until(() => Scene.Find("anchor_arrow") is not null);
        CombatMgr.Instance.AutoBattleMode = true;
        Game.FinishBattle();
        Game.Step(10);
        Assert.Null(Scene.Find("anchor_arrow"));
        Assert.False(GameUI.IsOpMasked);
        Assert.True(Knows("CombatLessons2B"));
    }
}
