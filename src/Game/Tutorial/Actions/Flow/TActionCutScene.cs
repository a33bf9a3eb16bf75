/*
 * Loads a level, plays the cut scene found in it and completes when that is over. OnLevelLoaded
 * keeps the sequence and sets up a node for the player's input, Begin starts the playing from
 * ClientControl's callback, and UpdateAction watches for the end. A load that is refused or fails,
 * or a level without a cut scene, goes to GiveUp, which lifts the loading block and completes the
 * step.
 */
namespace Quarnel;

/// <summary>Plays the cut scene of a level of its own.</summary>
public sealed class TActionCutScene : TutorialAction, ITask
{
    string m_id = "", m_sceneName = "";
    CutScene? m_sequence;
    Node? m_seqServer;

    public bool TaskHasProgress => true;
    public float TaskProgress => CityModel.Progress;
    public string TaskDescription => "";

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_id = sheet.GetString(tabName, "Name", row, "");
        m_sceneName = sheet.GetString(tabName, "Scene Name", row, "");
    }

    public override void Execute()
    {
        TutorialMgr.Instance.LoadingBlock = true;
        // The callback is registered only for a load that was accepted; a refused one is given up
        // here.
        if (LevelMgr.Instance.LoadLevelAsync(m_sceneName, OnLevelLoaded, null, this, showLoadingScreen: true)) ClientControl.SetOnChangedCallback(Begin);
        else GiveUp();
    }

    public override void UpdateAction()
    {
        if (Complete || m_sequence.OrNone() is not { IsComplete: true }) return;
        // Clears the input node and the sequence before the next step can begin.
        Abort();
        ActionComplete();
    }

    public override void Abort()
    {
        Node.Destroy(m_seqServer.OrNone());
        m_seqServer = null;
        // Only a sequence that still plays is stopped and hidden; a finished one is merely let go.
        if (m_sequence.OrNone() is { IsPlaying: true } sequence)
        {
            sequence.Stop();
            sequence.Node.Active = false;
        }
        m_sequence = null;
    }

    /// <summary>Not before the loading screen goes, or its beginning would be lost.</summary>
    void Begin()
    {
        GameUI.SwitchScreen("Empty");
        m_sequence.OrNone()?.Play();
    }

    void OnLevelLoaded(bool error)
    {
        if (error || World.Current.Root.GetDown<SequenceMgr>()?.Node.GetDown<CutScene>() is not { } sequence)
        {
            GiveUp();
            return;
        }
        m_sequence = sequence;
        CreateSer();
    }

    void CreateSer()
    {
        // Removes the node of an earlier run first, so that two never listen at once.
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

    /// <summary>Whoever has seen it before holds a button down, or clicks from line to line.</summary>
    sealed class CutSceneHurry : Component
    {
        /// <summary>
        /// A press of 0.2 seconds hurries the scene briefly and then counts as a click; one of 0.5
        /// seconds only hurries it.
        /// </summary>
        const float FAST = 4, LONGEST_CLICK = 0.3f;

        public CutScene? Sequence;

        float m_pressed;

        /// <summary>The finger may also rest on the words, which are a button.</summary>
        protected override void OnFrame() => Sequence.OrNone()?.Rate = Input.IsHeld(0) ? FAST : 1;

        void OnFingerDown(Gesture gesture) => m_pressed = Clock.RealNow;

        void OnFingerUp(Gesture gesture)
        {
            // A click that lands on the UI is left to the UI and not passed on as a tap.
            if (Clock.RealNow - m_pressed < LONGEST_CLICK && !UiInput.IsOverUi(gesture.Place)) StoryDialogMgr.Instance.Tap();
        }
    }
}
