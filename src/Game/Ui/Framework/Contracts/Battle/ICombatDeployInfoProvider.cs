/*
 * Declares how a deploy screen reads both armies, selects one and goes on to the battle or back.
 * The selection events carry a number and the ability info, so a listener can react without
 * fetching all armies again. IDefenderDeoployInfoProvider is a contract of its own and does not
 * extend the main one.
 */
namespace Quarnel;

/// <summary>The armies before a battle, and the way into it.</summary>
public interface ICombatDeployInfoProvider
{
    void TestDefenderBattle();
    void TurnBack();
    void TimeOutExit();
    void FinishDeploy();
    bool showTest { get; }
    UIArmyAbilityInfo? GetArmyAbilityInfo(int id);
    List<UIBattlePlayerHeroInfo> GetArmyHeros(bool isPlayer);
    int thingCost { get; }
    int enemyPower { get; }
    GameThing thingType { get; }
    void DefaultSelectAmry();
    void SelectArmy(int id);
    /// <summary>
    /// The info may be null, so a listener has to check it.
    /// </summary>
    event Action<int, UIArmyAbilityInfo?, bool>? onArmySelect;
    event Action<int, UIArmyAbilityInfo?>? onArmyAbilitySelect;
    event Action<int, List<string>>? onArmyDeployEffectChange;
    void SetInteractionEanbled(bool enabled);
    bool enableShowEditTeam { get; }
    string BuffDesc();
    /// <summary>
    /// May be null, so check it before opening the team editor.
    /// </summary>
    IBattleEditTeamBasicInfoProvider? editTeamInfoProvider { get; }
    string DeployRemainTimeLocTag { get; }
    int DeployRemainTime { get; }  // seconds
}

public interface ICombatDefendDeployInfoProvider : ICombatDeployInfoProvider;

public interface IDefenderDeoployInfoProvider
{
    void Back();
    void ShowEdit();
    void TestDefenderBattle();
}
