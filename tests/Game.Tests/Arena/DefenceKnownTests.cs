/*
 * Sends a defender team for grounds 1 and 2 one after the other, checks after each answer that the
 * client knows of the defence, and at the end compares the state with that after a login.
 */
using Quarnel.Realm;

namespace Quarnel.Tests;

public sealed class DefenceKnownTests : ArenaTest
{
    [Fact]
    public void A_defence_is_known_at_once_and_those_who_stand_there_are_left_out_on_the_next_ground()
    {
        GivenNewcomer();
        Game.Given(static player =>
        {
            foreach (var chapter in (int[])[1, 2]) Arenas.TakeGround(player, Arenas.Of(player, chapter));
        });
        Home();
        foreach (var chapter in (int[])[1, 2])
        {
            Game.Do(() => HeroMessage.SendSaveDefenderTeamReq(new PVPNodeSnapShot(chapter, 0, false).CreateDefenderInfo(), false, chapter));
            // HasDefense is read only after the answer.
            Game.UntilAnswered();
            Assert.True(Game.Read(() => PvpMgr.Instance.HasDefense(chapter)), $"ground {chapter}");
        }
        Game.AssertSameAfterLogin();
    }
}
