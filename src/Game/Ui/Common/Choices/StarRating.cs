/*
 * Lights as many stars of a row as asked and lays marks for chosen or invalid over them. The first
 * SetStars also sets names and depths through Init. Each SetStars hides the marks, so SetSelected
 * and SetInvalid have to come after it; they follow the stars that are lit at that moment.
 */
namespace Quarnel;

/// <summary>A row of stars, of which as many shine as the thing has. Marks over them tell that it is chosen or not allowed.</summary>
public sealed class StarRating : Component
{
    public Node?[] stars = [], starsSelected = [], starInvalid = [];
    public Grid? gridStars, gridSelected, gridInvalid;
    public float starWidth = 80;
    public bool leftToRight = true;

    bool isInitial;

    /// <summary>Puts every mark over its own star and below the next one.</summary>
    public void Init()
    {
        if (stars.Length == 0 || stars[0] == null || gridStars == null) return;
        var depth = stars[0]!.Get<Widget>()?.Depth ?? 0;
        Arrange(gridStars, stars, depth);
        // Stars take every second depth and marks the one between: from depth 10 the stars get 10,
        // 12, 14 and the marks 11, 13, 15.
        Arrange(gridInvalid, starInvalid, depth + 1);
        Arrange(gridSelected, starsSelected, depth + 1);
        // Stays false when Init returned early, so the next SetStars tries again.
        isInitial = true;
    }

    public void SetStars(int numStars)
    {
        if (leftToRight) SetStarsLR(numStars);
        else SetStarsRL(numStars);
    }

    public void SetStarsLR(int numStars) => Light(stars, numStars);

    public void SetStarsRL(int numStars) => Light(stars.Reverse(), numStars);

    public void SetInvalid(bool value) => Mark(gridInvalid, starInvalid, value);

    public void SetSelected(bool value)
    {
        if (gridSelected != null) gridSelected.Enabled = true;
        Mark(gridSelected, starsSelected, value);
    }

    static void Arrange(Grid? grid, Node?[] row, int depth)
    {
        if (grid == null) return;
        grid.Sorting = Sorting.Name;
        for (var i = 0; i < row.Length; i++)
        {
            if (row[i] == null) continue;
            row[i]!.Name = $"star0{i}";
            if (row[i]!.Get<Widget>() is { } widget) widget.Depth = depth + 2 * i;
        }
    }

    void Light(IEnumerable<Node?> inOrder, int numStars)
    {
        if (!isInitial) Init();
        // A missing star uses up none of the count. With 5 stars and 3 to show, the first three in
        // the given order are lit; 0 or less lights none, and more than 5 lights them all.
        foreach (var star in inOrder)
            if (star != null) star.Active = numStars-- > 0;
        if (gridStars != null)
        {
            gridStars.Enabled = true;
            gridStars.Reposition();
        }
        Hide(starInvalid);
        Hide(starsSelected);
    }

    static void Hide(Node?[] marks)
    {
        foreach (var mark in marks) if (mark != null) mark.Active = false;
    }

    void Mark(Grid? grid, Node?[] marks, bool value)
    {
        if (grid == null) return;
        grid.Node.Active = true;
        // Bounded by the shorter row, and a mark shows only over a lit star.
        for (var i = 0; i < stars.Length && i < marks.Length; i++)
            if (marks[i] != null) marks[i]!.Active = value && stars[i] is { Active: true };
        grid.Reposition();
    }
}
