using SkiaSharp;

namespace Quarnel.Ui;

/// <summary>The fonts that are installed. On Linux Skia comes without fontconfig, which a machine may lack, so their folders are looked through here.</summary>
static class SystemFonts
{
    [ProcessWide("the system's fonts")] static readonly Lazy<Lazy<SKTypeface?>[]> s_files = new(List);

    public static SKTypeface Plain => OperatingSystem.IsLinux() ? With('a') ?? SKTypeface.Default : SKTypeface.Default;

    /// <summary>Null if none has the character.</summary>
    public static SKTypeface? With(int code) => OperatingSystem.IsLinux()
        ? s_files.Value.Select(static file => file.Value).FirstOrDefault(face => face is not null && Has(face, code))
        : SKFontManager.Default.MatchCharacter(code);

    static bool Has(SKTypeface face, int code)
    {
        using var font = new SKFont(face);
        return font.ContainsGlyph(code);
    }

    /// <summary>Plain letters first; a file is opened when those before it have failed.</summary>
    static Lazy<SKTypeface?>[] List()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders = ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts")];
        var below = new EnumerationOptions { RecurseSubdirectories = true };
        return
        [
            .. folders.Where(Directory.Exists)
                .SelectMany(folder => Directory.EnumerateFiles(folder, "*", below))
                .Where(static file => Path.GetExtension(file) is ".ttf" or ".otf" or ".ttc")
                .OrderBy(static file => Rank(Path.GetFileNameWithoutExtension(file)))
                .Select(static file => new Lazy<SKTypeface?>(() => SKTypeface.FromFile(file))),
        ];
    }

    static (bool, bool, string) Rank(string name)
    {
        var isStyled = name.Contains("Bold") || name.Contains("Italic") || name.Contains("Oblique");
        return (isStyled, !name.Contains("Sans"), name);
    }
}
