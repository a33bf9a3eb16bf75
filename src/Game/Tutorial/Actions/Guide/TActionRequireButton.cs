using ArrowType = Quarnel.UITutorialArrow.ArrowType;

namespace Quarnel;

/// <summary>Lets the player press one button only, and waits until he does. It may not be there yet.</summary>
public class TActionRequireButton : TActionBasicText
{
    protected string m_button = "";

    /// <summary>In seconds. By then every screen has come that is to come.</summary>
    const float PATIENCE = 4;

    ArrowType m_arrowType;
    bool m_hideBlackMask, m_showTapEffect = true, required, m_endUpdate, m_isFree;
    float m_waited;
    Node? m_tapEffect;
    DragScroll? m_dragScrollView;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        base.LoadFrom(sheet, tabName, row);
        m_button = sheet.GetString(tabName, "Button Type", row, "");
        m_showTapEffect = sheet.GetBool(tabName, "Show Tap Effect", row, true);
        m_hideBlackMask = sheet.GetBool(tabName, "Hide Black Mask", row, false);
        m_arrowType = ArrowOf(sheet.GetString(tabName, "Arrow Direction", row, "").ToLowerInvariant());
    }

    public override TutorialAction MakeCopy()
    {
        var copy = new TActionRequireButton
        {
            m_button = m_button, m_arrowType = m_arrowType, m_hideBlackMask = m_hideBlackMask, m_showTapEffect = m_showTapEffect,
        };
        CopyTo(copy);
        return copy;
    }

    public override void Execute()
    {
        required = m_isFree = false;
        m_button = TutorialUtility.RebuildFormat(m_button);
        GameUI.FullScreenOpMask(CheckForBlockedButton);
        TutorialMgr.Instance.SetRequireButton(true);
    }

    public override void UpdateAction()
    {
        if (Complete || m_endUpdate) return;
        if (ButtonMgr.Instance.GetButton(m_button) is not { } button || !TutorialUtility.IsPressable(button))
        {
            WaitForIt();
            return;
        }
        m_waited = 0;
        if (!required) Require(button);
        else if (HasWindowChanged()) PlaceMask(button);
        var centre = button.Bounds.Centre;
        m_tapEffect.OrNone()?.LocalPosition = centre;
        GameUI.BasicUpdateOpMaskPos(centre);
    }

    public override void Abort()
    {
        m_endUpdate = true;
        LowerMask();
        TutorialMgr.Instance.SetRequireButton(false);
        m_dragScrollView.OrNone()?.Enabled = true;
        m_dragScrollView = null;
    }

    /// <summary>A player who has left the button's screen, while a dialog covered the mask, may move freely until he is back.</summary>
    void WaitForIt()
    {
        if (m_isFree || !GameUI.IsIdle || QNetworkClient.Instance is { IsBusy: true }) return;
        m_waited += Clock.RealDelta;
        if (m_waited < PATIENCE) return;
        m_isFree = true;
        required = sent = false;
        LowerMask();
    }

    void LowerMask()
    {
        GamePanelTutorial.Ins?.wanted = null;
        TutorialUtility.EndTapEffect(m_tapEffect);
        ButtonMgr.Instance.RemoveButtonListener(OnButtonActivation);
        GameUI.DisableOpMask();
        CloseText();
    }

    void Require(GameButton button)
    {
        if (m_isFree) GameUI.FullScreenOpMask(CheckForBlockedButton);
        m_isFree = false;
        required = true;
        GamePanelTutorial.Ins?.wanted = button.Node;
        m_dragScrollView = button.Node.Get<DragScroll>();
        m_dragScrollView?.Enabled = false;
        SendText();
        if (m_showTapEffect) m_tapEffect = TutorialUtility.CreateLoopTapEffect(button.Bounds.Centre);
        PlaceMask(button);
        ButtonMgr.Instance.AddButtonListener(OnButtonActivation);
    }

    void PlaceMask(GameButton button) => GameUI.EnableOpMask(button.RequireBounds, m_arrowType, m_hideBlackMask);

    void OnButtonActivation(string btnName)
    {
        if (btnName != m_button) return;
        Abort();
        ActionComplete();
    }

    static ArrowType ArrowOf(string word)
    {
        if (word.Contains('u')) return ArrowType.Up;
        if (word.Contains('d')) return ArrowType.Down;
        if (word.Contains("le")) return ArrowType.Left;
        return word.Contains("ri") ? ArrowType.Right : ArrowType.None;
    }
}
