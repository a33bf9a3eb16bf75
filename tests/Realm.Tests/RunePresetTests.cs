/*
 * Drives rune presets as a client would: saving, renaming, loading at a price, unlocking more of
 * them, and having bad ones refused. xUnit builds the class anew for each test, so the
 * constructor's funds and three runes are fresh every time. The tests send requests through
 * m_client and then read the outcome back with Load, so that they judge what the realm holds and
 * not just what it has answered.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RunePresetTests : RealmTest
{
    readonly GameClient m_client;
    /// <summary>
    /// Ids in the order of adding: 0 and 1 can stand in one preset, 0 and 2 are both for slot 1 and
    /// cannot.
    /// </summary>
    readonly List<int> m_runes = [];

    /// <summary>Three runes; the first and the last are for the same slot.</summary>
    public RunePresetTests()
    {
        m_client = Player();
        Change(m_client, player =>
        {
            player.Earn(GameThing.GameGoldCurrency, 10_000);
            player.Earn(GameThing.GameGemCurrency, 5_000);
            foreach (var slot in (int[])[1, 2, 1])
            {
                var rune = player.AddRune(Quarnel.Realm.Charms.NewRune("Rune_Edge1", new(1)));
                rune.slot = (RuneSlot)slot;
                m_runes.Add(rune.id);
            }
        });
    }

    int Gold => m_client.Load().resources[1];

    [Fact]
    public void A_preset_is_kept_with_its_new_name_and_loading_it_moves_no_rune()
    {
        m_client.Ask<MsgSavePresetRuneRsp>(MSG_SAVE_PRESET_RUNE_REQ, Saving(2, "First", m_runes[0], m_runes[1]));
        m_client.Ask<MsgUpdatePresetRuneNameRsp>(MSG_UPDATE_PRESET_RUNE_NAME_REQ, new MsgUpdatePresetRuneNameReq { index = 2, name = "Second" });
        Assert.Equal(m_runes[..2], Load(2).preset!.runeId);

        var data = m_client.Load();
        var kept = Assert.Single(data.runePresetData!.runePresets);
        Assert.Equal((2, "Second"), (kept.index, kept.soltName));
        Assert.Equal(3, data.runes.Count);
    }

    [Fact]
    public void Two_loads_a_day_are_free_whatever_count_the_request_claims()
    {
        m_client.Ask<MsgSavePresetRuneRsp>(MSG_SAVE_PRESET_RUNE_REQ, Saving(1, "", m_runes[0]));
        // The request claims loadTwice = 0 each time, so the rising price can only come from the
        // realm's own count. Select is lazy: the four loads run while Assert.Equal walks the
        // sequence. They cost 3000 gold, which the 10,000 from the constructor cover.
        Assert.Equal([0, 0, 1000, 2000], Enumerable.Range(0, 4).Select(_ => PriceOfALoad()));
        Assert.Equal(4, m_client.Load().runePresetData!.loadTwice);

        Wait(TimeSpan.FromDays(1));
        Assert.Equal(0, m_client.Load().runePresetData!.loadTwice);
        Assert.Equal(0, PriceOfALoad());

        int PriceOfALoad()
        {
            var before = Gold;
            Load(1);
            return before - Gold;
        }
    }

    [Fact]
    public void Slots_grow_dearer_up_to_the_tenth_and_a_double_tap_buys_one()
    {
        var gems = m_client.Load().gemCurrency;
        // The request names the total that the client has seen. The second one still says 5 when
        // there are 6, so it gets 6 as its answer and pays nothing: 100 gems are gone, not 200.
        Assert.Equal([6, 6], [Unlock(5), Unlock(5)]);
        Assert.Equal(gems - 100, m_client.Load().gemCurrency);
        // Totals 6 to 9 buy four more slots for 1400 gems together, against 100 for the first.
        for (var total = 6; total < 10; total++) Unlock(total);
        Assert.Equal(gems - 1500, m_client.Load().gemCurrency);
        Assert.Equal(ErrorCode.NOT_ENOUGH_SPACE, m_client.AskInVain(MSG_UNLCOK_RUNE_PRESET_REQ, new MsgUnlockPresetRuneReq { totalIndex = 10 }));

        int Unlock(int total) =>
            m_client.Ask<MsgUnlockPresetRuneRsp>(MSG_UNLCOK_RUNE_PRESET_REQ, new MsgUnlockPresetRuneReq { totalIndex = total }).totalIndex;
    }

    [Fact]
    public void What_cannot_be_a_preset_is_refused_and_an_empty_slot_is_not_paid_for()
    {
        // In order: an index below and one above the five slots, a rune that he does not have, two
        // runes for slot 1, markup in the name, a name of 17 letters.
        MsgSavePresetRuneReq[] wrong =
        [
            Saving(0, "", m_runes[0]), Saving(6, "", m_runes[0]), Saving(1, "", 999), Saving(1, "", m_runes[0], m_runes[2]),
            Saving(1, "[FF0000]red", m_runes[0]), Saving(1, new string('a', 17), m_runes[0]),
        ];
        Assert.All(wrong, request => Assert.NotEqual(ErrorCode.NONE, m_client.AskInVain(MSG_SAVE_PRESET_RUNE_REQ, request)));
        Assert.NotEqual(ErrorCode.NONE, m_client.AskInVain(MSG_LOAD_PRESET_RUNE_REQ, new MsgLoadPresetRuneReq { loadIndex = 1 }));

        var presets = m_client.Load().runePresetData!;
        Assert.Equal((0, 0, 5), (presets.runePresets.Count, presets.loadTwice, presets.totalIndex));
    }

    static MsgSavePresetRuneReq Saving(int index, string name, params int[] runes)
    {
        var preset = new RunePreset { index = index, soltName = name };
        preset.runeId.AddRange(runes);
        return new() { presetRune = preset };
    }

    MsgLoadPresetRuneRsp Load(int index) =>
        m_client.Ask<MsgLoadPresetRuneRsp>(MSG_LOAD_PRESET_RUNE_REQ, new MsgLoadPresetRuneReq { loadIndex = index, loadTwice = 0 });
}
