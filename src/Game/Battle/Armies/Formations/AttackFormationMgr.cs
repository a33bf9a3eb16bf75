/*
 * Loads the formation templates from one spreadsheet when Instance is first asked for, and keeps
 * them for all later calls. CreateFormation picks a template by unit type and size and builds the
 * army's own formation from it, as places get occupied and must not be shared.
 */
namespace Quarnel;

/// <summary>Reads the four formations once, and gives each army a copy of its own.</summary>
public sealed class AttackFormationMgr
{
    const string k_fileName = "AttackFormation";
    const string k_tabNameInfantry = "InfantryFormation", k_tabNameArcher = "ArcherFormation";
    const string k_tabNameInfantryWide = "InfantryFormationWide", k_tabNameArcherWide = "ArcherFormationWide";

    /// <summary>
    /// Ties the one instance to World.State instead of a static field.
    /// </summary>
    sealed class Shared { public AttackFormationMgr? s_instance; }

    AttackFormation m_templateFormationInfantry = null!, m_templateFormationArcher = null!;
    AttackFormation m_templateFormationInfantryWide = null!, m_templateFormationArcherWide = null!;

    AttackFormationMgr() => LoadTemplates();

    public static AttackFormationMgr Instance => World.State<Shared>().s_instance ??= new();

    public void LoadTemplates()
    {
        var sheet = new Spreadsheet(k_fileName);
        m_templateFormationInfantry = new(sheet, k_tabNameInfantry);
        m_templateFormationArcher = new(sheet, k_tabNameArcher);
        m_templateFormationInfantryWide = new(sheet, k_tabNameInfantryWide);
        m_templateFormationArcherWide = new(sheet, k_tabNameArcherWide);
    }

    public AttackFormation CreateFormation(UnitType unitType, bool invert, HeroDef.Size formationSize)
    {
        // Only archers have arrangements of their own; every other unit type falls to the
        // infantry's, and every size but Wide to the ordinary one.
        var template = (unitType, formationSize) switch
        {
            (UnitType.UNIT_ARCHER, HeroDef.Size.Wide) => m_templateFormationArcherWide,
            (UnitType.UNIT_ARCHER, _) => m_templateFormationArcher,
            (_, HeroDef.Size.Wide) => m_templateFormationInfantryWide,
            _ => m_templateFormationInfantry,
        };
        return new(template, invert);
    }
}
