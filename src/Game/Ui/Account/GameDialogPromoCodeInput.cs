/*
 * Takes a promo code and hands it to PromoCodeMgr, by the confirm button or by submitting the
 * field. Each time the dialog is enabled it starts with an empty field and a disabled button.
 */
namespace Quarnel;

/// <summary>The dialog "InputPromoCode". The answer closes it.</summary>
public sealed class GameDialogPromoCodeInput : Component
{
    public Label? title, prompt;
    public Button btnCancel = null!, btnConfirm = null!;
    public TextInput input = null!;

    protected override void OnCreated()
    {
        title?.Text = UIUtility.GetLocal("PROMOCODE/PROMO_CODE_TITLE");
        prompt?.Text = UIUtility.GetLocal("PROMOCODE/PROMO_CODE_PROMPT");
        btnCancel.OnClick.Add(static () => GameUI.CloseDialog("InputPromoCode"));
        btnConfirm.OnClick.Add(HandleConfirmOnclick);
        input.OnChange.Add(HandleInputChange);
        input.OnSubmit.Add(HandleConfirmOnclick);
    }

    protected override void OnEnabled()
    {
        input.Value = "";
        HandleInputChange();
    }

    void HandleInputChange() => btnConfirm.Enabled = input.Value != "";

    void HandleConfirmOnclick()
    {
        // Submitting the field does not go through the button, so its disabled state is not enough
        // and the text is checked again.
        if (input.Value != "") PromoCodeMgr.HandleUsePromoCodeReq(input.Value, UsePromoCodeSource.UPCS_NORMAL);
    }
}
