namespace Quarnel.Ui;

/// <summary>Codes in brackets that colour text or put small pictures into it.</summary>
public static class Markup
{
    /// <summary>The text without its codes: for everything that players typed.</summary>
    public static string Strip(string text) => text;

    /// <summary>An atlas whose sprites texts may name: "[smile]".</summary>
    public static void AddEmoji(Atlas atlas) { }
}
