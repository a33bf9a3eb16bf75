/*
 * Shows an ability's icon, name and text, and sends a click on the close button up the node tree
 * for a host to handle.
 */
namespace Quarnel;

/// <summary>The deploy screens have it as the fragment "DeployAbilityTip".</summary>
public sealed partial class UIHeroAbilityInfoPopup : Component
{
    public Picture? icon;
    public Label? labelName, labelDesc;
    public Button? buttonClose;

    protected override void OnCreated() => buttonClose?.OnClick.Add(() => Node.SendUp("HandleOnPopInfoClose"));

    public void SetInfo(UIHeroAbilityInfo info, bool showPreview, bool showUpgrade)
    {
        UIUtility.SetImage(icon, info.icon);
        UIUtility.SetLocal(labelName, info.displayName);
        // The description needs both a slot above 0 and some text; otherwise the detail is shown.
        labelDesc.Write(info.slot > 0 && info.description != "" ? info.description : info.detail);
    }
}
