namespace Quarnel;

public sealed partial class ResStoreInfo
{
    public string dockedIcon = "";
}
