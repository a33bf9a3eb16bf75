namespace Quarnel;

/// <summary>Reads the document that names the servers: a JSON array of records, or else an address a line.</summary>
static class ServerList
{
    /// <param name="Prefix">Stands before the address on its button.</param>
    public readonly record struct Entry(string Address, string Prefix = "", string Chat = "");

    static readonly Entry BLANK = new("");

    public static Entry[] Read(string text)
    {
        if (ReadRecords(text) is { } entries) return entries;
        Log.Warn("[GameDialogSelectServer] parse json error, will just read lines, the str is " + text);
        return [.. text.Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries).Select(static line => new Entry(line))];
    }

    /// <summary>From the first record that is not whole on, the entries are blank.</summary>
    static Entry[]? ReadRecords(string text)
    {
        if (Parse(text) is not List<object?> records) return null;
        var entries = Enumerable.Repeat(BLANK, records.Count).ToArray();
        for (var i = 0; i < entries.Length; i++)
        {
            if (records[i] is not Dictionary<string, object?> record) return null;
            if (record.GetValueOrDefault("name") is not string name || record.GetValueOrDefault("url") is not string url) break;
            entries[i] = new(url, $"[{name}] ", record.GetValueOrDefault("chat") as string ?? "");
        }
        return entries;
    }

    static object? Parse(string text)
    {
        try { return Json.Read(text); }
        catch (FormatException) { return null; }
    }
}
