using static Quarnel.UIPromptInfo;

namespace Quarnel;

/// <summary>Asks the player yes or no.</summary>
public class GameDialogPrompt : MessageDialog, IGameDialog<UIPromptInfo>
{
    /// <summary>For what comes up by itself, or by the back key: whoever presses that in a hurry has not yet read what he is asked.</summary>
    const float TIME_TO_READ = 0.9f;

    public Label? labelNo;
    public Button? buttonNo, buttonNoGray, buttonConfirmRed;

    float m_readAt;

    public GameDialogPrompt() => m_dialogName = GameUI.DIALOG_PROMPT;

    public void OnOpen(UIPromptInfo info)
    {
        var isAskedForByClick = UiInput.LastPressed is { } pressed && UiInput.IsHeld(pressed);
        m_readAt = isAskedForByClick ? 0 : Clock.RealNow + TIME_TO_READ;
        SetInfo(info);
    }

    public override void SetInfo(UIMessageInfo? info)
    {
        base.SetInfo(info);
        if (info is not UIPromptInfo prompt) return;
        buttonNo.Show(!prompt.useGrayCancel);
        buttonNoGray.Show(prompt.useGrayCancel);
        buttonConfirm.Show(!prompt.useRedConfirm);
        buttonConfirmRed.Show(prompt.useRedConfirm);
        labelConfirm.Write(prompt.confirmText, UIUtility.GetLocal("YES"));
        labelNo.Write(prompt.noText, UIUtility.GetLocal("NO"));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        buttonNo?.OnClick.Add(HandleOnButtonNoClick);
        buttonNoGray?.OnClick.Add(HandleOnButtonNoClick);
        buttonConfirmRed?.OnClick.Add(HandleOnButtonConfirmClick);
    }

    protected override void HandleOnButtonConfirmClick() => Answer(true, CallbackDetail.Yes);
    protected override void HandleOnButtonCloseClick() => Answer(false, CallbackDetail.Close);
    protected void HandleOnButtonNoClick() => Answer(false, CallbackDetail.No);

    /// <summary>Whoever only asked for yes or no hears no.</summary>
    protected virtual void HandleOnButtonBackEscapeClick() => Answer(false, CallbackDetail.BackEscape);

    /// <summary>The device's back key.</summary>
    void OnClick()
    {
        if (Clock.RealNow >= m_readAt) HandleOnButtonBackEscapeClick();
    }

    void Answer(bool yes, CallbackDetail detail)
    {
        if (m_info is not UIPromptInfo prompt) return;
        prompt.promptCallback?.Invoke(yes);
        prompt.promptCallbackDetail?.Invoke(detail);
        GameUI.CloseDialog(m_dialogName);
    }
}

/// <summary>For decisions that weigh more.</summary>
public sealed class GameDialogPerfectPrompt : GameDialogPrompt
{
    public GameDialogPerfectPrompt() => m_dialogName = GameUI.DIALOG_PERFECT_PROMPT;
}

/// <summary>For small questions.</summary>
public sealed class GameDialogPettyPrompt : GameDialogPrompt
{
    public GameDialogPettyPrompt() => m_dialogName = GameUI.DIALOG_PETTY_PROMPT;
}
