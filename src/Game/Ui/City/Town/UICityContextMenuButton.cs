/*
 * The base button holds a word and passes it to the nearest menu above it when pressed. The
 * derived buttons add something to show: a number of battles, a price or a training time. Only the
 * training button works from frame to frame, redrawing its label when its timer says so.
 */
namespace Quarnel;

/// <summary>Tells the menu above it which word was pressed.</summary>
public class UICityContextMenuButton : Component
{
    public Sprite? icon;
    public Label? label;
    public string message = "";

    protected override void OnCreated() => Check();

    public void Check()
    {
        // An icon or label that is already assigned is kept; the child of that name is looked up
        // only when there is none.
        icon ??= Node.Child("icon")?.Get<Sprite>();
        label ??= Node.Child("label")?.Get<Label>();
        Node.Get<Button>()?.OnClick.Add(HandleOnButtonClick);
    }

    /// <summary>
    /// The menu is looked up at each press, so the button may be moved under another one; without a
    /// menu the press does nothing.
    /// </summary>
    public void HandleOnButtonClick() => Node.GetUp<UICityContextMenu>()?.OnMenuButtonClick(message);
}

public sealed class UICityContextMenuButtonBattle : UICityContextMenuButton
{
    public UINotification? notification;

    public void SetBattleNum(int battleNum)
    {
        if (notification is not { } badge) return;
        // Zero or less hides the badge.
        badge.Node.Active = battleNum > 0;
        badge.SetNumber(battleNum);
    }
}

public sealed class UICityContextMenuButtonFinish : UICityContextMenuButton
{
    public Label labelCost = null!;

    public void SetFinishCost(int cost) => labelCost.Text = cost.ToString();
}

public sealed class UICityContextMenuButtonTrain : UICityContextMenuButton
{
    public Label labelTime = null!;

    GameTimer? m_timer;

    public bool TimeVisible { set => labelTime.Node.Active = value; }

    public void SetTrainingTimeRemaining(float time)
    {
        // Replaces a running countdown, and the label is written at once. A time of 0 therefore
        // hides the label straight away.
        m_timer = new(time, 0.5f);
        UpdateLabel();
    }

    /// <summary>Not while the clock catches up after a pause: it would jump.</summary>
    public void UpdateLabel()
    {
        // The timer is kept during the catch-up, so a later update writes the label.
        if (m_timer is not { } timer || QUtility.InRealtimeUpdateProgress) return;
        labelTime.Text = QUtility.GetFriendlyTimeString(timer.Remaining);
        if (timer.Remaining > 0) return;
        // Nothing here shows the label again, so whoever starts another countdown must set
        // TimeVisible as well.
        TimeVisible = false;
        m_timer = null;
    }

    protected override void OnFrame()
    {
        if (m_timer?.Update() ?? false) UpdateLabel();
    }
}
