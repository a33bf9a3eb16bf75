/*
 * Puts the summon dialog through its paces in a running town, once opened with a prepared list and
 * once by ItemMgr's notice of a new hero. Both tests begin at Home and wait in SecondsUntilShown
 * until the content is visible and the figures are loaded; only then do they look at
 * HeroSummonedViewer. That viewer stays after the dialog has closed, so what one showing leaves on
 * it could reach the next.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class SummonDialogTests : TownTest
{
    /// <summary>
    /// Searched afresh at each use, so it names the figures of the unit on show now.
    /// </summary>
    static string[] Figures => [.. HeroSummonedViewer.Instance!.Node.GetAllDown<CharacterDef>().Select(figure => figure.prefabName)];

    [Fact]
    public void New_units_are_presented_in_turn_and_then_what_came_with_them()
    {
        Home();
        List<UIHeroSummonedInfo> units = [Unit("Hero_Maren"), Unit("Hero_Kesh"), Unit("Troop_Spearman")];
        // This flag alone sets the second hero apart: it comes up as UIHeroSummonedEX, after the
        // longest wait of the three.
        units[1].isRarity = true;
        GameUI.OpenDialog("HeroSummoned", new HeroSummonedInfo
        {
            infos = units, hasItems = true, items = [new() { thing = GameThing.GameItem, key = "Minor_XP_Hero", count = 2 }],
        });

        var first = SecondsUntilShown();
        Assert.Equal(["RIG_maren"], Figures);
        Assert.Equal(UIUtility.GetLocal(units[0].name), The<UIHeroSummoned>().labelName.Text);
        Game.Until(() => HeroSummonedViewer.Instance!.Model!.Get<Animator>()!.IsState("Emote", 0), frames: 100);
        Game.Click("buttonSummonClose");

        var rarest = SecondsUntilShown();
        Assert.IsType<UIHeroSummonedEX>(The<UIHeroSummoned>());
        Game.Click("buttonSummonClose");

        var last = SecondsUntilShown();
        // A troop stands there as three copies of one model, a hero as a single figure.
        Assert.Equal(Enumerable.Repeat(units[2].model, 3), Figures);
        Assert.True(last < first && first < rarest, $"{first} {rarest} {last}");
        Game.Click("buttonSummonClose");

        UntilDialog("GameThingGains");
        Assert.False(GameUI.IsDialogOpened("HeroSummoned"));
        Assert.False(HeroSummonedViewer.Instance!.Node.Active);
    }

    [Fact]
    public void A_hero_that_the_player_had_shrinks_into_stones_and_stands_in_full_the_next_time()
    {
        Home();
        ItemMgr.NotifyNewHeroGet("Hero_Brann", relic: true, 10, relicFromHero: true);
        SecondsUntilShown();
        Assert.True(The<UIHeroSummoned>().itemStone.IsLive);
        Assert.Equal(default, HeroSummonedViewer.Instance!.Model!.LocalScale);
        GameUI.CloseDialog("HeroSummoned");     // not by its button
        UntilScreen("Manor");

        ItemMgr.NotifyNewHeroGet("Hero_Brann", relic: false, 1, relicFromHero: false);
        SecondsUntilShown();
        Assert.False(The<UIHeroSummoned>().itemStone.IsLive);
        // The zero scale of the stones must not stick to the viewer, even though the first showing
        // was cut short.
        Assert.Equal(Vector3.One, HeroSummonedViewer.Instance.Model!.WorldScale);
        Game.Click("buttonSummonClose");
        UntilScreen("Manor");
    }

    static UIHeroSummonedInfo Unit(string id)
    {
        var info = new UIHeroSummonedInfo { id = id };
        info.SetDefInfo(HeroMgr.GetDef(id));
        return info;
    }

    float SecondsUntilShown()
    {
        var begin = Clock.Now;
        Game.Until(() => World.Root.GetDown<UIHeroSummoned>() is { baseAllView.Active: true }, frames: 300);
        // Taken before the loading below, so that the waits compare the dialog's own timing.
        var seconds = Clock.Now - begin;
        Game.Step();
        Game.Until(() => CharacterLoader.IsEmpty);
        return seconds;
    }
}
