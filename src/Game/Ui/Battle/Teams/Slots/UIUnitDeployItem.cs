/*
 * Shows a unit of any class and reports taps, holds and swaps to the team editor above it. Each
 * SetContent first asks ClearIfNone, which picks the filled or the empty look, and calls ShowUnit
 * only when there is an id. The filter follows the unit's class, so it is set and cleared along
 * with the id.
 */
namespace Quarnel;

/// <summary>A slot for a unit of any class; the editor has them for spells and structures.</summary>
public class UIUnitDeployItem() : UIDeployItem("")
{
    public Picture? icon;
    public Node? frame;
    public Label? labelLV;
    public string id = "";
    public Node? baseTran, bgTran;      // its looks when it is filled, and when it is not

    /// <summary>
    /// A class not listed gives an empty string, which a tap takes as no filter to switch to.
    /// </summary>
    public static string GetFilterStr(UnitClass unitClass) => unitClass switch
    {
        UnitClass.HERO => GameScreenBasicEditTeam.FILTER_HEROES_TAG,
        UnitClass.TROOP => GameScreenBasicEditTeam.FILTER_TROOPS_TAG,
        UnitClass.STRUCTURE => GameScreenBasicEditTeam.FILTER_STRUCTURE_TAG,
        UnitClass.SPELL => GameScreenBasicEditTeam.FILTER_SPELLS_TAG,
        _ => "",
    };

    public override void Clear()
    {
        id = "";
        // With id and filter both empty, a tap on a cleared slot sends the editor nothing.
        filterStr = "";
        icon.Show(false);
        base.Clear();
    }

    public virtual void SetContent(UIBattlePlayerHeroInfo? unit)
    {
        if (ClearIfNone(unit?.id)) return;
        ShowUnit(unit!.id, unit.Icon, unit.unitClass, unit.starRating, unit.level);
        UIUtility.SetRarityFrame(frame, unit.rarity, HeroRarityDef.FrameType.Square);
        // Comes last, so that the record's status is laid over a slot already filled.
        SetStatus(unit.status);
    }

    public virtual void SetContent(UIHeroItemDetailInfo? unit)
    {
        // This record sets neither the rarity frame nor the status; both stay as they were.
        if (!ClearIfNone(unit?.id)) ShowUnit(unit!.id, unit.icon, unit.unitClass, unit.starRating, unit.level);
    }

    public void SetNullState(bool isNull)
    {
        // The two backgrounds exclude each other: isNull true hides baseTran and shows bgTran.
        baseTran.Show(!isNull);
        bgTran.Show(isNull);
    }

    /// <summary>
    /// The slot's own id goes first and the id where the drag ended second.
    /// </summary>
    public void NotifyDragHeroEnd(string endId) => Node.GetUp<GameScreenBasicEditTeam>()?.OnUnitDragSwap(new List<string> { id, endId });

    protected override void SendTapped()
    {
        if (!m_clickable || !ButtonMgr.Instance.NotifyButtonActivate(Node.Name)) return;
        if (filterStr != "") Node.GetUp<GameScreenBasicEditTeam>()?.ForceSwitchToSpell(filterStr);
        if (id != "") Node.GetUp<GameScreenBasicEditTeam>()?.UnitDeploySelected(id);
    }

    protected override void SendHeld() => Node.GetUp<GameScreenBasicEditTeam>()?.OnUnitPressSelected(this);

    protected override void SendReleased() => Node.GetUp<GameScreenBasicEditTeam>(inactiveToo: true)?.OnUnitPressRelease(this);

    /// <summary>
    /// Returns true when the slot was emptied, and callers then stop. A null record arrives here as
    /// a null id, so past this check the record is known to exist.
    /// </summary>
    bool ClearIfNone(string? unitId)
    {
        var isNone = string.IsNullOrEmpty(unitId);
        SetNullState(isNone);
        if (isNone) Clear();
        return isNone;
    }

    void ShowUnit(string unitId, string iconName, UnitClass unitClass, int starRating, int level)
    {
        id = unitId;
        ShowIcon(icon, iconName, unitClass);
        stars?.SetStars(starRating);
        labelLV.Write(UIUtility.NumFormat(level));
        // The filter comes from the definition's class; the class passed in only serves the icon.
        if (HeroMgr.GetDef(id) is { } def) filterStr = GetFilterStr(def.unitClass);
    }
}
