namespace Quarnel;

public sealed partial class Player
{
    public string? abTestId;

    public List<string> AbTestIds { get; set; } = [];
}
