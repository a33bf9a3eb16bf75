/*
 * Wraps a match response for display and settles PlayerInfo once, at construction, by whether a
 * match was given.
 */
namespace Quarnel;

public sealed partial class TVMatchResponse;

public sealed partial class TVUIData(TVMatchResponse match)
{
    public UIReplayPlayerInfo? PlayerInfo { get; } = match is null ? new() : null;
    public UIReplayPlayerInfo? EnemyInfo => null;
    public string WinnerId => "";
}
