/*
 * Plays the hero screen as a user would, with taps, holds, drags and the wheel, and checks the
 * page, the figure on the stage and the player's data. The tests cover feeding, abilities,
 * summoning, the strip of units, skins, sources of stones and the hints after a lost battle. A
 * usual test prepares the player, opens the screen through the helpers of its base class, waits
 * until the screen settles and then compares. Many log in again at the end to show that client and
 * realm agree. Where an answer must come late or be refused, the line is told so before the tap
 * that sends the request.
 */
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class HeroScreenTests : LongTableTest
{
    [Fact]
    public void Brann_is_fed_by_tap_and_by_holding_until_his_players_level_stops_him()
    {
        Game.Given(player => player.With("Minor_XP_Hero", 8));
        ToLongTable();
        Click("btnAddXp", "ExpItem_Minor_XP_Hero");
        // One oil is worth 400 experience. 9 are left, so there were 10 with the 8 given here.
        Assert.Equal((400, 9), (Unit(BRANN).exp, Count("Minor_XP_Hero")));
        Assert.True(Says("HERO/LEVEL_UP"));

        // Read before the hold, because the panel must show the growth from this level to the last
        // one and not just the final step.
        var level = $"{Unit(BRANN).level}";
        Game.Hand.Hold("ExpItem_Minor_XP_Hero", 1.5f);
        Settle();
        Assert.Equal("8", Screen.panelAbility.labelLevel!.Text);
        var growth = Screen.panelEvolveup!.statGrid!.Node.GetAllDown<UIHeroStatLevelupItem>()[0];
        Assert.Equal((level, "8"), (growth.labelValueOld!.Text, growth.labelValueAdd!.Text));
        // The hold uses 5 oils, which would bring 400 + 5 * 400 = 2400, but experience stops at
        // 2199, the most the player's level allows.
        Assert.Equal((2199, 4), (Unit(BRANN).exp, Count("Minor_XP_Hero")));

        Click("ExpItem_Minor_XP_Hero");
        Assert.True(Says("POWERUP/UNIT_CANNOT_BEYOND_PLAYER_LEVEL"));
        Game.UntilAnswered();
        // One request is for the tap and one for the whole hold. The tap at the limit sends none
        // and costs no oil.
        Assert.Equal((4, 2), (Count("Minor_XP_Hero"), Game.Line.Count(MSG_HERO_EXP_REQ)));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_held_stat_says_what_it_is_for()
    {
        ToLongTable();
        var command = Screen.Node.GetAllDown<UIHeroStatEvolvedItem>()
            .Find(static row => row.Node.ActiveInScene && row.labelStat!.Text.StartsWith(UIUtility.GetLocal("STATS/COMMAND")))!;
        // The hand finds its target by name, and the rows are alike, so this row gets a name of
        // its own.
        command.Node.Name = "command";
        var told = "";
        // The tip may be gone once the hold has ended, so its text is gathered at the end of each
        // frame.
        World.Frame.On(Phase.FrameEnd, () => told += GameUI.Common!.popResTips is { IsLive: true } tip ? tip.labelInfo!.Text : "");
        Game.Hand.Hold("command", 0.5f);
        Assert.StartsWith(UIUtility.GetLocal("STATS/COMMAND_DESC"), told);
    }

    [Fact]
    public void A_hold_that_empties_one_kind_of_oil_does_not_go_on_with_the_next()
    {
        Game.Given(player => player.With("Middle_XP_Hero"));
        ToLongTable();
        Game.Hand.DoubleClick(Game.Hand.Find("btnAddXp"));
        Settle();
        // The hold lasts longer than the small oils do. Two of them give 800, and the middle oil
        // must still be there, even if it moves into the place under the finger.
        Game.Hand.Hold("ExpItem_Minor_XP_Hero", 1.5f);
        Game.UntilAnswered();

        Assert.Equal((800, 0, 1), (Unit(BRANN).exp, Count("Minor_XP_Hero"), Count("Middle_XP_Hero")));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Nor_do_quick_taps()
    {
        Game.Given(player => player.With("Middle_XP_Hero"));
        ToLongTable();
        Click("btnAddXp");
        var oil = UiHost.CentreOf(Game.Hand.Find("ExpItem_Minor_XP_Hero"));
        // Two full taps are queued without a frame between them, so both are handled in one frame.
        // With the four quick clicks after them there are six taps for two small oils.
        foreach (var kind in (InputKind[])[InputKind.Down, InputKind.Up, InputKind.Down, InputKind.Up]) Input.Push(new(kind) { Place = oil });     // within a slow frame
        Game.Hand.QuickClicks(oil, 4);
        Game.UntilAnswered();

        Assert.Equal((800, 0, 1), (Unit(BRANN).exp, Count("Minor_XP_Hero"), Count("Middle_XP_Hero")));
    }

    [Fact]
    public void An_ability_is_shown_and_raised_by_a_chisel_and_by_a_double()
    {
        Game.Given(player => player.With("Ability_Item_Hero").With(BRANN));
        ToLongTable();
        Click("abilityItems", "buttonPreview");
        // Waiting for the start comes first, as the window might not be playing yet. It then has
        // to close by itself.
        Game.Until(() => Screen.abilityWindow!.IsPlaying);
        Game.Until(() => !Screen.abilityWindow!.Node.Active);

        Game.Hand.DoubleClick(Game.Hand.Find("buttonAbilityAddXp"));
        Game.Step(10);
        // Going back closes one window at a time, the item list before the popup under it, and
        // never the hero screen itself.
        foreach (var window in (string[])["buttonCloseAbilityItems", "buttonClosePopup"])
        {
            Assert.True(Game.Hand.Find(window).ActiveInScene);
            Game.Hand.Back();
            Game.Step(30);
            Assert.False(Game.Hand.Find(window).ActiveInScene);
        }
        Assert.Equal("Hero", GameUI.CurrentScreen);

        Click("abilityItems", "buttonAbilityAddXp", "ExpItem_Ability_Item_Hero");
        // Set after the item is chosen and before Agree confirms it. The level must read 1 again
        // in both the popup and the panel.
        Game.Line.Refuse(MSG_UNIT_SKILL_UP_REQ, ErrorCode.HERO_LOCKED);
        Agree();
        Settle();
        Assert.Equal((1, "1"), (Screen.infoPopup!.curInfo!.level, Screen.panelAbility.abilityItems[0].labelLevel!.Text));
        SayNoFirst(() => Click("ExpItem_Ability_Item_Hero"));
        Agree();
        Assert.Equal((2, 1), Levels());
        // A second Brann raises both abilities looked at, from 2 and 1 to 3 and 2, whereas the
        // chisel gave its level to the one shown.
        Click("ExpItem_Hero_Brann#1");
        Agree();
        Assert.Equal((3, 2), Levels());
        Assert.Equal("3", Screen.panelAbility.abilityItems[0].labelLevel!.Text);
        Game.AssertSameAfterLogin();

        static (int, int) Levels() => (HeroMgr.GetAbilityLevel(Unit(BRANN), 2), HeroMgr.GetAbilityLevel(Unit(BRANN), 5));
    }

    [Fact]
    public void A_spell_plays_in_a_window_of_its_own()
    {
        ToLongTable();
        Click("unitSpellOff", "abilityItems", "buttonPreview");
        Assert.True(Screen.spellAbility!.Node.Active);
        Game.Until(() => !Screen.spellAbility!.Node.Active);
    }

    [Fact]
    public void A_statue_is_summoned_once_however_often_it_is_tapped()
    {
        Game.Given(player => player.With("Stone_Hero_Ivo", 45));
        ToLongTable("Hero_Ivo");
        Assert.Equal("45/20", Game.Text("expProgressLabel"));
        // Kept to prove that the summon replaces the statue with another model rather than reusing
        // it.
        var statue = HeroViewer.Instance!.Model;

        // Both taps land while the first request is unanswered. One request and 45 - 20 = 25
        // stones left show that the second was ignored.
        Game.Line.Hold(MSG_HERO_SUMMON_REQ);
        Click("btnSummon", "btnSummon");
        Game.Line.Release();
        // The burst must be seen to begin before its end is awaited, or the second wait would pass
        // at once.
        Game.Until(() => HeroViewer.Instance!.IsExploding);
        Game.Until(() => !HeroViewer.Instance!.IsExploding);

        Assert.NotSame(statue, HeroViewer.Instance!.Model);
        Assert.Contains("ivo", Figure);
        Assert.Equal((1, 25), (Game.Line.Count(MSG_HERO_SUMMON_REQ), Count("Stone_Hero_Ivo")));
        Assert.True(Sees("btnAddXp"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_refused_summon_leaves_the_stage_free_for_the_next_hero()
    {
        Game.Given(player => player.With("Stone_Hero_Ivo", 20));
        ToLongTable("Hero_Ivo");
        Game.Line.Refuse(MSG_HERO_SUMMON_REQ, ErrorCode.HERO_NOT_ENOUGH_STONE);
        Click("btnSummon");
        Game.UntilAnswered();

        // If the refused summon kept the stage locked, the next hero's figure would not appear.
        Choose(BRANN);
        Assert.Contains("hc0012", Figure);
    }

    [Fact]
    public void The_strip_lists_everybody_once_and_follows_taps_drags_the_wheel_and_kinds()
    {
        ToLongTable(hero: null);
        // The expected order of the strip. The steps below are checked by index in it.
        var order = PlayerSnapshot.Instance.GetAllHeroInfo(true, true).ConvertAll(unit => unit.id);
        Assert.Distinct(order);

        Game.Click(order[2]);
        Settle();
        Assert.Equal(order[2], Shown());
        var middle = UiHost.CentreOf(Screen.unitSelectListViewer.Node);
        Assert.Equal(middle.X, UiHost.CentreOf(Game.Hand.Find(order[2])).X, 1f);

        // The cards are 190 units apart, so dragging three widths to the left moves from index 2
        // to 5. The wheel by 2 then goes back to 3.
        Game.Hand.Drag(middle, middle with { X = middle.X - 3 * 190 * Root.PixelsPerUnit });
        Settle();
        Assert.Equal(order[5], Shown());
        Input.Push(new(InputKind.Wheel) { Place = new(0, 2) });
        Settle();
        Assert.Equal(order[3], Shown());
        Assert.False(Game.Hand.Find("artifactOff").Get<Button>()!.Enabled);

        Click("unitTroopOff");
        Assert.StartsWith("Troop_", Shown());
        Click("troopTacticsOff", "troopMainOff", "unitSpellOff");
        Assert.StartsWith("Spell_", Shown());
        Click("unitStructureOff", "unitHeroOff", "btnList", "item_Hero_Sorrel");
        Assert.Equal("Sorrel", Game.Text("labelHeroName"));
        Assert.True(Sees("btnAddXp"));

        // A trip to another screen and back must keep the chosen unit.
        Click("bag");
        UntilScreen("Inventory");
        Game.Hand.Back();
        UntilScreen("Hero");
        Settle();
        Assert.Equal("Sorrel", Game.Text("labelHeroName"));

        static string Shown() => PlayerSnapshot.Instance.CurrentUnit!.id;
    }

    [Fact]
    public void Flicking_through_units_and_leaving_in_mid_burst_leaves_nothing_behind()
    {
        Game.Given(player => player.With("Stone_Hero_Ivo", 20));
        ToLongTable("Hero_Ivo");
        Click("btnSummon");
        Game.Until(() => HeroViewer.Instance!.IsExploding);
        // Leaves while the burst is still playing, so its remains would show up in the counts
        // below.
        Leave();

        // Two equal rounds are compared instead of fixed numbers: what the first round loads for
        // good is in both counts, and what piles up makes the second larger.
        var left = Flick();
        Assert.Equal(left, Flick());

        (int Nodes, int Textures, int Materials) Flick()
        {
            Enter();
            var units = PlayerSnapshot.Instance.GetAllHeroInfo(true, true);
            for (var i = 0; i < 30; i++)
            {
                Screen.SelectUnitById(units[i % units.Count].id);
                // Waits 0, 1 or 2 frames in turn, so some units are replaced before a single frame
                // has passed and others while they may still be loading.
                Game.Step(i % 3);
            }
            Choose(BRANN);
            var viewer = HeroViewer.Instance!;
            // A single animator under the viewer means that no figure from the units flicked past
            // was left on the stage.
            Assert.Contains("hc0012", Assert.Single(viewer.Node.GetAllDown<Animator>()).Node.Name);
            // Widgets and skins are counted while the screen is open, textures and materials after
            // it is left. Moving this below Leave would count something else.
            var count = Screen.Node.GetAllDown<Widget>(inactiveToo: true).Count + viewer.Node.GetAllDown<SkinRenderer>(inactiveToo: true).Count;
            Leave();
            Assert.False(viewer.IsOnShow());
            // Gathers what is still in use anywhere under the root, inactive nodes too. Distinct
            // counts a material shared by many renderers once.
            var materials = World.Root.GetAllDown<Renderer>(inactiveToo: true).SelectMany(static renderer => renderer.Shared).OfType<Material>().Distinct().ToList();
            var textures = World.Root.GetAllDown<Picture>(inactiveToo: true).Select(static picture => picture.MainTexture)
                .Concat(World.Root.GetAllDown<Camera>(inactiveToo: true).Select(static camera => camera.Target))
                .Concat(materials.Select(static material => material.Picture(Property.PICTURE)));
            return (count, textures.Distinct().Count(), materials.Count);
        }

        void Leave()
        {
            Click("buttonReturn");
            UntilScreen("Manor");
        }
    }

    [Fact]
    public void A_tower_chosen_while_a_trap_still_loads_has_its_elements_colour()
    {
        Game.Given(player => player.With("Tower_Beacon").With("Trap_MoleHole").With("Ability_Item_Structure"));
        ToLongTable();
        Click("unitStructureOff");
        Screen.SelectUnitById("Trap_MoleHole");
        // Makes sure that the trap is still loading, as otherwise the choice of the tower would
        // not overlap with it and the test would prove nothing.
        Assert.True(HeroViewer.Instance!.IsInLoadingHero());
        Screen.SelectUnitById("Tower_Beacon");
        Settle();

        Assert.Contains("beacon", Figure);
        var colour = MgrResHeroElement.GetTowerBaseColorFromHeroElement(HeroMgr.GetDef("Tower_Beacon")!.element);
        // The colour is read from the renderer's own property block, where it is set for one part
        // without changing the shared material.
        Assert.Contains(HeroViewer.Instance.Model!.GetAllDown<Renderer>(), part => part.Block?.Colour(Property.DYE) == colour);

        Click("abilityItems");
        Assert.True(Says("ABILITY/TOWER_BRAND_NAME"));
        Click("buttonAbilityAddXp", "ExpItem_Ability_Item_Structure");
        Agree();
        Assert.Equal(2, HeroMgr.GetAbilityLevel(Unit("Tower_Beacon"), 1));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_list_of_sources_closes_only_when_the_pedlars_stall_is_open()
    {
        Game.Given(player => player.AtRoadsEnd());
        ToLongTable("Hero_Kesh");
        Click("btnStoneAdd");
        Go();
        Assert.True(Says("STORE/AIRSHIP_EMPTY_NOTICE"));
        // With the stall closed the notice appears, but the player stays on the hero screen with
        // the list of sources open.
        Assert.Equal(("Hero", true), (GameUI.CurrentScreen, Screen.heroRelicFromPanel!.IsLive));

        // Moves the clock on to half past seven in the evening of the player's day, when the stall
        // is open.
        Game.Pass(QUtility.UserNow.Date.AddHours(19.5) - QUtility.UserNow);
        Settle();
        Go();
        UntilScreen("Emporium");

        void Go()
        {
            // Finds the row anew on each call by the end of its link. Single fails if there is no
            // such row or more than one.
            var pedlar = World.Root.GetAllDown<UIInventoryInfoFrom>().Single(row => row.linkStr.EndsWith("ScheduledMerchant1"));
            Game.Hand.Click(pedlar.buttonTarget!.Node);
            Game.UntilAnswered();
            Settle();
        }
    }

    [Fact]
    public void The_winter_coat_is_tried_on_while_locked_and_worn_once_it_is_won()
    {
        ToLongTable();
        // Going back with either list open closes the list and stays on the hero screen.
        foreach (var list in (string[])["buttonHeroSkin", "btnAddXp"])
        {
            Click(list);
            Game.Hand.Back();
            Settle();
            Assert.Equal(("Hero", false, false), (GameUI.CurrentScreen, Screen.wardrobe.IsOpen, Sees("buttonCloseFeeding")));
        }
        Click("buttonHeroSkin", "skin1");
        Assert.Contains("Winter", Figure);
        Assert.True(Says("HERO/SKIN_CHANGE_LOCK_CONTENT"));
        // Confirming a locked skin takes it off the figure again, and no request is sent.
        Click("buttonSkinConfirm");
        Assert.DoesNotContain("Winter", Figure);
        Assert.Equal(0, Game.Line.Count(MSG_HERO_CHANGE_SKIN_REQ));

        Click("buttonReturn");
        UntilScreen("Manor");
        // The coat is won while the screen is closed, so the screen is entered again to show the
        // new state.
        Game.Given(player => player.Give(Realm.Loot.All("First_C2_E8")));
        Enter();
        Choose(BRANN);
        // Taken before the refused change, after which the portrait must be the same again.
        var portrait = Portrait();
        Game.Line.Refuse(MSG_HERO_CHANGE_SKIN_REQ, ErrorCode.HERO_LOCKED);
        Click("buttonHeroSkin", "skin1", "buttonSkinConfirm");
        Game.UntilAnswered();
        Settle();
        Assert.Equal(portrait, Portrait());
        // The wardrobe is still open after the refusal, so the coat is picked again without
        // opening it first.
        Click("skin1", "buttonSkinConfirm", "buttonHeroSkin");
        Game.UntilAnswered();
        Assert.Contains("Winter", Figure);
        Assert.Equal(1, Unit(BRANN).skinSlot);
        Game.AssertSameAfterLogin();

        string Portrait() => Screen.wardrobe.curHeroSkinIcon!.MainTexture!.Name;
    }

    [Theory]
    [InlineData("Troop_Boar", DefeatHintType.Level, "addXpGuideFx")]
    [InlineData("Hero_Sorrel", DefeatHintType.HeroRune, "runeGuide")]
    public void The_hint_of_a_lost_battle_leads_to_its_unit(string unit, DefeatHintType hint, string light)
    {
        Home();
        var snapshot = PlayerSnapshot.Instance;
        // The hint is written into the snapshot before the switch, since the hero screen is opened
        // with that snapshot and chooses its unit from it. The light is the name of the guide that
        // must then be visible: feeding for a level hint, runes for a rune hint.
        snapshot.IsDefeatHint = true;
        snapshot.DefeatHintUnitId = unit;
        snapshot.HintType = hint;
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect, new() { Snapshot = snapshot });
        UntilScreen("Hero");
        Settle();

        Assert.Equal(unit, snapshot.CurrentUnit!.id);
        Assert.True(Sees(light));
        Assert.True(HeroViewer.Instance!.IsOnShow());
    }
}
