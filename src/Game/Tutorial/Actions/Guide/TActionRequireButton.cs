/*
 * Holds the player to one named button and ends when it is pressed. It fills in the steps of
 * TActionSpotlight: IsInReach tests the button, Aim brings it into view and gives its bounds, and
 * Listen and StopListening connect the press to OnButtonActivation. Execute raises the
 * require-button flag in TutorialMgr, and Abort lowers it.
 */
using ArrowType = Quarnel.UITutorialArrow.ArrowType;

namespace Quarnel;

/// <summary>Lets the player press one button only.</summary>
public class TActionRequireButton : TActionSpotlight
{
    protected string m_button = "";

    DragScroll? m_dragScrollView;

    protected override bool IsInReach => TutorialUtility.IsPressable(ButtonMgr.Instance.GetButton(m_button));

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        base.LoadFrom(sheet, tabName, row);
        m_button = sheet.GetString(tabName, "Button Type", row, "");
        m_showTapEffect = sheet.GetBool(tabName, "Show Tap Effect", row, true);
        m_hideBlackMask = sheet.GetBool(tabName, "Hide Black Mask", row, false);
        m_arrowType = ArrowOf(sheet.GetString(tabName, "Arrow Direction", row, "").ToLowerInvariant());
    }

    public override void Execute()
    {
        // Must precede base.Execute, because the reach test, the aim and the listener all look for
        // the rebuilt name.
        m_button = TutorialUtility.RebuildFormat(m_button);
        base.Execute();
        TutorialMgr.Instance.SetRequireButton(true);
    }

    public override void Abort()
    {
        base.Abort();
        TutorialMgr.Instance.SetRequireButton(false);
    }

    /// <summary>Under the mask the player can't scroll to it himself.</summary>
    protected override Bounds? Aim()
    {
        // Takes the button as present, so it may only be called while IsInReach holds.
        var button = ButtonMgr.Instance.GetButton(m_button)!;
        Hold(button.Node);
        // A button on a page of a region screen is reached by turning to that page; any other is
        // scrolled into view if it lies in a scroll view.
        if (button.Node.GetUp<UIRegionItem>() is { } page) page.Node.GetUp<GameScreenRegionSelect>()?.TurnTo(page);
        else button.Node.GetUp<ScrollView>()?.Reveal(button.Node);
        return button.RequireBounds;
    }

    protected override void Listen() => ButtonMgr.Instance.AddButtonListener(OnButtonActivation);

    protected override void StopListening()
    {
        GamePanelTutorial.Ins?.wanted = null;
        // Gives back the dragging that Hold took away; otherwise the list would stay stuck after
        // the lesson.
        m_dragScrollView.OrNone()?.Enabled = true;
        m_dragScrollView = null;
        ButtonMgr.Instance.RemoveButtonListener(OnButtonActivation);
    }

    /// <summary>A list that is filled anew has another button of that name.</summary>
    void Hold(Node button)
    {
        // Aim can come here again and again; for the same node there is nothing left to do.
        if (GamePanelTutorial.Ins is not { } panel || panel.wanted == button) return;
        panel.wanted = button;
        m_dragScrollView = button.Get<DragScroll>();
        // With its drag scroll off, a finger on the button can't pull the list away from under the
        // spotlight.
        m_dragScrollView?.Enabled = false;
    }

    void OnButtonActivation(string btnName)
    {
        if (btnName == m_button) End();
    }

    static ArrowType ArrowOf(string word)
    {
        // Tested in this order on lower-case letters, so the first match wins: "down" has no u and
        // gives Down, while "upleft" gives Up. A blank word gives None.
        if (word.Contains('u')) return ArrowType.Up;
        if (word.Contains('d')) return ArrowType.Down;
        if (word.Contains("le")) return ArrowType.Left;
        return word.Contains("ri") ? ArrowType.Right : ArrowType.None;
    }
}
