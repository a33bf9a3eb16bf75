/*
 * Checks the channels that show recorded battles one after another, on the clock of the realm.
 * Watch asks a channel for its current match, and tests move from match to match by waiting for
 * the time the reply names, so they rely on exact milliseconds. The channel is the same for all
 * who ask, while gems, hearts and consent belong to single players. A won battle enters the
 * programme only after it was recorded, offered and then agreed to by its winner.
 */
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;
using static net.quarnel.proto.TVChannelStatus;

namespace Quarnel.Tests;

public sealed class BroadcastTests : RealmTest
{
    [Theory]
    [InlineData(Broadcasts.RING)]
    [InlineData(Broadcasts.ROAD)]
    public void All_who_watch_a_channel_see_the_same_and_know_what_follows(int channel)
    {
        var (ada, bert) = (Player(), Player("bert"));
        var first = Watch(ada, channel);
        Assert.Equal(TVS_MatchAvailable, first.channelStatus);
        for (var match = 0; match < 5; match++)
        {
            // Seven seconds must be less than a match lasts, otherwise the second viewer would
            // already see the next one.
            Wait(TimeSpan.FromSeconds(7));
            var late = Watch(bert, channel);
            // The late viewer does not start at the beginning: he joins the same battle 7000 ms
            // further on than the first.
            Assert.Equal((first.matchSeqNum, BattleOf(first), first.currentMatchTime + 7000), (late.matchSeqNum, BattleOf(late), late.currentMatchTime));
            // Naming the match already seen brings no new match but the time until the next, which
            // is the whole length less what has passed.
            var again = Watch(ada, channel, first.matchSeqNum);
            Assert.Equal((TVS_WaitForNextMatch, first.totalMatchTime - late.currentMatchTime), (again.channelStatus, again.timeToNextMatchMs));

            Wait(TimeSpan.FromMilliseconds(again.timeToNextMatchMs));
            var next = Watch(ada, channel, first.matchSeqNum);
            // After exactly that time the next number is on, at 0 ms, with the battle that was
            // announced before.
            Assert.Equal((first.matchSeqNum + 1, first.nextBattleInfo!.battleId, 0), (next.matchSeqNum, BattleOf(next), next.currentMatchTime));
            first = next;
        }
    }

    [Fact]
    public void The_channel_runs_on_while_nobody_watches_and_begins_anew_after_a_long_time()
    {
        var ada = Player();
        var first = Watch(ada, Broadcasts.RING);
        // The first match began with its first viewer, so its full length and 3000 ms more lead
        // 3000 ms into the second.
        Wait(TimeSpan.FromMilliseconds(first.totalMatchTime + 3000));
        var second = Watch(ada, Broadcasts.RING);
        Assert.Equal((first.matchSeqNum + 1, 3000), (second.matchSeqNum, second.currentMatchTime));
        Wait(TimeSpan.FromDays(30));
        // After thirty days the channel does not work out where it would be by now but begins a
        // match at 0.
        Assert.Equal(0, Watch(ada, Broadcasts.RING).currentMatchTime);
    }

    [Fact]
    public void A_victory_is_shown_once_its_winner_agrees()
    {
        var ada = Player();
        var battle = 0L;
        // The victory is put into the realm directly: an open battle gets an id from the player's
        // number and 7, a stock recording is kept under it, and the battle is offered to the
        // channel.
        Realm.Change(ada.Id, turn =>
        {
            var open = new OpenBattle { Request = new(), Field = new() { battleId = turn.Player.Number << 32 | 7 } };
            battle = open.Id;
            Recordings.Keep(turn, open, CombatResult.CombatResult_Victory, StockBattles.Find(1)!.replayData!);
            Broadcasts.Offer(turn.Player, battle, 40, new() { playerInfo = new() { userId = ada.Id, name = "ada" } });
        });
        // Only the winner can agree. For anybody else the battle is answered as if it did not
        // exist.
        Assert.Equal(BATTLE_NOT_EXIST, Player("bert").AskInVain(MSG_TV_STREAMER_PERSPECTIVE_REQ, new MsgTVStreamerPerspectiveReq { battleId = battle, value = true }));
        Assert.DoesNotContain(battle, Programme(ada));

        ada.Ask<MsgTVStreamerPerspectiveRsp>(MSG_TV_STREAMER_PERSPECTIVE_REQ, new MsgTVStreamerPerspectiveReq { battleId = battle, value = true });

        // The match at index 0 was already announced when she agreed and keeps its place. Hers is
        // the next one after it.
        Assert.Equal(1, Programme(ada).IndexOf(battle));
    }

    [Fact]
    public void A_gem_is_found_once_and_three_a_day()
    {
        var ada = Player();
        var gems = ada.Load().gemCurrency;
        // The loop ends by the break: after three finds one more match is looked at, its claim
        // must be refused, and the count never reaches 4.
        for (var found = 0; found < 4;)
        {
            var match = Watch(ada, Broadcasts.RING);
            var reward = Assert.Single(match.rewardInfos);
            var claim = new MsgUsePromoCodeReq { id = reward.code, source = UsePromoCodeSource.UPCS_TV, channelId = Broadcasts.RING };
            // Only matches whose number is divisible by 3 hold a gem, such as 3, 6 and 9. The
            // others carry a reward entry too, but it cannot be claimed.
            if (match.matchSeqNum % 3 != 0 || found == 3)
            {
                Assert.False(reward.canCalim);
                Assert.Equal(PROMO_CODE_USED, ada.AskInVain(MSG_USE_PROMO_CODE_REQ, claim));
                if (found == 3) break;
            }
            else
            {
                Assert.Equal(5, ada.Ask<MsgUsePromoCodeRsp>(MSG_USE_PROMO_CODE_REQ, claim).rewards[0].count);
                // A second claim on the same match is refused with the same error as a claim where
                // there was nothing to find.
                Assert.Equal(PROMO_CODE_USED, ada.AskInVain(MSG_USE_PROMO_CODE_REQ, claim));
                found++;
            }
            Wait(TimeSpan.FromMilliseconds(match.totalMatchTime));
        }
        // Three finds of 5 gems make 15, and none of the refused claims added anything.
        Assert.Equal(gems + 15, ada.Load().gemCurrency);
    }

    [Fact]
    public void A_heart_goes_once_to_the_winner_of_what_is_shown()
    {
        var ada = Player();
        var match = Watch(ada, Broadcasts.RING);
        var heart = new MsgTVHeartStreamerReq { toUser = match.winnerId, battleId = BattleOf(match) };
        var hearts = ada.Ask<MsgTVHeartStreamerRsp>(MSG_TV_CHANNEL_HEART_STREAMER_REQ, heart).hearts;
        // The second heart is answered without an error, but the count stays the same.
        Assert.Equal(hearts, ada.Ask<MsgTVHeartStreamerRsp>(MSG_TV_CHANNEL_HEART_STREAMER_REQ, heart).hearts);
        // Ada did not win this battle, so a heart sent to her for it is refused.
        heart.toUser = ada.Id;
        Assert.Equal(BATTLE_NOT_EXIST, ada.AskInVain(MSG_TV_CHANNEL_HEART_STREAMER_REQ, heart));
    }

    static long BattleOf(MsgTVMatchRsp match) => match.replayData!.header!.battleId;

    /// <summary>
    /// Without a seen number this is a first request and gets the running match. With one, the
    /// channel answers that the viewer must wait while that match still runs.
    /// </summary>
    static MsgTVMatchRsp Watch(GameClient client, int channel, int? seen = null) => client.Ask<MsgTVMatchRsp>(MSG_TV_CHANNEL_MATCH_REQ,
        new MsgTVMatchReq { channelId = channel, isFirstReq = seen is null, currentSeqNum = seen ?? 0 });

    /// <summary>The next five battles on the first channel.</summary>
    List<long> Programme(GameClient client)
    {
        // Reading the programme moves the clock of the whole realm to the end of the fifth match,
        // so a second call lists the five that follow.
        var battles = new List<long>();
        for (var i = 0; i < 5; i++)
        {
            var match = Watch(client, Broadcasts.RING);
            battles.Add(BattleOf(match));
            Wait(TimeSpan.FromMilliseconds(match.totalMatchTime - match.currentMatchTime));
        }
        return battles;
    }
}
