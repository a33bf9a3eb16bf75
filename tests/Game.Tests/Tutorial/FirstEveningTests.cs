namespace Quarnel.Tests;

public sealed class FirstEveningTests : LessonTest
{
    [Fact]
    public void A_new_player_is_led_through_his_first_battle_and_his_first_level()
    {
        Game.Start();
        Follow(() => CombatMgr.Instance is { IsInCombat: true, CurrentBattleMode: BattleMode.BATTLE_MODE_CAMPAIGN });
        CombatMgr.Instance.AutoBattleMode = true;
        var report = Game.FinishBattle();
        Assert.Equal(CombatResult.CombatResult_Victory, report.result);
        Assert.True(Knows("CombatLessonsNew1C"));
        Game.LeaveReport();
        Follow(() => Knows("UpgradeAbilityC"));
        Assert.False(GameUI.IsOpMasked && Light is not null);
    }
}
