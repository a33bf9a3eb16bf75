namespace Quarnel;

/// <summary>The attack's editor, which a wandering dungeon leaves when it closes. Other battles do not mind that.</summary>
public sealed class GameScreenRandomDungeonEditTeam : GameScreenBattlePveEditTeam
{
    public Label? labelCloseTime;

    readonly SetupCountdown m_closeTimer = new();

    protected override void SetContent()
    {
        base.SetContent();
        m_closeTimer.Stop();
        var closeTime = m_infoProvider?.battleMode == BattleMode.BATTLE_MODE_RANDOM_DUNGEON ? RandomDungeonMgr.Instance.CloseTime : 0;
        labelCloseTime.Show(closeTime > 0);
        if (closeTime > 0) m_closeTimer.StartForDungeon(closeTime, labelCloseTime, GameUI.MessageType.Error);
    }

    protected override void OnFrame() => m_closeTimer.Update();
}
