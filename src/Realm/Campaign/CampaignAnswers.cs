using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>A stop that has been won with all stars may be raided: paid and rewarded without a fight.</summary>
static class CampaignAnswers
{
    const int TIRED_FACTOR = 2;

    [Answers(MSG_CAMPAIGN_RAID_REQ, MSG_CAMPAIGN_RAID_RSP)]
    static MsgCampaignRaidRsp Raid(Turn turn, MsgCampaignRaidReq request)
    {
        var player = turn.Player;
        var stop = Road.Stop(request.raidCampaign);
        var tier = Road.Tier(stop["Name"], request.raidCampaignTier);
        var name = Road.NameOf(stop["Name"], request.raidCampaignTier);
        var count = request.raidCount;
        var isPossible = count >= 1 && count <= Design.Setting("CampaignRaidsAtOnce") && request.challangeTicketsCount == 0;
        if (!isPossible || !AllowsRaids(player, stop, tier)) throw new Refusal(ErrorCode.CAMPAIGN_NOT_SUPPORT_RAID);
        if (Road.Stars(player, name) < Road.ALL_STARS) throw new Refusal(ErrorCode.CAMPAIGN_RECORD_NOT_SUPPORT_RAID);

        if (count == 1) PayNext(player, stop["Name"]);
        else PayWithSlips(player, tier, count);

        var reply = new MsgCampaignRaidRsp { raidCount = count };
        reply.rewards.AddRange(player.Give(Enumerable.Range(0, count).SelectMany(_ => Road.SpoilsFor(player, tier)), unitsInReply: true));
        for (var i = 0; i < count; i++)
        {
            reply.isCampaignMerchantArrived |= Stalls.LureFinder(player);
            SpilledCart.MayAppear(player, stop.Int("Chapter"));
            Treasure.Seek(player, stop.Int("Chapter"));
        }
        reply.campaignRaidRcord.AddRange(player.Data.campaignRaidRcord);
        Quests.Note(player, GAME_EVENT_TYPE_CAMPAIGN, name, level: 1, count);
        Quests.Note(player, GAME_EVENT_TYPE_CAMPAIGN_RAID, name, count: count);
        return reply;
    }

    static void PayNext(Player player, string stop)
    {
        var raids = RaidsAt(player, stop);
        player.Pay(GameThing.GameFoodCurrency, raids.foodCost);
        raids.count++;
        raids.foodCost = MasteredPrice(player, stop) * (raids.count >= Design.Setting("CampaingRaidCount") ? TIRED_FACTOR : 1);
    }

    /// <summary>Nobody tires of errands that are written down, so they don't count among the day's raids.</summary>
    static void PayWithSlips(Player player, SheetRow tier, int count)
    {
        player.TakeItem(Design.Row("GameConfig", "Raid Ticket Item")["Value"], count);
        player.Pay(GameThing.GameFoodCurrency, tier.Int("Food Cost") * count);
    }

    static bool AllowsRaids(Player player, SheetRow stop, SheetRow tier) =>
        !stop.Bool("Is Boss Node") && tier.Bool("Rechallenge") && Road.IsWon(player, Design.Row("GameConfig", "PveRaidUnlock")["Value"]);

    /// <summary>The number and the price of the day's next raid. A new record says what the client assumes without one.</summary>
    static CampaignRaidRecord RaidsAt(Player player, string stop)
    {
        var all = player.Data.campaignRaidRcord;
        if (all.Find(record => record.node == stop) is { } known) return known;
        all.Add(new() { node = stop, count = 1, foodCost = Design.Setting("CampaignRaidBaseFood") });
        return all[^1];
    }

    /// <summary>One record serves all tiers, so the highest that could be raided sets the price.</summary>
    static int MasteredPrice(Player player, string stop) => Design.Rows("CampaignTierInfo")
        .Where(tier => tier["Name"] == stop && Road.Stars(player, Road.NameOf(stop, tier.Int("Tier"))) == Road.ALL_STARS)
        .MaxBy(tier => tier.Int("Tier"))!.Int("Food Cost");
}
