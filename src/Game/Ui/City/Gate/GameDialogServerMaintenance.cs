/*
 * Shows a maintenance message with a button to try again and, where the configuration has an
 * address for it, one that opens a web page. OnCreated wires the buttons, and OnOpen takes the
 * callback and the mode of this opening. In Maintenance mode a click starts a server check, whose
 * answer either closes the dialog and calls back with true or frees the button again. In
 * VersionTooNew mode the click calls back directly and closes nothing here.
 */
namespace Quarnel;

/// <summary>Keeps the player at the gate while the server cannot take him, and lets him knock again.</summary>
public sealed class GameDialogServerMaintenance : Component, IGameDialog<GameDialogServerMaintenance.Info>
{
    public enum Mode { Maintenance, VersionTooNew }

    public sealed class Info
    {
        public Mode mode;
        public ServerStatusChecker.ShowCallback? callback;
    }

    public Label? labelMessage, buttonMessage;
    public Button? buttonReconnet, btnForum;

    string link = "";
    ServerStatusChecker.ShowCallback? m_callback;
    Mode m_mode;

    public void OnOpen(Info info)
    {
        (m_callback, m_mode) = (info.callback, info.mode);
        ShowChecking(false);        // the last check that succeeded has left it waiting
    }

    protected override void OnCreated()
    {
        ShowChecking(false);
        buttonReconnet?.OnClick.Add(HandleOnButtonReconnetClick);
        labelMessage?.Text = UIUtility.GetLocal("SERVER_MAINTENANCE_MSG");
        link = GameCore.Configuration["MaintenanceSkipUrl"];
        btnForum?.Node.Active = link != "";
        btnForum?.OnClick.Add(HandleOnButtonForumClick);
    }

    void HandleOnButtonReconnetClick()
    {
        switch (m_mode)
        {
            case Mode.Maintenance:
                // Comes before the check: it keeps a second click from starting another one, and
                // an answer that came inside the call would otherwise have its freed button locked
                // again.
                ShowChecking(true);
                ServerStatusChecker.Check(HandleServerCheckCallback);
                break;
            case Mode.VersionTooNew:
                Log.Info("Version too new, reconnect requested.");
                m_callback?.Invoke(true);
                break;
            default:
                Log.Warn("Unknown mode, reconnect requested.");
                break;
        }
    }

    void HandleServerCheckCallback(string? status)
    {
        if (this == null) return;       // the game has ended meanwhile
        if (!ServerStatusChecker.IsServerOn(status))
        {
            ShowChecking(false);
            return;
        }
        GameUI.CloseDialog("Maintenance");
        m_callback?.Invoke(true);
    }

    void HandleOnButtonForumClick()
    {
        if (link != "") WebUtility.LoadURL(link);
    }

    void ShowChecking(bool isChecking)
    {
        buttonReconnet?.Enabled = !isChecking;
        buttonMessage?.Text = UIUtility.GetLocal(isChecking ? "BTN_CONNECTING" : "BTN_RECONNECT");
    }
}
