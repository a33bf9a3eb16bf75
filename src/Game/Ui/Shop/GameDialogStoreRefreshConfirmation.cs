/*
 * Shows a price prompt from the info it is opened with and runs that info's callbacks when the
 * player confirms. Show copies the two flags and fills the labels; Confirm checks the flags,
 * closes the dialog and then calls back, while the other buttons only close.
 */
namespace Quarnel;

/// <summary>Asks whether the player will pay a price in one currency.</summary>
public sealed class GameDialogStoreRefreshConfirmation : Component, IGameDialog<UIStoreRefreshConfirmationInfo>
{
    public Label? labelMsg, labelCost, labelTitle;
    public Node? costIcon;
    public Button? buttonClose, buttonCancel, buttonConfirm;

    UIStoreRefreshConfirmationInfo? m_info;
    bool ignoreOffer, canOffer;

    public void OnOpen(UIStoreRefreshConfirmationInfo info) => Show(info);

    protected override void OnCreated()
    {
        buttonClose?.OnClick.Add(Close);
        buttonCancel?.OnClick.Add(Close);
        buttonConfirm?.OnClick.Add(Confirm);
    }

    void Show(UIStoreRefreshConfirmationInfo info)
    {
        m_info = info;
        ignoreOffer = info.ignoreOffer;
        canOffer = info.canOffer;
        // The tag in front turns the cost red when the player cannot pay; the number is formatted
        // alike.
        labelCost?.Text = UIUtility.Format(canOffer ? "{0:N0}" : "[ff0000]{0:N0}", info.cost);
        if (costIcon is not null) UIUtility.SetImage(costIcon, info.costIcon, "missing_texture");
        labelMsg?.Text = info.needLoc ? UIUtility.GetLocal(info.content) : info.content;
        labelTitle?.Text = info.needLoc ? UIUtility.GetLocal(info.title) : info.title;
        buttonConfirm?.Enabled = canOffer;
        Node.Get<GameUIPlaySound>()?.element = string.IsNullOrEmpty(info.confirmSound) ? "store_refresh_confirm" : info.confirmSound;
    }

    static void Close() => GameUI.CloseDialog(GameUI.DIALOG_PROMPT_GEM_COST);

    /// <summary>The answer may open it again.</summary>
    void Confirm()
    {
        if (m_info is not { } info || !(canOffer || ignoreOffer)) return;
        Close();
        // This callback may reopen the dialog and replace m_info; the local info keeps the
        // parameter below tied to the answered question.
        info.confirmCallback?.Invoke();
        if (info.param is not null) info.confirmCallbackWithParam?.Invoke(info.param);
    }
}
