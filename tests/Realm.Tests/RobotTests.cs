/*
 * Checks the robots, players made up by the realm, through their cards, their full player data and
 * the fights they are in. Cards and data must agree, robots must be the same in each realm, and
 * they must grow with time and with the best player without losing what others have done to them.
 * Most tests reach a robot by his id through Turn.Other, inside Change or Look, since that needs a
 * running turn.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RobotTests : RealmTest
{
    const string NEIGHBOUR = "900033", ON_THE_LADDER = "900100";

    [Fact]
    public void Every_robot_is_the_player_that_his_card_promises() => Change(Player(), player =>
    {
        var cards = Robots.All(player.Turn).ToList();
        // Names are made distinct before the long ones are dropped, so this demands two hundred
        // different names of at most 16 letters.
        Assert.Equal(200, cards.Select(card => card.Name).Distinct().Count(name => name.Length <= 16));
        Assert.Equal((5, 50), (cards.Min(card => card.Level), cards.Max(card => card.Level)));
        foreach (var card in cards)
        {
            var robot = player.Turn.Other(card.Id);
            var team = Lineup.Team(robot, BattleMode.BATTLE_MODE_PVP, BattleTeamType.BattleTeam_Pvp);
            // The card states name, level and power without the whole player; here each is held
            // against the data and the summed power of his team.
            Assert.Equal((card.Name, card.Level, card.Power), (robot.Data.name, robot.Data.level, team.Sum(fighter => fighter.memHero!.power)));
            Assert.Equal(card.Ratings, robot.Data.pvpChapters.Select(arena => arena.rating));
            foreach (var defence in robot.Data.pvpChapters.Select(arena => arena.defendTeam!.units))
            {
                TeamAnswers.DemandFit(robot, defence.ConvertAll(unit => unit.id));
                // The filter drops units outside the 7 by 4 field and DistinctBy drops those that
                // share a square, so the counts agree only if neither occurs.
                Assert.Equal(defence.Count, defence.Where(unit => unit is { row: >= 0 and < 7, column: >= 0 and < 4 }).DistinctBy(unit => (unit.row, unit.column)).Count());
            }
        }
    });

    /// <summary>Against the company that the road expects of a player of that level.</summary>
    [Theory]
    [InlineData(7, 5_500)]
    [InlineData(21, 26_000)]
    [InlineData(36, 75_000)]
    public void A_robot_is_about_as_strong_as_a_player_of_his_level(int level, int power)
    {
        // A fifth either way: at level 7 each robot must lie between 4,400 and 6,600.
        for (var index = 0; index < Robots.COUNT; index++) Assert.InRange(RobotCompany.Summary(index, level).Power, power * 0.8, power * 1.2);
    }

    [Fact]
    public void A_robot_is_the_same_after_a_restart_and_in_another_realm()
    {
        var client = Player();
        var before = Peek(client);
        Restart();
        Assert.Equal(before, Peek(client));
        // The seed differs from the 1 of the test's own realm, so equal bytes show that a robot
        // does not hang on it.
        using var other = new RealmService(seed: 2);
        var stranger = new GameClient(other.Answer);
        stranger.Register();
        Assert.Equal(before, Peek(stranger));

        static byte[] Peek(GameClient client) =>
            QuarnelSerializer.ToBytes(client.Ask<MsgPeekPlayerRsp>(MSG_PEEK_PLAYER_REQ, new MsgPeekPlayerReq { peekUserId = "900180" }));
    }

    [Fact]
    public void Robots_grow_with_the_best_player_and_the_weeks_and_keep_what_play_has_given_them()
    {
        var client = Player();
        var before = Look(client, player => Robots.Card(player.Turn, NEIGHBOUR)!);
        Assert.Equal((5, 27), (before.Level, LevelOf(ON_THE_LADDER)));
        // Changes the robot as play would, with hearts, a rating and a letter, and lifts the
        // player so that the robot has someone to grow with.
        Change(client, player =>
        {
            var robot = player.Turn.Other(NEIGHBOUR);
            robot.Data.hearts = 3;
            robot.Data.pvpChapters[1].rating += 25;
            Post.SendLetter(player, robot, "Hello", "Fine weather.");
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(19));
        });
        Wait(TimeSpan.FromDays(15));
        // The neighbour follows the player and gains 19 levels, from 5 to 24. The one on the
        // ladder gains two in the two full weeks, from 27 to 29.
        Assert.Equal((24, 29), (LevelOf(NEIGHBOUR), LevelOf(ON_THE_LADDER)));
        Wait(TimeSpan.FromDays(100));
        // After 115 days, more than sixteen weeks, he has gained only five levels in all, so the
        // weekly growth comes to an end.
        Assert.Equal(32, LevelOf(ON_THE_LADDER));

        var grown = Look(client, player => player.Turn.Other(NEIGHBOUR).Data);
        // Nineteen levels at 44 each are 836, and the 25 from play come on top, 861 in all. Growth
        // must be added to the stored rating and not replace it.
        Assert.Equal((3, before.Ratings[1] + 19 * 44 + 25), (grown.hearts, grown.pvpChapters[1].rating));
        Assert.Single(Look(client, player => Post.BoxOf(player.Turn.Other(NEIGHBOUR)).mails));

        int LevelOf(string id) => Look(client, player => player.Turn.Other(id).Data.level);
    }

    [Fact]
    public void Twice_the_power_wins_eight_fights_of_nine_and_a_fight_ends_the_same_whenever_it_is_looked_at()
    {
        // Eight of nine in 900 fights are 800, with thirty to spare on either side.
        Assert.InRange(Wins().Count, 770, 830);
        Assert.Equal(Wins(), Wins());

        // Gives the slots that were won and not just their number, so the comparison above covers
        // each single fight. The slot is all that differs between the fights.
        static List<int> Wins() => [.. Enumerable.Range(0, 900).Where(slot => Robots.AttackWins(NEIGHBOUR, 20_000, "1001", 10_000, slot))];
    }
}
