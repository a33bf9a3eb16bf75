using System.Globalization;
using System.Numerics;
using Quarnel.Content.Pictures;
using Quarnel.Engine;
using SkiaSharp;

namespace Quarnel.Content.Effects;

/// <summary>Reads effects.txt, whose first lines explain it, and works effects out into bursts.</summary>
sealed class EffectBook
{
    const float GLOW = .48f, SMOKE = .7f, ABOVE_GROUND = .08f;
    static readonly Vector3 AHEAD = new(0, 0, .01f);      // a missile stands still in its effect, yet has to point somewhere

    /// <summary>The elements differ in shape, not only in colour.</summary>
    public static string SignOf(string paint) => paint.Trim('+', '-') switch
    {
        "ember" => "flame", "tide" => "drop", "grove" => "leaf", "dawn" => "star", "dusk" => "moon", _ => "gem",
    };

    readonly Dictionary<string, Effect> m_effects = [];
    readonly HashSet<string> m_lasting = [];

    public EffectBook()
    {
        foreach (var line in TextBook.Read("Effects/effects.txt")) line.Do(Read);
    }

    public IReadOnlyCollection<Effect> Effects => m_effects.Values;
    public List<EffectPack> Packs { get; } = [];

    /// <summary>Makes "heal:tide", the effect "heal" in the colours and signs of the tide.</summary>
    public ParticleAsset Make(string call)
    {
        var (effect, paint) = Find(call, "");
        var bursts = new List<ParticleBurst>();
        Add(bursts, effect, paint, 0, Vector3.Zero);
        return new(effect.Seconds, effect.Loops, [.. bursts]);
    }

    public bool Loops(string call) => Find(call, "").Effect.Loops;

    /// <summary>Has no controller to end it, so it outlasts being hidden.</summary>
    public bool IsLasting(string call) => m_lasting.Contains(Find(call, "").Effect.Name);

    void Read(TextBook.Line line)
    {
        var words = TextBook.Split(line.Text);
        if (words[0] == "pack") Packs.Add(new(words[1], line.Below.Select(TextBook.Split).ToDictionary(slot => slot[0], slot => slot[1..])));
        else m_effects.Add(words[0], new(words[0], words[1], words.Contains("loop"), Number(words[^1]), line.Below));
        if (words.Contains("lasting")) m_lasting.Add(words[0]);
    }

    (Effect Effect, string Paint) Find(string call, string paint)
    {
        var words = call.Split(':');
        var effect = m_effects[words[0]];
        return (effect, words.Length > 1 ? words[1].Replace("@", paint) : effect.Paint);
    }

    void Add(List<ParticleBurst> bursts, Effect effect, string paint, float after, Vector3 place)
    {
        foreach (var words in effect.Lines.Select(TextBook.Split))
        {
            if (words[0] == "sign" || Pieces.Has(words[0])) AddBurst(bursts, words, paint, after, place);
            else
            {
                var (other, otherPaint) = Find(words[0], paint);
                var first = bursts.Count;
                Add(bursts, other, otherPaint, after + Value(words, "after"), Vector3.Zero);
                for (var i = first; i < bursts.Count; i++) bursts[i] = Placed(bursts[i], place + Place(words), Value(words, "times", 1));
            }
        }
    }

    /// <summary>"leaf 22 @+>@ size .26>.1 born 0>.8 live .95 up 1.5 wide .55": one burst, and its glow if it has one.</summary>
    static void AddBurst(List<ParticleBurst> bursts, string[] words, string paint, float after, Vector3 place)
    {
        var piece = words[0] == "sign" ? SignOf(paint) : words[0];
        var colours = words[2].Replace("@", paint).Split('>').Select(Carving.Colour).ToArray();
        var (size, born) = (Pair(words, "size", .3f), Pair(words, "born", 0));
        var (tilt, fliesAhead) = (Value(words, "tilt"), piece == "arrow" || Value(words, "tilt") == 90);
        var burst = new ParticleBurst
        {
            Count = int.Parse(words[1]), Seed = bursts.Count + 1,
            Cell = Pieces.CellOf(piece), Stance = tilt != 0 && !fliesAhead ? ParticleStance.Facing : Pieces.StanceOf(piece),
            Born = (born.From + after, born.To + after), Life = Value(words, "live", .6f),
            Colour = piece == "puff" ? (Paint(colours[0], SMOKE), Vector4.Zero) : (Paint(colours[0]), Paint(colours[^1])),
            Size = (size.From * Pieces.WidthOf(piece), size.To * Pieces.WidthOf(piece)),
            Offset = place + new Vector3(0, Value(words, "high") + Pieces.RootOf(piece) * size.To, Value(words, "ahead")), Spread = Value(words, "wide"), Flat = words.Contains("flat"),
            Speed = Value(words, "speed"), Drag = Value(words, "drag"), Fall = Value(words, "fall"),
            Drift = new Vector3(0, Value(words, "up"), Value(words, "run")) + (fliesAhead ? AHEAD : Vector3.Zero),
            Tilt = fliesAhead ? 0 : tilt, Spin = Value(words, "spin") * 180 / MathF.PI,
        };
        bursts.Add(burst);
        if (Value(words, "glow") is not (> 0 and var glow)) return;
        bursts.Add(burst with       // of the same seed, so it keeps to its piece
        {
            Cell = Pieces.CellOf("halo"), Stance = ParticleStance.Facing,
            Colour = (Light(colours[0]), Light(colours[^1])), Size = (size.From * glow * Pieces.WidthOf("halo"), size.To * glow * Pieces.WidthOf("halo")),
        });
    }

    /// <summary>Its pieces spread with the scale, but grow less: there are more of them instead.</summary>
    static ParticleBurst Placed(ParticleBurst burst, Vector3 place, float scale)
    {
        var fillsArea = burst.Count > 3;
        var growth = fillsArea ? MathF.Sqrt(scale) : scale;
        // What lies wide on the ground would flicker in and out of it.
        if (scale > 1 && burst.Stance == ParticleStance.Lying) place.Y += ABOVE_GROUND;
        return burst with
        {
            Count = fillsArea ? (int)(burst.Count * scale) : burst.Count,
            Size = (burst.Size.From * growth, burst.Size.To * growth),
            Offset = place + burst.Offset * growth,
            Spread = burst.Spread * scale,
            Speed = burst.Speed * scale,
            Drift = burst.Drift * growth,
            Fall = burst.Fall * growth,
        };
    }

    static Vector4 Paint(SKColor colour, float strength = 1) => new Vector4(colour.Red, colour.Green, colour.Blue, 255) / 255 * strength;

    /// <summary>Added to what lies behind; squared, so that pale colours do not drown the picture in white.</summary>
    static Vector4 Light(SKColor colour) => (Paint(colour) * Paint(colour) * GLOW) with { W = 0 };

    static Vector3 Place(string[] words) => Array.IndexOf(words, "at") is >= 0 and var i ? new(Number(words[i + 3]), Number(words[i + 2]), Number(words[i + 1])) : default;

    static (float From, float To) Pair(string[] words, string word, float other)
    {
        var i = Array.IndexOf(words, word);
        if (i < 0) return (other, other);
        var ends = words[i + 1].Split('>');
        return (Number(ends[0]), Number(ends[^1]));
    }

    static float Value(string[] words, string word, float other = 0) => Pair(words, word, other).From;
    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
