namespace Quarnel.Content.Lettering;

sealed class Glyph
{
    public string Name = "";
    /// <summary>The character it draws; 0 when only a font feature reaches it.</summary>
    public int Code;
    /// <summary>The letter under the accent: all kinds of e keep the same distance to their neighbours.</summary>
    public string Base = "";
    public int Advance;
    public Knot[][] Contours = [];

    public bool IsEmpty => Contours.Length == 0;
    public IEnumerable<Knot> Knots => Contours.SelectMany(c => c);
}
