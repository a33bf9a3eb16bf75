namespace Quarnel;

/// <summary>Quarnel has no advertisements. Where a video would earn a favour, the clerk holds up a card.</summary>
public static class RewardedVideo
{
    public enum Result { Failed, Skipped, Finished }

    public const string PLACEMENT = "rewardedVideo";

    public static bool IsReady(string placement) => placement == PLACEMENT;

    public static void Show(Action<Result> done)
    {
        var opening = GameUI.OpenDialog(GameDialogClerksCard.NAME, done);
        if (opening is not (GameUI.OpenDialogResult.Success or GameUI.OpenDialogResult.Queued)) done(Result.Failed);
    }
}
