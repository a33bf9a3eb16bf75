namespace Quarnel;

public sealed partial class QuestMgr
{
    public static QuestMgr Instance => World.State<QuestMgr>();

    public void Initialize() => Unbuilt.Note("QuestMgr.Initialize");

    public static void Reset() { }
}
