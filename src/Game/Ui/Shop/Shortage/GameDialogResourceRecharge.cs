/*
 * Fills a dialog from one shortage record and carries the player's answer back through it. OnOpen
 * keeps the record in m_info and draws it, the button handlers report to it, and CloseDialog
 * forgets it.
 */
namespace Quarnel;

/// <summary>Says what is short, and leads to where it can be had.</summary>
public sealed class GameDialogResourceRecharge : Component, IGameDialog<UIResourceRechargeInfo>
{
    public Label? desc, additonalDesc;
    public Button? btnOK, btnCancel, btnNotify;

    UIResourceRechargeInfo? m_info;

    public void OnOpen(UIResourceRechargeInfo info)
    {
        m_info = info;
        SetContext(info);
    }

    public void CloseDialog()
    {
        m_info = null;
        GameUI.CloseDialog("ResourceRecharge");
    }

    protected override void OnCreated()
    {
        btnOK?.OnClick.Add(HandleBtnOKClick);
        btnCancel?.OnClick.Add(HandleBtnCancelClick);
        btnNotify?.OnClick.Add(HandleBtnNotifyClick);
    }

    void SetContext(UIResourceRechargeInfo info)
    {
        desc.Write(info.desc != "" ? info.desc : UIUtility.GetLocal("PREMIUM/SOMETHING_SHORT"));
        btnNotify.Show(info.IsUseNofity());
        // Notify and Cancel take turns: a record that uses notification hides Cancel, and any
        // other hides Notify.
        btnCancel.Show(!info.IsUseNofity());
        additonalDesc.Show(info.additionalDesc != "");
        additonalDesc.Write(info.additionalDesc);
    }

    void HandleBtnOKClick()
    {
        // Copied first because CloseDialog sets m_info to null. Read afterwards, it would be null
        // each time, and OK would open the shop even for a record with its own callback.
        var info = m_info;
        CloseDialog();
        if (info is not null && info.IsUseCallBak()) info.OnTriggerClose(true);
        else PremiumShopMgr.Instance.OpenShop("resources", "dialog_resourcerechange_btn_ok", fromBuilding: false);
    }

    void HandleBtnCancelClick()
    {
        m_info?.OnTriggerClose(false);
        CloseDialog();
    }

    void HandleBtnNotifyClick()
    {
        m_info?.OnTriggerNotify();
        CloseDialog();
    }
}
