namespace Quarnel;

/// <summary>Plays the cut scene of a level of its own. It runs faster while the player holds a button down.</summary>
public sealed class TActionCutScene : TutorialAction
{
    string m_id = "", m_sceneName = "";
    CutScene? m_sequence;
    Node? m_seqServer;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_id = sheet.GetString(tabName, "Name", row, "");
        m_sceneName = sheet.GetString(tabName, "Scene Name", row, "");
    }

    public override TutorialAction MakeCopy() => new TActionCutScene { m_id = m_id, m_sceneName = m_sceneName };

    public override void Execute()
    {
        TutorialMgr.Instance.LoadingBlock = true;
        if (LevelMgr.Instance.LoadLevelAsync(m_sceneName, OnLevelLoaded, null, null, showLoadingScreen: true)) ClientControl.SetOnChangedCallback(SwitchToEmptyScreen);
        else GiveUp();
    }

    public override void UpdateAction()
    {
        if (Complete || m_sequence.OrNone() is not { IsComplete: true }) return;
        Abort();
        ActionComplete();
    }

    public override void Abort()
    {
        Node.Destroy(m_seqServer.OrNone());
        m_seqServer = null;
        if (m_sequence.OrNone() is { IsPlaying: true } sequence)
        {
            sequence.Stop();
            sequence.Node.Active = false;
        }
        m_sequence = null;
    }

    static void SwitchToEmptyScreen() => GameUI.SwitchScreen("Empty", true, null, "", true);

    void OnLevelLoaded(bool error)
    {
        if (error || World.Current.Root.GetDown<CutScene>() is not { } sequence)
        {
            GiveUp();
            return;
        }
        m_sequence = sequence;
        CreateSer();
        sequence.Play();
    }

    void CreateSer()
    {
        Node.Destroy(m_seqServer.OrNone());
        m_seqServer = Node.Kept("SeqServer");
        m_seqServer.Add<FingerDetector>();
        m_seqServer.Add<CutSceneHurry>().Sequence = m_sequence;
    }

    void GiveUp()
    {
        Log.Warn($"There is no cut scene {m_id} in {m_sceneName}.");
        TutorialMgr.Instance.LoadingBlock = false;
        ActionComplete();
    }

    /// <summary>Whoever has seen it before holds a button down.</summary>
    sealed class CutSceneHurry : Component
    {
        const float FAST = 4;

        public CutScene? Sequence;

        void OnFingerDown(Gesture gesture) => SetRate(FAST);

        void OnFingerUp(Gesture gesture) => SetRate(1);

        void SetRate(float rate) => Sequence.OrNone()?.Rate = rate;
    }
}
