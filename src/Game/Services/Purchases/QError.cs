namespace Quarnel;

/// <summary>Why a purchase, or the start of a store, has failed.</summary>
public sealed class QError(long errorCode = 0, string errorMsg = "", string errorLocalizedMsg = "")
{
    public long errorCode = errorCode;
    public string errorMsg = errorMsg, errorLocalizedMsg = errorLocalizedMsg;
}
