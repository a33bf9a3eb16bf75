using System.Text;

namespace Quarnel.Ui;

/// <summary>Text without its codes, with what they said about each character.</summary>
sealed class MarkedText
{
    public const char PICTURE = '\ufffc';

    readonly StringBuilder m_text;
    readonly List<uint> m_colours = [];
    readonly List<bool> m_bold = [];
    readonly List<Emoji> m_emoji = [];
    uint m_colour = uint.MaxValue;
    bool m_isBold;

    public MarkedText(string plain) => (Text, m_text) = (Printable(plain), new(0));
    public MarkedText(int room) => m_text = new(room);

    public string Text { get; private set; } = "";

    /// <summary>Packed colours, none when nothing is coloured.</summary>
    public uint[]? Colours { get; private set; }

    /// <summary>In the order of the <see cref="PICTURE"/> characters.</summary>
    public IReadOnlyList<Emoji> Emoji => m_emoji;

    public bool IsBold(int character) => character < m_bold.Count && m_bold[character];

    public void Apply(Code code)
    {
        if (code.Kind == CodeKind.Colour) m_colour = code.Colour;
        else m_isBold = code.Kind == CodeKind.Bold;
    }

    public void Add(char character)
    {
        m_text.Append(character == PICTURE ? ' ' : character);
        m_colours.Add(m_colour);
        m_bold.Add(m_isBold);
    }

    public void Add(Emoji emoji)
    {
        Add(PICTURE);
        m_text[^1] = PICTURE;
        m_emoji.Add(emoji);
    }

    public MarkedText Finish()
    {
        Text = Printable(m_text.ToString());
        if (m_colours.Exists(static c => c != uint.MaxValue)) Colours = [.. m_colours];
        return this;
    }

    /// <summary>Fonts draw a box for what only steers a printer.</summary>
    static string Printable(string text) => text.Replace('\t', ' ').Replace('\r', '\u200b');
}
