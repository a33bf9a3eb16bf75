using System.Collections.Immutable;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.GameThing;
using static net.quarnel.proto.ResourceType;

namespace net.quarnel.proto;

/// <summary>What a player counts in his purse. A thing is a currency if it stands here, for the game and for the realm.</summary>
/// <param name="Place">Where his amount stands among his resources; none for gems, which have a number of their own.</param>
/// <param name="Name">Its text. With "_DESC" behind it, the text that describes it.</param>
/// <param name="Shortage">What the realm answers whoever has too little.</param>
/// <param name="Element">Whose heroes want it for their stars.</param>
public sealed record Currency(GameThing Thing, ResourceType Place, string Name, string Icon, ErrorCode Shortage = STORE_GOODS_NOT_ENOUGH_CURRENCY, Element Element = Element.NULL)
{
    public static readonly ImmutableArray<Currency> All =
    [
        new(GameGemCurrency, ResNone, "GAMETHING/GEM", "icon_resgemcurrency", PLAYER_GEM_CURRENCY_NOT_ENOUGH),
        new(GameGoldCurrency, ResGoldCurrency, "GAMETHING/GOLD", "icon_resgoldcurrency", NOT_ENOUGH_GOLD),
        new(GameFoodCurrency, ResFoodCurrency, "GAMETHING/FOOD", "icon_resfoodcurrency", NOT_ENOUGH_FOOD),
        new(GameFireCurrency, ResFireCurrency, "GAMETHING/FIRE", "icon_resfirecurrency", PLAYER_ELEMENT_COIN_NOT_ENOUGH, Element.FIRE),
        new(GameWaterCurrency, ResWaterCurrency, "GAMETHING/WATER", "icon_reswatercurrency", PLAYER_ELEMENT_COIN_NOT_ENOUGH, Element.WATER),
        new(GameAirCurrency, ResAirCurrency, "GAMETHING/AIR", "icon_resaircurrency", PLAYER_ELEMENT_COIN_NOT_ENOUGH, Element.AIR),
        new(GameEarthCurrency, ResEarthCurrency, "GAMETHING/EARTH", "icon_researthcurrency", PLAYER_ELEMENT_COIN_NOT_ENOUGH, Element.EARTH),
        new(GameVoidCurrency, ResVoidCurrency, "GAMETHING/VOID", "icon_resvoidcurrency", PLAYER_ELEMENT_COIN_NOT_ENOUGH, Element.VOID),
        new(GamePvpTicket, ResPvpTicket, "GAMETHING/PVPTICKET", "icon_respvpticket", PVP_NOT_ENOUGH_TICKET_TO_START),
        new(GameTalentPoint, ResTalentPoint, "GAMETHING/TALENTPOINT", "icon_restalentpoint", ELEMENT_NOT_ENOUGH_TALENT),
        new(GameWarToken, ResWarToken, "GAMETHING/WARTOKEN", "icon_reswartoken", NOT_ENOUGH_WAR_TOKEN),
        new(GameTournamentToken, ResTournamentToken, "GAMETHING/TOURNAMENTTOKEN", "icon_restournamenttoken"),
    ];

    /// <returns>Null: it is something else.</returns>
    public static Currency? Of(GameThing thing) => Find(currency => currency.Thing == thing);

    /// <param name="thing">As the sheets write it.</param>
    public static Currency? Of(string thing) => Find(currency => currency.Thing.ToString() == thing);

    public static Currency? Of(ResourceType place) => Find(currency => currency.Place == place);

    public static Currency? Of(Element element) => element == Element.NULL ? null : Find(currency => currency.Element == element);

    static Currency? Find(Func<Currency, bool> isIt) => All.FirstOrDefault(isIt);
}
