namespace Quarnel;

public partial class PlayerSnapshot
{
    UIHeroInfo? m_currentUnit;
    int m_described;        // at so many changes

    /// <summary>The unit that is looked at, as it is now, whoever has changed it.</summary>
    public UIHeroInfo? CurrentUnit
    {
        get
        {
            if (m_currentUnit is null) ReSetUnit();
            else if (m_described != HeroMgr.Changes) LoadUnitInfo();
            return m_currentUnit;
        }
    }

    /// <summary>The next list begins with its first unit.</summary>
    public void ResetCurrentHero() => resetCurrenUnit = true;

    /// <summary>Lists anew, and looks at the first unit.</summary>
    public void ReSetUnit()
    {
        ResetCurrentHero();
        RefreshUnitLists(true, true);
        LoadUnitInfo();
    }

    public Hero? GetCurrentSelectedHero() => CurrentId is { } id ? GetUnit(id, false) : null;

    /// <param name="switchScreen">Comes from a list of its own to the hero screen.</param>
    public bool SwitchToHero(string id, bool switchScreen)
    {
        if (sortedUnit?.IndexOf(id) is not (>= 0 and var index)) return false;
        currentUnitIndex = index;
        LoadUnitInfo();
        if (!switchScreen)
        {
            OnChangeSelectedHero?.Invoke();
            return true;
        }
        ChosenUnit = id;
        ClientContext.Instance.SwitchOutParam(new() { IgnoreOnce = true });
        ClientContext.Instance.SwitchIn(ContextNodeType.HeroTempleSelect, new() { Snapshot = this, BI = "screen_herocouncil_heroselect" });
        TurnToList = false;
        return true;
    }

    /// <summary>With whom the hero screen begins, if the player comes from the council, from a trial or back from his bag.</summary>
    public string? ChosenUnit { get; set; }

    /// <summary>Whom and what the player wanted to see was for this visit.</summary>
    public void ForgetWishes()
    {
        ChosenUnit = null;
        ForceToTab = 0;
        IsDefeatHint = false;
    }

    /// <summary>Takes over another list's order, and the list itself.</summary>
    public void SetHeroes(List<string>? heroes)
    {
        if (heroes is null) Log.Error("empty sort heroes in SetHeroes");
        else sortedUnit = heroes;
    }
}
