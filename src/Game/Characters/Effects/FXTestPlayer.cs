/*
 * Plays a named effect under its own node and watches the FXAnimCtrl on it to learn when it ends.
 * The first frame makes the buttons, which call PlayFX and Reset. OnFrame ends a looping effect
 * once its time is up, then waits for the controller to be done or gone. Finish clears the state,
 * and only then can another effect be played.
 */
namespace Quarnel;

/// <summary>For those who make effects: two buttons that play one and break it off, and a log of how it ends.</summary>
public sealed class FXTestPlayer : Component
{
    const int SCALE = 3;        // the canvas is finer than the buttons' measures
    /// <summary>
    /// In units before SCALE is applied.
    /// </summary>
    const int m_buttonWidthBig = 90, m_buttonHeight = 18, m_buttonHSpacing = 10, m_buttonVSpacing = 2, m_buttonVMargin = 30;

    public bool m_looping;
    /// <summary>Seconds after which one that loops is ended.</summary>
    public float m_runTime;
    public string m_fxName = "";

    IFXInstance? m_fx;
    FXAnimCtrl? m_animCtrl;
    Node? m_buttons;
    float m_elapsedTime;
    bool m_waitingForEnd;

    public bool IsActive => m_fx is not null;

    public void PlayFX()
    {
        if (IsActive || m_fxName == "") return;
        Log.Info($"Playing {m_fxName}");
        if (FXMgr.PlayFX(m_fxName, Node, default, default) is not { } fx) return;
        fx.Node.Layer = Node.Layer;
        // Without a controller its end could never be noticed, so m_fx stays null and the effect
        // is stopped at once.
        if ((m_animCtrl = fx.Node.Get<FXAnimCtrl>()) is not null) m_fx = fx;
        else
        {
            Log.Error($"Unable to find FXAnimCtrl component on {m_fxName}");
            FXMgr.StopFX(fx);
        }
    }

    public void Reset()
    {
        // The controller may have gone with its node; the state is cleared either way.
        m_animCtrl.OrNone()?.Stop();
        Finish();
    }

    protected override void OnFirstFrame()
    {
        m_buttons = Root.Make("FXTestPlayer").Node;
        AddButton("PlayFX", 0, PlayFX);
        AddButton("Reset", 1, Reset);
    }

    protected override void OnFrame()
    {
        if (!IsActive) return;
        // Time is only added up while a loop still runs. With m_runTime at 2 and frames of 0.5
        // seconds, the fourth frame ends it.
        if (m_looping && !m_waitingForEnd && (m_elapsedTime += Clock.Delta) >= m_runTime) End();
        // An effect that waits for its next play is not destroyed, only done.
        if (m_animCtrl != null && (!m_animCtrl.Done || m_looping && !m_waitingForEnd)) return;
        // Reached when the controller is gone, or is done and no loop is still waiting for End.
        Log.Info($"Anim {m_fxName} Done.");
        Finish();
    }

    /// <summary>
    /// The buttons hang on a node of their own, so they have to be removed separately.
    /// </summary>
    protected override void OnDestroyed() => Node.Destroy(m_buttons);

    void End()
    {
        m_animCtrl.OrNone()?.EndFX();
        m_waitingForEnd = true;
        Log.Info($"Anim {m_fxName} Stopped.");
    }

    void Finish()
    {
        m_fx = null;
        m_animCtrl = null;
        m_elapsedTime = 0;
        m_waitingForEnd = false;
    }

    void AddButton(string text, int line, Action onClick)
    {
        var middle = new Vector2(m_buttonHSpacing + m_buttonWidthBig / 2, 2 * m_buttonVMargin + line * (m_buttonHeight + m_buttonVSpacing) + m_buttonHeight / 2) * SCALE;
        // Moves the origin to the middle of the canvas and turns y upwards: at 1920 by 1080, (165,
        // 207) becomes (-795, 333).
        var node = new Node(text, m_buttons) { Layer = m_buttons!.Layer, LocalPosition = new(middle.X - Root.ActiveWidth / 2f, Root.ActiveHeight / 2f - middle.Y, 0) };
        var label = node.Add<Label>();
        label.Text = text;
        label.Width = m_buttonWidthBig * SCALE;
        label.Height = m_buttonHeight * SCALE;
        label.Touchable = true;
        node.Add<Button>().OnClick.Add(onClick);
    }
}
