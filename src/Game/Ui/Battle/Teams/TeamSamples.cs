/*
 * Builds one sample board with the two-level tabs and three troop choices. The tabs need their
 * groups filled before Init, and each choice needs its troopId before Selected compares it.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The editor's small widgets, filled for their picture.</summary>
static class TeamSamples
{
    [Sample]
    static void TeamChoices(Node root)
    {
        var board = SampleBoard.Make("TeamChoices", root);
        var tabs = board.GetDown<MgrEditTeamToggle>()!;
        var toggles = board.GetAllDown<UIEditTeamToggle>();
        // The first two toggles found go to the first group and the rest to the second.
        tabs.toggleGroups[0].toggles = [.. toggles[..2]];
        tabs.toggleGroups[1].toggles = [.. toggles[2..]];
        tabs.Init();
        tabs.SetNotice("heroes", true);
        tabs.Switch("troops", sendMessage: false);

        string[] troops = ["Troop_Boar", "Troop_Spearman", "Troop_HedgeArcher"];
        // An id without a definition is dropped here and makes no item.
        foreach (var def in troops.Select(HeroMgr.GetDef).OfType<HeroDef>())
        {
            var item = board.Add<UITroopSelectItem>("choices");
            item.troopId = def.id;
            item.SetInfo(new() { starRating = 2, level = 12 }, onPress: false);
            item.SetIcon(def.GetPortrait(0), assign: def.id == troops[^1]);
            item.Selected(troops[0]);
            // Repeats what Selected has just shown.
            item.SetCheckMark(item.IsActive());
        }
    }
}
