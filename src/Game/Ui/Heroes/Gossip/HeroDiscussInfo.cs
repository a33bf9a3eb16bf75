namespace Quarnel;

/// <summary>What players say about a hero.</summary>
public sealed class HeroDiscussInfo
{
    public string id = "";
    public List<HeroDiscussData> discussInfo = [];
}
