namespace Quarnel.Realm;

/// <summary>A stop that has been won with all stars may be raided: paid and rewarded without a fight.</summary>
static class CampaignAnswers
{
    [Answers(MSG_CAMPAIGN_RAID_REQ, MSG_CAMPAIGN_RAID_RSP)]
    static MsgCampaignRaidRsp Raid(Turn turn, MsgCampaignRaidReq request)
    {
        var (player, tier) = (turn.Player, Road.Tier(request.raidCampaign, Math.Max(1, request.raidCampaignTier)));
        if (Road.Stars(player, Road.NameOf(request.raidCampaign, tier.Int("Tier"))) < 3) throw new Refusal(ErrorCode.CAMPAIGN_RECORD_NOT_SUPPORT_RAID);
        if (request.raidCount is < 1 or > 100) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        // Several raids at once cost tickets beside the food.
        if (request.challangeTicketsCount > 0) player.TakeItem(Design.Row("GameConfig", "Raid Ticket Item")["Value"], request.raidCount);
        player.TakeItem(Design.Row("GameConfig", "Challenge Ticket Item")["Value"], request.challangeTicketsCount);
        player.Pay(GameThing.GameFoodCurrency, tier.Int("Food Cost") * request.raidCount);

        var reply = new MsgCampaignRaidRsp { raidCount = request.raidCount, challangeTicketsCount = request.challangeTicketsCount };
        for (var i = 0; i < request.raidCount; i++) reply.rewards.AddRange(player.Give(Road.Spoils(tier, turn.Dice), unitsInReply: true));
        Quests.Note(turn.Player, GAME_EVENT_TYPE_CAMPAIGN, Road.NameOf(request.raidCampaign, tier.Int("Tier")), level: 1);
        reply.campaignRaidRcord.AddRange(player.Data.campaignRaidRcord);
        return reply;
    }
}
