/*
 * Checks the arithmetic of a player's resources: caps, growth over time and the choice of the
 * merchant. The constructor loads a small configuration, on which the numbers in the tests rest,
 * and counts the reported changes in m_changes. The tests then work directly on one Player,
 * without a server.
 */
using static net.quarnel.proto.ResourceType;

namespace Quarnel.Tests;

public sealed class ResourceTests : WorldTest
{
    readonly Player m_player = new("1", "anna");
    int m_changes;

    public ResourceTests()
    {
        GameCore.Configuration.Load("AllianceWarTokenProductRate=3600\nAllianceWarTokenProductCount=1\nMysteryMerchantCount=3\nMysteryMerchant1=100\nMysteryMerchant2=500\nMysteryMerchant3=1000", "test");
        m_player.OnPlayerDataChanged += _ => m_changes++;
    }

    /// <summary>
    /// War tokens are capped at 5, so 4 + 3 applies only 1, unless going over the limit is allowed.
    /// A loss is returned whole though the stock stops at 0: 20 - 50 returns -50 and leaves 0. At
    /// the top the sum stays at int.MaxValue and doesn't wrap round.
    /// </summary>
    [Theory]
    [InlineData(ResWarToken, 4, 3, false, 1, 5)]
    [InlineData(ResWarToken, 5, 3, false, 0, 5)]
    [InlineData(ResWarToken, 4, 3, true, 3, 7)]
    [InlineData(ResFoodCurrency, 10, 500, false, 500, 510)]
    [InlineData(ResPvpTicket, 0, 1, false, 0, 0)]
    [InlineData(ResGoldCurrency, 20, -50, false, -50, 0)]
    [InlineData(ResGoldCurrency, int.MaxValue, 5, true, 5, int.MaxValue)]
    public void Gains_stop_at_the_cap_and_losses_at_nothing(ResourceType type, int held, int change, bool overLimit, int applied, int left)
    {
        m_player.UpdateResource(type, held);
        Assert.Equal(applied, m_player.AddResource(type, change, overLimit));
        Assert.Equal(left, m_player.GetResource(type));
        // Setting the stock by UpdateResource reports nothing, so the one change counted is that
        // of AddResource.
        Assert.Equal(applied == 0 ? 0 : 1, m_changes);
    }

    [Theory]
    [InlineData(95, 130, 5, 130)]       // no room for all: the period goes on
    [InlineData(50, 130, 20, 10)]       // ten seconds of the next period carry over
    [InlineData(50, 59, 0, 59)]
    [InlineData(50, -5, 0, -5)]         // the clock was set back
    [InlineData(100, 130, -1, 130)]
    public void Whole_periods_produce(int held, int secondsAgo, int produced, int secondsLeft)
    {
        const int now = 1_000_000;
        var begin = now - secondsAgo;
        // The cap is 100, and each full 60 seconds give 10. After 130 seconds two periods give 20,
        // and the begin moves on by 120, which leaves 10. A full stock returns -1, unlike the 0 of
        // a period not yet over, and the begin stays.
        Assert.Equal(produced, Player.ModProductRes(held, 100, 60, 10, now, ref begin));
        Assert.Equal(now - secondsLeft, begin);
    }

    [Fact]
    public void Tokens_grow_back_from_the_moment_one_is_spent()
    {
        m_player.UpdateResource(ResWarToken, 5);
        m_player.AddResource(ResWarToken, -2, false);
        Assert.Equal(QUtility.NowSecond, m_player.warTokenProductTime);
        // At one token per 3600 seconds, 7300 seconds give two, which brings 3 back to 5. The
        // second update finds the stock full and returns false.
        m_player.warTokenProductTime -= 7300;
        Assert.True(m_player.UpdateResProduct());
        Assert.Equal(5, m_player.GetResource(ResWarToken));
        Assert.False(m_player.UpdateResProduct());
    }

    [Theory]
    [InlineData(0, "MysteryMerchant1")]
    [InlineData(600, "MysteryMerchant3")]
    [InlineData(2000, "MysteryMerchant3")]
    public void The_first_merchant_who_is_content_comes_and_stays(long points, string merchant)
    {
        // The merchants stand for 100, 500 and 1000 points. 600 is too much for the first two, so
        // the third comes; 2000 is too much for all, and the last one is taken.
        m_player.mysteryPoint = points;
        Assert.Equal(merchant, m_player.GetMysteryMerchant());
        // With 0 points a new choice would fall on the first merchant, so the same answer shows
        // that the choice is kept.
        m_player.mysteryPoint = 0;
        Assert.Equal(merchant, m_player.GetMysteryMerchant());
    }
}
