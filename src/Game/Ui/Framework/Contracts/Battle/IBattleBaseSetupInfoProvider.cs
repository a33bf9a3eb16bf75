/*
 * Declares what a setup screen can read and order before a battle. The base interface has what the
 * modes share: campaign, food, rewards, going back and entering the editor. Derived interfaces add
 * raids, rankings or tips, and several pair a ReqUpdate call with an event that tells of new data.
 */
namespace Quarnel;

/// <summary>What the player sees and decides before a battle. Each battle mode adds its own.</summary>
public interface IBattleBaseSetupInfoProvider
{
    /// <summary>
    /// May be null, so a screen has to check it before drawing.
    /// </summary>
    UICampaignBaseInfo? GetCampaignInfo();
    int food { get; }
    int foodCapacity { get; }
    bool Back();
    bool EnterEdit();
    UICombatRewardDetail? GetRewardDetail(string id);
}

/// <summary>A campaign node.</summary>
public interface IBattlePveInfoProvider : IBattleBaseSetupInfoProvider
{
    bool SelectTier(int tier);
    int raidTicket { get; }
    bool CanRaid { get; }
    bool isBossNode { get; }
    bool CanAddResource { get; }
    bool RaidCampaign(bool canDialogManaFull);
    event Action? OnRainComplete;
}

public interface IAllianceRaidSetupInfoProvider : IBattleBaseSetupInfoProvider
{
    /// <summary>
    /// Returns nothing, and the event below carries no data either, so a listener has to read the
    /// new values from the provider.
    /// </summary>
    void ReqUpdate();
    event Action? OnAllianceRaidDataUpdate;
}

public interface IBattleWorldBossSetupInfoProvider : IBattleBaseSetupInfoProvider
{
    void ReqUpdate();
    event Action? OnDataUpdate;
    bool EnterRanking();
    bool EnterRewards();
}

/// <summary>
/// Adds no members, but its own type lets code tell it from a world boss provider while using the
/// same calls.
/// </summary>
public interface IBattleAllianceMiniBossSetupInfoProvider : IBattleWorldBossSetupInfoProvider;

public interface IEventBossSetupInfoProvider : IBattleBaseSetupInfoProvider
{
    event Action? OnBossDataUpdate;
}

public interface IRandomDungeonSetupInfoProvider : IBattleBaseSetupInfoProvider
{
    void EnterRaning();
}

public interface IRolSetupInfoProvider : IBattleBaseSetupInfoProvider
{
    bool IsTestGroup();
    void ReqUpdate();
    UIRolTipsInfo? GetRolTips(int index);
    event Action? OnRolDataUpdate;
}

/// <summary>
/// Stands outside the hierarchy, so it gives no access to the setup calls.
/// </summary>
public interface IRolInfoProvider;
