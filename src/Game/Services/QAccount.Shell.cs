namespace Quarnel;

public static partial class QAccount
{
    public delegate void BindAccountResultHandler(bool success);
}
