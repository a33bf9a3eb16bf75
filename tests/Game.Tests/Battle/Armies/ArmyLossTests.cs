/*
 * Checks what an army's losses do to its soldiers, its models and those who watch it. Muster sets
 * up a battle without deciding minds, Maim or Die then causes the loss, and Pass lets falls,
 * throws and removals play out. Several tests keep a list of the soldiers from before the loss,
 * because Foe.Soldiers drops the fallen at once while their bodies are still there.
 */
using System.Numerics;
using static net.quarnel.proto.AbilityDeathType;

namespace Quarnel.Tests;

public sealed class ArmyLossTests : ArmyTest
{
    /// <summary>
    /// Eight soldiers are scaled by health / 1600 and a half goes to the even number: 500 left
    /// gives 2.5 and so 2, 700 left gives 3.5 and so 4. With 2000 lost, health stops at 1 and no
    /// soldier comes.
    /// </summary>
    [Theory]
    [InlineData(0, 8)]
    [InlineData(1100, 2)]
    [InlineData(900, 4)]
    [InlineData(2000, 0)]
    public void A_troop_that_comes_wounded_brings_its_share_of_soldiers(int casualty, int soldiers)
    {
        Muster("Hero_Maren", "Hero_Orrin");
        var hero = new Hero(Fighters.One("Troop_Spearman", level: LEVEL).memHero!);
        var army = Battle.Factory.CreateArmy(null, 77, hero, Vector3.Zero, Quaternion.Identity, Team.TEAM_ENEMY, casualty: casualty, maxHp: 1600)!;
        Pass(0.2f);
        Assert.Equal((1600, Math.Max(1, 1600 - casualty)), (army.MaxHp, army.Health));
        Assert.Equal(soldiers, army.Soldiers.DistinctBy(soldier => soldier.Node.Position).Count());
    }

    [Fact]
    public void The_bots_know_of_a_death_at_once()
    {
        Muster("Hero_Maren", "Hero_Orrin");
        // The status is fetched before the death and read without a step in between, so Die itself
        // has to write into this same object.
        var known = Foe.GetCombatStatus();
        Foe.Die();
        Assert.Equal(0, known.hpCurrent);
    }

    [Fact]
    public void Soldiers_fall_with_the_hit_points_and_no_heal_brings_them_back()
    {
        Muster("Hero_Maren", "Troop_Blank");
        var all = Foe.Soldiers.ToList();
        var cries = new List<string>();
        Foe.onDeath += cries.Add;
        // Of eight soldiers 0.74 leaves 5.92, rounded to 6, and 0.63 leaves 5.04, rounded to 5.
        // Two losses in a row still raise a single cry.
        Maim(0.74f, AD_Crumple, Vector3.UnitX);
        Maim(0.63f, AD_Crumple, Vector3.UnitX);
        Assert.Equal((8, 5, 3), (all.Count, Foe.Soldiers.Count, all.Count(soldier => soldier.IsDead)));
        Assert.Equal(["small"], cries);

        // Only one hit point is missing, so the heal reports its full worth above 1 while the
        // health stops at MaxHp.
        Foe.Stats.CurrentHp = Foe.MaxHp - 1;
        var heal = Foe.ApplyDamage(Own.ArmyId, Own.ArmyId, -1, "Maren_Spring", "Basic_Mote", "Maren_Spring_1", default, default, false, default, false, 1);
        Assert.True(heal > 1);
        Assert.Equal((Foe.MaxHp, 5), (Foe.Health, Foe.Soldiers.Count));
        Pass(4);
        // The list still holds its references, so a soldier equals null here because his type
        // counts a destroyed object as null.
        Assert.Equal(3, all.Count(soldier => soldier == null));
    }

    /// <summary>
    /// The last two numbers are the expected heading on the ground for a blow along +x: left is +z
    /// and right is -z. A crumple from the flank flies forward like a forward throw.
    /// </summary>
    [Theory]
    [InlineData(AD_ThrowForward, false, 1, 0)]
    [InlineData(AD_Crumple, true, 1, 0)]
    [InlineData(AD_ThrowLeft, false, 0, 1)]
    [InlineData(AD_ThrowRight, false, 0, -1)]
    public void The_thrown_fly_the_way_of_the_blow_and_die_where_they_land(AbilityDeathType death, bool fromFlank, float x, float z)
    {
        Muster("Hero_Brann", "Troop_Blank");
        var stood = Foe.Soldiers.ToDictionary(soldier => soldier, soldier => soldier.Node.Position);
        // 0.51 of eight is 4.08, so four stay and four are thrown.
        Maim(0.51f, death, Vector3.UnitX, fromFlank);
        // Half a second finds them in the air, and a second later they must be back at the height
        // they stood on.
        Pass(0.5f);
        var thrown = stood.Keys.Except(Foe.Soldiers).ToList();
        Assert.Equal(4, thrown.Count);
        Assert.All(thrown, soldier => Assert.True(soldier.Node.Position.Y > 1));
        Pass(1);
        Assert.All(thrown, soldier => Assert.Equal(stood[soldier].Y, soldier.Node.Position.Y));
        Assert.All(thrown, soldier => Assert.InRange((soldier.Node.Position - stood[soldier]).AngleTo(new(x, 0, z)), 0, 15));
    }

    /// <summary>
    /// An x of 0 makes the blow's direction a zero vector, which has no heading to throw along; the
    /// bodies must still be removed.
    /// </summary>
    [Theory]
    [InlineData(AD_ThrowLeft, 1)]
    [InlineData(AD_ThrowLeft, 0)]
    [InlineData(AD_ThrowRadius, 0)]
    [InlineData(AD_ThrowUp, 0)]
    public void No_soldier_outlives_his_army_whatever_throw_is_under_way(AbilityDeathType death, float x)
    {
        Muster("Hero_Brann", "Troop_Blank Troop_Spearman");
        var all = Foe.Soldiers.ToList();
        Maim(0.51f, death, new(x, 0, 0));
        // Die comes right after the throw has begun, so it meets four soldiers in flight and four
        // still in the ranks. The second enemy army remains on the field.
        Foe.Die();
        Pass(6);
        Assert.All(all, soldier => Assert.True(soldier == null));
        Assert.Equal((0, null, false), (Foe.Health, Foe.ArmyHud, Foe.MyCommander.Node.Active));
    }

    [Theory]
    [InlineData("Troop_Spearman")]
    [InlineData("Troop_Blank")]
    [InlineData("Hero_Brann")]
    [InlineData("Boss_0002")]
    [InlineData("Tower_Beacon")]
    public void A_model_that_has_died_stands_whole_for_the_next_army(string unit)
    {
        Muster("Hero_Orrin", unit + " Troop_Boar");
        // Taken before the death, since the soldiers leave the list when they fall.
        List<Node> models = [ModelOf(Foe.MyCommander), .. Foe.Soldiers.Select(ModelOf)];
        var fresh = Looks(Foe);
        Foe.Die();
        Pass(unit == "Tower_Beacon" ? 3 : 2.6f);
        Assert.NotEqual(fresh, Looks(Foe));

        CombatObjMgr.Instance.Remove(Foe.ArmyId);
        var next = Battle.Factory.CreateArmy(null, 77, Foe.MyHero, Vector3.Zero, Quaternion.Identity, Team.TEAM_ENEMY)!;
        Pass(0.2f);
        // Proves that the model really was used again. With a new model the comparison of looks
        // would pass without testing any restoring.
        Assert.Contains(ModelOf(next.MyCommander), models);
        Assert.Equal(fresh, Looks(next));
    }

    [Fact]
    public void Shields_send_back_their_worth_to_those_they_are_made_against()
    {
        Muster("Hero_Orrin Hero_Sorrel", "Hero_Brann");
        var archer = Battleground.ArmyOf("Hero_Sorrel");
        Assert.False(Foe.HasReflectionBuffs(archer.ArmyId));
        Foe.ApplyBuff(9001, Foe.ArmyId, "Brann_HearthWall", "Brann_HearthWall_1", 1);
        // Both attackers strike with the same ability and the same arguments, so the difference in
        // what comes back lies in the attacker.
        foreach (var attacker in new[] { Own, archer })
            Foe.ApplyDamage(attacker.ArmyId, attacker.ArmyId, -1, "Basic_Blade", "Basic_Blade", "Basic_Blade_1", default, default, false, default, false, 1);
        // The blow sent back isn't dealt within ApplyDamage; it arrives in the steps that follow.
        Assert.Equal(Own.MaxHp, Own.Health);
        Pass(0.2f);
        Assert.InRange(Own.MaxHp - Own.Health, 1, Foe.Stats.ReflectionBuffMelee);
        Assert.Equal(archer.MaxHp, archer.Health);
    }

    /// <summary>
    /// Relies on the model being the figure's first child.
    /// </summary>
    static Node ModelOf(BattleFigure figure) => figure.Node.Children[0];

    /// <summary>All that a death changes on a commander.</summary>
    static List<string> Looks(Army army)
    {
        var model = ModelOf(army.MyCommander);
        return model.GetAllDown<Renderer>(inactiveToo: true).ConvertAll(renderer =>
            $"{model.LocalPosition} {renderer.IsLive} {Shown(renderer, Property.DECAY)} {Shown(renderer, Property.DESATURATION)}");

        // A renderer without a block of its own shows the value of its first shared material.
        static float Shown(Renderer renderer, int property) => renderer.Block?.Number(property) ?? renderer.Shared[0]!.Number(property);
    }
}
