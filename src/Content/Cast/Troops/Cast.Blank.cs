using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>A Blank: cut but never carved. It has a club and good manners.</summary>
    public static Figure Blank()
    {
        Model club = Turned(7, "-.12 .030 | -.08 .022 | .16 .030 | .34 .066 | .46 .074 | .52 .050 | .54 .01");
        return Peg("").Pencil().Band(-.02f).Tool("heldR", club, "#A98A60", crisp: 20);
    }
}
