/*
 * Tests raids on stops of the road already won, and what a victory at a stop sets off. Traveller
 * writes the victories straight into a player's history, so a test can choose exactly which stops
 * he has won and how well. Raid requests are then sent by message, and the replies and a fresh
 * Load show what has changed.
 */
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RoadTests : RealmTest
{
    [Theory]
    [InlineData("C1_E1", 1, 2, 0, NOT_ENOUGH_ITEM)]
    [InlineData("C1_E1", 1, 11, 0, CAMPAIGN_NOT_SUPPORT_RAID)]
    [InlineData("C1_E1", 1, 0, 0, CAMPAIGN_NOT_SUPPORT_RAID)]
    [InlineData("C1_E1", 1, 1, 1, CAMPAIGN_NOT_SUPPORT_RAID)]
    [InlineData("C1_E7", 1, 1, 0, CAMPAIGN_NOT_SUPPORT_RAID)]
    [InlineData("C1_E2", 1, 1, 0, CAMPAIGN_RECORD_NOT_SUPPORT_RAID)]        // two stars
    [InlineData("C1_E1", 2, 1, 0, CAMPAIGN_RECORD_NOT_SUPPORT_RAID)]
    [InlineData("C3_E1", 1, 1, 0, CAMPAIGN_RECORD_NOT_SUPPORT_RAID)]
    [InlineData("C1_E1", 3, 1, 0, CAMPAIGN_NOT_EXIST)]
    public void A_forged_raid_changes_nothing(string stop, int tier, int count, int tickets, ErrorCode why)
    {
        // His victories decide the cases: C1_E1 is won in full, C1_E2 falls just short at 79, and
        // C3_E1 and the second tier of C1_E1 were never won. C1_E7 is refused in spite of its 100.
        // Counts of 0 and 11 and a ticket count of 1 fail on an otherwise good stop, and a third
        // tier does not exist.
        var client = Traveller(("C1_E1", 100), ("C1_E2", 79), ("C1_E6", 10), ("C1_E7", 100));
        var before = client.Load();
        var forged = new MsgCampaignRaidReq { raidCampaign = stop, raidCampaignTier = tier, raidCount = count, challangeTicketsCount = tickets };

        Assert.Equal(why, client.AskInVain(MSG_CAMPAIGN_RAID_REQ, forged));
        var after = client.Load();
        Assert.Equal(before.resources, after.resources);
        // No raid may be recorded either, so the last number is 0 and not merely unchanged.
        Assert.Equal((before.exp, before.items.Count, 0), (after.exp, after.items.Count, after.campaignRaidRcord.Count));
    }

    [Fact]
    public void Raids_open_behind_the_old_hedge() =>
        Assert.Equal(CAMPAIGN_NOT_SUPPORT_RAID, Traveller(("C1_E1", 100)).AskInVain(MSG_CAMPAIGN_RAID_REQ, Raid("C1_E1")));

    [Fact]
    public void A_new_day_is_told_once_and_forgets_the_raids()
    {
        var client = Traveller(("C1_E1", 100), ("C1_E6", 10));
        client.Ask<MsgCampaignRaidRsp>(MSG_CAMPAIGN_RAID_REQ, Raid("C1_E1"));
        Wait(TimeSpan.FromDays(1));

        // Both requests travel in one sending after midnight. The day's change must be told once
        // among all the replies, not once for each request.
        var replies = client.Send(MsgProto.Of(MSG_CAMPAIGN_RAID_REQ, Raid("C1_E1")), MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ));

        Assert.Equal(2, Assert.Single(replies[0].body!.campaignRaidRsp!.campaignRaidRcord).count);
        Assert.True(Assert.Single(replies, reply => reply.header.id == MSG_PVE_REFRESH_NTY).body!.pveRefreshNty!.refreshAll);
    }

    [Fact]
    public void The_first_victory_at_its_stop_fires_an_offer_after_the_report_and_a_worse_one_keeps_the_stars()
    {
        var client = Traveller(("C2_E1", 100));
        Change(client, player => player.Earn(GameThing.GameExp, 400));

        // The order of the replies counts: the battle report comes first and the offer follows.
        // The second victory brings the report alone.
        Assert.Equal([MSG_COMBAT_END_RSP, MSG_EVENT_CAMPAIGN_TRIGGER], Win(90));
        Assert.Equal([MSG_COMBAT_END_RSP], Win(20));

        var data = client.Load();
        Assert.Equal(1, Assert.Single(data.campaignFinishTriggers).id);
        // The later 20 does not overwrite the 90.
        Assert.Equal(90, data.campaignHistory.Find(record => record.name == "C2_E2_Tier1")!.score);

        IEnumerable<MessageId> Win(int score) => client.Finish(client.SetUp("C2_E2"), CombatResult.CombatResult_Victory, score)
            .Select(reply => reply.header.id).Where(id => id is MSG_COMBAT_END_RSP or MSG_EVENT_CAMPAIGN_TRIGGER);
    }

    static MsgCampaignRaidReq Raid(string stop) => new() { raidCampaign = stop, raidCampaignTier = 1, raidCount = 1 };

    GameClient Traveller(params (string Stop, int Score)[] won)
    {
        var client = Player();
        client.Load();
        // Names are built for the first tier, as in C2_E2_Tier1, so higher tiers remain unwon.
        Change(client, player => player.Data.campaignHistory.AddRange(
            won.Select(win => new CampaignRecord { name = Road.NameOf(win.Stop, 1), score = win.Score })));
        return client;
    }
}
