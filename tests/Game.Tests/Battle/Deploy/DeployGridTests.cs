/*
 * Checks the deployment grids and the rules that choose cells on them, without a battle. Grid
 * builds an area of known size, and Piece is a bare occupier to put on it. The tests turn places
 * into cells, occupy and release them, ask a deploy logic for the next place, or sweep a piece
 * along with DeploySwapper. An occupier has to be entered with Occupy before the area or a logic
 * takes it into account.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class DeployGridTests : WorldTest
{
    /// <summary>
    /// Without offsets a piece covers the cells of CenterDeployLogic.DeployGrid. The members that
    /// would only draw something do nothing, and Drops counts the drop effects.
    /// </summary>
    sealed class Piece(int x, int y, params DeployGridPosition[] offsets) : IDeployOccupier
    {
        public bool CanDeployMove => true;
        public bool IsHighlighted { get; set; }
        public bool IsPositionValid { set { } }
        public bool CanShowPath { get; set; }
        public Vector4 OccupierColor => Vector4.One;
        public DeployGridPosition OccupyOrigin { get; set; } = new(x, y);
        public IReadOnlyList<DeployGridPosition> OccupyOffsets => offsets.Length > 0 ? offsets : CenterDeployLogic.DeployGrid;
        public Vector3 OccupierWorldPosition { get; set; }
        public Renderer? OccupierIndicator { get; set; }
        public bool CanSwap => true;
        public int Drops { get; private set; }

        public void PlayDropFXs() => Drops++;
        public void UpdateAbilityText(List<DeployAbilityIndicator> indicators) { }
        public void InitializeAbilityText(List<DeployAbilityIndicator> indicators) { }
    }

    /// <summary>
    /// The template is set up before it is copied, so the copy starts with its sizes in place.
    /// Cells are 4 wide around x = 16: four columns have their centres at x 10, 14, 18 and 22,
    /// seven rows at z -12 to 12.
    /// </summary>
    static T Grid<T>(int columns = 4) where T : DeployAreaArmy, new()
    {
        var template = Node.Template("Grid");
        template.LocalPosition = new(16, 0, 0);
        var area = template.Add<T>();
        area.m_deployTeam = Team.TEAM_UNKNOWN;
        area.sizeCell = new(4, 0, 4);
        area.gridSizeX = columns;
        area.gridSizeY = 7;
        return template.Copy().Get<T>()!;
    }

    /// <summary>
    /// The cell is the distance from the first centre divided by 4. For 12/-6 that is 0.5 and 1.5,
    /// giving 0 and 2. For 30/0 it is column 5, which is still handed out although the answer is
    /// false.
    /// </summary>
    [Theory]
    [InlineData(10, -12, 0, 0, true)]
    [InlineData(22, 12, 3, 6, true)]
    [InlineData(12, -6, 0, 2, true)]       // halves go to the even cell
    [InlineData(30, 0, 5, 3, false)]
    public void A_place_lies_in_its_nearest_cell(float x, float z, int column, int row, bool isInside)
    {
        Assert.Equal(isInside, Grid<DeployAreaArmy>().WorldToGrid(new(x, 0, z), out var cell, checkBoundary: true));
        Assert.Equal(new(column, row), cell);
    }

    [Fact]
    public void The_spell_grid_counts_from_minus_four_and_keeps_its_occupiers_while_hidden()
    {
        var area = Grid<DeployAreaSpell>(columns: 8);
        // Eight columns of 4 around x = 16 put the centre of the first at x = 2. Counting from -4
        // makes 3 the last column, so column 4 has no cell.
        Assert.Equal(new(2, 0, -12), area.GridToWorld(-4, 0));
        Assert.Null(area.GetCell(4, 0));
        Assert.Equal(new(-4, 6), area.ClampToGrid(new(-9, 9), 0));

        area.Occupy(new Piece(-4, 0));
        area.Node.Active = false;
        Assert.True(area.GetCell(-4, 0)!.IsOccupied);
    }

    [Fact]
    public void A_large_occupier_needs_all_its_cells_and_swaps_with_nobody()
    {
        var area = Grid<DeployAreaArmy>();
        var large = new Piece(0, 0, new(0, 0), new(1, 0));
        var small = new Piece(3, 0);
        area.Occupy(large);
        area.Occupy(small);

        // The new cells 1/0 and 2/0 overlap the old ones, and an occupier does not stand in its
        // own way. From 2/0 it would meet the small one at 3/0, from 3/1 it would stick out of the
        // grid.
        Assert.True(area.CanOccupy(large, new(1, 0), large.OccupyOffsets));
        Assert.False(area.CanOccupy(large, new(2, 0), large.OccupyOffsets));
        Assert.False(area.CanOccupy(large, new(3, 1), large.OccupyOffsets));
        Assert.False(area.CanSwap(large, new(3, 0), large.OccupyOffsets, out _));

        area.Release(large);
        // Looks at the second cell, as a release that freed only the origin would leave it
        // occupied.
        Assert.False(area.GetCell(1, 0)!.IsOccupied);
        Assert.Equal([small], area.Occupiers);
    }

    [Fact]
    public void A_spell_that_is_given_up_shines_no_longer()
    {
        var spell = new Piece(0, 0) { IsHighlighted = true };
        var hand = new SpellPlacement();
        hand.BeginSpellMachine(Grid<DeployAreaSpell>(columns: 8));
        hand.Pick(spell);
        hand.UnSelectSpell();
        Assert.False(spell.IsHighlighted);

        // Nothing is held any more, so a second call must not touch a highlight that was set
        // since.
        spell.IsHighlighted = true;
        hand.UnSelectSpell();
        Assert.True(spell.IsHighlighted);
    }

    /// <summary>
    /// Each pair is column and row. Seven armies fill the rows outward from the middle row 3, and
    /// the eighth opens another column. Infantry starts in the outermost column of its side, 0 or
    /// 3, and the attacker's archers one column further in, falling back to column 0.
    /// </summary>
    [Theory]
    [InlineData(true, UnitType.UNIT_INFANTRY, "03 02 04 01 05 00 06 13")]
    [InlineData(false, UnitType.UNIT_INFANTRY, "33 32 34 31 35 30 36 23")]
    [InlineData(true, UnitType.UNIT_ARCHER, "13 12 14 11 15 10 16 03")]
    public void Newcomers_fill_a_column_from_its_middle(bool isAttacker, UnitType type, string cells) =>
        Assert.Equal(cells, Fill(new CenterDeployLogic(isAttacker), type, 8));

    /// <summary>
    /// Infantry and archers skip a row, so three fill the column and the fourth finds no place.
    /// Towers stand row by row without a gap.
    /// </summary>
    [Theory]
    [InlineData(UnitType.UNIT_INFANTRY, "11 13 15 none")]
    [InlineData(UnitType.UNIT_ARCHER, "31 33 35 none")]
    [InlineData(UnitType.UNIT_TOWER, "00 01 02 03")]
    public void The_basic_rule_leaves_a_formations_width_between_armies(UnitType type, string cells) =>
        Assert.Equal(cells, Fill(new BasicDeployLogic(2), type, 4));

    static string Fill(IDeployLogic logic, UnitType type, int count)
    {
        var area = Grid<DeployAreaArmy>();
        return string.Join(' ', Enumerable.Range(0, count).Select(_ =>
        {
            // A logic that finds no room answers with a place outside the grid, shown as none.
            // Each piece is entered before the next place is asked for, so the order of the query
            // matters.
            if (!area.WorldToGrid(logic.GetPosition("", area, type), out var cell, checkBoundary: true)) return "none";
            area.Occupy(new Piece(cell.x, cell.y));
            return $"{cell.x}{cell.y}";
        }));
    }

    [Fact]
    public void A_line_up_keeps_the_cells_it_asks_for_and_clashes_go_to_the_middle()
    {
        // Three rows and two columns, with results given as row/column. The second unit asks for
        // the taken 1/0 and moves to 2/0, and 9/-1 is kept because abnormal positions are allowed
        // for it. Archers fill column 1 from its middle; the fourth gets no cell, although 0/0 is
        // free.
        var helper = new DeployHelper(3, 2);
        helper.Insert(0, 1, 0, UnitType.UNIT_INFANTRY, false);
        helper.Insert(1, 1, 0, UnitType.UNIT_INFANTRY, false);
        helper.Insert(2, 9, -1, UnitType.UNIT_INFANTRY, allowAbnormalPosition: true);
        for (var i = 3; i < 7; i++) helper.Insert(i, -1, -1, UnitType.UNIT_ARCHER, false);

        var cells = Enumerable.Range(0, 7).Select(i => helper.GetLocation(i, out var row, out var column) ? $"{row}/{column}" : "none");
        Assert.Equal("1/0 2/0 9/-1 1/1 2/1 0/1 none", string.Join(' ', cells));
    }

    [Fact]
    public void A_finger_that_sweeps_over_a_line_raises_dust_three_times_and_later_again()
    {
        var area = Grid<DeployAreaArmy>();
        var line = Enumerable.Range(0, 6).Select(row => new Piece(0, row)).ToList();
        line.ForEach(piece => area.Occupy(piece));
        var swapper = new DeploySwapper(DeployMgr.Instance, area, line[0]);

        // The first piece is swept over four others within one frame, yet only three drop effects
        // are played.
        for (var row = 1; row < 5; row++) swapper.UpdateDrag(area.GetCell(0, row));
        Assert.Equal(3, line.Sum(piece => piece.Drops));
        // Only the piece under the finger has changed places: the one from row 4 now stands in row
        // 0, and the one from row 3 is back home.
        Assert.Equal(area.GridToWorld(0, 0), line[4].OccupierWorldPosition);
        Assert.Equal(area.GridToWorld(0, 3), line[3].OccupierWorldPosition);

        // After 0.3 s the limit no longer holds, and one more effect is played.
        Step(delta: 0.3f);
        swapper.Update();
        swapper.Release();
        Assert.Equal(4, line.Sum(piece => piece.Drops));
    }
}
