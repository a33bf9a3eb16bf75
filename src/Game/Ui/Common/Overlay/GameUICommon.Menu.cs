namespace Quarnel;

/// <summary>The menu that slides out of the top right corner.</summary>
public sealed partial class GameUICommon
{
    public Node? topRightMenumPanel;
    public TweenPosition? topRightTween;
    public Node? topRightTran;
    public Button? buttonTopRightMenu;
    public Node? arrowOn, arrowOff;

    bool m_isTopRightMenuActive, m_topRightMenuPlayLock;

    public void SetTopRightMenu(bool enable) => topRightMenumPanel.Show(enable);

    void ToggleTopRightMenu()
    {
        if (m_topRightMenuPlayLock || topRightTran == null || topRightTween == null) return;
        m_topRightMenuPlayLock = true;
        if (!m_isTopRightMenuActive) topRightTran.Active = true;
        topRightTween.Play(!m_isTopRightMenuActive);
    }

    void TopRightPlayerFinished()
    {
        m_isTopRightMenuActive = !m_isTopRightMenuActive;
        arrowOn.Show(m_isTopRightMenuActive);
        arrowOff.Show(!m_isTopRightMenuActive);
        topRightTran.Show(m_isTopRightMenuActive);
        if (buttonTopRightMenu != null) buttonTopRightMenu.Node.GetOrAdd<UIBackButton>().Enabled = m_isTopRightMenuActive;     // the back key closes it first
        m_topRightMenuPlayLock = false;
        UpdateNotification();
    }
}
