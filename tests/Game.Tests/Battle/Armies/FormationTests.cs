/*
 * Checks how an attack formation picks its arrangement and hands out places to soldiers. The
 * constructor builds a template from a small sheet, and the tests copy it, mirrored or not. A
 * formation stays in its Init arrangement until SetLock(false); after that the attack direction
 * chooses, and soldiers ask again with the place they hold to move up.
 */
using System.Numerics;
using static Quarnel.PriorityType;

namespace Quarnel.Tests;

public sealed class FormationTests : WorldTest
{
    const int NORTH = 1, SOUTH = 2, EAST = 4, WEST = 8;

    readonly AttackFormation m_template;

    /// <summary>One rank along x. Facing west, its right end is the front line and its left end waits.</summary>
    public FormationTests()
    {
        // Keys are x positions, two to a unit of offset, and a lower number is a better place. Odd
        // entries are left out: "init:1" doesn't replace the 3 at x = -1, and "Init:2:2" opens no
        // place at x = 2. Of two entries for one arrangement the later counts, so x = 3 has
        // InnerWest 2.
        var rank = new Dictionary<int, string>
        {
            [-2] = "Init:4;InnerWest:11",
            [-1] = "Init:3;InnerWest:10;MAX:1;3:1;init:1",
            [0] = "Init:1;InnerWest:12;InnerEast:x",
            [1] = "Init:2;InnerWest:1",
            [2] = "InnerWest:3;;Init:2:2",
            [3] = "InnerWest:9;InnerWest:2",
        };
        var columns = Enumerable.Range(-9, 19).ToList();
        // Only the middle row holds the rank; the others are filled with B.
        string Row(int z) => "t," + string.Join(',', columns.Select(x => z == 0 ? rank.GetValueOrDefault(x, "~") : "B"));
        new DesignBundle().Add("Rank", ["Tab," + string.Join(',', columns), .. columns.Select(Row)]);
        m_template = new(new Spreadsheet("Rank"), "t");
    }

    /// <summary>
    /// Mirroring swaps east and west but leaves north and south. Opposite flags together resolve to
    /// one side: north over south, east over west.
    /// </summary>
    [Theory]
    [InlineData(0, false, false, Init)]
    [InlineData(NORTH | SOUTH, false, false, InnerNorth)]
    [InlineData(SOUTH, true, true, ExteriorSouth)]
    [InlineData(EAST | WEST, false, false, InnerEast)]
    [InlineData(EAST, true, false, InnerWest)]
    [InlineData(WEST | SOUTH, false, true, ExteriorSouthWest)]
    [InlineData(WEST | NORTH, true, true, ExteriorNorthEast)]
    public void A_direction_chooses_the_arrangement_once_it_is_unlocked(int direction, bool mirrored, bool extended, PriorityType expected)
    {
        var formation = new AttackFormation(m_template, mirrored);
        formation.SetUseExtend(extended);
        Assert.Equal(Init, formation.GetPriorityType(direction));
        formation.SetLock(false);
        Assert.Equal(expected, formation.GetPriorityType(direction));
    }

    [Theory]
    [InlineData(false, new[] { 0.5f, -0.5f, -1 })]
    [InlineData(true, new[] { -0.5f, 0.5f, 1 })]
    public void Soldiers_muster_on_the_best_places_and_each_on_his_own(bool mirrored, float[] expected)
    {
        var formation = new AttackFormation(m_template, mirrored);
        Assert.Equal(4, formation.MaxLocations);
        // The commander takes Init 1 at x = 0, so the soldiers begin with number 2 at x = 1, an
        // offset of 0.5.
        Assert.Equal(Vector3.Zero, formation.GetMyNode(null, 0, isCommander: true, false, false)!.Offset);
        Assert.Equal(expected, expected.Select(_ => Ask(formation, null)!.Offset.X));
        // Four places, four taken. A new copy has room again, because occupation belongs to the
        // copy and not to the template.
        Assert.Null(Ask(formation, null));
        Assert.NotNull(Ask(new(m_template, mirrored), null));
    }

    [Fact]
    public void Who_waits_moves_up_when_the_front_has_room()
    {
        var formation = new AttackFormation(m_template, invert: false);
        var places = Enumerable.Range(0, 3).Select(_ => Ask(formation, null)).ToArray();
        formation.SetLock(false);
        formation.SetAttackDirection(WEST);
        formation.CalculatePriority(InnerWest);

        // A preview takes nothing: the same place is still free for the real request that follows.
        Assert.Equal(1.5f, Ask(formation, places[0], preview: true)!.Offset.X);
        // The requests run in order. The first soldier gets number 2 at x = 3, the second number 3
        // at x = 2, and the third keeps x = -2, as the front is full.
        places = [.. places.Select(place => Ask(formation, place))];
        Assert.Equal([1.5f, 1, -1], places.Select(place => place!.Offset.X));
        Assert.Equal([true, true, false], places.Select(formation.IsCombatActive));
        // With secondRandom a waiting soldier may also change to a better waiting place, here from
        // number 11 to number 10.
        Assert.Equal(-0.5f, Ask(formation, places[2], secondRandom: true, preview: true)!.Offset.X);

        places[1]!.ClearOccupied();
        Assert.Same(places[0], Ask(formation, places[0]));
        // The third soldier gets the very node that was freed.
        Assert.Same(places[1], Ask(formation, places[2]));
    }

    static AttackFormationNode? Ask(AttackFormation formation, AttackFormationNode? held, bool secondRandom = false, bool preview = false) =>
        formation.GetMyNode(held, formation.GetPreferredDirection(), isCommander: false, secondRandom, preview);
}
