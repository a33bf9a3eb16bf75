namespace Quarnel.Engine;

/// <summary>Brings texts into <see cref="Locale"/> as long as it exists.</summary>
public sealed class LocaleSource : Component
{
    public List<LocaleTable> languages = [];

    public LocaleTable? Table(string language)
    {
        foreach (var table in languages) if (table.enabled && table.language == language) return table;
        return null;
    }

    protected internal override void OnCreated() => Locale.Add(this);
    protected internal override void OnDestroyed() => Locale.Remove(this);
}

/// <summary>One language: its name, its code, and a text file with a heading line and then a key and a text in each row.</summary>
public sealed class LocaleTable
{
    public string language = "", code = "";
    public bool enabled = true;
    public TextAsset? texts;

    Dictionary<string, string>? m_texts;

    public string? Find(string key) => (m_texts ??= Read()).GetValueOrDefault(key);

    Dictionary<string, string> Read()
    {
        var read = new Dictionary<string, string>();
        foreach (var row in Csv.Rows(texts?.Text ?? "").Skip(1))
            if (row.Count > 1) read[row[0]] = row[1];
        return read;
    }
}
