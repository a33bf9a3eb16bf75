/*
 * Checks the snapshot from which the screens show the player's units and the one chosen among
 * them. The constructor enters the city first, then takes the snapshot of that player and sets the
 * choice back. The field keeps this object, so after a restart it is the old snapshot while
 * Instance gives the new one.
 */
namespace Quarnel.Tests;

public sealed class PlayerSnapshotTests : GameTest
{
    readonly PlayerSnapshot m_snapshot;

    public PlayerSnapshotTests()
    {
        Game.ToCity();
        m_snapshot = PlayerSnapshot.Instance;
        m_snapshot.ReSetUnit();
    }

    [Fact]
    public void The_choice_outlives_a_new_list()
    {
        var units = m_snapshot.GetScreenUnitList(ScreenUnitType.HERO);
        // The last unit is taken because a reset chooses the first hero; a choice lost in the
        // refresh would then show.
        var last = units[^1].id;
        Assert.True(m_snapshot.SwitchToHero(last, false));
        m_snapshot.RefreshUnitLists(true, true);
        Assert.Equal(last, m_snapshot.CurrentUnit?.id);
        Assert.False(m_snapshot.SwitchToHero("nobody", false));
        m_snapshot.ReSetUnit();
        Assert.Equal(m_snapshot.GetAllHeroInfo(true, false)[0].id, m_snapshot.CurrentUnit?.id);
    }

    [Fact]
    public void Everything_the_player_has_can_be_looked_at()
    {
        foreach (var type in (ScreenUnitType[])[ScreenUnitType.HERO, ScreenUnitType.TROOP])
        {
            m_snapshot.SetScreenUnitType(type);
            // The type has to be set before, since the refresh returns the list for the current
            // type. Each entry is then compared with the full unit that is built when it is
            // chosen.
            var units = m_snapshot.RefreshUnitLists(true, false);
            Assert.NotEmpty(units);
            foreach (var unit in units)
            {
                m_snapshot.SwitchToHero(unit.id, false);
                Assert.Equal((unit.id, unit.level, unit.power), (m_snapshot.CurrentUnit!.id, m_snapshot.CurrentUnit.levelCurrent, m_snapshot.CurrentUnit.powerValue));
            }
        }
    }

    [Fact]
    public void A_restart_leaves_the_old_player_alone()
    {
        Game.Restart();
        Assert.NotSame(m_snapshot, PlayerSnapshot.Instance);
        m_snapshot.onPlayerInfoChanged += () => Assert.Fail("The old snapshot still hears of the player.");
        // The player changes in two ways, directly and by a message from the server. Neither may
        // reach the old snapshot, while the new one must show the 3 hearts.
        PlayerMgr.GetLocalPlayer()!.gemCurrency++;
        PlayerMessage.HanldeGameDataChangedNty(new() { data = new() { hearts = 3 } });
        Assert.Equal(3, PlayerSnapshot.Instance.PlayerInfo.hearts);
    }
}
