namespace Quarnel;

/// <summary>Takes the player from the lesson's battle to his city.</summary>
public sealed class TActionLoadManor : TutorialAction
{
    bool m_loading;

    public override void Execute()
    {
        ClientControl.Instance?.TutorialSetScene(GameMode.GAMEMODE_MANOR, "");
        m_loading = true;
    }

    public override void UpdateAction()
    {
        if (!m_loading) return;
        m_loading = false;
        ActionComplete();
    }
}
