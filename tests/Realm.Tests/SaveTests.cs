/*
 * Checks what the realm does with the file that it finds when it opens: an old save is read and
 * played on, a newer or damaged one is refused with its bytes unchanged. The tests bring the file
 * into the state they need, through Restart or Realm.Dispose, and open it again. Refusal is the
 * common check for files that must not open, and the realm has to be closed before it.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;
using Disk = System.IO.File;

namespace Quarnel.Tests;

/// <summary>The realm's file: old ones, newer ones, damaged ones.</summary>
public sealed class SaveTests : RealmTest
{
    [Fact]
    public void A_save_of_the_first_version_opens_with_its_town_name_and_things()
    {
        Restart(() => Disk.Copy(Path.Combine(AppContext.BaseDirectory, "first-version.db"), File, overwrite: true));
        // The second pass opens the file that the first has opened and played on. The battle is
        // lost, so exp and units must read the same again.
        for (var start = 0; start < 2; start++)
        {
            var client = Player("player");
            var data = client.Load();
            Assert.Equal(("1001", "Wenna", 14, 6), (data.userId, data.name, data.exp, data.unitLists.Sum(list => list.units.Count)));
            Assert.Contains(data.campaignHistory, record => record is { name: "C1_E1_Tier1", score: 90 });
            Assert.Contains(data.items, item => item is { name: "ChestBronzeKey", number: 2 });
            Assert.Equal("Buy oil.", client.Ask<MsgMailListRsp>(MSG_MAIL_LIST_REQ).mails[^1].text);
            client.Finish(client.SetUp("C1_E2"), CombatResult.CombatResult_Defeat);
            Restart();
        }
    }

    [Fact]
    public void A_save_from_before_a_currency_can_hold_it_and_tells_of_hearts_that_it_counted_elsewhere()
    {
        var client = Player();
        Change(client, player =>
        {
            // Leaves only the first entry, so the saved list is too short for the currencies after
            // it.
            player.Data.resources.RemoveRange(1, player.Data.resources.Count - 1);
            player.Data.belikedTwice = 5;
        });
        Restart();
        Assert.Equal(5, client.Load().hearts);
        Change(client, player =>
        {
            var held = Currency.All.Select(currency => player[currency.Thing]).ToList();
            // Every currency earns its own GameThing number, so two that shared a place would give
            // wrong sums.
            foreach (var currency in Currency.All) player.Earn(currency.Thing, (int)currency.Thing);
            Assert.Equal(Currency.All.Select((currency, i) => held[i] + (int)currency.Thing), Currency.All.Select(currency => player[currency.Thing]));
        });
    }

    [Fact]
    public void A_save_of_a_newer_version_is_refused_and_not_touched()
    {
        Realm.Change(Player().Id, turn => turn.Records.Write($"PRAGMA user_version = {Tables.Version + 1}"));
        Realm.Dispose();
        Assert.Contains("newer Quarnel", Refusal());
    }

    [Theory]
    [InlineData("its head")]
    [InlineData("a page")]
    [InlineData("its second half")]
    [InlineData("all")]
    public void A_damaged_save_is_left_alone_and_the_copy_that_is_named_brings_the_town_back(string lost)
    {
        Change(Player(), player => player.Data.name = "Ada of old");
        Restart();
        Realm.Dispose();
        var bytes = Disk.ReadAllBytes(File);
        if (lost == "its head") bytes.AsSpan(0, 100).Fill(7);
        // Bytes 12288 to 16383, the fourth page if pages have 4096 bytes. The head stays whole, so
        // reading that alone would not show the damage.
        if (lost == "a page") bytes.AsSpan(3 * 4096, 4096).Fill(7);
        // SQLite takes an empty file for a new database, so "all" is the case that would open
        // without complaint if the realm did not look for it itself.
        Disk.WriteAllBytes(File, lost switch { "all" => [], "its second half" => bytes[..(bytes.Length / 2)], _ => bytes });

        var copy = Path.Combine(Path.GetDirectoryName(File)!, "players.last-good.db");
        Assert.Contains(copy, Refusal());
        Restart(() => Disk.Move(copy, File, overwrite: true));
        Assert.Equal("Ada of old", Player().Load().name);
    }

    string Refusal()
    {
        var before = Disk.ReadAllBytes(File);
        var words = Assert.Throws<IOException>(Open).Message;
        Assert.Equal(before, Disk.ReadAllBytes(File));
        Assert.Contains(File, words);
        return words;
    }
}
