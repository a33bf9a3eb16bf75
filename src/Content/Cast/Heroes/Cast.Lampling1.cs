/*
 * Builds the first lampling as a four-sided lantern on small limbs: base, light and posts on the
 * chest, roof and ring on the head. The SMALL stature is shared by all three lamplings.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>
    /// A change here moves all three lamplings, whose pieces are placed by fixed numbers.
    /// </summary>
    static readonly Stature SMALL = new()
    {
        Hip = .26f, Waist = .03f, Trunk = .03f, Neck = .40f, Throat = 0, Shoulder = .175f, ShoulderUp = .20f,
        Upper = .115f, Fore = .105f, Stride = .080f, Thigh = .095f, Shin = .090f, Sizes = "hand 1.45|foot 1.55|held 1.2"
    };

    /// <summary>The first lampling: a wooden box with a candle in it.</summary>
    public static Figure Lampling1()
    {
        var f = new Figure(SMALL.Rig(), .6f).Limbs("#7A5A48", LINEN, "#6B4630");
        // The turn by 45 brings a flat side to the front instead of a corner.
        void Add(string bone, string outline, Paint p) => f.Put(bone, Turned(4, outline), p, default, new(0, 45, 0), 20);
        Add("chest", ".02 .15 | .03 .185 | .075 .185 | .085 .16", WOOD);
        Add("chest", ".08 .150 | .34 .150", Glow("#FFC061", .75f));
        Add("head", "-.07 .185 | -.06 .225 | -.03 .225 | .11 .04 | .12 .01", EMBER_CLOTH);
        Add("head", "-.060 .231 | -.032 .231", Team);
        Add("chest", ".028 .193 | .078 .193", Team);
        f.Put("chest", Round(4, i => Box(new(.017f, .145f, .017f), .005f).To(.112f, .21f, .112f)), WOOD);
        f.Put("head", Hoop(.045f, .011f, 10).To(0, .155f, 0, 90), Metal(IRON));
        // A four-sided light of radius .150 has its flat front at .150 * cos 45, about .106, so
        // the face at .108 lies just before it.
        return f.Grin(.108f);
    }
}
