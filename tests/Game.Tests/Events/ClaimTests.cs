/*
 * Makes several rewards claimable at once, claims them together and then breaks the exchange,
 * either by killing the program or by losing the replies. Deserve prepares the realm's player,
 * TapAll makes the claims and Possessions reads what the client shows. The state noted before the
 * first claims is the base for AssertPaidOnce, which claims again and expects each reward to have
 * been paid exactly once.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Whatever can be claimed is tapped at once, and then something goes wrong.</summary>
public sealed class ClaimTests : TownTest
{
    /// <summary>
    /// The requests behind the six claims of TapAll. A claim added there needs its message here
    /// too, or its lost reply goes untested.
    /// </summary>
    static readonly MessageId[] CLAIMS =
    [
        MSG_QUEST_COMMIT_REQ, MSG_MISSION_OPERATION_REQ, MSG_DAILY_REWARD_REQ, MSG_CLAIM_TOTAL_ACTIVENESS_REWARD_REQ, MSG_CLAIM_FINAL_REWARD_REQ,
        MSG_CONTINUOUS_PURCHASE_CLAIM_REQ,
    ];

    static void Deserve(Quarnel.Realm.Player player)
    {
        player.AtStop("C2_E1");
        // Three campaign events at once complete the quest D_Road.
        Quests.Note(player, GameEventType.GAME_EVENT_TYPE_CAMPAIGN, "C1_E1_Tier1", level: 1, count: 3);
        // The end time is one millisecond past while the state is still in progress, so the errand
        // is due but not yet settled.
        player.Data.missions[0] = new()
        {
            id = "Ember_Walk", state = MissionStateType.MISSION_STATE_TYPE_INPROGRESS, endTime = player.Turn.Millisecond - 1, heroIds = { "Hero_Brann" },
            rewards = { new() { thing = GameThing.GameFireCurrency, key = "", count = 77 } },
        };
        player.Data.seasonEvent!.playerActiveness = 1000;
        Premium.Grant(player, Package.Of("gems_small"));
    }

    /// <summary>As often as it is there to be claimed.</summary>
    static void TapAll()
    {
        // Called without asking first, unlike the claims below, so a repeated call must pay
        // nothing.
        QuestMgr.Instance.FinishQuest("D_Road");
        if (QuestMgr.Instance.GetQuestItems(QuestType.QUEST_TYPE_MISSION).Exists(errand => errand is { questID: "Ember_Walk", claim: true })) QuestMgr.Instance.MissionClaim("Ember_Walk");
        if (DailyLoginMgr.Instance.CanReq()) ManorMgr.Instance.DailyLogin();
        if (!SeasonEventMgr.Instance.InRecord("Total150")) SeasonEventMgr.SendClaimTotalActivenessRewardReq("Total150");
        if (!SeasonEventMgr.Instance.AlreadyClaimFinalReward) SeasonEventMgr.SendClaimFinalRewardReq("Hero_Kesh");
        if (ContinuousPurchaseDetailMgr.RedDot()) PlayerMessage.SendContinuousPurchaseClaimRewardReq("Day1", finalReward: false);
    }

    /// <summary>
    /// A missing item counts as 0, and the hero is looked up without being created, so reading
    /// changes nothing.
    /// </summary>
    static (int Gold, int Marks, int Parcels, bool HasHero, int Stones, bool HasStep) Possessions =>
        (Player.GetResource(ResourceType.ResGoldCurrency), Player.GetResource(ResourceType.ResFireCurrency), Player.GetItem("Parcel_Carver")?.number ?? 0,
            HeroMgr.GetUnit("Hero_Kesh", create: false) is { IsReady: true }, Player.GetItem("Stone_Hero_Kesh")?.number ?? 0,
            ContinuousPurchaseDetailMgr.spData!.detailInfo[0].claimed);

    /// <param name="frames">Between the taps and the end of the program: before the requests leave, and after.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void Nothing_is_lost_or_doubled_when_the_program_is_killed(int frames)
    {
        Game.Given(Deserve);
        Home();
        // Must be read before the taps, because rewards may be booked before the realm replies.
        var before = Possessions;
        TapAll();
        Game.Step(frames);

        var evening = Game.Kill();
        evening.Do(() =>
        {
            evening.ToCity();
            AssertPaidOnce(evening, before);
        });
    }

    [Fact]
    public void Nothing_is_lost_or_doubled_when_the_replies_are()
    {
        Game.Given(Deserve);
        Home();
        var before = Possessions;
        // Set before the taps, so the realm handles each request and only its answer goes missing.
        foreach (var claim in CLAIMS) Game.Line.LoseReplyTo(claim);
        TapAll();
        Game.UntilAnswered();
        AssertPaidOnce(Game, before);
    }

    static void AssertPaidOnce(Game game, (int Gold, int Marks, int Parcels, bool, int, bool) before)
    {
        // The first round may still collect what the accident held up; the second must add nothing
        // more.
        for (var taps = 0; taps < 2; taps++)
        {
            TapAll();
            game.UntilAnswered();
            game.Step(60);
            // The 1500 gold are the day's gift and the 77 marks come from the errand in Deserve.
            // The hero and the step must be there, and the hero's stones must be 0.
            Assert.Equal((before.Gold + 400 + 1500 + 3000, before.Marks + 77, before.Parcels + 2, true, 0, true), Possessions);
        }
    }
}
