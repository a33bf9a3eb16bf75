/*
 * Opens the current event's page and leaves again when the event ends or a dialog opens. Setting
 * PassbyObject starts it: the resource panel is filled, the page opened and the event currency
 * shown or hidden. While enabled, the screen listens to the UI and to the event manager. Each way
 * out goes through Leave, whose coroutine waits until the UI is idle before it switches the
 * context.
 */
namespace Quarnel;

/// <summary>Leads to the running event's page, which the player's browser shows.</summary>
public sealed class GameScreenEvent : Component, IGameScreen, IGameResourceUpdate
{
    public Button? buttonClose, buttonShop;
    public UIGameResourcePanel? resPanel;
    public Node? panelEventCurrency, connecting;

    public string Context { get; set; } = "";

    public object? PassbyObject
    {
        // The assigned value is not read; the assignment itself is the signal.
        set
        {
            resPanel?.SetResource(true);
            if (GameUI.CurrentScreen is not ("SingleStore" or "ScreenEvent")) OpenPage();       // who comes back from the stall has it open already
            var fair = SpecialEventMgr.Instance;
            // A missing event fails the pattern, which hides the panel.
            panelEventCurrency.Show(fair is { CurrentEventState: SpecialEventState.START, CurrentEvent.eventType: SpecialEventType.FARMINGFESTIVAL });
        }
    }

    public void HandleResourceUpdate() => resPanel?.SetResource(false);

    protected override void OnCreated()
    {
        UIScreenBlur.Init(Node);
        buttonClose?.OnClick.Add(Leave);
        buttonShop?.OnClick.Add(static () => StoreMgr.Instance.OpenStore("EventStore", "screen_event_area"));
    }

    protected override void OnEnabled()
    {
        // Each subscription here needs its counterpart in OnDisabled, or a disabled screen would
        // still react and a later enabling would add the handler twice.
        GameUI.OnDialogOpened += HandleDialogOpened;
        SpecialEventMgr.Instance.OnEventAreaChanged += HandleEventAreaChanged;
    }

    protected override void OnDisabled()
    {
        GameUI.OnDialogOpened -= HandleDialogOpened;
        SpecialEventMgr.Instance.OnEventAreaChanged -= HandleEventAreaChanged;
    }

    void Leave() => Run(LeaveWhenIdle());

    /// <summary>A dialog that opens still fades, and a second tap finds nothing left to leave.</summary>
    static IEnumerator<Wait> LeaveWhenIdle()
    {
        while (!GameUI.IsIdle) yield return Wait.Frame;
        if (ClientContext.Instance.GetStackTopType() == ContextNodeType.EventArea) ClientContext.Instance.SwitchOut(ContextNodeType.None);
    }

    /// <summary>
    /// The name and context are not looked at: any dialog that opens makes the screen leave.
    /// </summary>
    void HandleDialogOpened(string? dialog, string context) => Leave();

    void OpenPage()
    {
        var page = SpecialEventMgr.Instance.CurrentUrl;
        // The && keeps a null page away from LoadURL; the connecting sign shows only if LoadURL
        // returns true.
        connecting.Show(page is not null && WebUtility.LoadURL(page));
        if (page is null) GameUI.Message("Special Event Url Error!", GameUI.MessageType.Warning);
    }

    void HandleEventAreaChanged()
    {
        // A change without an event, or with one whose type is not given, leaves the screen and
        // its page as they are.
        if (SpecialEventMgr.Instance.CurrentEvent is not { eventTypeSpecified: true } current) return;
        if (current.eventType == SpecialEventType.NOEVENT) Leave();
        else OpenPage();
    }
}
