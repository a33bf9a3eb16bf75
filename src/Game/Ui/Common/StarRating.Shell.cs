/*
 * Keeps the nodes, grids and settings of a star rating; its methods hand the class's name to
 * Unbuilt.Note and leave these fields and their own arguments unused.
 */
namespace Quarnel;

public sealed class StarRating : Component
{
    public Node[] stars = [], starsSelected = [], starInvalid = [];
    public Grid? gridStars, gridSelected, gridInvalid;
    public float starWidth = 80;
    public bool leftToRight = true;

    public void Init() => Unbuilt.Note(nameof(StarRating));
    public void SetStars(int numStars) => Unbuilt.Note(nameof(StarRating));
    public void SetStarsLR(int numStars) => Unbuilt.Note(nameof(StarRating));
    public void SetStarsRL(int numStars) => Unbuilt.Note(nameof(StarRating));
    public void SetInvalid(bool value) => Unbuilt.Note(nameof(StarRating));
    public void SetSelected(bool value) => Unbuilt.Note(nameof(StarRating));
}
