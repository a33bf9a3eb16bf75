/*
 * Opens the council from the hero screen and checks its cards, sorting, filters, summoning and
 * previews, then the board of remarks about a hero. Helpers open the council, find a card or list
 * the remarks by reading the live screen, so their results follow what the player would see.
 * Requests are counted, held back or released on the game's line to show what reaches the realm.
 * One test brings in a second player, whose client runs inside its own Do block.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>The collection of all heroes, and what players say about them.</summary>
public sealed class CouncilTests : LongTableTest
{
    [Fact]
    public void The_council_leads_to_any_hero_and_the_way_home_stays_short()
    {
        Game.Given(player => player.With("Stone_Hero_Ivo", 3));
        ToLongTable();
        OpenCouncil();
        // A hero with some stones shows how many of the 20 he needs, while one who is still
        // unknown shows question marks.
        Assert.Equal("3 / 20", Card("Hero_Ivo").lockedRoot!.Child("meter_soul_stone/value_evolve")!.Get<Label>()!.Text);
        Assert.Equal("???", Card("Hero_Kesh").lockedRoot!.Child("label_preamble")!.Get<Label>()!.Text);

        Game.Click("council_item_Hero_Maren");
        UntilScreen("Hero");
        Settle();
        Assert.Equal("Maren", Screen.labelHeroName!.Text);
        // The hero screen has now been reached twice, yet one return leads from the council to
        // Maren and the next to the manor. The visits must not pile up on the way back.
        OpenCouncil();
        Game.Click("buttonReturn");
        UntilScreen("Hero");
        Assert.Equal("Maren", Screen.labelHeroName!.Text);
        Game.Click("buttonReturn");
        UntilScreen("Manor");
    }

    [Fact]
    public void The_player_chooses_whom_he_sees_and_in_which_order()
    {
        ToLongTable();
        OpenCouncil();
        // Kept as the order before any choice, and again at the end for the number of cards
        // without a filter.
        var strongest = Owned();
        Assert.Equal(strongest.OrderByDescending(static hero => hero.power), strongest);
        Game.Click("buttonToggleSort");
        Game.Step(30);
        Choose<UIHeroCouncilSorter>(static choice => choice.sortMethod == "Level Ascending");
        Assert.Equal(Owned().OrderBy(static hero => hero.power), Owned());
        Choose<UIHeroCouncilFilter>(static choice => choice.type == UnitType.UNIT_ARCHER);
        Assert.All(Owned(), static hero => Assert.Equal(UnitType.UNIT_ARCHER, hero.unitType));
        // Going back closes the sorting panel first and leaves the council open. Leaving the
        // council and opening it again then drops the filter, so the full number of heroes
        // returns.
        Game.Hand.Back();
        Game.Step(30);
        Assert.False(Sees("buttonCloseSort"));
        Game.Click("buttonReturn");
        UntilScreen("Hero");
        OpenCouncil();
        Assert.Equal(strongest.Count, Owned().Count);

        // Finds the box by its data and clicks the centre of its label, then gives the list a few
        // frames to rebuild. A choice that is not found fails here, at the null.
        void Choose<T>(Predicate<T> which) where T : Component
        {
            var box = The<GameScreenHeroCouncil>().Node.GetAllDown<T>().Find(which)!;
            Game.Hand.Click(Ui.Testing.UiHost.CentreOf(box.Node.GetDown<Label>()!.Node));      // the words beside it tick it too
            Game.Step(5);
        }

        // Reads the cards in the order of the node tree and leaves out those whose info is not
        // that of an unlocked hero.
        List<UIHeroCouncilInfoUnlocked> Owned() =>
            [.. The<GameScreenHeroCouncil>().gridItems.Node.GetAllDown<UIHeroCouncilListItem>().Select(static card => card.Info).OfType<UIHeroCouncilInfoUnlocked>()];
    }

    [Fact]
    public void Whose_stones_are_complete_is_summoned_from_the_council_once()
    {
        Game.Given(player => player.With("Stone_Hero_Tibb", 45));
        ToLongTable();
        OpenCouncil();
        var card = Card("Hero_Tibb");
        // A hero whose stones are complete comes before the others, even though he is not owned
        // yet.
        Assert.Equal(0, card.Node.SiblingIndex);
        // Holding the line keeps the first summon unanswered while the second tap lands. One
        // request and 45 - 20 = 25 stones left show that the second tap did nothing.
        Game.Line.Hold(MSG_HERO_SUMMON_REQ);
        Game.Hand.Click(card.buttonSummon!.Node);
        Game.Step(20);
        Game.Hand.Click(card.buttonSummon.Node);
        Game.Step(20);
        Game.Line.Release();
        UntilDialog("HeroSummoned");
        Assert.IsType<UIHeroCouncilInfoUnlocked>(Card("Hero_Tibb").Info);
        Assert.Equal((1, 25), (Game.Line.Count(MSG_HERO_SUMMON_REQ), Count("Stone_Hero_Tibb")));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_card_tells_how_far_its_hero_is_from_awakening()
    {
        Game.Given(player =>
        {
            // Three cases at the same star: Brann has his scroll and is ready, Maren has 4 of 10
            // shards, and Vesper is awakened already, so her card names the ability instead.
            player.With("Scroll_Gilded_Hero_Brann").With("Shard_Kindled_Hero_Maren", 4).With("Hero_Vesper");
            foreach (var hero in player.Heroes) hero.star = 3;
            player.Unit("Hero_Vesper").awakening = new() { awakenings = { "KINDLED" }, selected = "KINDLED" };
        });
        ToLongTable();
        OpenCouncil();
        Assert.Equal("The gold is ready", Card(BRANN).awakeningDesc!.Text);
        Assert.Equal("4/10", Card("Hero_Maren").progressBar!.Node.Child("value_shard")!.Get<Label>()!.Text);
        Assert.StartsWith("Kindled", Card("Hero_Vesper").awakeningAbility!.Text);
    }

    [Fact]
    public void Whom_nobody_has_met_is_looked_at_and_his_ability_told_while_it_is_held()
    {
        ToLongTable();
        OpenCouncil();
        Game.Click("council_item_Hero_Kesh");
        UntilDialog("HeroPreview");
        var preview = The<GameDialogHeroPreview>();
        Assert.Equal("Kesh", preview.labelName!.Text);
        Assert.True(preview.abilities[0].trans!.Active);
        // The trigger is raised directly rather than through the pointer, so press and release can
        // be checked one at a time: the panel shows in between and is gone after.
        preview.abilities[0].trans!.Get<Trigger>()!.OnPress.Raise();
        Assert.True(preview.abilityPopPanel!.Node.Active);
        preview.abilities[0].trans!.Get<Trigger>()!.OnRelease.Raise();
        Assert.False(preview.abilityPopPanel!.Node.Active);

        // The same dialog is filled again with an artifact, and must swap the hero's command for
        // the stats and the item.
        preview.OnOpen(SnapshotUtility.GetArtifactPreviewInfo("Tool_Brann_Maul")!);
        Assert.True(preview.statScrollView!.Node.Active && preview.heroItem!.Node.Active && !preview.command!.Node.Active);
        Game.Click("buttonClose");
        UntilScreen("HeroCouncil");

        GameUI.OpenDialog("HeroRelicGains", PlayerCouncilSnapshot.GetLockHeroInfo("Hero_Ivo"));
        Game.Step(10);
        Assert.True(GameUI.IsDialogOpened("HeroRelicGains"));
        // Nobody closes this dialog. It is open after 10 frames and must have gone by itself 90
        // frames later.
        Game.Step(90);
        Assert.False(GameUI.IsDialogOpened("HeroRelicGains"));
    }

    [Fact]
    public void Two_players_see_and_like_each_others_remarks_among_the_townsfolks()
    {
        ToLongTable();
        Game.Click("btnHeroCommunity");
        UntilDialog("HeroDiscuss");
        Game.UntilAnswered();
        Game.Step(30);
        Assert.Equal(3, Remarks().Count);
        Assert.True(Remarks()[0].hot!.Node.Active);

        Say("He ate all my soup.");
        // The new remark stands second, under the hot one, and its writer is offered no like
        // button for it.
        Assert.Equal("He ate all my soup.", Remarks()[1].content!.Text);
        Assert.False(Remarks()[1].like!.Node.Active);
        Say("And the bread.");
        Game.UntilAnswered();
        // The second remark comes less than a minute after the first, so it is not sent: three
        // remarks at the start and one added make 4, with one request.
        Assert.Equal((4, 1), (Remarks().Count, Game.Line.Count(MSG_HERO_DISCUSS_ADD_REQ)));

        var bert = Game.Meet("bert");
        // Inside Do the static state, such as GameUI, is that of bert's client, so Remarks lists
        // what he sees.
        bert.Do(() =>
        {
            GameUI.OpenDialog("HeroDiscuss", new HeroDiscussInfo { id = BRANN });
            bert.UntilAnswered();
            bert.Step(60);
            var soup = Remarks().Find(remark => remark.content!.Text == "He ate all my soup.")!;
            Assert.Equal("anna", soup.playerName!.Text);
            Game.Hand.Click(soup.like!.Node);
            bert.UntilAnswered();
            Assert.Equal("1", soup.likeTwice!.Text);
        });
        // Closed and opened again so that the remarks are asked for anew. The list anna had open
        // was from before the like.
        GameUI.CloseDialog("HeroDiscuss");
        Game.Step(30);
        Game.Click("btnHeroCommunity");
        Game.UntilAnswered();
        Game.Step(30);
        Assert.Equal("1", Remarks().Find(remark => remark.content!.Text == "He ate all my soup.")!.likeTwice!.Text);
    }

    [Fact]
    public void The_board_takes_no_silence_no_speech_and_one_word_a_minute()
    {
        ToLongTable();
        Game.Click("btnHeroCommunity");
        UntilDialog("HeroDiscuss");
        Game.UntilAnswered();
        Game.Step(30);

        Game.Click("buttonSend");
        AssertRefused("DISCUSS/DISCUSS_INPUT_TEXT", sent: 0);
        // One character over the limit of 70. The text stays in the field, so deleting the last
        // character leaves 70, which is accepted.
        Say(new string('o', 71));
        AssertRefused("INPUT/MAX_CHAR_TIPS", sent: 0);
        Game.Click("input");
        Game.Hand.Press(Key.End);
        Game.Hand.Press(Key.Backspace);
        Game.Click("buttonSend");
        Game.UntilAnswered();
        Assert.Equal((4, 1), (Remarks().Count, Game.Line.Count(MSG_HERO_DISCUSS_ADD_REQ)));
        Say("Oh!");
        AssertRefused("DISCUSS/DISCUSS_TOO_BUSY", sent: 1);
        Game.Pass(TimeSpan.FromMinutes(1));
        // The refused words are still in the field, so after a minute a tap on send is enough.
        // Typing again would add to them.
        Game.Click("buttonSend");
        Game.UntilAnswered();
        Assert.Equal((5, 2), (Remarks().Count, Game.Line.Count(MSG_HERO_DISCUSS_ADD_REQ)));
    }

    /// <summary>
    /// Looks for the localised reason among the message labels. The numbers 70 and 35 fill the
    /// places of the length message, and sent is the total for the whole test, not the number since
    /// the last call.
    /// </summary>
    void AssertRefused(string reason, int sent)
    {
        Game.Step(10);
        Assert.Contains(GameUI.Common!.panelMessage!.Node.GetAllDown<Label>(), label => label.Text == UIUtility.Format(UIUtility.GetLocal(reason), 70, 35));
        Assert.Equal(sent, Game.Line.Count(MSG_HERO_DISCUSS_ADD_REQ));
    }

    void OpenCouncil()
    {
        Game.Click("btnCouncil");
        UntilScreen("HeroCouncil");
    }

    /// <summary>
    /// Gives the screen 30 frames but does not wait for the realm, so a caller who needs the answer
    /// must wait for it himself.
    /// </summary>
    void Say(string words)
    {
        Game.Click("input");
        Game.Hand.Type(words);
        Game.Click("buttonSend");
        Game.Step(30);
    }

    /// <summary>
    /// Searches on each call because a card's info changes, as after a summon. The id must be that
    /// of a hero in the council, or the lookup fails at the null.
    /// </summary>
    UIHeroCouncilListItem Card(string hero) => The<GameScreenHeroCouncil>().Node.Find("council_item_" + hero)!.Get<UIHeroCouncilListItem>()!;

    /// <summary>
    /// Sorted by height on the screen, highest first, so index 0 is the top row whatever the order
    /// of the nodes.
    /// </summary>
    static List<UIHeroDiscussItem> Remarks() =>
        [.. GameUI.Objects!.Node.GetDown<GameDialogHeroDiscuss>()!.Node.GetAllDown<UIHeroDiscussItem>().OrderByDescending(static row => row.Node.Position.Y)];
}
