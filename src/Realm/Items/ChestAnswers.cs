/*
 * Opens up to a hundred chests at once for keys, and sells such keys for gems. Both requests look
 * their chest up through Find, which refuses an unknown name, and take level bounds, prices and
 * the loot table from its row. Opening takes the keys before it rolls, so a player short of keys
 * is refused before anything is won.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

static class ChestAnswers
{
    const int MOST_AT_ONCE = 100;

    [Answers(MSG_OPEN_CHEST_REQ, MSG_OPEN_CHEST_RSP)]
    static MsgOpenChestRsp Open(Turn turn, MsgOpenChestReq request)
    {
        var (player, chest) = (turn.Player, Find(request.chest));
        if (request.number is < 1 or > MOST_AT_ONCE) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        if (player.Data.level < chest.Int("Player Level Min") || player.Data.level > chest.Int("Player Level Max")) throw new Refusal(ErrorCode.CHEST_PLAYER_LEVEL_OUT_OF_RANGE);
        var reply = new MsgOpenChestRsp { keyName = chest["Key Item ID"], keyCount = chest.Int("Key Cost") * request.number };
        player.TakeItem(reply.keyName, reply.keyCount, ErrorCode.CHEST_KEY_NOT_ENOUGH);
        // "Loot Rolls" counts for one chest: 3 chests of 2 rolls each make 6 rolls.
        var rolled = Loot.Roll(chest["Loot Table"], chest.Int("Loot Rolls") * request.number, turn.Dice);
        reply.rewards.AddRange(player.Give(AwakeningAnswers.WithoutSpareScrolls(player, rolled), unitsInReply: true));
        player.Thing<MsgPlayerBehaviourInfoRsp>().chestsOpened += request.number;
        Lessons.Flag(player, Lessons.FIRST_CHEST);
        Quests.Note(turn.Player, GAME_EVENT_TYPE_USEITEM, reply.keyName, count: reply.keyCount);
        return reply;
    }

    [Answers(MSG_CHEST_KEY_PURCHASE, MSG_PRE_CALC_RSP)]
    static void BuyKeys(Turn turn, MsgChestKeyPurchaseReq request)
    {
        var chest = Find(request.chest);
        // Price refuses a number below 1, so AddItem below gets no zero or negative count.
        turn.Player.Pay(GameThing.GameGemCurrency, ItemAnswers.Price(request.number, chest.Int("Key Item Price")));
        turn.Player.AddItem(chest["Key Item ID"], request.number);
    }

    static SheetRow Find(string chest) => Design.Find("ChestInfo", chest) ?? throw new Refusal(ErrorCode.CHEST_NOT_EXIST);
}
