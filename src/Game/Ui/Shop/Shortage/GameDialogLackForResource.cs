/*
 * Tells the player that a resource has run short, with the amount he has against its capacity. The
 * caller describes everything in UILackForResourceInfo, which SetInfo writes into the labels and
 * keeps for the buttons and the tip. Both buttons run the callback and then close the dialog, and
 * holding the icon shows the tip for the resource's type.
 */
namespace Quarnel;

public sealed class UILackForResourceInfo
{
    public string? title, content, confirmStr;
    /// <summary>
    /// Runs on the close button as well as on confirm, so it cannot tell the two apart; null only
    /// closes the dialog.
    /// </summary>
    public Action? callback;
    public string resourceIcon = "";
    public int resourceCount, resourceCapacity;
    public ResourceType resourceType;
}

/// <summary>Says that something which only time brings back has run out.</summary>
public sealed class GameDialogLackForResource : Component, IGameDialog<UILackForResourceInfo>
{
    public Label? labelTitle, labelContent, labelConfirm, labelResourceInfo;
    public Button? buttonConfirm, buttonClose;
    public Widget? resourceIconRoot;
    public string m_dialogName = "LackForResource";

    UILackForResourceInfo? m_info;

    public void OnOpen(UILackForResourceInfo info) => SetInfo(info);

    public void SetInfo(UILackForResourceInfo? info)
    {
        // Kept even when null, so that the buttons do not run the callback of an earlier info.
        m_info = info;
        if (info is null) return;
        // A title or button text that is given appears as it stands, so the caller has to localise
        // it first. Only these two have defaults; missing content becomes blank.
        labelTitle.Write(string.IsNullOrEmpty(info.title) ? UIUtility.GetLocal("MESSAGE") : info.title);
        labelContent.Write(info.content ?? "");
        labelConfirm.Write(string.IsNullOrEmpty(info.confirmStr) ? UIUtility.GetLocal("CONFIRM") : info.confirmStr);
        labelResourceInfo.Write(UIUtility.Format("{0}/{1}", info.resourceCount, info.resourceCapacity));
        UIUtility.SetImage(resourceIconRoot?.Node, info.resourceIcon, "missing_texture");
    }

    protected override void OnCreated()
    {
        buttonConfirm?.OnClick.Add(HandleOnButtonConfirmClick);
        buttonClose?.OnClick.Add(HandleOnButtonConfirmClick);
        resourceIconRoot?.Node.GetOrAdd<Trigger>().WhileHeld(OnResourcePress, OnResourceRelease);
    }

    void HandleOnButtonConfirmClick()
    {
        m_info?.callback?.Invoke();
        GameUI.CloseDialog(m_dialogName);
    }

    void OnResourcePress()
    {
        if (m_info is null || resourceIconRoot == null) return;
        var place = UIUtility.GetLocaltionPosition(Node, resourceIconRoot.Node) + Node.LocalPosition;
        // Moves the tip by two icon heights: with a height of 40, Y grows by 80.
        place.Y += 2 * resourceIconRoot.Height;
        GameUI.Common?.ShowResTips(place, SnapshotUtility.GetResRateTips(m_info.resourceType));
    }

    static void OnResourceRelease() => GameUI.Common?.HideToolTips(null);
}
