/*
 * Plays abilities and spells in their preview windows and checks that effects appear on the
 * AbilityStage layer and that nothing stays behind. A round goes through Appear, Setup and firing,
 * then waits for the end and for the window to become inactive, before the next round uses the
 * same window. The last test covers the popup that lists items for raising an ability; its choice
 * arrives at Host.
 */
namespace Quarnel.Tests;

public sealed class AbilityPreviewTests : ViewerTest
{
    int EffectsOnStage => World.Root.GetAllDown<FXInstance>().Count(effect => effect.Node.Layer == Layers.Find("AbilityStage"));

    [Fact]
    public void Every_hero_shows_his_ability_to_its_end()
    {
        var window = Layouts.Make<UIAbilityWindow>(Top);
        var ends = 0;
        window.onAbilityFinished += () => ends++;
        foreach (var (model, ability) in ActiveAbilities("Hero"))
        {
            // Reset before firing, so the wait below sees the end of this ability and not of the
            // one before.
            ends = 0;
            window.Appear();
            window.Setup(model, "", ability);
            window.FireAbility();
            // An effect must be seen first; otherwise the zero count after the end would also pass
            // for an ability that showed nothing.
            Game.Until(() => EffectsOnStage > 0, frames: 100);
            Game.Until(() => ends == 1, frames: 300);
            Assert.Equal(0, EffectsOnStage);
            window.Vanish();
            Game.Until(() => !window.Node.Active, frames: 30);
        }
        // Still one after the last window has gone: vanishing must not tell the end a second time.
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Closed_in_the_middle_it_leaves_nothing_on_the_stage()
    {
        var window = Layouts.Make<UIAbilityWindow>(Top);
        window.Appear();
        window.Setup(SORREL, "", "Sorrel_Arrows");
        window.FireAbility();
        Game.Until(() => EffectsOnStage > 0);
        Hand.Click("buttonCloseAbility");
        Game.Until(() => !window.Node.Active, frames: 30);
        Game.Step(2);

        Assert.Equal(0, EffectsOnStage);
        Assert.Empty(FiguresOn(AbilityWindow.Instance!));
        Assert.Null(World.Root.GetDown<AbilityWindowEventHandler>(inactiveToo: true));
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Every_spell_plays_in_its_window_which_then_closes()
    {
        var window = Layouts.Make<UISpellAbility>(Top);
        // The window closes itself when its effect ends, which is what the loop waits for.
        window.FxPlayFinishCallBack = window.Vanish;
        foreach (var (_, ability) in ActiveAbilities("Spell"))
        {
            window.Appear();
            window.Setup(ability);
            window.Fire(30);
            Hand.Run(.4f);
            Assert.True(EffectsOnStage > 0 && window.uiTexture!.IsVisible, ability);
            Game.Until(() => !window.Node.Active, frames: 400);
        }
    }

    [Fact]
    public void The_popup_lists_what_could_raise_an_ability_and_shows_the_new_level_behind_a_flash()
    {
        var host = Top.Add<Host>();
        var popup = Layouts.Make<UIHeroAbilityInfoPopup>(Top);
        popup.SetInfo(BrannsMaul(level: 1), showPreview: true, showUpgrade: true);
        Hand.Click("buttonAbilityAddXp");
        Assert.False(popup.abilityItemListView!.IsLive);

        Game.Given(player => player.With("Ability_Item_Hero", 2));
        UntilScreen("Manor");
        Hand.Click("buttonAbilityAddXp");
        Hand.Click("ExpItem_Ability_Item_Hero");
        Assert.Equal(["Ability_Item_Hero"], host.Used);

        popup.UpdateInfo(BrannsMaul(level: 3));
        // Right after the update the old level still stands; 0.7 seconds later the new one does
        // and the flash is over. Level 3 equals maxLevel, so the maximum button takes the place of
        // the one that adds experience.
        Assert.StartsWith("Lv. 1", popup.labelLevel.Text);
        Hand.Run(.7f);
        Assert.Equal("Lv. 3 [26B2FFFF]Active", popup.labelLevel.Text);
        Assert.Equal((false, false, true), (popup.abilityItemListView.IsLive, popup.buttonAddXp!.IsLive, popup.buttonAddMaxLv!.IsLive));
        Assert.False(popup.flashEffect!.Active);
    }

    static UIHeroAbilityInfo BrannsMaul(int level) => new()
    {
        id = "Brann_Maul", name = "Brann_Maul", displayName = "ABILITY/BRANN_MAUL_NAME", icon = "icon_ab_brann_maul",
        ownerId = "Hero_Brann", slot = 2, level = level, maxLevel = 3,
    };

    /// <summary>
    /// Reads the HeroDef sheet and keeps rows whose id has the prefix and which name an ability.
    /// NotEmpty guards the callers' loops, which would pass without a single round.
    /// </summary>
    static List<(string Model, string Ability)> ActiveAbilities(string prefix)
    {
        var sheet = new Spreadsheet("HeroDef");
        List<(string Model, string Ability)> found = [];
        foreach (var (tab, row) in sheet.Rows)
        {
            var (id, ability) = (sheet.GetString(tab, "Identifier", row, ""), sheet.GetString(tab, "ActiveAbility", row, ""));
            if (id.StartsWith(prefix) && ability != "") found.Add((HeroMgr.GetDef(id)!.GetModel(1, 0, 0), ability));
        }
        Assert.NotEmpty(found);
        return found;
    }

    /// <summary>
    /// Takes the popup's choice of an item and writes it down; nothing is spent.
    /// </summary>
    sealed class Host : Component, IFeedingHost
    {
        public readonly List<string> Used = [];

        public void ClickAbilityUpItem(string item) => Used.Add(item);
    }
}
