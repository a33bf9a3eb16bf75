namespace Quarnel;

/// <summary>An analytics event: columns, each with a key of its own and a value.</summary>
public sealed class BIEventHelper : Dictionary<string, object>
{
    public void AddValue(string mainKey, string subKey, object? value) =>
        Add(mainKey, new Dictionary<string, object> { ["key"] = subKey, ["value"] = value?.ToString() ?? "" });
}
