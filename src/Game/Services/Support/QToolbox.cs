/*
 * Forwards requests for questions and the forum to the one provider kept in the World's state. A
 * default provider is there from the start, so a call made before Register is still answered.
 */
namespace Quarnel;

/// <summary>Where a player finds help and company.</summary>
public static class QToolbox
{
    public interface ServiceProvider
    {
        void ShowFAQs();
        void ShowForum();
    }

    sealed class Shared { public ServiceProvider s_service = new DefaultToolboxServiceProvider(); }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// Null keeps the present provider, so s_service is never null.
    /// </summary>
    public static void Register(ServiceProvider? service) => S.s_service = service ?? S.s_service;

    public static void ShowFAQs() => S.s_service.ShowFAQs();

    public static void ShowForum() => S.s_service.ShowForum();
}

public sealed class DefaultToolboxServiceProvider : QToolbox.ServiceProvider
{
    public void ShowFAQs() => GameUI.Message("ShowFAQs not supported.", GameUI.MessageType.Error);

    public void ShowForum()
    {
        // Without EnableForum in the configuration, the player gets the error message instead.
        if (GameCore.Configuration.GetBool("EnableForum", false)) GameCore.OpenCommunity(null);
        else GameUI.Message("ShowForum not supported.", GameUI.MessageType.Error);
    }
}
