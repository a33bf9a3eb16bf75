/*
 * Shows the progress of ResourceMgr on a slider and in a message. The first frame sets both to
 * their start, and later frames touch them only when the progress has changed.
 */
namespace Quarnel;

/// <summary>How far the update of the game's files has come.</summary>
public sealed class ScreenUpdating : Component
{
    public Label? labelMessage;
    public Slider? sliderProgress;

    float m_progress;

    protected override void OnFirstFrame()
    {
        if (sliderProgress != null) sliderProgress.Value = 0;
        if (labelMessage != null) labelMessage.Text = Words("UPDATE_CHECKING");
    }

    protected override void OnFrame()
    {
        // As m_progress begins at 0, the checking message stays until the progress is something
        // else.
        if (ResourceMgr.Instance is not { } files || files.Progress == m_progress) return;
        m_progress = files.Progress;
        if (sliderProgress != null) sliderProgress.Value = m_progress;
        // Progress is a fraction for the slider and a percentage for the text: 0.42 is passed as
        // 42.
        if (labelMessage != null) labelMessage.Text = UIUtility.Format(Words(KeyOf(files.CurrentState)), m_progress * 100);
    }

    static string KeyOf(ResourceMgr.State state) => state switch
    {
        ResourceMgr.State.Initializing or ResourceMgr.State.Initialized => "UPDATE_INITIALIZING",
        ResourceMgr.State.Preloading => "UPDATE_PRELOADING",
        ResourceMgr.State.AllDone or ResourceMgr.State.AddDone => "UPDATE_DONE",
        ResourceMgr.State.Error or ResourceMgr.State.Fini => "UPDATE_ERROR",
        _ => "UPDATE_UPDATING",
    };

    /// <summary>
    /// A key without a text is shown itself.
    /// </summary>
    static string Words(string key) => Locale.Text(key) ?? key;
}
