/*
 * Shows a notice for its duration, then closes it by the same path as a click on the cross.
 * SetContent fills the labels and sets the expiry, and OnFrame waits until both that and the
 * minimum display time are over. HandleCloseClick then runs the callback, plays the tween and has
 * CloseLater close the dialog after a short wait.
 */
namespace Quarnel;

/// <summary>A short notice at the upper edge, which goes by itself. But for its cross, one clicks through it.</summary>
public sealed class GameDialogCityNoticeInfo : Component, IGameDialog<UICityNoticeInfo>
{
    const float DISPLAY_TIME = 2, CLOSING_TIME = 0.5f;

    public Label? noticeContent, noticeTitle;
    public Picture? noticeIcon;
    public Button? btnClose;
    public Panel? targetPanel;
    public Material? flagMaterial;
    public string soundStr = "", effectName = "", defaultTitleLoc = "", defaultIcon = "";

    UICityNoticeInfo? m_info;
    float m_expireTime, m_displayTime;
    bool m_closed;

    public void OnOpen(UICityNoticeInfo info)
    {
        UIUtility.PlayTweener(Node, false);     // the one before has faded
        if (targetPanel is not null) targetPanel.Alpha = 1;
        SetContent(info);
    }

    public void SetContent(UICityNoticeInfo? info)
    {
        if (info is null) return;
        m_info = info;
        if (noticeContent is not null) noticeContent.Text = TextOf(info, info.content);
        if (noticeTitle is not null) noticeTitle.Text = string.IsNullOrEmpty(info.title) ? UIUtility.GetLocal(defaultTitleLoc) : TextOf(info, info.title);
        if (noticeIcon is not null) ShowIcon(noticeIcon, info);
        // Counted in real time and set anew with each content, so a later notice gets its full
        // duration.
        m_expireTime = Clock.RealNow + info.duration;
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(HandleCloseClick);

    protected override void OnEnabled()
    {
        m_closed = false;
        m_displayTime = DISPLAY_TIME;
        UIUtility.PlayUIFX(effectName, soundStr, noticeTitle?.Node);
    }

    protected override void OnDisabled() => m_displayTime = 0;

    protected override void OnFrame()
    {
        m_displayTime = Math.Max(0, m_displayTime - Clock.RealDelta);
        // Zero means no expiry is pending. A duration of 3 closes after 3 seconds, but a duration
        // of 1 still waits for the 2 of DISPLAY_TIME.
        if (m_expireTime <= 0 || Clock.RealNow < m_expireTime || m_displayTime > 0) return;
        // Without this the next frame would start the closing again.
        m_expireTime = 0;
        HandleCloseClick();
    }

    /// <summary>Nobody closes it before it could be read.</summary>
    void HandleCloseClick()
    {
        if (m_displayTime > 0) return;
        CallBack();
        UIUtility.PlayTweener(Node, true);
        Run(CloseLater());
    }

    IEnumerator<Wait> CloseLater()
    {
        yield return Wait.RealSeconds(CLOSING_TIME);
        CloseDialog();
    }

    void CloseDialog()
    {
        // A display time above zero means the notice was enabled again during the wait, so it
        // stays. m_closed lets only the first of several waiting closes through.
        if (m_displayTime > 0 || m_closed) return;
        m_closed = true;
        GameUI.CloseDialog("CityNotice");
        CallBack();
    }

    void CallBack()
    {
        // The info is dropped before the call, so a callback runs once although two steps of the
        // closing come here, and new content set by the callback is not wiped.
        var callback = m_info?.callback;
        m_info = null;
        callback?.Invoke();
    }

    void ShowIcon(Picture icon, UICityNoticeInfo info)
    {
        icon.Material = info.useFlagMaterial ? flagMaterial : null;
        if (string.IsNullOrEmpty(info.icon)) UIUtility.SetTexture(icon, defaultIcon);
        else UIUtility.SetTexture(icon, info.icon, defaultIcon);
    }

    static string TextOf(UICityNoticeInfo info, string? text) => info.useLoc ? UIUtility.GetLocal(text) : text ?? "";
}
