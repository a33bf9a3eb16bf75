/*
 * Runs the launch as one coroutine, started on the first frame. LaunchGameProcess prepares
 * configuration and built-in texts, loads the "UI" scene, plays the splash, puts up the loading
 * screen and loads the "Core" scene, then follows the core until its progress is full. Each stage
 * waits for the one before, because the splash needs the interface and the last stage needs a
 * GameCore instance. The built-in texts are held per world, so that UpdateLocalization in the core
 * can remove them once the downloaded ones are there.
 */
namespace Quarnel;

/// <summary>The first thing in the program: shows the splash, brings up interface and core, and stands for their work on the loading screen.</summary>
public sealed partial class GameLauncher : Component, ITask
{
    public const string LOCALIZATION = "Localization";
    const string BUILTIN_LOCALIZATION = "BuiltinLocalization";
    const float LOAD_CORE_TIMEOUT = 30;

    sealed class Shared { public Node? s_builtinLocalization; }

    public List<Node> tempObjects = [], splashObjects = [];
    public List<WidgetTween?> launchTweeners = [];
    public Camera? splashCamera;

    static Shared S => World.State<Shared>();

    /// <summary>The texts that came with the program, for what is said before any bundle is there.</summary>
    public static void InitBuiltinLocalization()
    {
        // Old sources go first, so a template that fails to load leaves none from before either.
        Locale.ClearSources();
        if (BuiltIn.Load<Node>(LOCALIZATION) is not { } template)
        {
            Log.Error($"Failed to load builtin localization in Resources named as \"{LOCALIZATION}\"!");
            return;
        }
        var texts = template.Copy();
        texts.Name = BUILTIN_LOCALIZATION;
        texts.Keep();
        S.s_builtinLocalization = texts;
        Log.Info($"CurrentLanguage: \"{Locale.Language}\"");
    }

    public static void DestroyBuiltinLocalization()
    {
        Node.DestroyNow(S.s_builtinLocalization);
        S.s_builtinLocalization = null;
    }

    protected override void OnCreated()
    {
        Node.Keep();
        LoadingCurtain.Raise();
    }

    protected override void OnFirstFrame() => Run(LaunchGameProcess());

    IEnumerator<Wait> LaunchGameProcess()
    {
        GameCore.InitConfig();
        GameCore.PreventSleep();
        // Has to come before BeginStep, which already looks up a text.
        InitBuiltinLocalization();
        BeginStep(0, "STARTUP/LOAD_CORE");
        if (!GameUI.IsReady) yield return Wait.For(Scene.Load("UI", add: true, slowly: true));
        yield return Wait.For(Run(ShowSplash()));

        // The launcher passes itself as the task, so the screen reads its TaskProgress and
        // TaskDescription.
        GameUI.SwitchScreen("Loading", false, new UIScreenLoadingPassby(this, UIScreenLoadingPassby.TITLE_LAYOUT, null, null, null), "OnLaunchGameProcess", true);
        yield return Wait.Frame;
        yield return Wait.Frame;
        yield return Wait.For(Run(LoadCore()));
        // LoadCore ends without a core after a timeout or a failed load. It has then put up its
        // message, and the launch stops here.
        if (GameCore.Instance is not { } core) yield break;

        BeginStep(1, "STARTUP/INIT_CORE");
        while (m_stepProgress < 1)
        {
            FollowCore(core);
            yield return Wait.Frame;
        }
        (m_step, m_stepProgress) = (2, 0);
    }

    /// <summary>The pictures of the first scene go on over the interface, whose camera looks as theirs did.</summary>
    IEnumerator<Wait> ShowSplash()
    {
        // The camera's own look is kept here and put back at the end, since the splash camera's
        // look replaces it only while the pictures are shown.
        var camera = Root.Camera;
        var (clear, background) = (camera.Clear, camera.Background);
        yield return Wait.FrameEnd;
        if (splashCamera.OrNone() is { } splash) (camera.Clear, camera.Background) = (splash.Clear, splash.Background);
        // Moved before the temporary objects are destroyed, so a picture that sat under one of
        // them outlives it.
        foreach (var picture in splashObjects) picture.SetParent(GameUI.PrimaryUI, keepWorld: false);
        foreach (var temporary in tempObjects) Node.Destroy(temporary);
        GameUI.SwitchScreen("Empty", false, null, "", true);
        yield return Wait.Frame;
        yield return Wait.Frame;

        // The tweens play one after another: each is waited for by its duration before the next
        // starts, and empty entries are skipped.
        foreach (var tweener in launchTweeners)
        {
            if (tweener == null) continue;
            tweener.Play();
            yield return Wait.Seconds(tweener.Duration);
        }
        foreach (var picture in splashObjects) Node.Destroy(picture);
        yield return Wait.FrameEnd;
        (camera.Clear, camera.Background) = (clear, background);
    }

    /// <summary>
    /// Loads the scene while passing its progress to the bar, and does nothing if a core is already
    /// there. More than LOAD_CORE_TIMEOUT seconds, or a finished load without a GameCore, counts as
    /// corrupted data.
    /// </summary>
    IEnumerator<Wait> LoadCore()
    {
        if (GameCore.Instance is not null) yield break;
        var begin = DebugUtility.Now;
        var load = Scene.Load("Core", add: true, slowly: true);
        while (!load.Done)
        {
            m_stepProgress = load.Progress;
            if (DebugUtility.Now - begin > LOAD_CORE_TIMEOUT)
            {
                NotifyCorruptedAppData("Core takes too long to load.");
                yield break;
            }
            yield return Wait.Frame;
        }
        if (GameCore.Instance is null) NotifyCorruptedAppData("GameCore is null.");
    }

    static void NotifyCorruptedAppData(string detail)
    {
        // The box gets GameCore.Exit as its callback, because the launch can't go on from here.
        GameUI.MessageBox(UIUtility.GetLocal("STARTUP/APP_CORRUPTED_DLG_MSG"), UIUtility.GetLocal("STARTUP/APP_CORRUPTED_DLG_TITLE"), null, GameCore.Exit, false);
        Log.Error($"Corrupted app data detected. {detail}");
    }
}
