/*
 * Answers the calls about notices without scheduling or cancelling any. The calls that would act
 * pass only their own name to Unbuilt.Note, so their arguments go no further, while Reset and the
 * question to the player have empty bodies. The two queries return constants, which means that
 * neither is worked out from the other and no call changes them. No state is kept, so the order of
 * calls does not matter.
 */
namespace Quarnel;

public static partial class NotificationMgr
{
    public static void RegisterEvents() => Unbuilt.Note("NotificationMgr.RegisterEvents");

    public static void PostNotifications() => Unbuilt.Note("NotificationMgr.PostNotifications");

    public static void CancelNotifications() => Unbuilt.Note("NotificationMgr.CancelNotifications");

    public static void CheckForDeviceInfoUpdate() => Unbuilt.Note("NotificationMgr.CheckForDeviceInfoUpdate");

    public static void Reset() { }

    public static void SendOneSignalTags(Dictionary<string, string> tags) => Unbuilt.Note("NotificationMgr.SendOneSignalTags");

    public static void DeleteOneSignalTags(List<string> tags) => Unbuilt.Note("NotificationMgr.DeleteOneSignalTags");

    public static void SyncNotificationSwitchTags() => Unbuilt.Note("NotificationMgr.SyncNotificationSwitchTags");

    public const string kNotificationAskedKey = "NotificationUserEnableAsked";
    public const int kNotificationPrefIsSet = 1;

    public static int GetEnabledNotifications() => 0;

    public static void Test() => Unbuilt.Note("NotificationMgr.Test");

    public static bool IsNotificationEnabled() => true;

    public static void AskUserNotificationEnable(Action<bool>? callback) { }
}

public static class IOSReviewMgr
{
    public static void RequestReview() { }
}
