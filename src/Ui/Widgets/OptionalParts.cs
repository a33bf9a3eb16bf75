namespace Quarnel.Ui;

/// <summary>For the parts that a layout may lack: on one that is missing or destroyed, these do nothing.</summary>
public static class OptionalParts
{
    public static void Show(this Node? part, bool isShown)
    {
        if (part != null) part.Active = isShown;
    }

    /// <summary>Switches the whole node that carries it.</summary>
    public static void Show(this Component? part, bool isShown)
    {
        if (part != null) part.Node.Active = isShown;
    }

    public static void Write(this Label? label, string? text)
    {
        if (label != null) label.Text = text ?? "";
    }

    /// <summary>The text, or the usual one where none is given.</summary>
    public static void Write(this Label? label, string? text, string usual) =>
        label.Write(string.IsNullOrEmpty(text) ? usual : text);
}
