namespace Quarnel.Content;

// Soldiers wear one piece in the colour of their side and are simple enough to stand in a crowd.
public static partial class Cast
{
    /// <summary>A broad cloth belt in the colour of the side.</summary>
    static Figure Sash(this Figure f, float y = .04f) => f.Trim(Team, f.BodyShape, "hips", y, .040f, .036f);
}
