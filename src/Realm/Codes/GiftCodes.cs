using System.Security.Cryptography;
using static net.quarnel.proto.ErrorCode;

namespace Quarnel.Realm;

/// <summary>Gift boxes are there to be shared: whoever wins one calls a code out in the chat, and the first few who tap it have its contents.</summary>
static class GiftCodes
{
    const string ITEM = "GiftBox_", NORMAL = "GiftBox_Normal", RARE = "GiftBox_Rare", LETTERS = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
    const int LENGTH = 8, SHARES = 5, ONE_RARE_IN = 6, ONE_BOX_IN = 3;

    static readonly TimeSpan LIFE = TimeSpan.FromDays(1);

    sealed class Gift
    {
        public string Code = "", Giver = "", Item = "";
        public long Until;
        public List<string> Takers = [];
    }

    /// <summary>Takes the box out of the bag.</summary>
    public static MsgGeneratePromoCodeRsp Make(Turn turn, string item)
    {
        if (!item.StartsWith(ITEM, StringComparison.Ordinal)) throw new Refusal(INCOMPLETE_REQUEST);
        turn.Player.TakeItem(item, 1);
        foreach (var old in turn.Shared.All<Gift>().Where(gift => gift.Until <= turn.Millisecond)) turn.Shared.Drop<Gift>(old.Code);
        var code = RandomNumberGenerator.GetString(LETTERS, LENGTH);
        turn.Shared.Keep(new Gift { Code = code, Giver = turn.Player.Id, Item = item, Until = turn.Millisecond + (long)LIFE.TotalMilliseconds }, code);
        return new() { code = code, times = SHARES, itemId = item };
    }

    public static MsgUsePromoCodeRsp Take(Turn turn, string code)
    {
        if (code == CodeOfTown(turn.Now) || code == CodeOfTown(turn.Now - LIFE)) return TakeFromTown(turn, code);
        if (turn.Shared.Find<Gift>(code) is not { } gift) throw new Refusal(PROMO_CODE_NOT_EXIST);
        if (gift.Until <= turn.Millisecond) throw new Refusal(PROMO_CODE_TIMEOUT);
        if (gift.Giver == turn.Player.Id) throw new Refusal(PROMO_CODE_REFUSED_USE);
        if (gift.Takers.Contains(turn.Player.Id)) throw new Refusal(GIFTBOX_ALREADY_RECEIVED);
        if (gift.Takers.Count >= SHARES) throw new Refusal(GIFTBOX_ALL_RECEIVED);
        gift.Takers.Add(turn.Player.Id);
        return Open(turn, gift.Item);
    }

    /// <summary>What one of the townsfolk calls out, the same at every table all day.</summary>
    public static string CallOfTown(DateTimeOffset time, string speaker, string name) => $"<thanksgiving_code:{speaker}:{CodeOfTown(time)}:{SHARES}:{name}:{NORMAL}>";

    /// <summary>A boss has one about him now and then, while there is a fair.</summary>
    public static IEnumerable<GameThingInfo> FromBoss(Player player)
    {
        var dice = player.Turn.Dice;
        if (Fair.SecondsLeft(player) <= 0 || dice.Next(ONE_BOX_IN) != 0) return [];
        return [Loot.Thing(GameThing.GameItem, 1, dice.Next(ONE_RARE_IN) == 0 ? RARE : NORMAL)];
    }

    static MsgUsePromoCodeRsp TakeFromTown(Turn turn, string code)
    {
        if (turn.Player.Find<Gift>() is { } last && last.Code == code) throw new Refusal(GIFTBOX_ALREADY_RECEIVED);
        turn.Player.Keep(new Gift { Code = code });
        return Open(turn, NORMAL);
    }

    static MsgUsePromoCodeRsp Open(Turn turn, string item)
    {
        var reply = new MsgUsePromoCodeRsp();
        reply.rewards.AddRange(turn.Player.Give(Loot.Roll(item, 1, turn.Dice)));
        return reply;
    }

    /// <summary>It follows from the day, so nothing has to be kept; whoever works it out has missed nothing but the chat.</summary>
    static string CodeOfTown(DateTimeOffset time)
    {
        var dice = FixedDice.For("town's gift", time.ToUnixTimeSeconds() / (long)LIFE.TotalSeconds, 0);
        return string.Concat(Enumerable.Range(0, LENGTH).Select(_ => LETTERS[dice.Next(LETTERS.Length)]));
    }
}
