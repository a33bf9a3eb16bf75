/*
 * Hands the name of each method called to Unbuilt.Note and does nothing more; the notice flag
 * stays false.
 */
namespace Quarnel;

public sealed partial class QuestionnaireMgr
{
    public static QuestionnaireMgr Instance => World.State<QuestionnaireMgr>();

    public void Initialize() => Unbuilt.Note("QuestionnaireMgr.Initialize");

    public void RequestRateGame(string id) => Unbuilt.Note("QuestionnaireMgr.RequestRateGame");

    public bool HasNoficiation => false;

    public void OnOpenRequest() => Unbuilt.Note("QuestionnaireMgr.OnOpenRequest");
}
