namespace Quarnel;

/// <summary>Where the leader changes what his alliance shows of itself, and whom it takes.</summary>
public sealed class UIAllianceSettingPanel : UIAllianceTermsView
{
    public Label? requierLevelValue;
    public TextInput? messageValue;
    public Button? btnConfirm, btnClose;
    public Template? allianceSettingItem;

    int requireLevel, allianceType;

    protected override int Type { get => allianceType; set => allianceType = value; }
    protected override int Level { get => requireLevel; set => requireLevel = value; }
    protected override Label? LevelLabel => requierLevelValue;
    protected override Template? Answer => allianceSettingItem;

    public void SetContent(UIAllianceItemBaseInfo? allianceInfo)
    {
        if (allianceInfo is null) return;
        SetLogoIcon(allianceInfo.iconIndex);
        SetCountryInfo(allianceInfo.country);
        allianceType = (int)GetTypeByUIType((int)allianceInfo.allianceType);
        requireLevel = allianceInfo.requireLevel;
        ShowAllianceType();
        AllianceScreens.PrepareDeclaration(messageValue, maxMessageTips);
        messageValue?.Value = allianceInfo.declaration;
    }

    public void CloseSettingPanel() => Node.Active = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        btnClose?.OnClick.Add(CloseSettingPanel);
        btnConfirm?.OnClick.Add(HandleBtnConfirmClick);
    }

    /// <summary>It stays open until the realm has agreed.</summary>
    void HandleBtnConfirmClick()
    {
        if (messageValue is null) return;
        var declaration = Markup.Strip(messageValue.Value);
        if (declaration == "")
        {
            GameUI.Warn("ERROR/ALLIANCE_CREATE_DECLARATION_EMPTY");
            return;
        }
        Node.SendUp("HandleAllianceSettingReq", new UIAllianceItemBaseInfo
        {
            declaration = declaration, country = country, iconIndex = iconIndex, requireLevel = requireLevel, allianceType = GetTypeByUIType(allianceType),
        });
    }
}
