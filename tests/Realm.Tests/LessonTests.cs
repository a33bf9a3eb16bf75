/*
 * Checks which lessons the realm counts as learnt, both those the client reports and those it
 * gathers from what the player has done. The tests start with Beginner, whose list is empty, let
 * something happen, and read the result with Learnt from the update that comes with the player's
 * data. The first tower is different: it is announced by an update of its own, which Told catches.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>What the realm remembers of the lessons, by the protocol alone.</summary>
public sealed class LessonTests : RealmTest
{
    /// <summary>
    /// A report that is taken may bring no message at all, so silence counts as NONE.
    /// </summary>
    static ErrorCode Complete(GameClient client, string lesson) =>
        client.Send(MsgProto.Of(MSG_TUTORIAL_LESSON_COMPLETE, new MsgTutorialLessonComplete { lessonName = lesson })).FirstOrDefault()?.header!.err ?? ErrorCode.NONE;

    /// <summary>
    /// A mask of -1 has all bits set and so asks for everything. The names are sorted, so the tests
    /// do not depend on the order in which lessons were learnt.
    /// </summary>
    static List<string> Learnt(GameClient client) =>
        [.. client.Send(MsgProto.Of(MSG_PLAYER_DATA_REQ, new MsgPlayerDataReq { dataMask = -1 })).Single(message => message.header!.id == MSG_TUTORIAL_LESSON_UPDATE)
            .body!.tutorialLessonUpdate!.lessonList.Where(lesson => lesson.lessonComplete).Select(lesson => lesson.lessonName).Order(StringComparer.Ordinal)];

    GameClient Beginner()
    {
        var client = Player();
        // Emptied so that what Learnt finds later comes from the test's own doings.
        Change(client, player => Lessons.Of(player).Clear());
        return client;
    }

    [Fact]
    public void Only_lessons_of_the_sheet_can_be_reported_and_flags_never()
    {
        var ada = Beginner();
        // The last test has the realm itself tell of TowerGain, but the client may not report it.
        foreach (var forbidden in (string[])["Chess", "tutorial_flag_get_rune", "TowerGain", "FIRST_FREE_BUY_FOOD_PACKAGE"])
            Assert.NotEqual(ErrorCode.NONE, Complete(ada, forbidden));
        Assert.Empty(Learnt(ada));

        Assert.Equal(ErrorCode.NONE, Complete(ada, "OpeningC"));
        // Reporting a lesson again is no error and does not list it twice.
        Assert.Equal(ErrorCode.NONE, Complete(ada, "OpeningC"));
        Assert.Equal(["OpeningC"], Learnt(ada));
        ada.Send(MsgProto.Of(MSG_TUTORIAL_RESET));
        Assert.Empty(Learnt(ada));
    }

    [Fact]
    public void A_victory_ends_the_lessons_that_led_to_it()
    {
        var ada = Beginner();
        // Only the history is written, without a battle or a report, so both lessons must have
        // been concluded from it.
        Change(ada, player => player.Data.campaignHistory.Add(new() { name = "C1_E1_Tier1", score = 100 }));
        Assert.Equal(["CombatLessonsNew1C", "OpeningC"], Learnt(ada));
    }

    [Fact]
    public void Whoever_has_opened_a_chest_by_himself_need_not_be_shown_one()
    {
        var ada = Beginner();
        Change(ada, player => player.AddItem("ChestSilverKey", 1));
        ada.Ask<MsgOpenChestRsp>(MSG_OPEN_CHEST_REQ, new MsgOpenChestReq { chest = "ChestSilver", number = 1 });
        Assert.Equal(["FirstChest"], Learnt(ada));
    }

    [Fact]
    public void The_first_tower_is_told_of_once()
    {
        var ada = Beginner();
        // The reset is only the errand here: an update that is waiting comes along with its
        // replies, and the list is empty if there is none.
        List<MsgTutorialLessonUpdate> Told() => [.. ada.Send(MsgProto.Of(MSG_TUTORIAL_RESET)).Where(message => message.header!.id == MSG_TUTORIAL_LESSON_UPDATE)
            .Select(message => message.body!.tutorialLessonUpdate!)];
        var tower = Quarnel.Content.DesignSheets.Get("HeroDef").Rows.First(row => row["Class"] == "STRUCTURE")["Identifier"];
        Realm.Change(ada.Id, turn => turn.Player.AddUnit(tower));
        Assert.Equal("TowerGain", Assert.Single(Assert.Single(Told()).lessonList).lessonName);
        // A second tower of the same kind is no news, although Told has reset the lessons in
        // between.
        Realm.Change(ada.Id, turn => turn.Player.AddUnit(tower));
        Assert.Empty(Told());
    }
}
