/*
 * Drives the artifact page of the hero screen by taps and compares what the page shows with the
 * artifact the hero wears. One test goes through wearing, feeding, adding a star and teaching, one
 * has the realm refuse these requests, and one covers the list of all artifacts and the automatic
 * choice for a star. The tests end by logging in again, which shows that client and realm agree.
 */
using static net.quarnel.proto.GameThing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class ArtifactPageTests : LongTableTest
{
    const string FINE = "Tool_Brann_IronShodMaul";

    /// <summary>
    /// Looked up anew at each use, so after a change it gives the artifact worn now and not the one
    /// worn before.
    /// </summary>
    static Artifact Worn => Unit(BRANN).artifact!;

    [Fact]
    public void A_finer_maul_is_won_taken_polished_given_a_star_and_taught()
    {
        Game.Given(player =>
        {
            player.AtLevel(30).With(GameFireCurrency, 800).With("Major_XP_Artifact", 99).With(FINE).With("Tool_Sorrel_LongYew", 2);
            player.With("Ability_Item_Artifact");
            player.Give(Realm.Loot.All("First_C3_E4"));
        });
        ToLongTable();
        // Taken before the change, because the finer maul must raise the hero's power.
        var power = Unit(BRANN).power;
        Click("artifactOff", "ArtifactList_" + FINE, "buttonConfirm");
        Assert.Equal(FINE, Worn.name);
        Assert.True(Unit(BRANN).power > power);
        Assert.Contains("_L02", Figure);
        Assert.Contains("Weapon", HeroViewer.Instance!.Node.GetDown<MaterialPropertyAnimation>()!.Node.Name);

        Game.Hand.DoubleClick(Game.Hand.Find("btnAddXp"));
        Settle();
        Game.Hand.Hold("ExpItem_Major_XP_Artifact", 12);
        Settle();
        Assert.Equal("36", Screen.artifactPanel.labelLevel!.Text);

        List<string> grown = [];
        // Must be subscribed before the star is confirmed, since the names of the grown stats are
        // taken from the event.
        ArtifactMgr.HandleOnArtifactStarlUp += info => grown = info.stats.ConvertAll(static stat => stat.name);
        Click("btnStarUp");
        // Picks each free artifact of three stars as material. The plain maul just taken off is
        // not among them, which is why it is the single free artifact at the end.
        Click([.. ArtifactMgr.GetAllFreeArtifact().Where(other => other.star == 3).Select(other => "item_" + ArtifactMgr.GetNameId(other))]);
        Click("buttonConfirm", "checkBox");
        Click("abilityItem", "buttonAbilityAddXp", "ExpItem_Ability_Item_Artifact");
        Agree();
        Assert.Equal([UIUtility.GetLocal("STATS/HEALTH"), UIUtility.GetLocal("STATS/BASICATTACK")], grown);
        Assert.Equal((4, 3, true, 300), (Worn.star, Worn.abilityLevel, Worn.like, Player.GetResource(ResourceType.ResFireCurrency)));
        Assert.Equal("Tool_Brann_Maul", Assert.Single(ArtifactMgr.GetAllFreeArtifact()).name);

        var told = 0;
        Game.AssertSameAfterLogin();
        // The realm works out the power from its own data, and the client must reach the same
        // number after logging in.
        Game.Given(player => told = Realm.Growth.Power(player.Unit(BRANN)));
        Assert.Equal(Unit(BRANN).power, told);
    }

    [Fact]
    public void What_the_realm_refuses_is_undone_on_the_page_too()
    {
        Game.Given(player => player.With("Major_XP_Artifact", 9).With("Ability_Item_Artifact").With(FINE));
        ToLongTable();
        Click("artifactOff");
        // The page's texts as they were before any request. Each refusal below must bring back
        // exactly these.
        var before = Page();

        Refused(MSG_HERO_CHANGE_ARTIFACT_REQ, "ArtifactList_" + FINE, "buttonConfirm");
        Click("btnAddXp");
        Refused(MSG_HERO_EXP_REQ, "ExpItem_Major_XP_Artifact");
        Assert.False(Says("HERO/LEVEL_UP"));
        Click("btnAddXp", "abilityItem", "buttonAbilityAddXp", "ExpItem_Ability_Item_Artifact");
        // The refusal is set up before Agree, which confirms the use of the item; set later, it
        // could miss the request.
        Game.Line.Refuse(MSG_ARTIFACT_SKILL_UP_REQ, ErrorCode.HERO_LOCKED);
        Agree();
        Settle();
        Assert.Equal((before, 1), (Page(), Screen.infoPopup!.curInfo!.level));
        Game.AssertSameAfterLogin();

        // Sets the refusal first so that the request sent by the taps meets it, then waits for the
        // answer and for the page to come to rest. Comparing earlier could catch the page before
        // the change is undone.
        void Refused(MessageId request, params string[] taps)
        {
            Game.Line.Refuse(request, ErrorCode.HERO_LOCKED);
            Click(taps);
            Game.UntilAnswered();
            Settle();
            Assert.Equal(before, Page());
        }

        (string Name, string Level, string Ability, string Power) Page() => (Screen.artifactPanel.labelName!.Text, Screen.artifactPanel.labelLevel!.Text,
            Screen.artifactPanel.abilityItem.labelLevel!.Text, Screen.artifactPanel.labelPower!.Text);
    }

    [Fact]
    public void The_list_of_all_only_shows_and_a_star_can_be_left_to_the_game()
    {
        Game.Given(player =>
        {
            player.With(GameFireCurrency, 75).With("Tool_Sorrel_Bow");
            var maul = player.Unit(BRANN).artifact!;
            maul.level = 20;
            // Level and experience are set together so that they agree, as experience is what the
            // level rests on.
            maul.exp = Realm.Growth.ExpOf(20);
            player.Unit("Hero_Maren").artifact!.like = true;
        });
        ToLongTable();
        Click("artifactOff", "btnInventory", "item_" + ArtifactMgr.GetNameId(Unit("Hero_Maren").artifact!));
        Assert.Equal("Maren's Staff", Screen.artifactPanel.labelName!.Text);
        // Maren's staff can be looked at in the list of all, but there is no button to take it.
        Assert.False(Sees("buttonConfirm"));

        Click("btnClose", "btnStarUp", "buttonAuto", "btnConfirm");
        Agree();
        Assert.Equal(("Tool_Brann_Maul", 2), (Worn.name, Worn.star));
        // The bow given above was free, so an empty list shows that the automatic choice used it
        // up for the star.
        Assert.Empty(ArtifactMgr.GetAllFreeArtifact());
        Game.AssertSameAfterLogin();
    }
}
