/*
 * Plays built effects on a parent that is hidden and shown again, and checks that only the lasting
 * one is alive afterwards.
 */
namespace Quarnel.Tests;

/// <summary>Effects as the content builder makes them.</summary>
public sealed class BuiltEffectTests : TownTest
{
    [Theory]
    [InlineData("fx_nodeHighlight", true)]
    [InlineData("fx_buff_shield", false)]
    public void Only_a_lasting_loop_is_there_again_with_what_it_hangs_on(string name, bool isLasting)
    {
        Home();
        var parent = new Node("figure");
        var effect = new PlayedFX(FXMgr.PlayFX(name, parent, default, default));
        Game.Step(2);
        Assert.True(effect.IsPlaying);

        parent.Active = false;
        Game.Step(2);
        parent.Active = true;
        Game.Step(2);
        // An effect that has ended may have no node any more, which counts as not alive.
        Assert.Equal(isLasting, effect.Node?.Get<ParticleSystem>()!.IsAlive() ?? false);
    }
}
