/*
 * Stands for a realm whose preview encounter can be shown but which installs no army and loads no
 * assets. It counts as complete even before the first update. If UpdateRealm is called all the
 * same, the base class finds no enemy and ends the battle with an unknown result.
 */
namespace Quarnel;

/// <summary>Has enemies to show, but none to fight: it is over at once.</summary>
public sealed class RealmAmbush() : RealmObjective<RealmAmbushInfo>(RealmMode.REALM_MODE_AMBUSH, ProgressValueFormat.None, "RealmAmbush", "Ambush")
{
    protected override bool HasEnemy => false;

    public override void GatherAssetsForLoading(string? realmId, Action<MemHero?, List<AbilityInfo>?> loader) { }

    public override bool IsComplete() => true;

    protected override void Forget() { }

    protected override bool Install(RealmAmbushInfo info, List<BattleHero>? replayList) => false;

    /// <summary>
    /// Not reached, because UpdateRealm calls it only while HasEnemy is true.
    /// </summary>
    protected override void UpdateFight() { }
}

public sealed class RealmAmbushInfo : RealmEncounterInfo
{
    public int DurationMin, DurationMax;

    public override void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        base.LoadFrom(ss, tabName, row);
        DurationMin = ss.GetInt(tabName, "DurationMin", row, 0);
        DurationMax = ss.GetInt(tabName, "DurationMax", row, 0);
    }
}
