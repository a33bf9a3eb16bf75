namespace Quarnel.Realm;

/// <summary>What happens without being asked for. A feature that has such things adds its line.</summary>
static class Routine
{
    /// <summary>Before each message: whatever the time since the last one has brought.</summary>
    public static void CatchUp(Player player)
    {
        Production.CatchUp(player);
        player.ForgetNews();        // the client counts that itself
        Quests.Refresh(player);
        Road.BeginDay(player);
        player.PutNewsAside();
    }

    /// <summary>Fills in what the player's data carries but does not keep.</summary>
    public static void BeforeLoading(Turn turn)
    {
        turn.Player.Data.serverTime = turn.Second;
        foreach (var hero in turn.Player.Heroes) Artifacts.GiveTool(hero, turn.Player.NextNumber);      // of saves from before there were any
        Robots.KeepPaceWith(turn.Player);
        RunePresets.Of(turn.Player);
        TacticsAnswers.PrepareTroops(turn.Player);
    }

    /// <summary>What the client is told after its data, and never asks for.</summary>
    public static void AfterLoading(Turn turn)
    {
        TutorialAnswers.TellLessons(turn);
        Favourites.Tell(turn);
        Post.Remind(turn.Player);
    }
}
