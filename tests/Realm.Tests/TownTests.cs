/*
 * Plays town features as a client would: each test makes a player, sends requests, and checks the
 * answers and the saved state. Change gives a player progress without playing for it, Look reads
 * state on the server's side, and Wait moves the clock for whatever depends on time. Ask serves
 * where one typed answer is wanted, Send where the messages that come along with it matter, and
 * AskInVain where the error code is the result.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Quests, stores, mail and the arena.</summary>
public sealed class TownTests : RealmTest
{
    [Fact]
    public void A_quest_is_paid_once_and_a_daily_one_comes_back_the_next_day()
    {
        var client = Player();
        var claim = new MsgQuestCommitReq { questId = "D_Road" };
        // The claim is tried before each battle, so it is refused with 0, 1 and 2 victories behind
        // it and goes through only after the third.
        for (var battles = 1; battles <= 3; battles++)
        {
            Assert.Equal(ErrorCode.QUEST_NOT_COMPLETE, client.AskInVain(MSG_QUEST_COMMIT_REQ, claim));
            client.Finish(client.SetUp("C1_E1"), CombatResult.CombatResult_Victory, 90);
        }
        // Read before the claim because the update carries the new total, not the gain: with 1000
        // gold here it must report 1430.
        var gold = client.Load().resources[1];
        var replies = client.Send(MsgProto.Of(MSG_QUEST_COMMIT_REQ, claim));
        Assert.Equal(gold + 400 + 30, replies[0].body!.gameDataUpdateNty!.data.resource[1]);      // it also leads to the third level
        Assert.Equal(ErrorCode.QUEST_NOT_COMPLETE, client.AskInVain(MSG_QUEST_COMMIT_REQ, claim));

        Wait(TimeSpan.FromDays(1));
        var quests = client.Ask<MsgQuestUpdateRsp>(MSG_QUEST_UPDATE_REQ);
        Assert.Contains(quests.quests, quest => quest is { id: "D_Road", state: QuestStateType.QUEST_STATE_TYPE_INPROGRESS, progress: 0 });
        Assert.Empty(quests.questHistory);
    }

    [Fact]
    public void A_store_keeps_its_goods_until_their_hour_and_sells_each_once()
    {
        var client = Player();
        var ask = new MsgStoreUpdateReq { name = "ItemStore" };
        Assert.Equal(ErrorCode.STORE_EVENT_NOT_AVAILABLE, client.AskInVain(MSG_STORE_UPDATE_REQ, ask));
        // The same request that was just refused succeeds after these earnings. Gold and gems are
        // both given because the offer bought below may be priced in either.
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, 100);
            player.Earn(GameThing.GameGoldCurrency, 100000);
            player.Earn(GameThing.GameGemCurrency, 1000);
        });
        var store = client.Ask<MsgStoreUpdateRsp>(MSG_STORE_UPDATE_REQ, ask).store;
        Assert.Equal(8, store.goods.Count);
        Assert.Equal(new DateTimeOffset(2026, 5, 4, 12, 0, 1, TimeSpan.Zero), DateTimeOffset.FromUnixTimeMilliseconds(store.autoRefreshTime));

        var offer = store.goods[2];
        var before = client.Load();
        client.Ask<MsgStoreBuyRsp>(MSG_STORE_BUY_REQ, new MsgStoreBuyReq { name = "ItemStore", goodsIndex = 2 });
        Assert.Equal(ErrorCode.STORE_GOODS_BEEN_SOLD, client.AskInVain(MSG_STORE_BUY_REQ, new MsgStoreBuyReq { name = "ItemStore", goodsIndex = 2 }));
        var after = client.Load();
        // Adds the losses in both currencies, so the check holds whichever one the offer asks for:
        // 500 gold gives 500 + 0, 50 gems give 0 + 50.
        Assert.Equal(offer.price, before.resources[1] - after.resources[1] + before.gemCurrency - after.gemCurrency);

        // 5.9 hours stop just short of the refresh and the next 0.2 pass it, 6.1 in all. The sold
        // mark must outlive the first wait and be gone after the second.
        Wait(TimeSpan.FromHours(5.9));
        Assert.True(client.Ask<MsgStoreUpdateRsp>(MSG_STORE_UPDATE_REQ, ask).store.goods[2].sold);
        Wait(TimeSpan.FromHours(0.2));
        Assert.DoesNotContain(client.Ask<MsgStoreUpdateRsp>(MSG_STORE_UPDATE_REQ, ask).store.goods, goods => goods.sold);
    }

    [Fact]
    public void A_letter_reaches_its_reader_and_is_announced_once()
    {
        var (ada, bob) = (Player(), Player("bob"));
        Assert.Equal(ErrorCode.NONE, ada.AskInVain(MSG_MAIL_SEND_REQ, new MsgMailSendReq { toUserId = bob.Id, title = "Hello", text = "Come and see." }));
        // The first message answers the request itself; the notice of new mail follows it, hence
        // index 1. The same request then brings a single message, so the notice is not repeated.
        Assert.True(bob.Send(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ))[1].body!.gameDataUpdateNty!.data.newMail);
        Assert.Single(bob.Send(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ)));
        var mail = bob.Ask<MsgMailListRsp>(MSG_MAIL_LIST_REQ).mails[0];
        Assert.Equal(("ada", "Hello", "Come and see."), (mail.sender, mail.title, mail.text));
        bob.Ask<MsgMailOpRsp>(MSG_MAIL_OP_REQ, new MsgMailOpReq { mailId = mail.mailId, op = MailOp.MAIL_DELETE });
        Assert.DoesNotContain(bob.Ask<MsgMailListRsp>(MSG_MAIL_LIST_REQ).mails, left => left.mailId == mail.mailId);
    }

    [Fact]
    public void The_arena_offers_a_rival_whose_defeat_raises_the_rating()
    {
        var client = Player();
        Assert.Empty(client.Send(MsgProto.Of(MSG_PVP_NTY_REQ)));
        // Without this victory in the history the arena request brings no message at all, as the
        // line above shows.
        Change(client, player => player.Data.campaignHistory.Add(new() { name = "C3_E3_Tier1", score = 90 }));
        var chapter = client.Ask<MsgPvpChangedNty>(MSG_PVP_NTY_REQ).pvpChapters[0];
        var offered = client.Ask<MsgCombatOpponentListRsp>(MSG_COMBAT_OPPONENT_LIST_REQ, new MsgCombatOpponentListReq { isGetCurrent = true, pvpChapter = 1 });
        // Both lists must agree in order too, because the attack below names its rival by place in
        // the list, counted from zero, and not by id.
        Assert.Equal(chapter.opponents, offered.opponents.Select(opponent => opponent.userId));
        var rival = offered.opponents[1];
        var names = client.Ask<MsgIdNameMappingRsp>(MSG_ID_NAME_MAPPING_REQ, Names(rival.userId, client.Id, "nobody")).idnames;
        // The unknown id is left out of the answer instead of failing the request.
        Assert.Equal([rival.name, "ada"], names.Select(name => name.userName));

        var attack = new MsgCombatInitReq { mode = BattleMode.BATTLE_MODE_PVP, pvpChapter = 1, opponentUserIndex = 1 };
        var battle = client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, attack);
        Assert.Equal((rival.userId, rival.heros.Count), (battle.opponentUserId, battle.configuredHeros.Count));
        var replies = client.Finish(battle, CombatResult.CombatResult_Victory, 90);
        var stake = replies[0].body!.combatEndRsp!.pvpSelfMini!.ratingOffset;
        Assert.True(stake > 0);
        // The new standing comes as a separate message among the replies to the battle's end, and
        // there must be exactly one.
        var after = replies.Single(reply => reply.header.id == MSG_PVP_CHANGED_NTY).body!.pvpChangedNty!.pvpChapters[0];
        Assert.Equal(chapter.rating + stake, after.rating);
        Assert.Empty(chapter.opponents.Intersect(after.opponents));
        // The rival loses just what the player wins: a stake of 15 takes one from 1000 to 1015 and
        // the other from 1000 to 985. His card is read on the server's side.
        Assert.Equal(rival.rating - stake, Look(client, player => Quarnel.Realm.Robots.Card(player.Turn, rival.userId)!.Ratings[0]));
        Assert.Equal(9, client.Load().resources[(int)ResourceType.ResPvpTicket]);
    }

    /// <summary>
    /// Keeps the ids in the order given, which the caller relies on when it compares the names that
    /// come back.
    /// </summary>
    static MsgIdNameMappingReq Names(params string[] ids)
    {
        var request = new MsgIdNameMappingReq();
        request.userIds.AddRange(ids);
        return request;
    }
}
