namespace Quarnel.Content;

/// <summary>The movements of a figure, by the names under which the game plays them.</summary>
public static class Moves
{
    /// <param name="slow">Stretches time: big figures take longer for everything.</param>
    public static Dictionary<string, Move> For(Rig rig, string weapon, float slow = 1)
    {
        var moves = rig.Has("tail") ? BeastMoves.For(rig, slow) : rig.Has("top") ? ThingMoves.For(rig, slow) : ManMoves.For(rig, weapon, slow);
        return moves.ToDictionary(m => m.Name);
    }
}
