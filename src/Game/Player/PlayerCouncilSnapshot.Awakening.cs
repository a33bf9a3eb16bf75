/*
 * Works out which awakening state to show for a unit the player owns. DescribeAwakening checks the
 * chosen ability, then shards, then a scroll, then a trial under way, and each check that applies
 * calls Set, which overwrites the state and type before it. The order of the calls is therefore
 * the ranking, and moving one changes what is shown.
 */
namespace Quarnel;

/// <summary>How far a unit is on its way to awakening. What lies further on the way hides what lies before it.</summary>
public sealed partial class PlayerCouncilSnapshot
{
    static void DescribeAwakening(UIHeroCouncilInfoUnlocked info, AwakeningData? chosen, AwakeningData? awakened)
    {
        if (chosen is { selectedSpecified: true })
        {
            // Like shardCount and scroll, this stays filled when a later check replaces the state.
            info.selectedAbility = chosen.selected;
            Set(info, UIHeroAwakenState.Ability, chosen.selected);
        }
        NoteShards(info, awakened?.awakenings ?? []);
        NoteScroll(info);
        if (AwakeningMgr.IsInAwakeningTrialProgress(info.id) && AwakeningMgr.GetAwakeningTrial(info.id) is { } trial)
            Set(info, UIHeroAwakenState.InProgress, MgrResAwakening.GetTypeFromAwakeningId(trial.awakeningId));
    }

    /// <summary>Of the type that the player is closest to.</summary>
    static void NoteShards(UIHeroCouncilInfoUnlocked info, List<string> awakened)
    {
        var shards = AwakeningMgr.GetScrollShardStats(info.id, allowZeroShard: false).OrderByDescending(static held => held.Value);
        // Takes the largest pile whose type is not awakened yet. With 8 shards of an awakened type
        // and 5 of another, the other is chosen with 5; if nothing is left, the type is null.
        var (type, count) = shards.FirstOrDefault(held => !awakened.Contains(held.Key));
        if (type is null || AwakeningMgr.IsCompleteAwakeningTrial(info.id, type)) return;
        info.shardCount = count;
        Set(info, UIHeroAwakenState.HasShard, type);
    }

    static void NoteScroll(UIHeroCouncilInfoUnlocked info)
    {
        if (!AwakeningMgr.CanAwakening(info.id, allowZeroShard: false) || AwakeningMgr.GetBestScroll(info.id) is not { Length: > 0 } scroll) return;
        var type = MgrResAwakening.GetAwakeningTypeFromScrollId(scroll);
        if (AwakeningMgr.IsCompleteAwakeningTrial(info.id, type)) return;
        info.scroll = scroll;
        Set(info, UIHeroAwakenState.HasScroll, type);
    }

    static void Set(UIHeroCouncilInfoUnlocked info, UIHeroAwakenState state, string? type)
    {
        info.state = state;
        info.awakeningType = type ?? "";
    }
}
