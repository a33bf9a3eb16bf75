/*
 * Opens the basic editor only for a provider that is also an IBattleEditTeamInfoProvider; another
 * one is logged and not opened, and SetBaseInfo then does nothing.
 */
namespace Quarnel;

/// <summary>The editor before an attack.</summary>
public class GameScreenBattlePveEditTeam : GameScreenBasicEditTeam
{
    IBattleEditTeamInfoProvider? m_costTroopInfoProvider;

    public override void OnOpen(IBattleEditTeamBasicInfoProvider provider)
    {
        m_costTroopInfoProvider = provider as IBattleEditTeamInfoProvider;
        if (m_costTroopInfoProvider is not null) base.OnOpen(provider);
        else Log.Error("Passby of screen \"BattlePveEditTeam\" should implement IBattlePveInfoProvider");
    }

    protected override void SetBaseInfo()
    {
        if (m_costTroopInfoProvider is not null) base.SetBaseInfo();
    }
}
