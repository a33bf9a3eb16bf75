using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Currencies, experience and levels.</summary>
sealed partial class Player
{
    const int FROM_CURRENCY = (int)ResourceType.ResGoldCurrency - (int)GameThing.GameGoldCurrency;      // both name the others in one order

    bool m_isPurseChanged;

    /// <summary>How much the player has of a currency.</summary>
    public int this[GameThing currency] => currency == GameThing.GameGemCurrency ? Data.gemCurrency : Data.resources[IndexOf(currency)];

    public SheetRow LevelRow => Design.Row("LevelInfo", Data.level.ToString());

    public void Earn(GameThing currency, int count)
    {
        m_isPurseChanged = true;
        if (currency == GameThing.GameExp) EarnExp(count);
        else if (currency == GameThing.GameGemCurrency) Data.gemCurrency += count;
        else Data.resources[IndexOf(currency)] += count;
    }

    /// <exception cref="Refusal">There is less than that.</exception>
    public void Pay(GameThing currency, int count, DateTimeOffset now)
    {
        if (count < 0) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        if (this[currency] < count) throw new Refusal(ShortageOf(currency));
        if (count == 0) return;
        Production.NoteSpending(this, currency, count, now);
        Earn(currency, -count);
    }

    public static GameThing CurrencyOf(ResourceType resource) => (GameThing)((int)resource - FROM_CURRENCY);

    void EarnExp(int count)
    {
        Data.exp += count;
        for (var next = ExpAfter(Data.level); Data.exp >= next && Data.level < LastLevel; next = ExpAfter(Data.level))
        {
            Data.level++;
            Earn(GameThing.GameGoldCurrency, LevelRow.Int("RewardGold"));
            Earn(GameThing.GameFoodCurrency, LevelRow.Int("RewardFood"));
            Earn(GameThing.GameGemCurrency, LevelRow.Int("RewardGem"));
            Earn(GameThing.GameTalentPoint, LevelRow.Int("TalentPoint"));
        }
    }

    static int LastLevel => Design.Rows("LevelInfo").Count;

    /// <summary>The experience in all that ends a level.</summary>
    static int ExpAfter(int level) => Design.Rows("LevelInfo").Take(level).Sum(row => row.Int("Xp To Next Level"));

    static int IndexOf(GameThing currency) => currency is >= GameThing.GameGoldCurrency and <= GameThing.GameTournamentToken
        ? (int)currency + FROM_CURRENCY : throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);

    static ErrorCode ShortageOf(GameThing currency) => currency switch
    {
        GameThing.GameGemCurrency => ErrorCode.PLAYER_GEM_CURRENCY_NOT_ENOUGH,
        GameThing.GameFoodCurrency => ErrorCode.NOT_ENOUGH_FOOD,
        GameThing.GameGoldCurrency => ErrorCode.NOT_ENOUGH_GOLD,
        GameThing.GamePvpTicket => ErrorCode.PVP_NOT_ENOUGH_TICKET_TO_START,
        GameThing.GameWarToken => ErrorCode.NOT_ENOUGH_WAR_TOKEN,
        _ => ErrorCode.PLAYER_ELEMENT_COIN_NOT_ENOUGH,
    };
}
