/*
 * Plays a film in a dialog and tells the caller when it has ended or been skipped. PlayCinematic
 * hands OnComplete to the dialog and keeps the caller's own callback until then.
 */
namespace Quarnel;

/// <summary>Shows one film at a time.</summary>
public sealed class CinematicMgr : Component
{
    const string DIALOG = "Cinematic";

    sealed class Shared { public CinematicMgr? s_instance; }

    Action? m_completeCB;
    bool m_isPlaying;

    public static CinematicMgr Instance => World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("CinematicMgr").Add<CinematicMgr>());

    public bool IsPlaying => m_isPlaying;

    public static string GetCinematicPath(string obj) => $"{obj}_android.mp4";

    /// <summary>False when another one plays, or when no dialog may open now: then nobody is called back.</summary>
    public bool PlayCinematic(string inLocation, Action? inCallback)
    {
        if (m_isPlaying) return false;
        var info = new UICinematicInfo { path = GetCinematicPath(inLocation), callback = OnComplete };
        // A queued dialog counts as playing too, so another film is refused even before this one
        // is seen.
        if (GameUI.OpenDialog(DIALOG, info, "play") is not (GameUI.OpenDialogResult.Success or GameUI.OpenDialogResult.Queued)) return false;
        m_completeCB = inCallback;
        m_isPlaying = true;
        return true;
    }

    public void OnComplete()
    {
        // The flag falls and the dialog closes before the callback runs, so that the callback may
        // start the next film.
        m_isPlaying = false;
        GameUI.CloseDialog(DIALOG);
        m_completeCB?.Invoke();
    }

    public void OnSkip() => OnComplete();
}
