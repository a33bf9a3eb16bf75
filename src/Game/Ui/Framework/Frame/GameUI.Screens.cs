namespace Quarnel;

public static partial class GameUI
{
    public enum SwitchScreenResult { Success, Failure, NotFound, TransitionOut, TransitionIn }

    /// <summary>These come and go without the chat taking notice.</summary>
    static readonly FrozenSet<string> PASSING_SCREENS = ["Loading", "Empty", "Connecting"];

    /// <param name="passby">What the screen shows; without it, what it showed last.</param>
    /// <param name="context">What caused the switch.</param>
    /// <param name="requireIdle">Refuses while a switch or a dialog's opening is under way.</param>
    public static SwitchScreenResult SwitchScreen(string screenName, bool doTransition = true, object? passby = null, string context = "", bool requireIdle = true)
    {
        if (Objects is not { } objects || requireIdle && !objects.IsIdle) return SwitchScreenResult.Failure;
        if (screenName == MANOR) GameCore.CityCamera?.ResetSelection();
        if (QNetworkClient.Instance is not null) SampleSwitch(screenName, context);
        HideOverlays(keepChat: PASSING_SCREENS.Contains(screenName));
        IdleDetector.Ping();
        var result = objects.SwitchScreen(screenName, doTransition, passby, context);
        Log.Info(UIUtility.Format("SwitchScreen \"{0}\" {1} Transition({2})", screenName, result, doTransition));
        return result;
    }

    /// <summary>Lets a screen get ready without showing it.</summary>
    public static void PreloadScreen(string screenName, object? passby) => Objects?.PreloadScreen(screenName, passby);

    public static void OnScreenTransitionInEnd() => Objects?.OnScreenTransitionInEnd();
    public static void OnScreenTransitionOutEnd() => Objects?.OnScreenTransitionOutEnd();

    static void HideOverlays(bool keepChat)
    {
        if (Common is not { } common) return;
        common.HideToolTips(null);
        if (s_manorInit && !keepChat && common.ChatPanelActive) common.SetChatPanel(false);
    }

    /// <summary>Tells the statistics of so many switches in a thousand.</summary>
    static void SampleSwitch(string name, string context)
    {
        if (Whim.Int(0, 1000) >= GameCore.Configuration.GetInt("PercenForUIBIEvent", 0)) return;
        Guard.Call(() =>
        {
            var sample = QBi.CreatBIEvent();
            sample.AddValue("d_c1", "ui_name", name);
            sample.AddValue("d_c3", "context", context);
            QBi.TraceEvent("switch_ui", sample);
        });
    }
}
