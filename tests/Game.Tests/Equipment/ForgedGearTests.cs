/*
 * Sends the realm requests that break its rules and checks that the player stays as he was, then
 * tries sales that are refused, lose their reply or name wrong runes. The constructor builds the
 * same bag for each test: one rune worn by Brann, one spare, one marked as favourite, a tactic,
 * tickets and a theme. PlayerNumbers taken before and after shows whether anything changed on the
 * client. AssertSameAfterLogin compares that state with what a new login brings.
 */
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Requests that the game itself would not send, and sales on a bad line.</summary>
public sealed class ForgedGearTests : TownTest
{
    const string BRANN = "Hero_Brann", BOAR = "Troop_Boar";

    /// <summary>
    /// Realm objects kept for their ids and slots; the requests go out from the client and name
    /// them by id.
    /// </summary>
    Rune m_worn = null!, m_spare = null!, m_loved = null!;
    int m_drum;

    /// <summary>
    /// The test framework makes a new instance for each test, so this runs before each one and no
    /// test sees the sales of another.
    /// </summary>
    public ForgedGearTests()
    {
        Game.Given(player =>
        {
            m_worn = player.GiveRune("Rune_Edge1");
            m_spare = player.GiveRune("Rune_Edge1");
            m_loved = player.GiveRune("Rune_Edge1");
            // GiveRune puts the rune into the bag, so it must leave the bag before Brann wears it;
            // otherwise it would be in both places.
            player.Data.runes.Remove(m_worn);
            player.Unit(BRANN).runes.Add(m_worn);
            player.Unit(BOAR).tacticsData!.selectedTactics = "Wall";
            player.TakeItem("Parcel_Carver", 1);
            m_drum = player.With("Tactic_Drum1").With("RaidTicket", 5).With("Theme_Dusk").Data.tactics[0].id;
        });
        Home();
        // The heart is set by a real request after Home, and its answer is awaited, so client and
        // realm agree on it before a test begins.
        PlayerMessage.SendSetFavoriteUnit($"{m_loved.id}", true, FavouriteUnitType.FU_RUNE);
        Game.UntilAnswered();
    }

    /// <summary>
    /// Sends the requests one at a time and waits for each refusal's own text on the screen. The
    /// numbers are compared once at the end, so a request that slipped through would show up there
    /// whichever it was.
    /// </summary>
    [Fact]
    public void Each_is_refused_with_its_reason_and_changes_nothing()
    {
        (Action Send, ErrorCode Why)[] forged =
        [
            (() => HeroMessage.SendChangeRune("Hero_Maren", m_worn.id, m_worn.slot, false), RUNE_NOT_EXIST_IN_PLAYER),
            (() => HeroMessage.SendChangeRune("Hero_Maren", m_worn.id, RuneSlot.RUNE_SLOT_NONE, false), HERO_RUNE_NOT_EXIST_IN_SLOT),
            (() => HeroMessage.SendChangeRune(BOAR, m_spare.id, m_spare.slot, false), HERO_NOT_FOUND),
            (() => HeroMessage.SendChangeRune(BRANN, m_spare.id, m_spare.slot, false), HERO_RUNE_EXIST_IN_SLOT),
            (() => TacticsMessage.SendEquipTacticsReq(BOAR, m_drum), TROOP_DOES_NOT_HAS_TACTICS_TYPE),
            (() => TacticsMessage.SendRemoveTacticsReq(BOAR, m_drum, false), PLAYER_DOEES_NOT_HAS_THIS_TACTICS),
            (() => TacticsMessage.SendSelectTacticsReq(BOAR, "Drum"), TROOP_ALREADY_HAS_TACTICS_TYPE),
            (() => TacticsMessage.SendSelectTacticsReq("Troop_Spearman", "Wall"), PLAYER_HAS_NO_THIS_TYPE_TACTICS),
            (() => RuneMessage.SendHeroBindRuneReq(BRANN, m_worn.id), RUNE_BIND_FAILED),
            (() => RuneMessage.SendHeroUnbindRuneReq(BRANN, m_worn.id), RUNE_UNBIND_FAILED),
            (() => ItemMessage.SendSellReq("RaidTicket", -1), INCOMPLETE_REQUEST),
            (() => ItemMessage.SendSellReq("Theme_Dusk", 1), ITEM_SELL_ITEM_DATA_ERROR),
            (() => ItemMessage.SendMutiSellReq([$"{m_spare.id}", $"{m_loved.id}"]), RUNE_CAN_NOT_SELL),
            (() => PlayerMessage.SendSetFavoriteUnit("999", true, FavouriteUnitType.FU_RUNE), SET_FAVORITE_RUNE_NOT_EXIST),
            (() => PlayerMessage.HandleBtnOpenRandomChest("Parcel_Carver"), RANDOM_CHEST_NOT_EXIST),
        ];
        var before = new PlayerNumbers();
        foreach (var (send, why) in forged)
        {
            send();
            Game.UntilAnswered();
            Game.Until(() => Shows(UIUtility.GetLocal($"ERROR/{why}")), frames: 600);
        }
        Assert.Empty(before.DifferencesTo(new()));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_sale_that_the_realm_refuses_is_undone()
    {
        var before = new PlayerNumbers();
        // The client accepts the sale of the favourite and returns true; the realm then refuses
        // it, so the rune and the gold must both return to their old values.
        Assert.True(ItemsSnapshot.Instance.runeInfoProvider.SellRune($"{m_loved.id}", false));
        Game.UntilAnswered();
        Assert.Empty(before.DifferencesTo(new()));
    }

    [Fact]
    public void A_sale_whose_reply_is_lost_is_booked_once()
    {
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);
        var tickets = Player.GetItem("RaidTicket")!.number;
        // The realm carries out the sale but its answer never arrives, so the client can't know
        // whether to send it again. A second booking would show as 200 gold and 4 tickets.
        Game.Line.LoseReplyTo(MSG_ITEM_SELL_REQ);
        ItemsSnapshot.Instance.SellInventoryItem("RaidTicket", 2);
        Game.AssertSameAfterLogin();
        // Two tickets bring 100 gold, 50 each, and leave 3 of the 5.
        Assert.Equal((gold + 100, tickets - 2), (Player.GetResource(ResourceType.ResGoldCurrency), Player.GetItem("RaidTicket")!.number));
    }

    [Fact]
    public void A_sale_of_many_passes_over_what_is_not_in_the_bag()
    {
        // Of the four entries one is worn by Brann, one has an unknown id and one names the spare
        // twice. The spare is sold, and the favourite, which was not named, is the one rune left
        // in the bag.
        ItemsSnapshot.Instance.runeInfoProvider.SellMutiRunes([$"{m_worn.id}", "999", $"{m_spare.id}", $"{m_spare.id}"], true);
        Game.AssertSameAfterLogin();
        Assert.Equal(m_loved.id, Assert.Single(Player.Runes).id);
    }
}
