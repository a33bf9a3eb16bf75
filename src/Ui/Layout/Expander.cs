using System.Collections.Frozen;

namespace Quarnel.Ui;

/// <summary>A layout written out, and what is wrong with it.</summary>
sealed record Expansion(Element Root, IReadOnlyList<Mistake> Mistakes);

/// <summary>
/// Writes out styles, fragments, repetitions and the values in braces. A style and a fragment are the same thing: settings and children
/// that an element takes over, filled with the element's own settings; the element's children go where &lt;content/&gt; stands, or to the end.
/// </summary>
sealed class Expander(LayoutIndex index)
{
    const int DEEPEST = 60;
    static readonly FrozenSet<string> KEPT = ["f", "c", "on", "at", "pos", "size", "fill", "depth", "name", "style", "self", "part"];

    static readonly FrozenSet<string> PLAIN = ["set", "rec", "tween", "add", "template"];     // their "style" or "base" is a field like any other

    readonly List<Mistake> m_mistakes = [];
    int m_depth;

    /// <summary>An element as written, with the place whose settings fill its braces.</summary>
    readonly record struct Part(Element Element, Scope Scope);

    /// <summary>The user of a style or fragment.</summary>
    sealed record Scope(Setting[] Settings, Part[] Content);

    public Expansion Expand(Element root)
    {
        var made = new List<Element>();
        try { Expand(new(root, new([], [])), made); }
        catch (LayoutException e) { m_mistakes.Add(e.Mistake); }
        return new(made.Count == 1 ? made[0] : new("node", root.Place, [], []), m_mistakes);
    }

    /// <summary>Only the first element, without what is in it.</summary>
    public Element Head(Element root)
    {
        var (tag, settings, _) = Dress(root, Lasting(Filled(root.Settings, new([], []))), []);
        return new(tag, root.Place, settings, []);
    }

    void Expand(Part part, List<Element> into)
    {
        var (element, scope) = part;
        if (element.Tag == "content")
        {
            foreach (var given in scope.Content) Expand(given, into);
            return;
        }
        var settings = Filled(element.Settings, scope);
        if (!IsWanted(element, scope)) return;
        var children = element.Children.Select(child => new Part(child, scope)).ToArray();
        if (++m_depth > DEEPEST) throw new LayoutException(element.Wrong("uses itself"));
        var made = Compose(element, Lasting(settings), children);
        m_depth--;
        for (var i = Repeats(element, settings); i > 0; i--) into.Add(made);
    }

    Element Compose(Element element, Setting[] settings, Part[] children)
    {
        (var tag, settings, children) = Dress(element, settings, children);
        var made = new List<Element>();
        foreach (var child in children) Expand(child, made);
        return new(tag, element.Place, settings, [.. made]);
    }

    /// <summary>What the element is and has once its fragments and styles are taken over.</summary>
    (string Tag, Setting[], Part[]) Dress(Element element, Setting[] settings, Part[] children)
    {
        var tag = element.Tag;
        for (var steps = 0; !PLAIN.Contains(tag) && (Value(settings, "layout") ?? Value(settings, "base")) is { } fragment; steps++)
        {
            if (steps == DEEPEST) throw new LayoutException(element.Wrong($"'{fragment}' uses itself"));
            settings = [.. settings.Where(static s => s.Name is not ("layout" or "base"))];
            if (index.Root(fragment) is not { } root)
            {
                m_mistakes.Add(element.Wrong($"no layout '{fragment}'"));
                break;
            }
            if (tag == "use") tag = root.Tag;
            (settings, children) = TakeOver(root, settings, children);
        }
        if (element.Tag == "use" && element["layout"] is null) m_mistakes.Add(element.Wrong("<use> needs a layout"));
        if (!PLAIN.Contains(tag)) (settings, children) = TakeStyles(element, tag, settings, children);
        return (tag == "use" ? "node" : tag, settings, children);
    }

    /// <summary>Takes over the style that the element names, or the one called like its tag, and the styles that this one rests on.</summary>
    (Setting[], Part[]) TakeStyles(Element element, string tag, Setting[] settings, Part[] children)
    {
        var name = Value(settings, "style") ?? (index.Style(tag) is null ? null : tag);
        settings = [.. settings.Where(static s => s.Name != "style")];
        while (name is not null)
        {
            if (index.Style(name) is not { } style)
            {
                m_mistakes.Add(element.Wrong($"no style '{name}'"));
                break;
            }
            (settings, children) = TakeOver(style, settings, children);
            name = style["base"];
            settings = [.. settings.Where(static s => s.Name != "base")];
        }
        return (settings, children);
    }

    /// <summary>The user's settings win; those that only fill braces stay out of the result.</summary>
    (Setting[], Part[]) TakeOver(Element source, Setting[] settings, Part[] children)
    {
        var scope = new Scope(settings, children);
        var asked = new HashSet<string>();
        Ask(source, asked);
        var own = settings.Where(s => KEPT.Contains(s.Name) || !asked.Contains(s.Name)).ToArray();
        var taken = Filled(source.Settings, scope).Where(s => s.Name != "id" && (s.Name != "name" || source.Tag != "style"))
            .Where(s => !own.Any(o => o.Name == s.Name && (o.Shape == s.Shape || o.Shape == ScreenShape.Any)));
        var inner = source.Children.Select(child => new Part(child, scope));
        return ([.. own, .. taken], HasContent(source) ? [.. inner] : [.. inner, .. children]);
    }

    static void Ask(Element element, HashSet<string> into)
    {
        foreach (var setting in element.Settings)
        {
            if (setting.Name == "if") into.UnionWith(setting.Value.Split(' '));
            foreach (var (name, _) in Braces.In(setting.Value)) into.Add(name);
        }
        foreach (var child in element.Children) Ask(child, into);
    }

    static bool HasContent(Element element) => element.Tag == "content" || element.Children.Any(HasContent);

    /// <summary>Without those that only say whether, how often and under which name the element is written out.</summary>
    static Setting[] Lasting(Setting[] settings) => [.. settings.Where(static s => s.Name is not ("if" or "repeat" or "id"))];

    /// <summary>Settings with their braces filled. One that consists of nothing but an unfilled brace is left out.</summary>
    static Setting[] Filled(Setting[] settings, Scope scope)
    {
        if (!settings.Any(static s => s.Value.Contains('{'))) return settings;
        var filled = new List<Setting>();
        foreach (var setting in settings)
            if (Braces.Fill(setting.Value, name => Value(scope.Settings, name)) is { } value) filled.Add(setting with { Value = value });
        return [.. filled];
    }

    /// <summary>"if" names settings of the user; one of them must be given.</summary>
    static bool IsWanted(Element element, Scope scope) =>
        element["if"] is not { } names || names.Split(' ').Any(name => Value(scope.Settings, name) is { } value && value != "0");

    int Repeats(Element element, Setting[] settings)
    {
        if (Value(settings, "repeat") is not { } text) return 1;
        if (int.TryParse(text, out var count) && count is >= 0 and <= 1000) return count;
        m_mistakes.Add(element.Wrong($"repeat: '{text}' is no number up to 1000"));
        return 1;
    }

    static string? Value(Setting[] settings, string name)
    {
        foreach (var setting in settings) if (setting.Name == name && setting.Shape == ScreenShape.Any) return setting.Value;
        return null;
    }
}
