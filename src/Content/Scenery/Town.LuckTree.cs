/*
 * Builds a tree ringed by benches, working from trunk to crown to seats. LuckTree works out six
 * branch tips and passes each to Blossom when open is true; otherwise each branch gets a bare
 * twig. Blossom hangs flowers, ribbons and bells from the tip it is given and picks their colours
 * from the branch number, so the caller's index matters there.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>Tie a wish to it. Now and then something falls down.</summary>
    public static void LuckTree(Carver k, bool open)
    {
        Paint bark = "#8C6B5A", pink = "#E9897C", gold = "#F0C24B";
        k.Limb(bark, 8, (new Vector3(0, -.1f, 0), .62f), (new Vector3(0, .22f, 0), .36f), (new Vector3(.08f, .95f, 0), .27f),
            (new Vector3(-.05f, 1.6f, 0), .26f));
        for (int i = 0; i < 6; i++)
        {
            // Reach alternates on i % 2 and height cycles on i % 3, so the six tips all differ:
            // branch 0 ends 1.25 out at 2.35, branch 3 ends .95 out at the same height.
            float a = i * PI / 3 + .3f, far = i % 2 == 0 ? 1.25f : .95f;
            Vector3 root = new(Sin(a), 0, Cos(a)), tip = root * far + new Vector3(0, 2.35f + i % 3 * .32f, 0);
            k.Limb(bark, 5, (root * .2f, .16f), (root * .62f + new Vector3(0, .04f, 0), .07f), (root * .95f - new Vector3(0, .05f, 0), .02f));
            k.Limb(bark, 6, (new Vector3(0, 1.4f, 0), .17f), (root * .5f + new Vector3(0, 1.85f, 0), .12f), (tip, .04f));
            if (open) Blossom(k, tip, i, pink, gold);
            else k.Limb(bark, 4, (root * .7f + new Vector3(0, 2.0f, 0), .05f), (root * .9f + new Vector3(.2f, 2.5f, .1f), .015f));
        }
        if (open) k.Crown(new(0, 3.05f, 0), new(1.25f, .85f, 1.15f), pink, 6, gold);
        for (int i = 0; i < 8; i++) // a bench all round
            using (k.At(0, 0, 0, i * 45)) k.Bench(new(0, 0, .95f), .74f);
    }

    /// <summary>One cloud of flowers with ribbons and small brass bells under it.</summary>
    static void Blossom(Carver k, Vector3 tip, int i, Paint pink, Paint gold)
    {
        k.Crown(tip + new Vector3(0, .15f, 0), new(.72f, .5f, .68f), k.Vary(i % 3 == 1 ? gold : pink, .05f), 4);
        Paint[] wishes = ["#3E93C4", "#DB5A33", "#F4EEE2", "#8A5CC2", "#6FA043"];
        // Detail 0 gives three ribbons, 1 gives two, 2 gives one, and 3 or more gives none.
        for (int j = 0; j < 3 - k.Detail; j++)
        {
            Vector3 at = tip + new Vector3(k.Any(-.35f, .35f), -.1f, k.Any(-.1f, .35f));
            float l = k.Any(.35f, .7f);
            k.Cloth(wishes[(i + j) % 5], at + new Vector3(-.035f, 0, 0), at + new Vector3(-.035f, -l, .03f),
                at + new Vector3(.035f, -l + .06f, .03f), at + new Vector3(.035f, 0, 0));
        }
        if (i % 2 == 0) k.Turned(tip + new Vector3(.3f, -.42f, .3f), Brass, 6, (.085f, 0), (.05f, .10f), (0, .14f));
    }
}
