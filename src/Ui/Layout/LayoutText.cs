/*
 * Parses the XML of a layout into a tree of elements with their places, settings and children.
 * Read opens the reader, ReadElement calls itself for nested elements, and ReadSettings and Split
 * turn attributes into settings with a screen shape. They share one reader, so each must leave it
 * where the next step expects it. The first thing that cannot be read ends the whole text with a
 * LayoutException.
 */
using System.Xml;

namespace Quarnel.Ui;

/// <summary>Reads layout texts.</summary>
static class LayoutText
{
    /// <summary>
    /// With whitespace and comments ignored, ReadElement can refuse a node that is no element as
    /// loose text.
    /// </summary>
    [ProcessWide("never changed")]
    static readonly XmlReaderSettings SETTINGS = new() { IgnoreComments = true, IgnoreWhitespace = true, DtdProcessing = DtdProcessing.Prohibit };

    public static Element Read(string text, string file)
    {
        using var reader = XmlReader.Create(new StringReader(text), SETTINGS);
        try
        {
            reader.MoveToContent();
            return ReadElement(reader, file);
        }
        catch (XmlException e) { throw new LayoutException(new(new(file, e.LineNumber), e.Message)); }
    }

    static Element ReadElement(XmlReader reader, string file)
    {
        var tag = reader.Name;
        var place = PlaceOf(reader, file);
        var settings = ReadSettings(reader, file);
        var children = new List<Element>();
        // An empty element has no end tag; without this test the loop would take its siblings for
        // children.
        if (!reader.IsEmptyElement)
            while (reader.Read() && reader.NodeType != XmlNodeType.EndElement)
            {
                var isText = reader.NodeType != XmlNodeType.Element;
                if (isText) throw new LayoutException(new(PlaceOf(reader, file), $"loose text \"{reader.Value.Trim()}\" in <{tag}>"));
                children.Add(ReadElement(reader, file));
            }
        return new(tag, place, settings, [.. children]);
    }

    static Setting[] ReadSettings(XmlReader reader, string file)
    {
        var settings = new List<Setting>();
        while (reader.MoveToNextAttribute())
        {
            var (name, shape) = Split(reader.Name, PlaceOf(reader, file));
            settings.Add(new(name, reader.Value, shape, PlaceOf(reader, file)));
        }
        // Back from the last attribute to the element, which ReadElement asks next whether it is
        // empty.
        reader.MoveToElement();
        return [.. settings];
    }

    /// <summary>
    /// "size.narrow" gives size and Narrow, "size" gives size and Any. The cut is at the first dot,
    /// so "a.b.narrow" is refused.
    /// </summary>
    static (string Name, ScreenShape Shape) Split(string name, Place place) => name.IndexOf('.') switch
    {
        < 0 => (name, ScreenShape.Any),
        var dot => (name[..dot], name[(dot + 1)..] switch
        {
            "narrow" => ScreenShape.Narrow,
            "xwide" => ScreenShape.XWide,
            var other => throw new LayoutException(new(place, $"'{other}' is no screen shape: narrow, xwide")),
        }),
    };

    static Place PlaceOf(XmlReader reader, string file) => new(file, ((IXmlLineInfo)reader).LineNumber);
}

/// <summary>A layout that cannot be read or made.</summary>
sealed class LayoutException(Mistake mistake) : Exception(mistake.ToString())
{
    /// <summary>
    /// Lets LayoutIndex list the mistake and go on with the next text.
    /// </summary>
    public Mistake Mistake => mistake;
}
