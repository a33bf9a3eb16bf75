/*
 * Edits the alliance's settings and sends them as one request. SetContent copies the present
 * values into fields, the steps change them, and confirming builds a new info for the screen to
 * send. The inherited terms view reaches type and level through the properties overridden here, so
 * both classes work on the same two fields.
 */
namespace Quarnel;

/// <summary>Where the leader changes what his alliance shows of itself, and whom it takes.</summary>
public sealed class UIAllianceSettingPanel : UIAllianceTermsView
{
    const int MIN_REQUIRE_LEVEL = 1, MAX_REQUIRE_LEVEL = 99;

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
        // Kept as a number so that StepType can add to it.
        allianceType = (int)GetTypeByUIType((int)allianceInfo.allianceType);
        requireLevel = allianceInfo.requireLevel;
        // Type and level must both be set by now, as this call redraws them.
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

    void HandleRequireLevelLeft() => StepLevel(-1);
    void HandleRequireLevelRight() => StepLevel(1);
    void HandleAllianceTypeLeft() => StepType(-1);
    void HandleAllianceTypeRight() => StepType(1);

    void StepLevel(int by)
    {
        // The steps stop at the ends and don't wrap: right from 99 gives 100, which is cut back to
        // 99, and left from 1 stays at 1.
        requireLevel = Math.Clamp(requireLevel + by, MIN_REQUIRE_LEVEL, MAX_REQUIRE_LEVEL);
        ShowAllianceType();
    }

    /// <summary>Only these steps lead to a closed house: the list doesn't offer it.</summary>
    void StepType(int by)
    {
        // Relies on AT_OPEN being no greater than AT_CLOSE, or Clamp throws, and on each number
        // between them being a valid type.
        allianceType = Math.Clamp(allianceType + by, (int)AllianceType.AT_OPEN, (int)AllianceType.AT_CLOSE);
        ShowAllianceType();
    }

    /// <summary>It stays open until the realm has agreed.</summary>
    void HandleBtnConfirmClick()
    {
        if (messageValue is null) return;
        // Stripped before the test, so a text of nothing but markup counts as empty. The stripped
        // text is also what is sent.
        var declaration = Markup.Strip(messageValue.Value);
        if (declaration == "")
        {
            GameUI.Warn("ERROR/ALLIANCE_CREATE_DECLARATION_EMPTY");
            return;
        }
        // Every setting goes along, changed or not. Without the screen above, nothing is sent.
        Node.GetUp<GameScreenAlliance>()?.HandleAllianceSettingReq(new UIAllianceItemBaseInfo
        {
            declaration = declaration, country = country, iconIndex = iconIndex, requireLevel = requireLevel, allianceType = GetTypeByUIType(allianceType),
        });
    }
}
