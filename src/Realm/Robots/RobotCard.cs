namespace Quarnel.Realm;

/// <summary>What boards, lists and names need of a robot, without the player being made.</summary>
/// <param name="Index">From 0 to 199.</param>
/// <param name="Power">Of his best team.</param>
/// <param name="Ratings">In the arenas of the five chapters.</param>
sealed record RobotCard(int Index, int Level, int Power, string Portrait, IReadOnlyList<int> Ratings)
{
    public string Id => Robots.IdOf(Index);
    public string Name => Robots.NameOf(Index);
    public string Frame => Robots.FRAME;
}
