/*
 * Carries a defence line-up into the team editor and back onto the field. The constructor fills
 * the editor from PreDefenderEditTeam, and TurnForward turns the edited selection into a
 * DefenderInfo that goes to Defence.ReDeploy. Units that already stand on the field keep their
 * cells through WhereItStands. m_teamInit holds the line-up as last loaded or confirmed, so it is
 * rebuilt at each of these points.
 */
namespace Quarnel;

/// <summary>The team editor's side of a defence: what it confirms is placed on the field, and not yet saved.</summary>
public class FortressEditTeamSnapshot : BattleEditTeamBasicSnapshot, IBattleEditFortressTeamInfoProvider
{
    readonly int m_chapter;
    protected bool m_showEditTeam;

    public FortressEditTeamSnapshot(int chapter)
    {
        battleModel = BattleMode.BATTLE_MODE_PVP;
        m_isDefense = true;
        m_chapter = chapter;
        titleValue = "EDITTEAM/DEFENCE_TITLE";

        var combat = CombatMgr.Instance;
        if (combat.Defence.PreDefenderEditTeam.Count == 0) combat.Defence.ResetPreEditTeam(canTest: true);
        m_teamInit = new();
        foreach (var member in combat.Defence.PreDefenderEditTeam)
        {
            // A member without a definition, or whose class has no list in the editor, is left out
            // of both the selection and m_teamInit, so the two start alike.
            if (HeroMgr.GetDef(member.HeroId) is not { } def || !SelectedUnitDic.TryGetValue((int)def.unitClass, out var ofClass)) continue;
            ofClass.Add(new(member.HeroId, member.activeAbilityOff));
            m_teamInit.AddUnit(new(member.HeroId, member.activeAbilityOff));
        }
    }

    /// <summary>The editor shall open by itself; true only once.</summary>
    public bool showEditTeam
    {
        get
        {
            var isWanted = m_showEditTeam;
            m_showEditTeam = false;
            return isWanted;
        }
    }

    protected override void SetSlotInfo()
    {
        base.SetSlotInfo();
        m_slotInfo.SetShow(EditTeamFilter.Structure, true);
        m_slotInfo.SetShow(EditTeamFilter.Spells, false);
        m_slotInfo.SetShow(EditTeamFilter.Preset, false);
    }

    /// <summary>Those who defend the player's other chapters.</summary>
    public override List<string> GetUsedIds()
    {
        // With the setting off, or with no local player, the list is empty.
        if (!GameCore.Configuration.GetBool("PvpReusedUnitsEnable", true)) return [];
        return PlayerMgr.GetLocalPlayer()?.GetPvpUseUnitId(m_chapter) ?? [];
    }

    public override bool TurnForward()
    {
        if (EditTeam.Count == 0)
        {
            DeployMgr.RefuseEmptyTeam();
            return false;
        }

        // A lookup answers a missing key with an empty group, so both halves can be walked without
        // a check. A structure with no definition falls into the false half.
        var structures = Selected(UnitClass.STRUCTURE).ToLookup(static unit => HeroMgr.GetDef(unit.HeroId)?.type == UnitType.UNIT_TOWER);
        var lineUp = new DefenderInfo();
        m_teamInit = new();
        foreach (var member in Selected(UnitClass.HERO).Concat(Selected(UnitClass.TROOP)).Concat(structures[true]))
        {
            m_teamInit.AddUnit(new(member.HeroId, member.activeAbilityOff));
            var unit = WhereItStands(member.HeroId, null);
            unit.activeAbilityOff = member.activeAbilityOff;
            lineUp.units.Add(unit);
        }
        // These need cells relative to the spell area, and their ability switch is not carried
        // over.
        foreach (var member in structures[false].Concat(Selected(UnitClass.SPELL)))
        {
            m_teamInit.AddUnit(new(member.HeroId, false));
            lineUp.units.Add(WhereItStands(member.HeroId, DeployMgr.Instance.SpellDeployArea));
        }
        CombatMgr.Instance.Defence.ReDeploy(lineUp);
        return true;
    }

    public override bool TurnBack()
    {
        GameScreenDeployNew.Instance?.HideEditTeamView(closeEditTeam: false);
        return true;
    }

    public override void TurnBackToDeploy() { }

    /// <summary>A newcomer has no cell: the field finds one for it.</summary>
    /// <param name="countedFrom">Traps and barriers count their cells from that grid's corner.</param>
    static DefenderUnit WhereItStands(string id, DeployAreaArmy? countedFrom)
    {
        if (CombatObjMgr.Instance.GetArmy(id) is not { } army) return new() { id = id, row = -1, column = -1 };
        // An army in row 7 with a grid offset of 5 is written as row 2; without a grid the row
        // stays 7.
        var row = army.DeployRow - (countedFrom?.gridOffsetY ?? 0);
        var column = army.DeployColumn - (countedFrom?.gridOffsetX ?? 0);
        return new() { id = id, row = row, column = column };
    }
}
