namespace Quarnel;

/// <summary>The team that the player takes into a battle, as the team editor reads and changes it.</summary>
public interface IBattleEditTeamBasicInfoProvider : ISpellItemListInfoProvider
{
    BattleMode battleMode { get; }
    /// <summary>The text that says why nobody can fight there any more; null while he can.</summary>
    string? ClosedBecause { get; }
    int GetTeamUnitLimit(UnitClass uc);
    int Power { get; }
    UITeamListItemBaseInfo? PersetTeam2Info(PresetTeam? presetTeam);
    List<UITeamListItemBaseInfo> GetPresetTeamList();
    List<string> GetUsedIds();
    void SetPresetTeam(int index);
    List<UIBattlePlayerHeroInfo> GetGuardianHeros();
    /// <summary>Without those who have gone to serve elsewhere since they were chosen.</summary>
    List<UIBattlePlayerHeroInfo> GetSelectedUnits(UnitClass uc);
    /// <summary>They leave the team too.</summary>
    void DropWhoHasGone();
    List<UIBattlePlayerHeroInfo> GetReserveUnits(UnitClass uClass);
    UIBattlePlayerHeroInfo? GetBattleInfo(string id);
    int GetSeletedCount();
    UIBattlePveHeroInfo? GetHeroTips(string heroId);
    /// <summary>The player leaves the editor without a battle, and may come back.</summary>
    void KeepDraft();
    bool TurnBack();
    bool HeroSelected(string id);
    bool SwapHero(List<string> heroIds);
    bool TurnForward();
    bool CheckHasSameKindUnit();
    void ResetTeam();
    void TurnBackToDeploy();
    void SendAllianceGuardianHeroesReq();
    void SendSavePresetTeamNameReq(int index, string name);
    void SendSavePresetTeamReq(int index, string name);
    void SendUnlockPresetTeams(int twice);
    bool HeroActiveAbility(int slotIndex);
    List<bool> GetActiveAbilityList();
    EditTeamSlotInfo GetSlotInfo();
    string titleValue { get; }
    event Action? onHeroListUpdate;
    event Action<string, bool>? onHeroSelectedChanged;
    event Action<PresetTeam>? onSavePresetTeamUpdate;
    event Action? OnHeroActiveAbilityUpdate;
    event Action<int>? onUnlockPresetTeamUpdate;
    event Action<string, bool>? onSpellSelectedChanged;
    event Action<string, bool>? onStructureSelectedChanged;
    bool UnitSelected(string id);
    bool SwapUnit(List<string> heroIds);
    bool IsDefense { get; }
    bool TroopSelected(string id);
    event Action<string, bool>? onTroopSelectedChanged;
    string GetBuffDesc();
}

/// <summary>For a battle that costs troops.</summary>
public interface IBattleEditTeamInfoProvider : IBattleEditTeamBasicInfoProvider;

public interface IBattleEditFortressTeamInfoProvider : IBattleEditTeamInfoProvider
{
    bool showEditTeam { get; }
}

public interface IAllianceRaidEditTeamInfo : IBattleEditTeamInfoProvider;

public interface ITocEditTeam : IBattleEditTeamBasicInfoProvider
{
    int EnergyCount { get; }
}
