/*
 * Reports growth as values before and after, with a common base for power, ability level and stats
 * and a subclass for each kind of change. TakeIn merges two level-ups: the object it is called on
 * is the later one and keeps its new values, while its old ones come from the earlier.
 */
namespace Quarnel;

/// <summary>What a change did to a unit; one kind for each way to grow.</summary>
public abstract class UIHeroStatsChangedInfo
{
    public string id = "", name = "";
    public int powerOld, powerNew;
    public List<UIHeroStatChangedEntry> stats = [];
    public string unlockAll = "";
    public int abilityLvOld, abilityLvNew;
}

public class UIHeroLevelUpInfo : UIHeroStatsChangedInfo
{
    public int levelOld, levelNew;

    /// <summary>Tells of both as of one change.</summary>
    public void TakeIn(UIHeroLevelUpInfo earlier)
    {
        // Levels 1 to 2, followed by 2 to 3, become 1 to 3.
        levelOld = earlier.levelOld;
        powerOld = earlier.powerOld;
        abilityLvOld = earlier.abilityLvOld;
        // A stat in both changes keeps its newest value: 100 to 110 and then 110 to 125 becomes
        // 100 to 125.
        foreach (var stat in stats)
            if (earlier.stats.Find(known => known.name == stat.name) is { } known) stat.oldValue = known.oldValue;
        // Stats found in the earlier change alone are appended as the same objects, not as copies.
        stats.AddRange(earlier.stats.Where(known => !stats.Exists(stat => stat.name == known.name)));
    }
}

public sealed class UIHeroEvolvedInfo : UIHeroStatsChangedInfo
{
    public int starOld, starNew;
}

public sealed class UIHeroChangeArtifactInfo : UIHeroStatsChangedInfo
{
    public string artifactOld = "", artifactNew = "";
    public int artifactAbilityOld, artifactAbilityNew;      // levels
}

public sealed class UIHeroChangeRuneInfo : UIHeroStatsChangedInfo;

public sealed class UIHeroChangeTacticsInfo : UIHeroStatsChangedInfo;

public class UITroopLevelUpInfo : UIHeroLevelUpInfo
{
    public string newSkillStats = "", oldSkillStats = "";
}

public sealed class UITroopEvolvedInfo : UITroopLevelUpInfo
{
    public UIHeroAbilityInfo? newSkill;
    public int starOld, starNew;
}

public sealed class UIUnitEvolvedUpInfo : UITroopLevelUpInfo
{
    public int starOld, starNew;
}

public sealed class UIRankPromotedInfo : UIHeroStatsChangedInfo
{
    public int colorRankOld, colorRankNew;
    public bool hide;
}
