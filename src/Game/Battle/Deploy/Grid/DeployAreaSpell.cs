namespace Quarnel;

/// <summary>The grid of traps and barriers, between the two sides. It keeps its occupiers while hidden.</summary>
public sealed class DeployAreaSpell : DeployAreaArmy
{
    protected override void OnCreated()
    {
        base.OnCreated();
        gridOffsetX = -4;
        gridOffsetY = 0;
    }

    protected override void OnDisabled() { }

    public override void SetDeployArea() => DeployMgr.Instance.SetSpellArea(this, m_deployTeam);

    /// <summary>Sends nothing: the armies' grid, which is saved next, does that for both.</summary>
    public override void SaveDeploySettings()
    {
        if (PlayerMgr.GetLocalPlayer()?.Teams is not { } teams) return;
        foreach (var bot in Occupiers.OfType<SpellAbilityBot>())
        {
            var cell = bot.OccupyOrigin;
            teams.UndateTeamUnitDeploySettings(teams.CurrentBattleTeamType, bot.SpellBook, cell.x, cell.y, teams.CurrentBattleTeamSecondaryType);
        }
    }
}
