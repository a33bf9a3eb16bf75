/*
 * The foreground call has an empty body and so has no effect here.
 */
namespace Quarnel;

public sealed partial class FacebookBiServiceProvider : QBi.ServiceProvider
{
    public static void OnApplicationForeground() { }
}
