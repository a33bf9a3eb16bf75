namespace Quarnel;

public static partial class NotificationMgr
{
    public static void RegisterEvents() => Unbuilt.Note("NotificationMgr.RegisterEvents");

    public static void PostNotifications() => Unbuilt.Note("NotificationMgr.PostNotifications");

    public static void CancelNotifications() => Unbuilt.Note("NotificationMgr.CancelNotifications");

    public static void CheckForDeviceInfoUpdate() => Unbuilt.Note("NotificationMgr.CheckForDeviceInfoUpdate");

    public static void Reset() { }
}
