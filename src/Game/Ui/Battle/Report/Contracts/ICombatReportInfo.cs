namespace Quarnel;

public enum UICombatResult { Unknown, Victory, Defeat, Retreat }

/// <summary>Chooses the parts of the report.</summary>
public enum UICombatType { Campaign, Pvp, Boss, None }

/// <summary>What every report tells of its battle.</summary>
public interface ICombatReportInfo
{
    /// <summary>Without it the report shows its last picture at once.</summary>
    bool PlayAnimation { get; set; }

    UICombatResult Result();
    bool HasPlayerLevelUp(out int levelUpFrom, out int levelUpTo);
    bool FirstTimeVictory();
    bool HasNewHero();
    void NotifyNewHeroList();

    /// <summary>Of one more try.</summary>
    int foodCost { get; }
    int curFood { get; }

    /// <summary>Leaves the report.</summary>
    void TurnForward();
    void Retry();
    bool showStats { get; }

    /// <summary>Replaces the caption of the rewards.</summary>
    string? RewardCustomisedText { get; }
    bool DisplayBindTroopTip();

    /// <summary>Empty if the advice would not help. Advice about a unit answers its id.</summary>
    string CheckDefeatType(DefeatHintType defeatHintType);
    bool showStars { get; }
    bool ShowHeroList { get; }
}

/// <summary>What the screen "CombatReport" shows.</summary>
public interface ICombatReportNormalInfo : ICombatReportInfo
{
    UICombatType GetCombatType();

    /// <summary>The player as he was before the rewards.</summary>
    UIPlayerInfo? GetLastPlayerInfo();

    /// <summary>A fresh list for one of the <see cref="RewardTag"/>s. Those that go by stars have empty places.</summary>
    List<UIGameThingInfo?>? GetRewards(string? tag);
    List<UIBattleHeroInfo>? GetPlayerHeroes();
    List<UICombatCasualty>? GetCasualties();
    int GetScoreStars();

    /// <summary>What the stop had before this battle.</summary>
    int GetHistoryStars();
    void NotifyBuildingUnlock();
    bool ShowRepeat { get; }
    bool CanRetry { get; }

    /// <summary>The same battle with the same team, at once.</summary>
    void Repeat();

    /// <summary>In the whole chapter.</summary>
    int StarCount();
    string GetFirstRewardsTitle();
    bool CanShareAndReplay { get; }
    void SendMessageToChat();
}

/// <summary>The lists of rewards that a report may have.</summary>
public static class RewardTag
{
    public const string MAIN = "", FIRST_VICTORY = "FirstVictory", FIRST_FULL_STAR = "FirstFullStar", ALL = "All";
    public const string EXP = "EXP", DAMAGE = "damage";
}
