namespace Quarnel;

/// <summary>Something is short: what the player is told, and what follows his answer.</summary>
public sealed class UIResourceRechargeInfo
{
    public string desc = "", additionalDesc = "";
    public Action<bool>? FunCallback;
    public Action? NofityCallBack;

    public bool IsUseCallBak() => FunCallback is not null;
    public bool IsUseNofity() => NofityCallBack is not null;
    public void OnTriggerClose(bool value) => FunCallback?.Invoke(value);
    public void OnTriggerNotify() => NofityCallBack?.Invoke();
}
