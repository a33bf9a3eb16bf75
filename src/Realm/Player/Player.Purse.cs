/*
 * Keeps what the player owns in counts and turns experience into levels. Earn and Pay change a
 * currency through SetAmount, which writes to Data and marks the purse as news. Experience goes
 * through EarnExp instead, which calls RaiseLevel for each level reached, and the rewards of a
 * level come back in through Earn. Pay makes its tests before it changes anything.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Currencies, experience and levels.</summary>
sealed partial class Player
{
    /// <summary>Nobody owns more of anything, so that no sum overflows.</summary>
    const int MOST = 999_999_999;

    /// <summary>How much the player has of a currency.</summary>
    public int this[GameThing currency] => currency == GameThing.GameGemCurrency ? Data.gemCurrency : Data.resources[IndexOf(currency)];

    public SheetRow LevelRow => Design.Row("LevelInfo", Data.level.ToString());

    /// <summary>
    /// Counts rows, so the table needs one for each level, in order from 1: ExpAfter adds up the
    /// first rows by position.
    /// </summary>
    public static int LastLevel => Design.Rows("LevelInfo").Count;

    /// <summary>The experience in all that ends a level.</summary>
    public static int ExpAfter(int level) => Design.Rows("LevelInfo").Take(level).Sum(row => row.Int("Xp To Next Level"));

    /// <param name="currency">Or experience.</param>
    public void Earn(GameThing currency, int count)
    {
        if (currency == GameThing.GameExp) EarnExp(count);
        else SetAmount(currency, Sum(this[currency], count));
    }

    /// <exception cref="Refusal">There is less than that.</exception>
    public void Pay(GameThing currency, int count)
    {
        // A negative count would pass the next test and add to the purse.
        if (count < 0) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        if (this[currency] < count) throw new Refusal(ShortageOf(currency));
        if (count == 0) return;
        // Has to come before the amount falls, since it looks whether the store is full now.
        Production.RestartIfFull(this, currency);
        SetAmount(currency, this[currency] - count);
        if (currency == GameThing.GameGemCurrency) MarketWeek.NoteGems(this, spent: count);
        Quests.Note(this, GAME_EVENT_TYPE_RESOURCEUSE, currency.ToString(), count: count);
    }

    void SetAmount(GameThing currency, int amount)
    {
        News.Purse = true;
        if (currency == GameThing.GameGemCurrency) Data.gemCurrency = amount;
        else Data.resources[IndexOf(currency)] = amount;
    }

    void EarnExp(int count)
    {
        News.Purse = true;
        // Experience is a running total that no level resets. If the first two rows need 100 and
        // 200, level 2 begins at 100 and level 3 at 300, so 300 at once lifts a player from 1 to
        // 3.
        Data.exp = Sum(Data.exp, count);
        while (Data.level < LastLevel && Data.exp >= ExpAfter(Data.level)) RaiseLevel();
    }

    void RaiseLevel()
    {
        Production.RestartIfFull(this, GameThing.GameFoodCurrency);     // a larger store has room again
        // From here on LevelRow is the row of the level just reached, and the rewards below are
        // read from it.
        Data.level++;
        News.Level = true;
        Earn(GameThing.GameGoldCurrency, LevelRow.Int("RewardGold"));
        Earn(GameThing.GameFoodCurrency, LevelRow.Int("RewardFood"));
        Earn(GameThing.GameGemCurrency, LevelRow.Int("RewardGem"));
        Earn(GameThing.GameTalentPoint, LevelRow.Int("TalentPoint"));
        Quests.Note(this, GAME_EVENT_TYPE_PLAYERLEVEL, level: Data.level);
        Robots.KeepPaceWith(this);
    }

    /// <exception cref="Refusal">Nobody is given less than nothing.</exception>
    static int Sum(int held, int given) =>
        given < 0 ? throw new Refusal(ErrorCode.INCOMPLETE_REQUEST) : (int)Math.Min((long)held + given, MOST);

    static int IndexOf(GameThing currency) => (int)(Currency.Of(currency)?.Place ?? throw new Refusal(ErrorCode.INCOMPLETE_REQUEST));

    static ErrorCode ShortageOf(GameThing kind) =>
        kind == GameThing.GameItem ? ErrorCode.NOT_ENOUGH_ITEM : Currency.Of(kind)?.Shortage ?? ErrorCode.STORE_GOODS_NOT_ENOUGH_CURRENCY;
}
