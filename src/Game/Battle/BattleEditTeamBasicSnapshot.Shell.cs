/*
 * Holds the team being edited for a battle, as lists of members by unit class, and gives neutral
 * answers to the rest of the team editor's questions. Power and EditTeam are worked out from
 * SelectedUnitDic, so whoever changes its lists changes them too. Derived classes adapt it through
 * the protected fields and the virtual methods, of which SetSlotInfo runs during construction.
 */
namespace Quarnel;

public abstract partial class BattleEditTeamBasicSnapshot : IBattleEditTeamBasicInfoProvider
{
    protected TeamBaseInfo? m_teamInit;
    protected BattleMode battleModel = BattleMode.BATTLE_MODE_CAMPAIGN;
    protected bool m_isDefense;
    protected readonly EditTeamSlotInfo m_slotInfo = new();

    /// <summary>
    /// This calls the derived override before the derived constructor's body has run. Field
    /// initialisers have run by then, so m_slotInfo can be filled, but nothing that the derived
    /// constructor assigns can be relied on.
    /// </summary>
    protected BattleEditTeamBasicSnapshot() => SetSlotInfo();

    public static void UpdatePresetTeam(PresetTeam preset) { }
    public static void UnlockTeamPreset(int count) { }

    /// <summary>
    /// These four classes are the keys, and indexing with another one throws unless it has been
    /// added.
    /// </summary>
    public Dictionary<int, List<TeamHeroInfo>> SelectedUnitDic { get; } = new()
    {
        [(int)UnitClass.HERO] = [], [(int)UnitClass.TROOP] = [], [(int)UnitClass.SPELL] = [], [(int)UnitClass.STRUCTURE] = [],
    };

    /// <summary>
    /// The live list and not a copy: adding to it changes SelectedUnitDic, Power and
    /// GetSeletedCount.
    /// </summary>
    public List<TeamHeroInfo> EditTeam => SelectedUnitDic[(int)UnitClass.HERO];
    public BattleMode battleMode => battleModel;
    public bool IsDefense => m_isDefense;
    public string titleValue { get; set; } = "EDITTEAM/ATTACK_TITLE";
    /// <summary>
    /// Summed afresh at each read over the lists of all classes, not the heroes alone.
    /// </summary>
    public virtual int Power => SelectedUnitDic.Values.Sum(static members => SnapshotUtility.CalcLocalTeamPower(members));

    protected virtual void SetSlotInfo() { }
    public virtual List<string> GetUsedIds() => [];
    public virtual UIBattlePveHeroInfo? GetHeroTips(string heroId) => SnapshotUtility.GetHeroTips(heroId);
    public virtual bool TurnBack() => true;
    public virtual bool TurnForward() => true;
    public virtual void TurnBackToDeploy() => Unbuilt.Note("BattleEditTeamBasicSnapshot.TurnBackToDeploy");

    /// <summary>
    /// Hands out the one instance that SetSlotInfo may fill, so a caller who writes to it changes
    /// this snapshot.
    /// </summary>
    public EditTeamSlotInfo GetSlotInfo() => m_slotInfo;
    public int GetTeamUnitLimit(UnitClass uc) => 0;
    public UITeamListItemBaseInfo PersetTeam2Info(PresetTeam presetTeam) => new();
    public List<UITeamListItemBaseInfo> GetPresetTeamList() => [];
    public void SetPresetTeam(int index) { }
    public List<UIBattlePlayerHeroInfo> GetGuardianHeros() => [];
    public List<UIBattlePlayerHeroInfo> GetSelectedUnits(UnitClass uc) => [];
    public List<UIBattlePlayerHeroInfo> GetReserveUnits(UnitClass uClass) => [];
    public UIBattlePlayerHeroInfo? GetBattleInfo(string id) => null;
    public UIHeroItemDetailInfo? GetUnitDetail(string unitId) => null;
    /// <summary>
    /// Heroes alone are counted; troops, spells and structures are left out.
    /// </summary>
    public int GetSeletedCount() => EditTeam.Count;
    public bool HeroSelected(string id) => false;
    public bool UnitSelected(string id) => false;
    public bool TroopSelected(string id) => false;
    public bool SwapHero(List<string> heroIds) => false;
    public bool SwapUnit(List<string> heroIds) => false;
    public bool CheckHasSameKindUnit() => false;
    public void ResetTeam() { }
    public void SendAllianceGuardianHeroesReq() { }
    public void SendSavePresetTeamNameReq(int index, string name) { }
    public void SendSavePresetTeamReq(int index, string name) { }
    public void SendUnlockPresetTeams(int twice) { }
    public bool HeroActiveAbility(int slotIndex) => false;
    public List<bool> GetActiveAbilityList() => [];
    public string GetBuffDesc() => "";

    /// <summary>
    /// The empty accessors of these events keep no handler, so subscribing is allowed but nothing
    /// is called back.
    /// </summary>
    public event Action? onHeroListUpdate { add { } remove { } }
    public event Action? OnHeroActiveAbilityUpdate { add { } remove { } }
    public event Action<PresetTeam>? onSavePresetTeamUpdate { add { } remove { } }
    public event Action<int>? onUnlockPresetTeamUpdate { add { } remove { } }
    public event Action<string, bool>? onHeroSelectedChanged { add { } remove { } }
    public event Action<string, bool>? onSpellSelectedChanged { add { } remove { } }
    public event Action<string, bool>? onStructureSelectedChanged { add { } remove { } }
    public event Action<string, bool>? onTroopSelectedChanged { add { } remove { } }
}
