/*
 * Takes the player through two prompts and keeps no state between them. HandleOnButtonEquipment
 * gets the first answer: No opens the entry of a transfer code, Yes puts the second question,
 * which HandleCheckEquipment answers with a dialog or a message.
 */
using static Quarnel.UIPromptInfo;

namespace Quarnel;

/// <summary>Leads the player who links a device to the dialog that he needs.</summary>
public sealed class TransfercodeManage
{
    sealed class Shared { public TransfercodeManage? Instance; }

    public static TransfercodeManage Instance => World.State<Shared>().Instance ??= new();

    /// <summary>Whether this is the device on which the town lives, or the new one.</summary>
    public void HandleOnButtonEquipment(CallbackDetail detail)
    {
        if (detail == CallbackDetail.No) GameUI.OpenDialog("InputTransferCode");
        // An answer that is neither Yes nor No ends here without a word.
        if (detail != CallbackDetail.Yes) return;
        GameUI.Prompt(UIUtility.GetLocal("TRANSFER/EQUIPMENT_CONTENT"), UIUtility.GetLocal("TRANSFER/ASSOCIATED_EQUIPMENT"), HandleCheckEquipment,
            UIUtility.GetLocal("TRANSFER/EQUIPMENT_AND_DEVICE"), UIUtility.GetLocal("TRANSFER/TRANSFER_CODE"));
    }

    public void HandleCheckEquipment(CallbackDetail detail)
    {
        switch (detail)
        {
            // No is the choice of the transfer code here. The code is shown only with a social
            // account connected; the plain No below takes the rest.
            case CallbackDetail.No when QAccount.IsSocialConnected: GameUI.OpenDialog("ShowTransferCode"); break;
            case CallbackDetail.No: Tell("TRANSFER/SOCIAL_ERROR_CONTENT"); break;
            case CallbackDetail.Yes: Tell("TRANSFER/SAME_DEVICE_AND"); break;
        }
    }

    /// <summary>
    /// With no callback and the return value dropped, nobody here learns whether the binding
    /// worked.
    /// </summary>
    public void HandleLoginSocial() => QAccount.BindAccount(QAccount.Type.GooglePlay, null, false);

    static void Tell(string content) => GameUI.MessageBoxTop(UIUtility.GetLocal(content), UIUtility.GetLocal("TRANSFER/ASSOCIATED_EQUIPMENT"), UIUtility.GetLocal("OKAY"));
}
