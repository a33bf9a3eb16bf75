/*
 * Exercises parts of the battle display: commander slots, health bars, the energy bar, buff icons
 * and damage numbers. Most tests make a widget, or open the whole combat screen over a faked
 * ICombatInfoProvider, feed it values and read back what it shows. The buff test instead lets an
 * automatic battle run and inspects the icons after its steps. Where a change is animated, time is
 * advanced by hand between feeding and reading.
 */
using System.Numerics;
using Quarnel.Ui.Testing;
using static Quarnel.CombatAbilityStatus;
using static Quarnel.UICombatCommanderBarItem;

namespace Quarnel.Tests;

public sealed class HudPartTests : BattleTest
{
    static T Make<T>() where T : Component => Layouts.Make<T>(GameUI.PrimaryUI);

    [Theory]
    [InlineData(new[] { Casting }, k_castingState)]
    [InlineData(new[] { Ready, NotReady }, k_idleState)]
    [InlineData(new[] { NotReady, Casting }, k_idleState)]
    [InlineData(new[] { Ready, Casting, Ready, Ready }, k_cooldownState)]
    [InlineData(new[] { Casting, NotReady, Casting }, k_castingState)]
    public void A_slot_takes_one_step_for_each_report(CombatAbilityStatus[] reports, string state)
    {
        var slot = Make<UICombatCommanderBarItem>();
        slot.ClearInfo();
        slot.isPlayer = true;
        // The reports all arrive before the single Game.Step, so their order decides the state,
        // not the last one alone: Casting by itself ends in the casting state, but NotReady
        // followed by Casting ends idle.
        foreach (var report in reports)
            slot.UpdateStatus(new() { hpCurrent = 1, hpTotal = 1, abilityStatus = report, currentAbilityCooldown = 10, currentAbilityCooldownElapsed = 4 });
        Game.Step();
        Assert.Equal(state, slot.State);
        // The bar shows the share still to wait: 4 of 10 have elapsed, which leaves 6 / 10 = 0.6.
        if (state == k_cooldownState) Assert.Equal(0.6f, slot.cooldownProgressBar!.Value, 0.001f);
    }

    [Fact]
    public void A_heavy_hit_drains_from_the_bar_and_a_light_one_does_not()
    {
        var bar = Make<UIHPBar>();
        var lost = bar.progressBarPrevious!;
        bar.SetHP(1000, 1000, 0, true);
        // The first call sets full health as the baseline. This one takes 50 of 1000, or 5%, which
        // is too little to start the drain.
        bar.SetHP(950, 1000, 0, true);
        Assert.False(lost.Filling!.IsLive);

        // From 950 to 850 is 10% of the total, enough for a drain. The trailing bar starts at
        // 0.95, the share before this hit, and must reach 0.85 between 0.7 and 1.4 seconds later.
        bar.SetHP(850, 1000, 0, true);
        Assert.Equal((true, 0.95f), (lost.Filling.IsLive, lost.Value));
        Game.Hand.Run(0.7f);
        Assert.InRange(lost.Value, 0.86f, 0.94f);
        Game.Hand.Run(0.7f);
        Assert.Equal((false, 0.85f), (lost.Filling.IsLive, lost.Value));
    }

    /// <summary>
    /// The step between marks depends on the health: 1200 gives 12 marks of 100 and 3000 gives 6 of
    /// 500, while 90000 gives 20 and not the 180 that steps of 500 would make.
    /// </summary>
    [Theory]
    [InlineData(false, 1200, 12)]
    [InlineData(false, 3000, 6)]
    [InlineData(false, 90000, 20)]
    [InlineData(true, 1500, 3)]
    public void Marks_span_the_bar(bool unified, int health, int marks)
    {
        UIHPBar.Init(unified);
        CombatMgr.s_maxHp = 8000;
        var bar = Make<UIHPBar>();
        bar.SetHP(1, health, 0, true);
        var meter = bar.meters[0].sprite!;
        // The sprite is as wide as its marks laid side by side, and the node's X scale then
        // squeezes or stretches it to the width of the health filling. Both must agree, or the
        // marks would not span the bar.
        Assert.Equal(marks * bar.spriteCfg!.spriteSize, meter.Width);
        Assert.Equal(bar.progressBarCurrent!.Filling!.Width, meter.Width * meter.Node.LocalScale.X, 0.5f);
    }

    [Fact]
    public void Full_energy_flashes_once_and_the_gauges_read_as_times()
    {
        var battle = Fake.Of<ICombatInfoProvider>(fake =>
        {
            fake.On["isReplay"] = fake.On["isTv"] = fake.On["IsTournament"] = _ => false;
            fake.On["IsPvP"] = _ => true;
            fake.On["PvpTimer"] = _ => 65.4f;
            fake.On["showProgressValueType"] = _ => ProgressValueFormat.Time;
            fake.On["needShowHeroes"] = _ => new List<Army>();
        });
        GameUI.SwitchScreen(CombatMgr.CombatUIName, false, battle);
        var view = GameUI.Objects!.Node.GetDown<GameScreenCombatNew>()!;
        var bar = view.energyBar!.Node.Get<Widget>()!;
        // Times drop their fraction and are padded to two digits: 65.4 seconds reads 01:05 and 125
        // seconds reads 02:05.
        Fake.Raise(battle, "onProgressUpdate", 0.5f, 125f);
        Fake.Raise(battle, "onEnergyChanged", 100f, 100f);
        Game.Hand.Run(0.15f);
        Assert.InRange(bar.Alpha, 0.5f, 0.9f);
        Game.Hand.Run(0.6f);
        // The first flash has had 0.75 seconds to end. Neither of these two reports may start
        // another, so the alpha is still 1 after a further 0.15 seconds, where the first flash was
        // visibly dimmed.
        Fake.Raise(battle, "onEnergyChanged", 100f, 100f);
        Fake.Raise(battle, "onEnergyChanged", 100f, 0f);
        Game.Hand.Run(0.15f);
        Assert.Equal((1f, 1f), (bar.Alpha, view.energyBar.Value));
        Assert.Equal(("01:05", "02:05"), (view.pvpTimeCountDown!.Text, view.progressTime!.Text));
    }

    [Fact]
    public void Every_icon_over_a_unit_stands_for_buffs_that_lie_on_it_in_their_order()
    {
        Ground.Begin(new(Fighters.Of("Hero_Orrin Hero_Maren Hero_Vesper Hero_Liss", 20, 3), Fighters.Of("Hero_Tibb Hero_Ansel Hero_Kesh Hero_Ivo", 20, 3)) { Auto = true });
        var mostInARow = 0;
        Ground.Stepped += () =>
        {
            foreach (var row in CombatHudRoot.go!.Children.Select(hud => hud.Child("Flag/Buff")!).Where(row => row.ActiveInScene && Battle.IsInCombat))
            {
                // Hidden icons are searched as well, since an icon that holds buffs but is
                // switched off is the very fault the next check looks for.
                var icons = row.GetAllDown<UICombatBuffHUD>(inactiveToo: true).FindAll(icon => icon.buffIdList.Count > 0);
                var buffs = icons.ConvertAll(icon => icon.buffInfo!);
                Assert.All(icons, icon => Assert.True(icon.IsLive, $"{icon.Node.Name} is hidden."));
                // False sorts before true, so buffs come before debuffs, and within each group the
                // lower time comes first.
                Assert.Equal(buffs.OrderBy(buff => buff.isDebuff).ThenBy(buff => buff.time), buffs);
                Assert.Equal(buffs.Count, buffs.DistinctBy(buff => buff.buffStat).Count());
                mostInARow = Math.Max(mostInARow, icons.Count);
            }
        };
        Ground.Finish();
        // Without a row of two or more icons the checks on order and on distinct stats would pass
        // without having compared anything.
        Assert.True(mostInARow >= 2);
    }

    [Theory]
    [InlineData(true, false, "", "[FF8E78]12")]
    [InlineData(false, false, "", "[FFFFFF]12")]
    [InlineData(false, false, "icon_ab_strike", "[FFFF80]12")]
    [InlineData(false, true, "icon_ab_strike", "12")]
    public void A_number_has_the_colour_of_its_side_and_cause(bool isPlayer, bool isHeal, string icon, string printed)
    {
        // Puts the unit 20 along the ray through the middle of the screen, so that it lies in the
        // camera's view.
        var unit = new Node("unit") { Position = Camera.Main!.RayAt(new Vector2(Screen.Width, Screen.Height) / 2).At(20) };
        using var hud = new CombatArmyHUD(unit, isPlayer, isBoss: false);
        // GREEN is passed in every case, yet damage is printed in the colour of its side and icon,
        // and a heal carries no colour tag in its text.
        hud.AddActiveDamageNumber("12", UIUtility.GREEN, 1, 0, isHeal, icon);
        Game.Hand.Run(0.4f);
        Assert.Equal(printed, CombatHudRoot.go!.Find("ActiveDamageNumber")!.GetDown<Label>()!.Text);
    }
}
