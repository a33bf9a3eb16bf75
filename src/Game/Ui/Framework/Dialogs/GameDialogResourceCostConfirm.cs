/*
 * Shows a cost as tiles made by CreateRewards and reports the choice through boolCallback. The
 * snapshot is held from OnOpen until OnDisabled drops it, and cancel and cross both answer false.
 */
namespace Quarnel;

/// <summary>Asks whether the player will pay. What it costs stands as tiles, which tell more while they are held.</summary>
public sealed class GameDialogResourceCostConfirm : UIReportLootBaseView, IGameDialog<UIResourceCostSnapshot>
{
    public string dialogName = "ResourceCostConfirm", soundStr = "", effectName = "";
    public Button? btnClose, btnOkay, btnCancel;
    public Label? labelNo, labelConfirm, titleValue, descValue;

    UIResourceCostSnapshot? m_info;

    public void OnOpen(UIResourceCostSnapshot info)
    {
        m_info = info;
        Show(info);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnOkay?.OnClick.Add(HandleOkayClick);
        btnCancel?.OnClick.Add(HandleCloseClick);
        btnClose?.OnClick.Add(HandleCloseClick);
    }

    protected override void OnEnabled()
    {
        // Needs both names: a sound without an effect plays nothing.
        if (soundStr != "" && effectName != "") UIUtility.PlayUIFX(effectName, soundStr, Node);
    }

    protected override void OnDisabled() => m_info = null;

    void Show(UIResourceCostSnapshot info)
    {
        // The dialog is used again, so the tiles of the last cost are cleared first.
        CreateRewards(info.items, rewardItemRoot, clickable: false, pressable: true, layer: -1, clearChildren: true,
            quantityActive: true, boxColider: true, showIndex: false, merge: true);
        // needLoc decides only about title and description. The button texts are shown as given,
        // and the localized YES and NO stand in when they are empty.
        titleValue.Write(info.needLoc ? UIUtility.GetLocal(info.title) : info.title);
        descValue.Write(info.needLoc ? UIUtility.GetLocal(info.content) : info.content);
        labelConfirm.Write(string.IsNullOrEmpty(info.confirmText) ? UIUtility.GetLocal("YES") : info.confirmText);
        labelNo.Write(string.IsNullOrEmpty(info.noText) ? UIUtility.GetLocal("NO") : info.noText);
    }

    void HandleOkayClick() => Answer(true);
    void HandleCloseClick() => Answer(false);

    /// <summary>The answer may open the next dialog.</summary>
    void Answer(bool yes)
    {
        // Taken before closing, since that may disable the component and OnDisabled clears m_info.
        // The callback comes last, so that a dialog it opens is not closed along with this one.
        var info = m_info;
        GameUI.CloseDialog(dialogName);
        info?.boolCallback?.Invoke(yes);
    }
}
