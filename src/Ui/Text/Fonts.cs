using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Quarnel.Ui;

/// <summary>Typefaces by name. What they lack comes from the other ones, then from the system's fonts.</summary>
public static class Fonts
{
    public const string TEXT = "Inter", TITLE = "Quarnel Carved";
    const string BOLD = " Bold";

    sealed class Shared
    {
        public readonly Dictionary<string, Typeface> ByName = [];
        public readonly Dictionary<(Typeface, int), Typeface> Covering = [];
    }

    [ProcessWide("font files are read once, whichever World hands them over")] static readonly ConditionalWeakTable<byte[], Typeface> s_read = [];
    [ProcessWide("the system's fonts")] static readonly ConcurrentDictionary<string, Typeface> s_system = new();

    /// <summary>Takes a TrueType or OpenType file. "NAME Bold" serves the bold text of "NAME".</summary>
    public static void Add(string name, byte[] file)
    {
        var s = World.State<Shared>();
        s.ByName[name] = s_read.GetValue(file, Read);
        s.Covering.Clear();
        Shaper.Forget();
    }

    static Typeface Read(byte[] file) =>
        new(SKTypeface.FromData(SKData.CreateCopy(file), 0) ?? throw new InvalidDataException("This is no font file."));

    /// <summary>The typeface, and whether bold letters must be made from the plain ones.</summary>
    internal static (Typeface Face, bool Thicken) Find(string name, bool bold)
    {
        var fonts = World.State<Shared>().ByName;
        if (bold && fonts.TryGetValue(name + BOLD, out var found)) return (found, false);
        return (fonts.GetValueOrDefault(name) ?? fonts.GetValueOrDefault(TEXT) ?? System(SystemFonts.Plain), bold);
    }

    /// <summary>The wanted typeface if it has the character, else the first that does; the wanted one shows a box when none does.</summary>
    internal static Typeface Covering(Typeface wanted, int code)
    {
        if (wanted.Has(code)) return wanted;
        var s = World.State<Shared>();
        if (s.Covering.TryGetValue((wanted, code), out var known)) return known;
        var found = Search(s, code) ?? wanted;
        s.Covering[(wanted, code)] = found;
        return found;
    }

    static Typeface? Search(Shared s, int code)
    {
        if (s.ByName.GetValueOrDefault(TEXT) is { } text && text.Has(code)) return text;
        foreach (var face in s.ByName.Values) if (face.Has(code)) return face;
        return SystemFonts.With(code) is { } skia ? System(skia) : null;
    }

    static Typeface System(SKTypeface skia) => s_system.GetOrAdd($"{skia.FamilyName} {skia.FontWeight}", static (_, skia) => new(skia), skia);
}
