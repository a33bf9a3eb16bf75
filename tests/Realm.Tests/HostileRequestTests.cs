/*
 * Sends badly formed and greedy requests to every answer the realm has and checks that nothing
 * breaks, nobody else loses anything and nothing is gained for free. Each known MessageId is a
 * case of its own: two rich players are made, HostileValues fills the request's record, and
 * ThingsOf takes stock before and after every send. The realm runs on a clock that stands and a
 * fixed seed. Further tests cover unanswered requests, the size of what is stored and the names in
 * Limits.
 */
using System.Text;
using Quarnel.Realm;
using static net.quarnel.proto.GameThing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Goes through the schema itself, so it meets every answer that is ever added.</summary>
public sealed class HostileRequestTests : WorldTest
{
    /// <summary>
    /// MOST_GIFTS is how often one request may gain for nothing, MOST_GAINED how far one thing may
    /// rise in one send, and LARGEST_RECORD bounds a stored record in bytes.
    /// </summary>
    const int TRIES = 150, MOST_GIFTS = 10, MOST_GAINED = 50_000_000, LARGEST_RECORD = 100_000;

    sealed class StandingClock : TimeProvider
    {
        /// <summary>
        /// Each call gives the same moment, so nothing can refill or ripen between two tries and
        /// hide a gift that never ends.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero);
    }

    readonly RealmService m_realm = new(time: new StandingClock(), seed: 1);

    public override void Dispose()
    {
        m_realm.Dispose();
        base.Dispose();
    }

    public static TheoryData<MessageId> Requests => [.. Enum.GetValues<MessageId>().Where(RealmService.Knows)];

    [Theory]
    [MemberData(nameof(Requests))]
    public void No_request_breaks_the_realm_or_a_player_or_gains_from_nothing(MessageId request)
    {
        var (client, other) = (RichPlayer("mallory"), RichPlayer("bob"));
        var started = client.SetUp("C1_E1");
        // One battle is under way and another, set up below, is not yet started, so the made-up
        // requests can name a battle in either state.
        client.Start(started);
        var data = client.Load();
        // The dice are seeded with the message's number, so a failing try comes out the same when
        // the test is run again.
        var values = new HostileValues(new((int)request), [.. data.unitLists.SelectMany(list => list.units).Select(unit => unit.id)],
            [.. data.runes.Select(rune => rune.id), .. data.tactics.Select(tactics => tactics.id), started.battleId, client.SetUp("C1_E2").battleId]);
        var (held, othersThings) = (ThingsOf(client), ThingsOf(other));

        var type = MessageBody.TypeOf(request);
        // A request without a record has nothing to vary and gets one try. Otherwise the first of
        // the 150 tries goes without a body. A record that brings a gift is sent again until it
        // brings none; ten gifts pass and the eleventh fails.
        for (var i = 0; i < (type is null ? 1 : TRIES); i++)
        {
            var record = type is null || i == 0 ? null : values.Make(type);
            // The clock stands, so whatever is free has to run dry.
            for (var gifts = 0; IsGift(record); gifts++) Assert.True(gifts < MOST_GIFTS, $"Try {i} gains from nothing, again and again.");
        }
        var left = ThingsOf(other);
        // The other player may gain but not lose. A thing that has vanished counts as 0 and so
        // shows as a loss.
        Assert.All(othersThings, thing => Assert.True(left.GetValueOrDefault(thing.Key) >= thing.Value, $"Another player has lost {thing.Key}."));
        Assert.Equal(client.Id, client.Load().userId);
        m_realm.Change(client.Id, static turn =>
        {
            foreach (var row in turn.Records.Rows("SELECT name, value FROM things"))
            {
                var stored = (byte[])row[1];
                // Latin1 turns each byte into one letter, so text can be sought in raw bytes. The
                // hostile texts have runs of 64 and of 20,000 x: the short one may be stored, the
                // long one may not.
                Assert.True(stored.Length < LARGEST_RECORD && !Encoding.Latin1.GetString(stored).Contains(new string('x', 300)), $"{row[0]} keeps too much.");
            }
        });

        // Sends the record once and tells whether it was a gift: something rose and nothing fell.
        // It also moves held forward, so each call measures its own send only. One item more for
        // five gems less is a purchase; one item more and nothing less is a gift.
        bool IsGift(ProtoRecord? record)
        {
            Assert.DoesNotContain(client.Send(MsgProto.Of(request, record)), reply => reply.header.err == ErrorCode.EXCEPTION);
            var before = held;
            held = ThingsOf(client);
            // Keys from both sides are needed: a thing that is new rises from 0, and one that is
            // gone falls to 0.
            var changes = before.Keys.Union(held.Keys).Select(key => held.GetValueOrDefault(key) - before.GetValueOrDefault(key)).ToList();
            Assert.DoesNotContain(held, thing => thing.Value < 0);
            Assert.DoesNotContain(changes, change => change > MOST_GAINED);
            return changes.Max() > 0 && changes.Min() >= 0;
        }
    }

    [Fact]
    public void What_nobody_answers_gets_an_empty_reply()
    {
        var client = RichPlayer("mallory");
        var values = new HostileValues(new(1), ["Hero_Brann"], [1]);
        // Takes the requests the realm does not know, with a filled record where the schema has
        // one. They must be passed over without even an error.
        foreach (var id in Enum.GetValues<MessageId>().Where(id => !RealmService.Knows(id) && id.ToString().EndsWith("_REQ")))
            Assert.Empty(client.Send(MsgProto.Of(id, MessageBody.TypeOf(id) is { } type ? values.Make(type) : null)));
    }

    [Fact]
    public void Neither_fields_that_the_schema_lacks_nor_many_small_requests_fill_the_file()
    {
        var client = RichPlayer("mallory");
        var smuggled = QuarnelSerializer.Read<PresetTeam>([0xFA, 0x01, 100, .. new byte[100]]);
        var kept = client.Ask<MsgSavePresetTeamRsp>(MSG_SAVE_PRESET_TEAM_REQ, new MsgSavePresetTeamReq { presetTeam = smuggled }).presetTeam!;
        // The team written back has no bytes at all, so the hundred extra ones were dropped on the
        // way and cannot pile up in the file.
        Assert.Empty(QuarnelSerializer.ToBytes(kept));

        var favourites = Enumerable.Range(0, 600).Select(i => MsgProto.Of(MSG_FAVORITE_UNIT_REQ, new MsgFavoriteUnitReq { unitId = $"{i}", favorite = true }));
        // All 600 names differ, so each would be stored anew. Only the last answer is checked: the
        // limit must be reached by then.
        Assert.NotEqual(ErrorCode.NONE, client.Send([.. favourites])[^1].header.err);

        // The text alone is as long as the limit, so the set around it is over. It is refused with
        // -1, like a body that is no set.
        var bomb = MsgSetPackage.Of(client.Write(MsgProto.Of(MSG_CLIENT_ERROR, new MsgClientError { errorMessage = new('x', Limits.MOST_BYTES) })));
        Assert.Equal(-1, GameClient.Read(client.Post(QuarnelSerializer.ToBytes(bomb))).messageIndex);
    }

    [Fact]
    public void Every_limit_names_something_of_the_schema() => Assert.All(Limits.RowNames, name =>
    {
        // A name is either a record or a record and its field with a dot between. Both are looked
        // up in the schema's own types, so a misspelt or renamed one comes back null and fails.
        var record = typeof(MsgSet).Assembly.GetType($"{typeof(MsgSet).Namespace}.{name.Split('.')[0]}");
        Assert.NotNull(name.Split('.') is [_, var field] ? record?.GetProperty(field) : (object?)record);
    });

    /// <summary>One to whom everything is open, and who can afford it.</summary>
    GameClient RichPlayer(string name)
    {
        var client = new GameClient(m_realm.Answer);
        var (account, key) = m_realm.Admit(name);
        client.Login(account, key);
        m_realm.Change(account, static turn =>
        {
            var player = turn.Player;
            player.Data.campaignHistory.AddRange(Design.Rows("CampaignInfo").Select(stop => new CampaignRecord { name = Road.NameOf(stop["Name"], 1), score = 90 }));
            player.Earn(GameExp, Player.ExpAfter(39));
            // Relies on the currencies standing next to each other in the enum. ThingsOf walks the
            // same range, so a currency outside it would be neither given nor watched.
            for (var currency = GameGemCurrency; currency <= GameTournamentToken; currency++) player.Earn(currency, 100_000);
            foreach (var item in Design.Rows("ItemDef")) player.AddItem(item.Cells[0], 200);
            player.Give([Loot.Thing(GameHero, 2, "Hero_Brann"), Loot.Thing(GameRuneGen, 3, "Rune_Edge3"), Loot.Thing(GameTacticsGen, 3, "Tactic_Wall1")]);
            // The letter holds five gems, so there is a real gift to collect, and collecting it
            // again and again would be noticed.
            Post.Send(player, "title", "text", [Loot.Thing(GameGemCurrency, 5)]);
        });
        client.Load();
        return client;
    }

    /// <summary>
    /// Flattens what a player owns into names and numbers, so that two moments can be compared by
    /// subtraction. Units count by stars, runes and tactics by colour rank.
    /// </summary>
    Dictionary<string, long> ThingsOf(GameClient client)
    {
        var things = new Dictionary<string, long>();
        m_realm.Change(client.Id, turn =>
        {
            var (player, data) = (turn.Player, turn.Player.Data);
            for (var currency = GameGemCurrency; currency <= GameTournamentToken; currency++) things[currency.ToString()] = player[currency];
            foreach (var item in data.items) things[item.name] = item.number;
            foreach (var unit in player.Company)
            {
                things[unit.id] = unit.star;
                // Experience counts in full hundreds: 199 is worth 1, so a gain that stays within
                // the same hundred does not show.
                things[$"{unit.id}'s learning"] = unit.exp / 100 + unit.abilities.Sum(ability => ability.level);
            }
            // Loose and worn runes are counted together, so putting one on or taking it off is no
            // change.
            foreach (var rune in data.runes.Concat(player.Company.SelectMany(unit => unit.runes))) things[$"rune {rune.id}"] = rune.colorRank;
            foreach (var tactics in data.tactics.Concat(player.Company.SelectMany(unit => unit.tacticsData?.tactics ?? [])))
                things[$"tactics {tactics.id}"] = tactics.colorRank;
            things["experience"] = data.exp;
        });
        return things;
    }
}
