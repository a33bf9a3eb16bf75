/*
 * Reports that no timely trigger is active: GetActives gives an empty list, Init only notes its
 * name and Reset does nothing.
 */
namespace Quarnel;

public static partial class TimelyTriggerMgr
{
    public static void Init() => Unbuilt.Note("TimelyTriggerMgr.Init");

    public static void Reset() { }

    public static IReadOnlyList<ResTimelyTrigger> GetActives() => [];
}

public sealed partial class ResTimelyTrigger
{
    public string type = "", activePackage = "", icon = "";
    public int monthEnd;
}
