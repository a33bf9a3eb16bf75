namespace Quarnel;

/// <summary>Something is short: what the player is told, and what follows his answer.</summary>
public sealed class UIResourceRechargeInfo
{
    public string desc = "", additionalDesc = "";
    public Action<bool>? FunCallback;
    public Action? NofityCallBack;
}
