/*
 * Checks battle rules that need no fighters: the energy pool, the clock's speed, dragging a spell,
 * and the choice of music and army sounds. Each test builds or resets what it needs, and those
 * that read design sheets or settings put them in place before the loading call.
 */
using static net.quarnel.proto.BattleMode;

namespace Quarnel.Tests;

/// <summary>What can be shown without a field.</summary>
public sealed class CourseLogicTests : WorldTest
{
    [Fact]
    public void Energy_is_taken_when_it_is_reserved_and_not_again_when_the_command_pays()
    {
        GameCore.Configuration.Load("MaxPlayerEnergy=100", "test");
        var pool = new EnergyMgr();
        pool.AddEnergy(130);
        // 130 is cut to the cap of 100, and reserving leaves 70. The tag lets the first Remove
        // pass without charge; it is then used up, so the second one takes 30 more and leaves 40.
        var tag = pool.Reserve(30);
        pool.Remove(30, tag);
        Assert.Equal(70, pool.CurrentEnergy);
        pool.Remove(30, tag);
        Assert.Equal(40, pool.CurrentEnergy);
        // Only 40 are left for these 50. The pool logs the shortfall and stops at 0 instead of
        // going to -10.
        pool.Reserve(50);
        Expect("(50 reserved, 40 available)");
        Assert.Equal(0, pool.CurrentEnergy);
    }

    [Fact]
    public void A_presentation_ramps_the_speed_up_and_down_but_never_below_the_players_double_speed()
    {
        var clock = CombatTimebase.Instance;
        clock.RequestSpeedup(1.5f, use2XInBattle: false);
        Step();
        // One step in, the scale is still on its way from 1 to 1.5.
        Assert.InRange(Clock.Scale, 1.1f, 1.3f);
        Step(3);
        Assert.Equal(1.5f, Clock.Scale);

        clock.RequestSpeedup(2, use2XInBattle: true);
        // The presentation ends but the player's double speed does not, so the scale must stay at
        // 2 until SpeedupFinish is told to end that as well.
        clock.SpeedupFinish(finish2XInBattle: false);
        Step(5);
        Assert.Equal(2, Clock.Scale);

        GameCore.Pause();
        Step();
        Assert.Equal(0, Clock.Scale);
        GameCore.Resume();
        clock.SpeedupFinish(finish2XInBattle: true);
        Step(5);
        Assert.Equal(1, Clock.Scale);

        clock.TvSyncOn();
        // Unlike the ramps above, this and Reset take hold without a step.
        Assert.Equal(10, Clock.Scale);
        clock.Reset(resetTime: true);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void A_spell_can_be_dragged_only_in_the_fight_and_let_go_only_while_it_is_dragged()
    {
        var hand = new SpellPlacement();
        // Before BeginSpellMachine a drag has no effect, so there is nothing to let go either.
        hand.Drag();
        Assert.Equal((false, false), (hand.CanDrag, hand.CanRelease));
        hand.BeginSpellMachine(null);
        hand.Drag();
        Assert.Equal((false, true), (hand.CanDrag, hand.CanRelease));
        hand.Release();
        Assert.Equal((true, false), (hand.CanDrag, hand.CanRelease));
        hand.ResetSpellMachine();
        Assert.False(hand.CanDrag);
    }

    [Theory]
    [InlineData("wood@night", BATTLE_MODE_CAMPAIGN, false, "leaves")]
    [InlineData("shore", BATTLE_MODE_PVP, false, "drums")]
    [InlineData("shore", BATTLE_MODE_DUNGEON, false, "usual")]
    [InlineData("wood", BATTLE_MODE_PVP, false, "leaves")]
    [InlineData("wood", BATTLE_MODE_PVP, true, "drums")]
    [InlineData("wood", BATTLE_MODE_EVENT, true, "usual")]
    public void Music_goes_by_scene_and_mode(string scene, BattleMode mode, bool modeFirst, string music)
    {
        // An empty cell fits any scene or mode, and what follows an @ in a scene's name is
        // ignored. For wood in PVP both leaves and drums fit, and the setting decides between
        // them. The EVENT row names no music: with the mode first, the result is the usual, not
        // leaves.
        new DesignBundle().Add("SceneInfo", "Tab,Scene Name,Scene Music,Battle Mode", "Main,wood,leaves,", "Main,,drums,PVP", "Main,,usual,", "Main,wood,,EVENT");
        GameCore.Configuration.Load($"SceneInfoBattleModeFirst={modeFirst}", "test");
        SceneInfo.Init();
        Assert.Equal(music, SceneInfo.GetBattleMusic(scene, mode));
    }

    [Theory]
    [InlineData(0, "few", "")]
    [InlineData(10, "few", "few")]
    [InlineData(20, "some", "few")]
    [InlineData(21, "some", "some")]
    [InlineData(1000, "many", "some")]
    public void Soldiers_march_by_the_size_that_holds_them_and_strike_by_the_nearest(int soldiers, string march, string attack)
    {
        // For marching, 0 means without limit, so 1000 soldiers are many. For striking that size
        // is left out: 1000 are nearest to 30, 20 lies midway between 10 and 30 and goes to the
        // smaller, and no soldiers give no sound.
        new DesignBundle().Add("UnitSizes", "Tab,Name,Num Soldiers", "unit_sizes,few,10", "unit_sizes,some,30", "unit_sizes,many,0");
        var sounds = new BattleSounds();
        sounds.LoadArmySoundSize();
        Assert.Equal((march, attack), (sounds.GetArmySoundSize(soldiers), sounds.GetArmySoundSizeForAttack(soldiers)));
    }
}
