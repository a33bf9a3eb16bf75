namespace Quarnel;

/// <summary>Shows who a held unit is.</summary>
public interface IUnitTipHost
{
    void OnHeroSelected(UIBattlePlayerHeroItem item);
    void OnHeroPressRelease();
    void OnTroopPressSelected(UITroopDeployItem item) { }
    void OnTroopPressRelease() { }
}

/// <summary>Lists heroes from whom the player chooses.</summary>
public interface IHeroPicker
{
    void OnHeroSelectedClicked(string id) { }
    void OnHeroItemSelectedClicked(UIBattlePlayerHeroItem item) { }
    void OnUnitReserveClicked(string id) { }

    /// <param name="ids">Who was moved, and on whom he was dropped, or "".</param>
    void OnHeroDragSwap(List<string> ids) { }

    /// <summary>A tap on a place leads to those who fit it.</summary>
    void ForceSwitch(string filter) { }
}
