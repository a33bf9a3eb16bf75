/*
 * Opens the season event dialog on made-up data for a sample. Heroes and configuration are
 * prepared first, then the event data goes to SeasonEventMgr, and last the dialog is built and
 * opened on that manager, so the data must be in place before OnOpen.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

static class SeasonSamples
{
    [Sample(Figures = true)]
    static void SeasonEvent(Node root)
    {
        HeroMgr.Init();
        GameCore.Configuration.Load("SeasonEventHeroRewards=Hero_Kesh", "samples");
        // The index counts what the filter has kept, so progress runs 0, 1, 2, 0 and so on without
        // gaps.
        var nodes = ResSeasonEventMgr.seasonMissionDetail.Values.Where(static task => task.id is not ("Road1" or "Ring1")).Select(static (task, index) => new SeasonNode
        {
            baseId = task.id, state = QuestStateType.QUEST_STATE_TYPE_INPROGRESS, progress = index % 3,
        });
        var season = new SeasonEventData { state = SeasonEventState.SES_START, playerActiveness = 380, remainingTime = 563000 };
        season.currentEventNode.AddRange(nodes);
        season.historyEventNode.Add(new() { baseId = "Total150" });
        SeasonEventMgr.Instance.InitQuest([], null, season);
        var dialog = Layouts.Make("dialog SeasonEvent", root).Get<GameDialogSeasonEvent>()!;
        dialog.OnOpen(SeasonEventMgr.Instance);
        // A mission row makes the same call when the player opens it.
        dialog.RememberMoreIndex("1");
        dialog.HandleCurrentEventUpdate();
    }
}
