using System.Collections.Frozen;

namespace Quarnel.Content.Sounds;

/// <summary>Every instrument is a few lines: it gets a note and answers with one sample after the other.</summary>
static partial class Instruments
{
    delegate Func<float, float> Maker(Note n);

    static readonly FrozenDictionary<string, (float Tail, Maker Make)> ALL = new Dictionary<string, (float, Maker)>
    {
        // wood and strings: the voice of the town
        ["marimba"] = (.9f, Marimba), ["block"] = (.15f, Block),
        ["lute"] = (.9f, n => Plucked(n, .42f, 1.5f)),
        ["harp"] = (1.6f, n => Plucked(n, .26f, 2.8f)),
        ["bass"] = (.7f, n => Plucked(n, .10f, 1.6f)),
        ["fiddle"] = (.15f, Fiddle),
        ["strings"] = (.5f, n => Strings(n, .16f, .45f)),
        ["bows"] = (.12f, n => Strings(n, .018f, .10f)),
        // breath
        ["flute"] = (.14f, Flute), ["reed"] = (.12f, Reed), ["choir"] = (.6f, Choir),
        ["horn"] = (.20f, n => Brass(n, 5.2f)), ["tuba"] = (.20f, n => Brass(n, 3.4f)),
        // metal and glass
        ["bell"] = (2.4f, n => Struck(n, .9f, [.5f, 1, 1.19f, 2, 2.74f, 4.1f], [.35f, .8f, .35f, .7f, .3f, .2f])),
        ["chime"] = (1.3f, n => Struck(n, .5f, [1, 2.76f, 5.4f], [.9f, .3f, .12f])),
        ["glass"] = (1.0f, n => Struck(n, .34f, [1, 2.32f, 4.25f, 6.6f], [.7f, .4f, .25f, .12f])),
        ["clang"] = (.5f, n => Struck(n, .16f, [1, 1.47f, 2.09f, 3.56f, 5.1f], [.5f, .6f, .5f, .4f, .3f])),
        // drums
        ["drum"] = (.25f, n => Skin(n, 1.5f, .5f)), ["boom"] = (.6f, n => Skin(n, 2.2f, .9f)),
        ["timpani"] = (1.0f, n => Struck(n, .55f, [1, 1.5f, 1.98f, 2.44f], [.9f, .5f, .3f, .2f])),
        ["rattle"] = (.1f, Rattle), ["shaker"] = (.05f, n => Hiss(n, .3f)), ["cymbal"] = (1.4f, Cymbal),
        // air, fire, water, wood in trouble
        ["noise"] = (.08f, n => Hiss(n, .02f)), ["wind"] = (0, Wind), ["air"] = (0, Air),
        ["crackle"] = (0, Crackle), ["bubbles"] = (0, Bubbles),
        ["crack"] = (.15f, Crack), ["creak"] = (0, Creak), ["bees"] = (0, Bees),
        // mouths
        ["voice"] = (.08f, Voice), ["bird"] = (0, Bird), ["sine"] = (.05f, Pure),
    }.ToFrozenDictionary();

    /// <summary>A throat or a wooden body swallows some keys and shouts others.</summary>
    public static bool HasBody(string instrument) => instrument is "choir" or "reed" or "fiddle" or "strings";

    /// <summary>Seconds for which it rings on after a note.</summary>
    public static float TailOf(string instrument) => ALL[instrument].Tail;

    public static float[] Play(string instrument, Note note)
    {
        if (!ALL.TryGetValue(instrument, out var known)) throw new FormatException("no instrument: " + instrument);
        var sound = new float[(int)((note.Length + known.Tail) * Studio.RATE) + 1];
        var next = known.Make(note);
        var end = 200 + known.Tail * .7f * Studio.RATE; // what still rings dies away, it is never cut
        for (var i = 0; i < sound.Length; i++)
        {
            var left = MathF.Min(1, (sound.Length - 1 - i) / end);
            sound[i] = next(i / (float)Studio.RATE) * left * left * (3 - 2 * left) * MathF.Min(1, i / 22f);
        }
        return sound;
    }
}
