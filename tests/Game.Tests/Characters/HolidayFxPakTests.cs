/*
 * Checks that HolidayFxPak stays silent while the animator rests in Idle and starts its one sound
 * once MoveStart has led to Locomotion; Playing is read empty after two idle frames, so a bell
 * that rang on being added would be noticed.
 */
using static Quarnel.HolidayFxPak;

namespace Quarnel.Tests;

public sealed class HolidayFxPakTests : SoundTest
{
    [Fact]
    public void A_bell_rings_as_soon_as_its_bearer_sets_out()
    {
        var bearer = new Node("Liss");
        var states = new AnimatorAsset { Layers = [new(new AnimatorState("Idle", "", new AnimatorWay("Locomotion", "MoveStart")), new AnimatorState("Locomotion", "Walk"))] };
        states.Clips["Walk"] = new(1, loops: true);
        var animator = bearer.Add<Animator>();
        animator.Controller = states;
        bearer.Add<HolidayFxPak>().m_soundList = [new(HolidayAnimType.Locomotion, "fx_small_bell")];
        World.Step(.1f);
        World.Step(.1f);
        Assert.Empty(Playing);

        animator.SetTrigger("MoveStart");
        World.Step(.1f);
        World.Step(.1f);
        Assert.Single(Playing);
        Assert.Equal(["fx_small_bell"], Loaded);
    }
}
