namespace Quarnel;

/// <summary>A visitor who stays for a while, and for whom others may be asked to help.</summary>
public interface IBattleDailyChallengeSetupProvider : IBattleBaseSetupInfoProvider
{
    void RequestHelp();

    /// <summary>Seconds that are left.</summary>
    float GetActiveTime();

    bool IsOwnChallenge();
    List<UIGameThingInfo> GetGuarteedRewards();
    GameThing CostType { get; }
    int CostNum { get; }

    /// <summary>Seconds until help may be asked for again.</summary>
    int GetButtonDisableTime();

    /// <param name="callback">Runs when help has been asked for.</param>
    void SetHelpCallback(Action callback);
}

public enum MiniBossDifficulty { Normal, Elite, Hell }

/// <summary>A stray boss in three difficulties.</summary>
public interface IBattleMiniBossSetupInfoProvider : IBattleDailyChallengeSetupProvider
{
    string currentMiniBossId { get; }
    int refreshCost { get; }

    /// <summary>True when there is something else to show.</summary>
    bool SwitchModeTo(MiniBossDifficulty diff);

    bool IsBossDefeated();
}

/// <summary>The next floor of the stair.</summary>
public interface IBattleSpecialChallengeSetupProvider : IBattleBaseSetupInfoProvider
{
    List<UIGameThingInfo>? GetGuarteedRewards();
    string? HintLocalKey { get; }
    int RefreshGemCount { get; }
    bool SwitchModeTo(SpecialChallengeDifficult mode);
    bool CanSwitchHardMode { get; }
    SpecialChallengeDifficult CurrentDifficult { get; }
    bool Rule();
}

/// <summary>What the call for help is about.</summary>
public sealed class UIDailyChallengeInfo
{
    public Action? callback;
    public string enemiesPower = "";
}
