/*
 * Adds a refusing answer to a message; GameDialogPrompt runs promptCallback first, then
 * promptCallbackDetail with the exact way out.
 */
namespace Quarnel;

/// <summary>A question to the player.</summary>
public sealed class UIPromptInfo : UIMessageInfo
{
    public enum CallbackDetail { Close, Yes, No, BackEscape }

    public bool useGrayCancel, useRedConfirm;
    public string? noText;
    public Action<bool>? promptCallback;
    public Action<CallbackDetail>? promptCallbackDetail;
}
