namespace Quarnel.Ui;

/// <summary>Where something stands in a layout's text.</summary>
readonly record struct Place(string File, int Line)
{
    public override string ToString() => $"{File}:{Line}";
}

/// <summary>A fault in a layout's text, told as "file:line: what is wrong".</summary>
readonly record struct Mistake(Place Place, string What)
{
    public override string ToString() => $"{Place}: {What}";
}

/// <summary>One attribute. Those for a shape count only on screens of that shape.</summary>
sealed record Setting(string Name, string Value, ScreenShape Shape, Place Place);

/// <summary>One element of a layout's text. Never changes, so every thread and World may share it.</summary>
sealed class Element(string tag, Place place, Setting[] settings, Element[] children)
{
    public string Tag => tag;
    public Place Place => place;
    public Setting[] Settings => settings;
    public Element[] Children => children;

    /// <summary>What the builder worked out at the first use.</summary>
    public ElementPlan? Plan { get; set; }

    public string? this[string name] => Find(name)?.Value;

    public Setting? Find(string name)
    {
        foreach (var setting in settings)
            if (setting.Shape == ScreenShape.Any && setting.Name == name) return setting;
        return null;
    }

    /// <summary>The value that counts on a screen of that shape.</summary>
    public string? For(ScreenShape shape, string name)
    {
        foreach (var setting in settings)
            if (setting.Shape == shape && setting.Name == name) return setting.Value;
        return this[name];
    }

    public Mistake Wrong(string what) => new(place, what);
}
