/*
 * Builds the second lampling from six-sided turned pieces on the shared SMALL rig and Limbs, with
 * a clay scarf and the common Grin.
 */
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The second lampling: six panes in iron, a pointed roof, a scarf.</summary>
    public static Figure Lampling2()
    {
        Paint iron = Metal("#7C8AA6", .6f);
        var f = new Figure(SMALL.Rig(), .6f).Limbs("#4B5570", TIDE_CLOTH, "#4A4658");
        // Turning by 30, half of one side's 60 degrees, brings a pane to the front.
        void Add(string bone, Model m, Paint p) => f.Put(bone, m, p, default, new(0, 30, 0), 20);
        Add("chest", Turned(6, ".02 .11 | .03 .165 | .07 .175 | .085 .15"), iron);
        Add("chest", Turned(6, ".08 .142 | .20 .160 | .36 .140"), Glow("#FFD27A", .75f));
        Add("chest", Round(6, i => Bent(4, 1, "0 .07 .150 .012 | 0 .20 .166 .012 | 0 .36 .146 .012")), iron);
        // The closing bar in eaves matters: the two strings are joined into one roof profile.
        const string eaves = "-.06 .150 | -.045 .205 | -.02 .200 | .05 .110 | .08 .095 | ";
        const string spire = ".09 .120 | .11 .115 | .30 .022 | .32 .030 | .34 .030 | .37 .004";
        Add("head", Turned(6, eaves + spire), iron);
        f.Carved(Team, c => c.Torus("chest", new(0, .085f, 0), .155f, .030f, new(6, 0, 0))
            .Cone("chest", new(-.09f, .07f, .14f), new(-.11f, -.06f, .17f), .030f, .036f, .5f), .010f, .01f, 10);
        // The panes are at most .160 * cos 30, about .139, from the middle, so .140 keeps the face
        // in front of the glass.
        return f.Grin(.140f, .050f, .225f);
    }
}
