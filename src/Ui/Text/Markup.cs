namespace Quarnel.Ui;

/// <summary>Codes in brackets: [RRGGBB] and [RRGGBBAA] colour what follows, [-] ends that, [b] and [/b] make bold, and the name of an emoji shows it.</summary>
public static class Markup
{
    sealed class Shared { public readonly List<Atlas> Emoji = []; public int Version; }

    /// <summary>Grows when other names become pictures.</summary>
    internal static int Version => World.State<Shared>().Version;

    /// <summary>An atlas whose sprites texts may name.</summary>
    public static void AddEmoji(Atlas atlas)
    {
        var s = World.State<Shared>();
        if (s.Emoji.Contains(atlas)) return;
        s.Emoji.Add(atlas);
        s.Version++;
    }

    /// <summary>What players typed, without codes for colour and weight, also those that only appear when others are gone. Emoji stay.</summary>
    public static string Strip(string text)
    {
        for (var i = 0; i < text.Length;)
        {
            if (text[i] != '[' || ReadCode(text.AsSpan(i)) is not { Kind: not CodeKind.None } code)
            {
                i++;
                continue;
            }
            text = text.Remove(i, code.Length);
            i = Math.Max(0, i - "[RRGGBBAA".Length);
        }
        return text;
    }

    /// <summary>Takes the codes out and remembers what they ask for.</summary>
    internal static MarkedText Read(string text)
    {
        if (!text.Contains('[')) return new(text);
        var marked = new MarkedText(text.Length);
        for (var i = 0; i < text.Length;)
        {
            var rest = text.AsSpan(i);
            if (rest[0] == '[' && ReadCode(rest) is { Kind: not CodeKind.None } code)
            {
                marked.Apply(code);
                i += code.Length;
            }
            else if (rest[0] == '[' && FindEmoji(rest) is { } emoji)
            {
                marked.Add(emoji);
                i += emoji.Sprite.Name.Length + 2;
            }
            else
            {
                marked.Add(text[i]);
                i++;
            }
        }
        return marked.Finish();
    }

    static Code ReadCode(ReadOnlySpan<char> text)
    {
        if (text.StartsWith("[-]")) return new(CodeKind.Colour, 3, uint.MaxValue);
        if (text.StartsWith("[b]", StringComparison.OrdinalIgnoreCase)) return new(CodeKind.Bold, 3);
        if (text.StartsWith("[/b]", StringComparison.OrdinalIgnoreCase)) return new(CodeKind.Plain, 4);
        foreach (var digits in (ReadOnlySpan<int>)[6, 8])
            if (text.Length >= digits + 2 && text[digits + 1] == ']' && text[1] != '#' && Colours.TryParse(text.Slice(1, digits), out var colour))
                return new(CodeKind.Colour, digits + 2, Toned(colour).Packed());
        return default;
    }

    /// <summary>The plain colours of warnings and gains would glare beside lacquer and enamel.</summary>
    static Vector4 Toned(Vector4 colour) => (colour.X, colour.Y, colour.Z) switch
    {
        (1, 0, 0) => colour with { Y = 0.56f, Z = 0.47f },         // prices stand on red and orange buttons too
        (0, 1, 0) => colour with { X = 0.5f, Y = 0.74f, Z = 0.34f },
        (1, 1, 0) => colour with { X = 0.94f, Y = 0.76f, Z = 0.29f },
        (0, 1, 1) => colour with { X = 0.44f, Y = 0.73f, Z = 0.86f },
        _ => colour,
    };

    static Emoji? FindEmoji(ReadOnlySpan<char> text)
    {
        var end = text.IndexOf(']');
        if (end < 2 || World.State<Shared>().Emoji is not { Count: > 0 } atlases) return null;
        var name = text[1..end].ToString();
        foreach (var atlas in atlases) if (atlas.Find(name) is { } sprite) return new(atlas, sprite);
        return null;
    }
}

enum CodeKind : byte { None, Colour, Bold, Plain }

readonly record struct Code(CodeKind Kind, int Length, uint Colour = 0);

sealed record Emoji(Atlas Atlas, AtlasSprite Sprite);
