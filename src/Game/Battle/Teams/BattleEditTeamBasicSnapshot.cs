using System.Collections.Immutable;

namespace Quarnel;

/// <summary>
/// The team that the player is editing for a battle. Each mode derives its own: it brings the saved team,
/// and in <see cref="TurnForward"/> stores the edited one and asks for the battle.
/// </summary>
public abstract partial class BattleEditTeamBasicSnapshot : IBattleEditTeamBasicInfoProvider
{
    static readonly ImmutableArray<UnitClass> CLASSES = [UnitClass.HERO, UnitClass.TROOP, UnitClass.SPELL, UnitClass.STRUCTURE];

    protected string m_titleStr = "EDITTEAM/ATTACK_TITLE";
    protected TeamBaseInfo? m_teamInit;
    protected BattleMode battleModel = BattleMode.BATTLE_MODE_CAMPAIGN;
    protected bool m_isDefense;
    protected readonly EditTeamSlotInfo m_slotInfo = new();

    readonly Dictionary<int, List<TeamHeroInfo>> m_selectedUnitDic =
        CLASSES.ToDictionary(static uc => (int)uc, static _ => new List<TeamHeroInfo>());

    public event Action<string, bool>? onHeroSelectedChanged, onTroopSelectedChanged;
    public event Action<string, bool>? onSpellSelectedChanged, onStructureSelectedChanged;
    public event Action? OnHeroActiveAbilityUpdate;

    /// <summary>Calls <see cref="ResetTeam"/> and <see cref="SetSlotInfo"/> before the mode's own constructor has run.</summary>
    protected BattleEditTeamBasicSnapshot(TeamBaseInfo? team = null)
    {
        m_teamInit = team;
        if (team is not null) ResetTeam();
        SetSlotInfo();
    }

    public string titleValue { get => m_titleStr; set => m_titleStr = value; }
    public BattleMode battleMode => battleModel;

    public virtual string? ClosedBecause => null;
    public bool IsDefense => m_isDefense;

    public Dictionary<int, List<TeamHeroInfo>> SelectedUnitDic => m_selectedUnitDic;
    public Dictionary<int, List<string>> SelectedUnitIdDic => CLASSES.ToDictionary(static uc => (int)uc, IdsOf);
    public List<TeamHeroInfo> EditTeam => Selected(UnitClass.HERO);
    public List<string> HeroIdList => IdsOf(UnitClass.HERO);

    public virtual int Power => m_selectedUnitDic.Values.Sum(static members => SnapshotUtility.CalcLocalTeamPower(members));

    public int GetSeletedCount() => EditTeam.Count;

    public List<bool> GetActiveAbilityList() => EditTeam.ConvertAll(static hero => !hero.activeAbilityOff);

    public EditTeamSlotInfo GetSlotInfo() => m_slotInfo;

    public virtual string GetBuffDesc() => "";

    /// <summary>Those who serve in another team of this mode, and so cannot be in this one.</summary>
    public virtual List<string> GetUsedIds() => [];

    public virtual bool CheckUnitCanSelect(string id) => !GetUsedIds().Contains(id);

    public virtual int GetTeamUnitLimit(UnitClass uc) => uc switch
    {
        UnitClass.HERO => 4,
        UnitClass.TROOP => 9,
        UnitClass.STRUCTURE or UnitClass.SPELL => 3,
        _ => 0,
    };

    /// <summary>Goes back to the team that the editor started from.</summary>
    public virtual void ResetTeam()
    {
        foreach (var uc in CLASSES) CheckTeam(uc);
    }

    /// <summary>The edited team; later changes of the heroes' switches do not reach it.</summary>
    public TeamBaseInfo GetTeamBase()
    {
        var team = new TeamBaseInfo();
        team.AddUnits(EditTeam.Select(static hero => new TeamHeroInfo(hero.HeroId, hero.activeAbilityOff)));
        team.AddUnits(Selected(UnitClass.TROOP));
        team.AddUnits(Selected(UnitClass.SPELL));
        team.AddUnits(Selected(UnitClass.STRUCTURE));
        return team;
    }

    public virtual bool TurnForward() => true;

    public virtual void KeepDraft() { }

    public virtual bool TurnBack() => true;

    public virtual void TurnBackToDeploy()
    {
        DeployMgr.Instance.Clear();
        CombatMgr.Instance.GoDeploy();
    }

    protected virtual void SetSlotInfo()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        foreach (var uc in CLASSES)
        {
            var limit = GetTeamUnitLimit(uc);
            m_slotInfo.SetTotalSlot(uc, limit);
            m_slotInfo.SetLockSlot(uc, limit - PlayerMgr.GetSlotCap(player.level, uc));
        }
        foreach (var tab in Enum.GetValues<EditTeamFilter>())
            m_slotInfo.SetShow(tab, tab is not (EditTeamFilter.Structure or EditTeamFilter.Guardians));
    }

    /// <summary>The members of a class; nobody for a class that has no slots.</summary>
    protected List<TeamHeroInfo> Selected(UnitClass uc) => m_selectedUnitDic.GetValueOrDefault((int)uc) ?? [];

    List<string> IdsOf(UnitClass uc) => Selected(uc).ConvertAll(static member => member.HeroId);

    void CheckTeam(UnitClass uc)
    {
        var used = GetUsedIds();
        var limit = GetTeamUnitLimit(uc);
        var kept = (m_teamInit?.GetUnits(uc) ?? []).Where(member => IsOwn(member.HeroId) && !used.Contains(member.HeroId));

        // Copies: an ability that is switched off and then abandoned must not stay off in the team to go back to.
        m_selectedUnitDic[(int)uc] = [.. kept.Take(limit > 0 ? limit : int.MaxValue)
            .Select(static member => new TeamHeroInfo(member.HeroId, member.activeAbilityOff))];
    }

    static bool IsOwn(string id) => !HeroMgr.IsGuardianId(id) && HeroMgr.GetUnit(id, false) is not null;
}
