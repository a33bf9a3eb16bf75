namespace Quarnel.Ui;

/// <summary>The interface's fonts and stretching pictures, as the program's own bundle holds them.</summary>
public static class Skin
{
    public const string NAME = "skin";

    /// <summary>Takes what every layout needs. A World without it shows text in the system's font and no pictures.</summary>
    public static void Load(Bundle bundle)
    {
        foreach (var font in (string[])[Fonts.TITLE, Fonts.TITLE + " Bold", Fonts.TEXT, Fonts.TEXT + " Bold"])
            if (bundle.Load<TextAsset>(font) is { } file) Fonts.Add(font, file.Bytes);
        if (bundle.Load<Texture>(NAME) is { } texture && bundle.Load<TextAsset>(NAME) is { } table) Atlases.Add(new(texture, table.Text));
    }
}
