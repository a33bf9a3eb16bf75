using static Quarnel.UILoadingSlideItemBase;

namespace Quarnel;

/// <summary>One page of the story: items that move when it comes and goes.</summary>
public sealed class UILoadingSlideGroup : Component
{
    public sealed class ButtonAction
    {
        public string actionName = "";
        public ActionTrigger trigger;
        /// <summary>A path below the group.</summary>
        public string itemName = "";
        public Button? button;
    }

    public UILoadingSlideItem?[] items = [];
    public Button? groupEndBtn;
    /// <summary>Leads back to this page from the next.</summary>
    public Button? previousGroupBtn;
    /// <summary>With 0 it waits for its button.</summary>
    public float autoEndGroupSecond;
    public ButtonAction[] buttonActions = [];

    bool m_nextGrouped;

    public float AudioVolume { get; private set; }

    public void GroupStart()
    {
        foreach (var item in items) item.OrNone()?.OnGroupStart(Node);
        if (autoEndGroupSecond > 0) Call(nameof(OnEndButtonClick), autoEndGroupSecond);
    }

    public void GroupEnd()
    {
        foreach (var item in items) item.OrNone()?.OnGroupEnd(Node);
    }

    public void GoBackIn()
    {
        foreach (var item in items) item.OrNone()?.OnGoBackIn(Node);
    }

    /// <summary>A page that is turned back must not end by itself later, and can be ended again.</summary>
    public void GoBackOut()
    {
        CancelCalls(nameof(OnEndButtonClick));
        m_nextGrouped = false;
        foreach (var item in items) item.OrNone()?.OnGoBackOut(Node);
    }

    public void OnEndButtonClick()
    {
        if (m_nextGrouped) return;
        Node.GetUp<UILoadingSlideMgr>()?.NextGroup();
        m_nextGrouped = true;
    }

    public void OnPreviousGroupBtnClick()
    {
        if (!m_nextGrouped) return;
        Node.GetUp<UILoadingSlideMgr>()?.PreviousGroup();
        m_nextGrouped = false;
    }

    public void OnButtonActionClick(string actionName)
    {
        foreach (var action in buttonActions)
        {
            if (action.actionName != actionName || Node.Child(action.itemName)?.Get<UILoadingSlideItem>() is not { } item) continue;
            item.TriggerActions(action.trigger, Node);
            return;
        }
    }

    protected override void OnCreated()
    {
        AudioVolume = Node.Get<SoundSource>()?.Volume ?? 0;
        groupEndBtn?.OnClick.Add(OnEndButtonClick);
        previousGroupBtn?.OnClick.Add(OnPreviousGroupBtnClick);
        foreach (var action in buttonActions) action.button?.OnClick.Add(() => OnButtonActionClick(action.actionName));
    }
}
