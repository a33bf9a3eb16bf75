namespace Quarnel;

/// <summary>A price to confirm.</summary>
public sealed class UIStoreRefreshConfirmationInfo
{
    public int cost;
    public string costIcon = "";
    public bool canOffer = true;
    public string title = "", content = "";
    public bool needLoc;
    public bool ignoreOffer = true;      // can be confirmed without the means to pay
    public Action? confirmCallback;
    public Action<object?>? confirmCallbackWithParam;
    public string? confirmSound;
    public object? param;
}
