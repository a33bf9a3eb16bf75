namespace Quarnel;

public sealed partial class QNetworkClient : Component
{
    public static QNetworkClient? Instance => null;

    public string UserId => "";

    public bool IsLogin() => false;
}
