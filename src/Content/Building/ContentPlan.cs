namespace Quarnel.Content;

/// <summary>Everything the builder makes.</summary>
public static class ContentPlan
{
    public static IEnumerable<ContentJob> All => [.. DesignSheets.Jobs()];
}
