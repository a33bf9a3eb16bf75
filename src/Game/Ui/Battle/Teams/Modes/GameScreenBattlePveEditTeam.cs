namespace Quarnel;

/// <summary>The editor before an attack.</summary>
public class GameScreenBattlePveEditTeam : GameScreenBasicEditTeam
{
    IBattleEditTeamInfoProvider? m_costTroopInfoProvider;

    public override void SetPassbyObject(object? passby)
    {
        m_costTroopInfoProvider = passby as IBattleEditTeamInfoProvider;
        if (m_costTroopInfoProvider is not null) base.SetPassbyObject(passby);
        else Log.Error("Passby of screen \"BattlePveEditTeam\" should implement IBattlePveInfoProvider");
    }

    protected override void SetBaseInfo()
    {
        if (m_costTroopInfoProvider is not null) base.SetBaseInfo();
    }
}
