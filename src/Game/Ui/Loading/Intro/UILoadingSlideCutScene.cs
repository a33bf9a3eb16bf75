namespace Quarnel;

/// <summary>Plays the story at the first start, and lets the client go on once the game is ready and the player is through.</summary>
public sealed class UILoadingSlideCutScene : Component
{
    const float PLAY_DELAY = .1f, SKIP_DELAY = 1;

    sealed class Shared { public bool s_skiped, s_started, s_isEnabled, m_loadingEnd, CanSocialLogin, s_pendingSocialLogin; }

    public CueSheet? cutScene, cutSceneBtnReadyShow, cutSceneBtnReadyTrigered;
    public Button? btnReady, btnSkip, btnReplay;

    Action? m_onReplay, m_onEnd;
    bool m_cutSceneEnd;

    static Shared S => World.State<Shared>();

    /// <summary>The story is over, skipped or not.</summary>
    public static bool s_skiped => S.s_skiped;
    public static bool s_started => S.s_started;
    /// <summary>A story has begun in this process.</summary>
    public static bool s_isEnabled => S.s_isEnabled;
    public static bool CanSocialLogin { get => S.CanSocialLogin; set => S.CanSocialLogin = value; }

    /// <summary>A new player's sign-in waits until the story allows it.</summary>
    public static void PendingSocialLogin()
    {
        S.s_pendingSocialLogin = true;
        if (CanSocialLogin) GameAccountServiceProvider.StartLoginToSocial();
    }

    public void EnableSocialLogin()
    {
        Log.Info("Receive EnableSocialLogin");
        CanSocialLogin = true;
        if (S.s_pendingSocialLogin) GameAccountServiceProvider.StartLoginToSocial();
    }

    public void Init(Action? replayCallback, Action? endCallback)
    {
        (m_onReplay, m_onEnd) = (replayCallback, endCallback);
        if (replayCallback is not null && cutScene is not null) cutScene.Scene.KeepsLastPicture = true;
    }

    /// <summary>The game behind the story is ready.</summary>
    public void Ready()
    {
        S.m_loadingEnd = true;
        EnableSkip();
        CheckReady();
    }

    public void TriggerReady() => Run(ProcressReady());

    protected override void OnFirstFrame()
    {
        btnReady?.OnClick.Add(OnReadyClick);
        btnReplay?.OnClick.Add(() => m_onReplay?.Invoke());
        btnSkip?.OnClick.Add(OnSkipClick);
        if (btnSkip is not null) Call(nameof(CheckAndShowSkipBtn), SKIP_DELAY);
        Call(nameof(PlayCutScene), PLAY_DELAY);
        S.s_isEnabled = true;
    }

    protected override void OnDisabled()
    {
        S.s_started = false;
        ShowDownload();
    }

    void PlayCutScene()
    {
        if (cutScene is null)
        {
            HandleOnCutSceneEnd();
            return;
        }
        cutScene.Scene.Play();
        cutScene.Scene.Finished = _ => HandleOnCutSceneEnd();
        S.s_started = true;
    }

    void CheckAndShowSkipBtn()
    {
        if (S.m_loadingEnd && !s_skiped) EnableSkip();
        else HideDownload();
    }

    void EnableSkip()
    {
        btnSkip?.Node.Active = true;
        ShowDownload();
    }

    void HandleOnCutSceneEnd()
    {
        m_cutSceneEnd = true;
        CheckReady();
        btnReplay?.Node.Active = true;
        btnSkip?.Node.Active = false;
    }

    void CheckReady()
    {
        if (!S.m_loadingEnd || !m_cutSceneEnd) return;
        if (cutSceneBtnReadyShow is null || s_skiped)
        {
            TriggerReady();
            return;
        }
        cutSceneBtnReadyShow.Scene.Play();
        btnSkip?.Node.Active = false;
    }

    void OnReadyClick()
    {
        cutSceneBtnReadyTrigered?.Scene.Play();
        TriggerReady();
    }

    void OnSkipClick()
    {
        if (!s_skiped) IntroSkip.Ask(Skip, cutScene?.Scene);
    }

    void Skip()
    {
        if (!IsLive) return;        // the question may outlast the story
        S.s_skiped = true;
        TriggerReady();
        btnSkip?.Node.Active = false;
    }

    IEnumerator<Wait> ProcressReady()
    {
        DoReady();
        GameAccountServiceProvider.SafeGroundSocialLogin();
        while (!QAccount.IsReady) yield return Wait.Frame;
        ClientControl.Instance?.OnGameCoreReady();
    }

    void DoReady()
    {
        GameScreenLoading.EndSlideShow();
        S.s_skiped = true;
        m_onEnd?.Invoke();
        HideDownload();
    }

    static void ShowDownload()
    {
        if (ResourceMgr.Instance is { IsAddUpdating: true } resources) GameUI.SetBackgroundTask(resources);
    }

    static void HideDownload() => GameUI.Common?.panelBackgroundTask.OrNone()?.HideIndicator();
}
