namespace Quarnel.Ui;

/// <summary>Typefaces by name.</summary>
public static class Fonts
{
    public const string TEXT = "Inter", TITLE = "Quarnel Carved";

    /// <summary>Takes a TrueType or OpenType file. A bold one of the same name serves bold text.</summary>
    public static void Add(string name, byte[] file, bool bold = false) { }
}
