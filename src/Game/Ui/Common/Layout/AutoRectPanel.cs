/*
 * Drives a slider whose value is the share of the chat that is open. RectPanel fits it to the
 * messages while wasDrag is false; a click on the thumb or an upright drag sets wasDrag, and later
 * calls leave the height alone. preSliderValue keeps the last fitted or dragged value, so one
 * click can close the chat and the next one open it as before.
 */
namespace Quarnel;

/// <summary>Opens the chat as far as its messages need, until the player sets its height by hand.</summary>
public sealed class AutoRectPanel : Component
{
    const float CLOSED = 0.05f, NUDGE = 0.0001f;

    public Widget? chatBackground;
    public float backgroundOffset;              // what messages may not use of it
    public GamePanelChat? chatPanel;
    public Node? chatMessageRoot;
    public Button? sliderThumb;
    public Slider? slider;                      // how far the chat is open
    public GamePanelChat? tvChatPanel;

    bool wasDrag, isDraging;
    /// <summary>
    /// chatMessagesHeight is the room that messages may take, not the height that they do take.
    /// </summary>
    float preSliderValue, chatMessagesHeight;

    public void RectPanel()
    {
        if (chatMessageRoot == null) return;
        if (sliderThumb != null) sliderThumb.Node.Active = chatMessageRoot.Children.Count > 0;
        if (!wasDrag) ForceRectPanel();
    }

    public float ForceRectPanel()
    {
        if (slider == null || chatBackground == null || chatMessageRoot == null) return 0;
        chatMessagesHeight = chatBackground.Height - backgroundOffset;
        var messages = Widgets.Bounds(chatMessageRoot);
        if (!messages.IsNone)
        {
            // With a background of 500, an offset of 100 and messages 200 high, this gives 200 /
            // 400 = 0.5. Messages higher than 400 stop at 1.
            slider.Value = Math.Min(1, messages.Size.Y / chatMessagesHeight);
            chatPanel.OrNone()?.ScheduleRepositionActiveWindow();
        }
        preSliderValue = slider.Value;
        return preSliderValue;
    }

    public void SetSlider()
    {
        if (slider == null || chatBackground == null) return;
        // Uses the room measured by the last ForceRectPanel, as a share of the whole background:
        // 400 of 500 gives 0.8. Before any measurement it is 0.
        var value = Math.Clamp(chatMessagesHeight / chatBackground.Height, 0, 1);
        slider.Value = value == slider.Value ? value - NUDGE : value;       // the change itself lays out the chat
    }

    /// <summary>The city behind must not move along.</summary>
    public void SetDragingState(bool dragging)
    {
        // The camera's gesture is touched only when the state changes, so repeated calls do no
        // harm to a setting made elsewhere.
        if (dragging == isDraging) return;
        isDraging = dragging;
        if (Camera.Main?.Node.Get<DragRecogniser>() is { } gesture) gesture.Enabled = !dragging;
    }

    protected override void OnCreated()
    {
        if (slider != null) slider.Value = 0;
        if (sliderThumb == null) return;
        var thumb = sliderThumb.Node.GetOrAdd<Trigger>();
        thumb.OnDragStart.Add(OnThumbDragStart);
        thumb.OnDrag.Add(OnThumbDrag);
        thumb.OnDragEnd.Add(OnThumbDragEnd);
    }

    protected override void OnFirstFrame() => sliderThumb.OrNone()?.OnClick.Add(OnThumbClicked);

    protected override void OnEnabled() => RectPanel();

    protected override void OnDisabled() => CancelCalls(nameof(SetSlider));

    /// <summary>
    /// Runs on pausing and on resuming alike. A drag cut short by the pause might not report its
    /// end, and the camera's gesture would stay off.
    /// </summary>
    protected override void OnAppPaused(bool paused) => SetDragingState(false);

    void OnThumbClicked()
    {
        if (slider == null) return;
        wasDrag = true;
        // Open closes. Closed goes back to the remembered value, or is measured anew if that value
        // was itself as good as closed.
        if (slider.Value >= CLOSED) slider.Value = 0;
        else if (preSliderValue < CLOSED) ForceRectPanel();
        else slider.Value = preSliderValue;
    }

    void OnThumbDragStart() => SetDragingState(true);

    /// <summary>
    /// A drag that only goes sideways doesn't count as setting the height. Once set, the flag
    /// stays.
    /// </summary>
    void OnThumbDrag(Vector2 delta) => wasDrag |= delta.Y != 0;

    void OnThumbDragEnd()
    {
        tvChatPanel.OrNone()?.ScheduleRepositionActiveWindow();
        preSliderValue = slider.OrNone()?.Value ?? 0;
        // Fits the chat again only if the drag had no upright movement; otherwise the value stored
        // above stands.
        RectPanel();
        SetDragingState(false);
    }
}
