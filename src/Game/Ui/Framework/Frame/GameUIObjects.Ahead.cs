namespace Quarnel;

public sealed partial class GameUIObjects
{
    const float BETWEEN_VIEWS = 0.1f;

    /// <summary>Makes the screens and dialogs one by one while the player looks at his town. Whichever he opens before is made then.</summary>
    public IEnumerator<Wait> MakeViewsAhead()
    {
        foreach (var screen in screens)
        {
            if (screen.mainView != null) continue;
            foreach (var wait in AwaitLeisure()) yield return wait;
            LoadScreen(screen);
            if (screen.mainView == null) continue;
            foreach (var wait in AwaitLeisure()) yield return wait;
            Rehearsal.Run(screen.mainView);
        }
        foreach (var dialog in dialogs)
        {
            if (dialog.frame != null) continue;
            foreach (var wait in AwaitLeisure()) yield return wait;
            if (LoadDialog(dialog)) Rehearsal.Run(dialog.frame!);
        }
    }

    IEnumerable<Wait> AwaitLeisure()
    {
        do yield return Wait.RealSeconds(BETWEEN_VIEWS);
        while (GameUI.CurrentScreen != GameUI.MANOR || !IsIdle || m_dialogStack.Count > 0);
    }
}
