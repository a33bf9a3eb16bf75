using System.Diagnostics.CodeAnalysis;

namespace Quarnel.Engine;

/// <summary>The texts of the player's language, from the live <see cref="LocaleSource"/>s; an earlier source wins.</summary>
public static class Locale
{
    const string REMEMBERED = "Language";

    sealed class Shared
    {
        public readonly List<LocaleSource> Sources = [];
        public string Language = "";
        public Action? Changed;
    }

    static Shared S => World.State<Shared>();

    /// <summary>Raised when another language begins, for labels that keep to a key.</summary>
    public static event Action? Changed { add => S.Changed += value; remove => S.Changed -= value; }

    /// <summary>Empty while there is no source.</summary>
    public static string Language => S.Language;
    public static string LanguageCode => Table(S.Language)?.code ?? "";

    /// <summary>Those that are switched on, each once.</summary>
    public static IReadOnlyList<string> Languages =>
        [.. S.Sources.SelectMany(source => source.languages).Where(table => table.enabled).Select(table => table.language).Distinct()];

    /// <summary>Answers whether the key is known; its text may be empty.</summary>
    /// <param name="fixRightToLeft">Keeps right-to-left text whole inside a sentence that runs the other way.</param>
    public static bool Find(string key, [NotNullWhen(true)] out string? text, bool fixRightToLeft = false)
    {
        text = null;
        foreach (var source in S.Sources)
        {
            if (source.Table(S.Language)?.Find(key) is not { } found) continue;
            text = fixRightToLeft ? RightToLeft.Fix(found) : found;
            return true;
        }
        return false;
    }

    /// <summary>The text, or null.</summary>
    public static string? Text(string key) => Find(key, out var text) ? text : null;

    /// <summary>A key that was needed has no text. While there are no texts at all, that is no news.</summary>
    public static void NoteLack(string? key)
    {
        if (S.Sources.Count > 0) Lack.Note("text", key);
    }

    /// <summary>Switches to a language that some source holds. Others change nothing.</summary>
    public static bool Select(string language, bool remember = false)
    {
        if (Table(language) is null) return false;
        if (remember) Settings.Set(REMEMBERED, language);
        if (language == S.Language) return true;
        S.Language = language;
        S.Changed?.Invoke();
        return true;
    }

    /// <summary>Takes the language that the player once chose, else the device's, else the first there is.</summary>
    public static void SelectAtStart()
    {
        if (Select(Settings.Text(REMEMBERED)) || Select(Device.Language)) return;
        if (Languages is [var first, ..]) Select(first);
    }

    public static void ClearSources() => S.Sources.Clear();

    internal static void Add(LocaleSource source)
    {
        S.Sources.Add(source);
        if (Table(S.Language) is null) SelectAtStart();
    }

    internal static void Remove(LocaleSource source) => S.Sources.Remove(source);

    static LocaleTable? Table(string language)
    {
        foreach (var source in S.Sources) if (source.Table(language) is { } table) return table;
        return null;
    }
}
